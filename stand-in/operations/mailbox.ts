import { type Operations, loggedIn } from '../operation.ts';

export default {
  'GET /v1/enquiry/mailbox/count': loggedIn(({ depositor }) => ({
    unreadCount: depositor.unreadMail,
  })),
} satisfies Operations;
