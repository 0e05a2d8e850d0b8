/*
 * Handles login and logout. A password login takes two steps: secure-word finds the depositor by
 * username and keeps him in openLogins under a new authId, and the token route looks him up by it
 * and checks the password. A biometric login skips the first step and is matched by the phone's
 * secret. Either way a session is stored under its token, and logging out removes it and sums up
 * what was done in it.
 */
import { type Call, type FirstData, type Operations, anyone, loggedIn } from '../operation.ts';
import { pictures } from '../pictures.ts';
import { type Depositor, type Session, type Transaction, newToken, sessionLife } from '../world.ts';

declare module '../world.ts' {
  interface Depositor {
    /** Secrets of the phones that may log in by biometrics, by the phone's identifier. */
    deviceSecrets: Record<string, string>;
  }
}

export const firstData: FirstData = (_, everybody) => {
  for (const depositor of everybody) depositor.deviceSecrets = {};
};

/**
 * A touchid_login is matched by deviceKey and deviceSecret; any other grant type is treated as a
 * password login and needs authId and password.
 */
interface Login {
  grant_type: string;
  authId?: string;
  password?: string;
  deviceKey?: string;
  deviceSecret?: string;
}

export default {
  'POST /v1/public/secure-word': anyone<{ username: string }>(
    ({ requestBody, world, decrypt, refusal }) => {
      const userName = decrypt(requestBody.username);
      const depositor = Object.values(world.depositors).find((one) => one.userName === userName);
      if (!depositor)
        throw refusal(
          400,
          'USER_NAME',
          'The username is not registered.',
          'ID Pengguna tidak berdaftar.',
        );
      const authId = newToken();
      // Links the two steps: the token request carries only this authId and no username.
      world.openLogins.set(authId, depositor);
      return {
        authId,
        secureWordImg: pictures[depositor.picture ?? ''],
        secureWord: depositor.picture,
      };
    },
  ),

  'POST /v1/oauth/token': anyone<Login>((call) => {
    const { grant_type, authId = '' } = call.requestBody;
    const quick = grant_type === 'touchid_login';
    const depositor = quick ? findByDevice(call) : findByPassword(call);
    // Tested after the credentials, since both finders throw unless they match; only someone who
    // proved himself learns that his login is inactive.
    if (depositor.inactive)
      throw call.refusal(
        400,
        'INACTIVE',
        'Your login is not active.',
        'Log masuk anda tidak aktif.',
        { internal_description: '[USRSTA008] User is inactive' },
      );

    // Done only on success, so a mistyped password can be tried again with the same authId, while
    // a finished login cannot be repeated with it.
    call.world.openLogins.delete(authId);
    // Keeps the former lastLogin before it is overwritten below. The inquiry route reads it from
    // the session; otherwise it would show the present login as the last one.
    const session: Session = {
      token: newToken(),
      depositor,
      scope: quick ? 'quick' : 'full',
      startedAt: Date.now(),
      previousLogin: depositor.lastLogin,
      transactions: [],
    };
    call.world.sessions.set(session.token, session);
    depositor.lastLogin = new Date(session.startedAt).toISOString();
    return {
      access_token: session.token,
      token_type: 'Bearer',
      scope: session.scope,
      expires_in: sessionLife,
    };
  }),

  'GET /v1/common/user/inquiry': loggedIn(({ depositor, session }) => ({
    displayName: depositor.preferredName,
    lastLogin: session.previousLogin,
    lastFailedLogin: depositor.lastFailedLogin,
  })),

  'DELETE /v1/common/logout-summary': loggedIn(({ world, session, text }) => {
    // Removes the session from the map only; the object is still at hand for the summary below.
    world.sessions.delete(session.token);
    // Rounded to whole seconds before it is split: 125400 ms become 125 seconds, shown as 2 min 5
    // sec.
    const seconds = Math.round((Date.now() - session.startedAt) / 1000);
    return {
      logoutDateTime: new Date().toISOString(),
      loginDuration: `${Math.floor(seconds / 60)} ${text('min', 'minit')} ${seconds % 60} ${text('sec', 'saat')}`,
      transactionHistory: session.transactions.map(summaryRow),
    };
  }),
} satisfies Operations;

function findByPassword({ requestBody, session, world, decrypt, refusal }: Call<Login>): Depositor {
  const depositor = world.openLogins.get(requestBody.authId ?? '');
  // A step-up login sets its limited session aside and comes with the app's own credential.
  if (depositor && !session && decrypt(requestBody.password) === depositor.password)
    return depositor;
  // The time of failure is noted only when the authId leads to a depositor, but the refusal is the
  // same for an unknown authId and a wrong password.
  if (depositor) depositor.lastFailedLogin = new Date().toISOString();
  throw refusal(400, 'PASSWORD', 'The password is not right.', 'Kata laluan tidak betul.');
}

function findByDevice({ requestBody, world, decrypt, refusal }: Call<Login>): Depositor {
  const { deviceKey = '', deviceSecret } = requestBody;
  const secret = decrypt(deviceSecret);
  // Goes through the depositors and takes the first whose secret for this phone matches. Several
  // may use one phone, so the secret decides among them. A failure is not noted as a failed login,
  // since it belongs to no known depositor.
  const depositor = Object.values(world.depositors).find(
    ({ deviceSecrets }) => deviceSecrets[deviceKey] === secret,
  );
  if (!depositor)
    throw refusal(
      400,
      'DEVICE',
      'Biometric login is not set up on this phone.',
      'Log masuk biometrik belum ditetapkan pada telefon ini.',
    );
  return depositor;
}

/** A transaction as the log-out screen lists it: those of a hajj appeal have particulars beside their description. */
function summaryRow(transaction: Transaction): object {
  // Splits the three appeal members from the rest, which goes into the description; a hajj
  // registration's registrantNo ends up there. Without details all of them are simply undefined.
  const { hajjAppealRefNo, hajjAppealHostRefNo, hajjAppealCategory, ...details } =
    transaction.details ?? {};
  return {
    transactionType: transaction.type,
    transactionDesc: transaction.description,
    transactionDateTime: transaction.at,
    status: transaction.status,
    amount: transaction.amount,
    currencyCode: 'MYR',
    beneName: transaction.toName,
    hajjAppealRefNo,
    hajjAppealHostRefNo,
    hajjAppealCategory,
    description: {
      refNo: transaction.reference,
      fromAccountNo: transaction.fromAccount,
      toAccountNo: transaction.toAccount,
      ...details,
    },
  };
}
