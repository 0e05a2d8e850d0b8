import { type FirstData, type Operations, loggedIn } from '../operation.ts';

declare module '../world.ts' {
  interface Depositor {
    forceUpdateProfile: boolean;
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  for (const depositor of everybody) depositor.forceUpdateProfile = depositor === depositors.salmah;
};

export default {
  /** The particulars, as the form for their update starts with them. */
  'GET /v1/transaction/user-contact/list': loggedIn(({ depositor }) => ({
    fullName: depositor.fullName,
    identityNo: depositor.identityNumber,
    email: depositor.email,
  })),
} satisfies Operations;
