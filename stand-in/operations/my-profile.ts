import { type Operations, loggedIn } from '../operation.ts';

export default {
  /** The particulars, as the form for their update starts with them. */
  'GET /v1/transaction/user-contact/list': loggedIn(({ depositor }) => ({
    fullName: depositor.fullName,
    identityNo: depositor.identityNumber,
    email: depositor.email,
  })),
} satisfies Operations;
