/*
 * Lets a depositor change his password and his security picture. For each there is a form route,
 * which also names the tokens that can approve the change, and an update route that checks the new
 * value, then the TAC, and only then writes to the depositor. It also adds a depositor whose
 * password has expired, to show the forced change.
 */
import { account, person } from '../depositors.ts';
import { readNewPassword } from '../new-password.ts';
import { type FirstData, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { pictures } from '../pictures.ts';
import { type AuthContext, activeTokens, checkTac } from '../tac.ts';

declare module '../world.ts' {
  interface Depositor {
    /** He can log in, but do nothing before he has changed it. */
    passwordExpired: boolean;
  }
}

/**
 * A function, so each call builds a new person. The key zainab is the name by which firstData
 * finds her.
 */
export const people = () => ({
  zainab: person({
    userName: 'Zainab1965',
    password: 'Lama#1965',
    picture: 'drop',
    fullName: 'Zainab binti Othman',
    preferredName: 'Zainab',
    identityNumber: '650719065412',
    mobileNumber: '0195550165',
    accounts: [account('PA', '100200300407101', 'Zainab binti Othman', 18400)],
  }),
});

export const firstData: FirstData = ({ depositors }, everybody) => {
  // True for her alone; the others get an explicit false.
  for (const depositor of everybody) depositor.passwordExpired = depositor === depositors.zainab;
};

/**
 * The envelope both update routes receive: the new values in result, the proof of approval beside
 * them.
 */
interface Change<Result> {
  result: Result;
  authContext: AuthContext;
}

export default {
  'GET /v1/transaction/changepassword/form': loggedIn(({ depositor }) => ({
    result: { username: depositor.userName, passwordExpired: depositor.passwordExpired },
    activeTokenList: activeTokens('CHANGE_PASSWORD'),
  })),

  'PUT /v1/transaction/changepassword/update': fullyLoggedIn<
    Change<{ oldPassword: string; newPassword: string; confirmPassword: string }>
  >((call) => {
    const { depositor, decrypt, refusal } = call;
    const { result, authContext } = call.requestBody;
    // The old password arrives encrypted and is compared after decryption.
    if (decrypt(result.oldPassword) !== depositor.password)
      throw refusal(
        400,
        'PASSWORD',
        'The current password is not right.',
        'Kata laluan semasa tidak betul.',
      );
    const { userName = '' } = depositor;
    // Receives both entries as sent and returns the password in the form the depositor stores,
    // which is why the next comparison can be direct.
    const password = readNewPassword(call, userName, result.newPassword, result.confirmPassword);
    if (password === depositor.password)
      throw refusal(
        400,
        'NEW_PASSWORD',
        'The new password must differ from the current one.',
        'Kata laluan baharu mesti berbeza daripada kata laluan semasa.',
      );
    // Comes after the refusals above, so a rejected password never gets as far as the TAC, and
    // before the write, so a failed TAC changes nothing.
    checkTac(call, authContext);
    // Both are set together; with the flag left on, he would still count as expired under his new
    // password.
    Object.assign(depositor, { password, passwordExpired: false });
  }),

  'GET /v1/transaction/security-image/form': loggedIn(({ depositor }) => ({
    result: {
      securityImageList: Object.entries(pictures).map(([key, label]) => ({ key, label })),
      userSecurityImage: pictures[depositor.picture ?? ''],
    },
    activeTokenList: activeTokens('SECURITY_IMAGE'),
  })),

  'PUT /v1/transaction/security-image/insert': fullyLoggedIn<Change<{ securityImageKey: string }>>(
    (call) => {
      const { result, authContext } = call.requestBody;
      // Accepts only the table's own keys; a plain lookup would also find inherited names such as
      // toString.
      if (!Object.hasOwn(pictures, result.securityImageKey))
        throw call.refusal(400, 'PICTURE', 'This picture is not valid.', 'Gambar ini tidak sah.');
      checkTac(call, authContext);
      call.depositor.picture = result.securityImageKey;
      return { result: { securityImage: pictures[result.securityImageKey] } };
    },
  ),
} satisfies Operations;
