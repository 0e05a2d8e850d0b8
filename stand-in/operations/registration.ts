/*
 * Registers an existing depositor for access through a chain of requests. Step one finds the
 * depositor by identity and account number and admits a visitor, whose token the later steps send
 * back. The visitor's proven member then climbs from 'account' to 'mobile number' to 'TAC', and
 * each step asks findVisitor for the rung it needs. The final form stores user name, password,
 * picture and preferred name on the depositor and deletes the visitor. The remaining operations
 * supply lists and terms for the screens.
 */
import { branchesByState, branchesOf } from '../branches.ts';
import { readNewPassword } from '../new-password.ts';
import { type Operations, anyone } from '../operation.ts';
import { type Option, options } from '../options.ts';
import { pictures } from '../pictures.ts';
import { type AuthContext, activeTokens, checkTac, sendTac } from '../tac.ts';
import { admit, checkMobileNumber, findDepositor, findVisitor } from '../visitors.ts';

/**
 * Shared by the first two steps. The first reads only idNo and accountNo, as the token is what it
 * gives out.
 */
interface Particulars {
  idNo: string;
  accountNo: string;
  tokenId: string;
  mobileNo: string;
}

/**
 * The picture arrives encrypted and is decrypted before it is checked. The password and its
 * repetition are handed on as they came.
 */
interface LoginDetails {
  tokenId: string;
  ibsUserId: string;
  ibsUserPwrd: string;
  confirmIbsUserPwrd: string;
  preferredName: string;
  state: string;
  registeredBranch: string;
  secureWordImage: string;
  termConditions: boolean;
}

const trxType = 's-ftr';

