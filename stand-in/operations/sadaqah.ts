/*
 * Takes a donation to a programme in two steps and gives a receipt. The first request checks the
 * programme and the funds, then hands the donation to validated and returns the token and
 * timestamp that come back. The PUT gets the donation from confirmed and pays it through
 * contribute.
 */
import { checkFunds, payingAccounts } from '../accounts.ts';
import { contribute, payingAccount } from '../contribution.ts';
import { type Call, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Submit, confirmed, validated } from '../tac.ts';

interface Donation {
  fromAccount: { accNo: string };
  sadaqahType: { id: string; name: string };
  amount: number;
}

/**
 * The names follow the language of the call while the ids stay fixed, so a donation is matched by
 * id.
 */
const programmes = ({ text }: Pick<Call, 'text'>) => [
  { id: 'SQ1', name: text('Meals for Pilgrims', 'Jamuan Jemaah Haji') },
  { id: 'SQ2', name: text('Wheelchairs in the Holy Land', 'Kerusi Roda di Tanah Suci') },
  {
    id: 'SQ3',
    name: text(
      'Education Fund for Orphans and Children of Families in Need',
      'Dana Pendidikan Anak Yatim dan Anak-Anak Keluarga Asnaf',
    ),
  },
];

export default {
  'GET /v1/transaction/sadaqah/init': loggedIn((call) => ({
    accounts: payingAccounts(call.depositor),
    sadaqahTypes: programmes(call),
  })),

  'POST /v1/transaction/sadaqah/activetokenlist': fullyLoggedIn<{ result: Donation }>((call) => {
    const donation = call.requestBody.result;
    if (!programmes(call).some(({ id }) => id === donation.sadaqahType.id))
      throw call.refusal(400, 'SADAQAH', 'There is no such programme.', 'Program ini tiada.');
    // Comes before validated, so that no token is given out for a donation that fails this check.
    checkFunds(call, payingAccount(call, donation.fromAccount), donation.amount);
    // Picks three members by name, so anything else that validated may return stays out of the
    // answer.
    const { activeTokenList, trxToken, trxTimestamp } = validated(call, 'SADAQAH', donation);
    return { activeTokenList, trxToken, trxTimestamp };
  }),

  'PUT /v1/transaction/sadaqah/confirm': fullyLoggedIn<Submit<Donation>>((call) => {
    // Has to come first, as a throw from it must stop the payment. The programme and the funds
    // aren't checked again in this handler.
    const sadaqahInfo = confirmed(call);
    // The name as the donation carries it, in the language it was chosen in; details and history
    // both keep it.
    const { name } = sadaqahInfo.sadaqahType;
    const outcome = contribute(call, payingAccount(call, sadaqahInfo.fromAccount), {
      type: 's-sadaqah',
      description: 'Sadaqah',
      amount: sadaqahInfo.amount,
      details: { sadaqahType: name },
      history: { sadaqahHistory: { sadaqahName: name } },
    });
    return { result: { sadaqahInfo, ...outcome } };
  }),

  'POST /v1/transaction/sadaqah/download': loggedIn<{
    sadaqahInfo: Donation;
    userTransactionHistory: { refNo: string };
  }>(({ requestBody: { sadaqahInfo, userTransactionHistory } }) =>
    receipt([
      `Sadaqah: ${sadaqahInfo.sadaqahType.name}`,
      `Reference ${userTransactionHistory.refNo}`,
      `From ${sadaqahInfo.fromAccount.accNo}`,
      `MYR ${sadaqahInfo.amount.toFixed(2)}`,
    ]),
  ),
} satisfies Operations;
