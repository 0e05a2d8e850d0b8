/*
 * Sends a TAC to the mobile number on record for the depositor, and refuses beforehand when there
 * is none. The request's own body plays no part in choosing the number.
 */
import { type Operations, fullyLoggedIn } from '../operation.ts';
import { sendTac } from '../tac.ts';

export default {
  /** The TAC of every transaction of a logged-in depositor. */
  'POST /v1/transaction/request-tac': fullyLoggedIn((call) => {
    if (!call.depositor.mobileNumber)
      throw call.refusal(
        400,
        'MOBILE_NUMBER',
        'There is no mobile number to send the TAC to.',
        'Tiada nombor telefon bimbit untuk menghantar TAC.',
      );
    return sendTac(call, call.depositor.mobileNumber);
  }),
} satisfies Operations;
