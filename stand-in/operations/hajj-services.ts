import { type FirstData, type Operations, loggedIn } from '../operation.ts';

declare module '../world.ts' {
  interface Depositor {
    hajj: {
      /** "00" not registered, "01" registered, "90" done. */
      statusCode: '00' | '01' | '90';
      registrationYear: string | null;
    };
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  for (const depositor of everybody) depositor.hajj = { statusCode: '00', registrationYear: null };
  depositors.rosnah.hajj = { statusCode: '90', registrationYear: '1438' };
  depositors.farid.hajj = { statusCode: '01', registrationYear: '1459' };
  depositors.salmah.hajj = { statusCode: '01', registrationYear: '1449' };
};

export default {
  'GET /v1/enquiry/dashboard/hajj-status': loggedIn(({ depositor }) => ({
    ...depositor.hajj,
    currHijriYear: '1448',
    currModernYear: '2027',
    forceUpdateProfile: depositor.forceUpdateProfile,
  })),
} satisfies Operations;