export default {
  'POST /v1/public/registration/ftr_step1': anyone<Particulars>((call) => {
    const { idNo, accountNo } = call.requestBody;
    const depositor = findDepositor(call, idNo, accountNo);
    // A user name is the sign of a finished registration, since ftr_form is what sets it here.
    // Registering a second time ends at this point, before a token exists.
    if (depositor.userName)
      throw call.refusal(
        400,
        'REGISTERED',
        'You have registered already. Please log in.',
        'Anda telah berdaftar. Sila log masuk.',
      );
    return { tokenId: admit(call, { depositor, proven: 'account' }) };
  }),

  'POST /v1/public/registration/ftr_step2': anyone<Particulars>((call) => {
    const { idNo, accountNo, tokenId, mobileNo } = call.requestBody;
    const visitor = findVisitor(call, tokenId, 'account');
    // Must come before proven is raised: if it throws, the visitor stays at 'account' and can try
    // this step again.
    checkMobileNumber(call, findDepositor(call, idNo, accountNo), mobileNo);
    // Changes the visitor that findVisitor returned, and this opens requestOTAC and ftr_auth.
    visitor.proven = 'mobile number';
    return { activeTokenList: activeTokens(trxType) };
  }),

  'POST /v1/public/registration/requestOTAC': anyone<{ tokenId: string }>((call) => {
    const { depositor } = findVisitor(call, call.requestBody.tokenId, 'mobile number');
    // The TAC goes to the mobile number held for the depositor; the request brings nothing but the
    // token.
    return sendTac(call, depositor.mobileNumber ?? '');
  }),

  'POST /v1/public/registration/ftr_auth': anyone<{ tokenId: string; authContext: AuthContext }>(
    (call) => {
      const { tokenId, authContext } = call.requestBody;
      const visitor = findVisitor(call, tokenId, 'mobile number');
      // As in step two, the check precedes the promotion, so a throw leaves the visitor at 'mobile
      // number', where a new TAC can be requested.
      checkTac(call, authContext);
      visitor.proven = 'TAC';
      return {
        tokenId,
        secureImageList: Object.entries(pictures).map(([key, label]) => ({ key, label })),
      };
    },
  ),

  'GET /v1/public/registration/state': anyone(({ language }) => ({
    typeOptions: options('STATE', language),
  })),

  'POST /v1/public/registration/branch': anyone<Option[]>(({ requestBody }) =>
    branchesByState(requestBody),
  ),

  'GET /v1/tnc/general/termsConditions.FTR': anyone(({ text }) => ({
    title: text('Terms & Conditions', 'Terma & Syarat'),
    content: text(
      "These terms apply to mobile access to your savings.\n\n1. Keep your password, your TAC and your security picture to yourself. The fund never asks for them.\n2. Log in only when you see your own security picture.\n3. A transaction that you have confirmed with a TAC can't be taken back in the app.\n4. Tell the fund at once when your phone is lost or your mobile number changes.",
      'Terma ini terpakai untuk akses mudah alih kepada simpanan anda.\n\n1. Rahsiakan kata laluan, TAC dan gambar keselamatan anda. Pihak tabung tidak akan memintanya.\n2. Log masuk hanya apabila anda melihat gambar keselamatan anda sendiri.\n3. Transaksi yang telah disahkan dengan TAC tidak boleh dibatalkan melalui aplikasi.\n4. Maklumkan pihak tabung dengan segera jika telefon anda hilang atau nombor telefon bimbit anda bertukar.',
    ),
  })),

  'POST /v1/public/registration/ftr_form': anyone<LoginDetails>((call) => {
    const { requestBody: form, world, decrypt, refusal, text } = call;
    // Asks for the last rung before any field of the form is looked at.
    const { depositor } = findVisitor(call, form.tokenId, 'TAC');
    // Gives a key of pictures, one of those that ftr_auth listed.
    const picture = decrypt(form.secureWordImage);
    // The user name takes 6 to 20 letters or digits: 'ali99' is too short, 'ali999' fits.
    // Object.hasOwn keeps out inherited names such as 'toString', which a plain lookup would find.
    // The branch has to be one of the chosen state's.
    const isComplete =
      /^[A-Za-z\d]{6,20}$/.test(form.ibsUserId) &&
      form.preferredName &&
      form.termConditions === true &&
      Object.hasOwn(pictures, picture) &&
      branchesOf(form.state).some(({ key }) => key === form.registeredBranch);
    if (!isComplete)
      throw refusal(400, 'FORM', 'Please complete the form.', 'Sila lengkapkan borang.');
    // Looks through all depositors, as user names must be unique. The comparison is exact, so
    // upper and lower case make different names.
    if (Object.values(world.depositors).some(({ userName }) => userName === form.ibsUserId))
      throw refusal(
        400,
        'USER_NAME',
        'This username is taken. Please choose another.',
        'ID Pengguna ini telah digunakan. Sila pilih yang lain.',
      );
    // Comes before anything is stored, so a throw from it leaves the depositor unregistered and
    // the visitor in place.
    const password = readNewPassword(
      call,
      form.ibsUserId,
      form.ibsUserPwrd,
      form.confirmIbsUserPwrd,
    );

    const { ibsUserId: userName, preferredName } = form;
    // All four members are set together, after the last check, so no half-registered depositor
    // remains.
    Object.assign(depositor, { userName, password, picture, preferredName });
    // The token has served its purpose once the depositor has a user name.
    world.visitors.delete(form.tokenId);
    return {
      secureWordImage: pictures[picture],
      trxLimitList: [
        { key: '5000', label: text('Fund Transfer', 'Pindahan') },
        { key: '10000.5', label: text('Hajj Registration', 'Pendaftaran Haji') },
        { key: '1000', label: text('Payments to Other Banks', 'Bayaran ke Bank Lain') },
      ],
      accessibleServiceList: text(
        '<ul><li>Fund Transfer</li><li>Hajj Registration</li><li>Favourites</li></ul>',
        '<ul><li>Pindahan</li><li>Pendaftaran Haji</li><li>Kegemaran</li></ul>',
      ),
    };
  }),
} satisfies Operations;
