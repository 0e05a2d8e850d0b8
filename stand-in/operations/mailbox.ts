import { type FirstData, type Operations, loggedIn } from '../operation.ts';

declare module '../world.ts' {
  interface Depositor {
    unreadMail: number;
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  for (const depositor of everybody) depositor.unreadMail = 0;
  depositors.aminah.unreadMail = 3;
  depositors.rosnah.unreadMail = 1;
};

export default {
  'GET /v1/enquiry/mailbox/count': loggedIn(({ depositor }) => ({
    unreadCount: depositor.unreadMail,
  })),
} satisfies Operations;
