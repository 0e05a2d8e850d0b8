/*
 * Lets a visitor who isn't logged in set a new password, in four steps: identify himself, request
 * a TAC, have it checked, and send the password. A token in `world.visitors` links the steps and
 * carries what has been proven so far. The form gives a token for 'mobile number', which the two
 * TAC steps ask for. A correct TAC exchanges it for a token for 'TAC', which the reset asks for,
 * so no step can be skipped.
 */
import { readNewPassword } from '../new-password.ts';
import { type Call, type Operations, anyone } from '../operation.ts';
import {
  type AuthContext,
  type Submit,
  activeTokens,
  checkTac,
  confirmed,
  sendTac,
  validated,
} from '../tac.ts';
import { admit, checkMobileNumber, findDepositor, findVisitor } from '../visitors.ts';
import type { Visitor } from '../world.ts';

interface Tokens {
  parameter: string;
  tokenId: string;
}

interface Reset extends Tokens {
  ibsId: string;
  newPassword: string;
  confirmPassword: string;
}

const trxType = 's-forgotidpwd-ibs-acc';

/** The app must send back both texts. */
const visitorOf = (call: Call, { parameter, tokenId }: Tokens, proven: Visitor['proven']) =>
  findVisitor(call, parameter === trxType ? tokenId : '', proven);

export default {
  'POST /v1/public/forgotidpwrd/form/s-forgotidpwd-ibs-acc': anyone<{
    idNo: string;
    accountNo: string;
    mobileNo: string;
  }>((call) => {
    const { idNo, accountNo, mobileNo } = call.requestBody;
    const depositor = findDepositor(call, idNo, accountNo);
    checkMobileNumber(call, depositor, mobileNo);
    if (!depositor.userName)
      throw call.refusal(
        400,
        'NOT_REGISTERED',
        'You have not registered for mobile access yet.',
        'Anda belum mendaftar untuk akses mudah alih.',
      );
    return {
      activeTokenList: activeTokens(trxType),
      parameter: trxType,
      tokenId: admit(call, { depositor, proven: 'mobile number' }),
    };
  }),

  'POST /v1/public/forgotidpwrd/request-tac': anyone<Tokens>((call) => {
    const { depositor } = visitorOf(call, call.requestBody, 'mobile number');
    return sendTac(call, depositor.mobileNumber ?? '');
  }),

  'POST /v1/public/forgotidpwrd/validate-tac/s-forgotidpwd-ibs-acc': anyone<
    Tokens & { authContext: AuthContext }
  >((call) => {
    const { authContext, parameter, tokenId } = call.requestBody;
    const { depositor } = visitorOf(call, call.requestBody, 'mobile number');
    checkTac(call, authContext);
    // The first token goes only after `checkTac` has passed, so a refused code leaves it in place
    // for another try. The app must continue with the new `tokenId` from the result.
    call.world.visitors.delete(tokenId);
    const result = {
      ibsId: depositor.userName,
      parameter,
      tokenId: admit(call, { depositor, proven: 'TAC' }),
    };
    return validated(call, trxType, result, false);
  }),

  'PUT /v1/public/forgotidpwrd/pwrdreset': anyone<Submit<Reset>>((call) => {
    const { result } = call.requestBody;
    const { depositor } = visitorOf(call, result, 'TAC');
    // The password is read before `confirmed` runs and before the token is deleted. If it is
    // refused, neither the depositor nor his token has changed, and he can try another one.
    const password = readNewPassword(
      call,
      result.ibsId,
      result.newPassword,
      result.confirmPassword,
    );
    confirmed(call);
    call.world.visitors.delete(result.tokenId);
    // A reset also makes an inactive depositor active again.
    Object.assign(depositor, { password, inactive: false });
  }),
} satisfies Operations;
