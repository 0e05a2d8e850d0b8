/*
 * Prefills the feedback form from the depositor's own record and keeps what he sends in a list on
 * that same record, which `firstData` must have created before the first message is pushed.
 */
import { type FirstData, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';

type Feedback = Record<string, string | undefined>;

declare module '../world.ts' {
  interface Depositor {
    /** What he has written to the fund, as it arrived. */
    feedback: Feedback[];
  }
}

export const firstData: FirstData = (_, everybody) => {
  for (const depositor of everybody) depositor.feedback = [];
};

export default {
  'GET /v1/enquiry/services/customer-feedback/form': loggedIn(({ depositor }) => ({
    name: depositor.fullName,
    icNo: depositor.identityNumber,
    telephoneNo: depositor.mobileNumber,
    email: depositor.email,
  })),

  'POST /v1/enquiry/services/customer-feedback': fullyLoggedIn<Feedback>(
    ({ depositor, requestBody, refusal }) => {
      // An empty string counts as absent here. Members other than these two are optional and are
      // kept as they came.
      if (!requestBody.category || !requestBody.content)
        throw refusal(400, 'FEEDBACK', 'The form is not complete.', 'Borang tidak lengkap.');
      depositor.feedback.push(requestBody);
    },
  ),
} satisfies Operations;
