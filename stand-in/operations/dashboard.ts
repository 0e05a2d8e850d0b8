/*
 * Answers the dashboard's requests: what the depositor may use, the promotion, his two chosen
 * accounts, his preferred name and the phones bound to him. The choices live on the depositor and
 * the promotion on the world, both set up by `firstData`. Listing and updating the two accounts
 * share one function for the response, so a client gets the same shape after a change as on first
 * load. Binding a phone reaches beyond the caller, since it also edits the lists of other
 * depositors.
 */
import { accessList } from '../access.ts';
import { type FirstData, type Operations, loggedIn } from '../operation.ts';
import type { Depositor } from '../world.ts';

/** A phone that receives the depositor's messages. */
interface BoundDevice {
  deviceUuid: string;
  name: string;
  model: string;
  createdOn: string;
  modifiedOn: string;
}

declare module '../world.ts' {
  interface Depositor {
    /** Numbers of the two accounts that his dashboard shows. */
    topAccounts: [string | null, string | null];
    /**
     * Filled only by the confirm request below; empty at the start.
     */
    boundDevices: BoundDevice[];
  }
  interface Facts {
    /** Address of the picture that comes up over the dashboard. */
    promotion: string | null;
  }
}

export const firstData: FirstData = (world, everybody) => {
  world.promotion = null;
  for (const depositor of everybody) {
    // The first account must exist, since its number is read directly. A depositor with a single
    // account gets null in the second place.
    const [first, second] = depositor.accounts;
    depositor.topAccounts = [first.number, second?.number ?? null];
    depositor.boundDevices = [];
  }
};

/**
 * Lists each of the accounts, not just the chosen two, and marks the chosen ones with flags. An
 * empty nickname falls back to the holder's name. A null place matches no account number, so no
 * entry carries its flag.
 */
const topTwoAccounts = ({ accounts, topAccounts: [first, second] }: Depositor) => ({
  topTwoAccountList: accounts.map(({ number, holder, nickname, balance }) => ({
    accountNo: number,
    accountName: nickname || holder,
    balance,
    isFirstTopTwoAccount: number === first,
    isSecondTopTwoAccount: number === second,
  })),
});

interface Phone {
  /** Absent while the phone may not show messages. */
  deviceUuid?: string;
  name: string;
  model: string;
  pushNotificationPermission: boolean;
}

export default {
  'GET /v1/enquiry/dashboard/get-user-info': loggedIn(({ depositor }) => ({
    accessibleFunctions: accessList(depositor),
    isMobileNoEmpty: !depositor.mobileNumber,
  })),

  'GET /v1/enquiry/dashboard/banner/list': loggedIn(() => []),
  'GET /v1/enquiry/dashboard/announcement/list': loggedIn(() => []),
  'GET /v1/enquiry/dashboard/get-promotion': loggedIn(({ world }) => ({
    imgName: world.promotion,
  })),

  'GET /v1/enquiry/dashboard/top-two-account/list': loggedIn(({ depositor }) =>
    topTwoAccounts(depositor),
  ),

  'POST /v1/transaction/dashboard/top-two-account/update': loggedIn<{
    firstTopTwoAccount: string | null;
    secondTopTwoAccount: string | null;
  }>(({ requestBody: { firstTopTwoAccount, secondTopTwoAccount }, depositor, refusal }) => {
    const chosen: Depositor['topAccounts'] = [firstTopTwoAccount, secondTopTwoAccount];
    // Null is accepted because it leaves a place on the dashboard empty.
    const isOwn = (number: string | null) =>
      number === null || depositor.accounts.some((account) => account.number === number);
    // The same account may not fill both places. The test for a value in the first place lets two
    // nulls through, although they are equal.
    if (!chosen.every(isOwn) || (chosen[0] && chosen[0] === chosen[1]))
      throw refusal(400, 'ACCOUNTS', 'These accounts are not valid.', 'Akaun ini tidak sah.');
    depositor.topAccounts = chosen;
    return topTwoAccounts(depositor);
  }),

  'POST /v1/transaction/dashboard/prefered-name/update': loggedIn<{ preferedName: string }>(
    ({ requestBody, depositor, refusal }) => {
      // Trimming comes before the length test, so a name of spaces alone becomes empty and is
      // refused, and outer spaces don't count towards the 50 characters.
      const name = requestBody.preferedName.trim();
      if (!/^[a-zA-Z0-9 @/'.,()-]{1,50}$/.test(name))
        throw refusal(400, 'NAME', 'This name is not valid.', 'Nama ini tidak sah.');
      depositor.preferredName = name;
      return { preferedName: name };
    },
  ),

  /** Whether the phone is the depositor's already, and whether it could be. */
  'POST /v1/enquiry/device-binding/validate': loggedIn<Phone>(
    ({ requestBody: { deviceUuid, pushNotificationPermission }, depositor }) => ({
      bindAvailable: depositor.boundDevices.some((bound) => bound.deviceUuid === deviceUuid),
      permissionAvailable: pushNotificationPermission,
    }),
  ),

  /** A phone gets the messages of one depositor only. */
  'PUT /v1/enquiry/device-binding/confirm': loggedIn<Phone>((call) => {
    const { deviceUuid, name, model } = call.requestBody;
    // A phone can confirm only itself: the identifier in the body must equal the key of the device
    // that makes the call.
    if (!deviceUuid || deviceUuid !== call.device.key)
      throw call.refusal(400, 'PHONE', 'This is another phone.', 'Ini adalah telefon lain.');
    // The phone is first taken from everybody, the caller included. Confirming again therefore
    // replaces his entry with one that has new times, and doesn't add a second.
    for (const depositor of Object.values(call.world.depositors))
      depositor.boundDevices = depositor.boundDevices.filter(
        (bound) => bound.deviceUuid !== deviceUuid,
      );
    const now = new Date().toISOString();
    call.depositor.boundDevices.push({ deviceUuid, name, model, createdOn: now, modifiedOn: now });
  }),
} satisfies Operations;
