/*
 * Brings money from a bank into a KX account through the FPX network. The validate operation
 * checks the payment and, once a bank is chosen, places an order that carries a callback for
 * crediting the account. The outcome is read from `world.fpxResults`, by the info operation and by
 * the receipt download, both through `resultOf`. Both maps start empty, and nothing here fills
 * them directly.
 */
import {
  changeBalance,
  creditedAccount,
  creditingLists,
  payingAccounts,
  recipientTypes,
} from '../accounts.ts';
import { banks, checkAmount, onlineBank, placeOrder } from '../fpx-network.ts';
import {
  type Call,
  type FirstData,
  type Operations,
  anyone,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { newReference } from '../world.ts';

export const firstData: FirstData = (world) => {
  world.fpxOrders = new Map();
  world.fpxResults = new Map();
};

interface Payment {
  amount: number;
  email?: string | null;
  isOwnTransfer: boolean;
  toAccNo: string;
  recipientReference: string;
  refNo?: string;
  bankId?: string;
}

/**
 * An unknown id is refused instead of giving undefined, so the callers need no test of their own.
 * The values are untyped, which is why the receipt converts them with `String` and `Number`.
 */
function resultOf({ world, refusal }: Call, id: string): Record<string, unknown> {
  const result = world.fpxResults.get(id);
  if (!result)
    throw refusal(400, 'FPX', 'This transaction was not found.', 'Transaksi ini tidak ditemui.');
  return result;
}

export default {
  'GET /v1/transaction/fpx-transfer/form/f-sendMoney': loggedIn(({ depositor }) => ({
    debitingAccountList: payingAccounts(depositor),
    fundTransferTrxType: recipientTypes,
    transferEventTypeList: [],
  })),

  'POST /v1/transaction/fpx-transfer/credit/f-sendMoney': loggedIn(creditingLists),

  /** Asked twice: for the banks, and with the chosen one for the message to the network. */
  'POST /v1/transaction/fpx-transfer/validate': fullyLoggedIn<Payment>((call) => {
    const { depositor, requestBody: payment, refusal } = call;
    // A new reference is made only if the request brings none. The first reply contains it, so the
    // app can send it back and have the order placed under the same one.
    const { amount, email, recipientReference, refNo = newReference() } = payment;
    const to = creditedAccount(call, payment.toAccNo);
    // The flag must agree with the facts both ways: true with another's account is refused, and so
    // is false with his own. `includes` compares objects, not numbers, so `creditedAccount` has to
    // return the very object that the depositor holds.
    if (payment.isOwnTransfer !== depositor.accounts.includes(to))
      throw refusal(
        400,
        'TYPE',
        'Invalid KX Fund Transfer Transaction Type.',
        'Jenis Transaksi Pindahan Simpanan KX tidak sah.',
      );
    checkAmount(call, amount);
    const reply = { ...payment, refNo, toAccName: to.holder };
    // Without a bank the call ends here and places no order. The checks above have run by then,
    // and they run again when the bank is sent.
    if (!payment.bankId)
      return {
        ...reply,
        bankList: banks.map(({ bankId, bankName }) => ({ key: bankId, label: bankName })),
      };

    const bank = onlineBank(call, payment.bankId);
    // Day, month and year by Malaysian time, wherever the server runs: 17:00 UTC on 31 December
    // already gives 01/01 of the next year.
    const effDate = new Date().toLocaleDateString('en-GB', { timeZone: 'Asia/Kuala_Lumpur' });
    const message = placeOrder(call, {
      trxType: 's-fpx',
      refNo,
      amount,
      bank,
      email,
      info: { bankName: bank.bankName, recipientRef: recipientReference, effDate },
      transaction: {
        type: 's-fpx-transaction',
        description: 'FPX',
        toAccount: to.number,
        toName: to.holder,
        history: { sendMoneyHistory: { recipientReference, beneEmailNotification: email } },
      },
      // This request leaves the balance alone; it changes when the callback is run.
      approved: () => changeBalance(to, amount),
    });
    return { ...reply, ...message };
  }),

  'GET /fpx/info/:id': anyone((call) => resultOf(call, call.path.id)),

  'POST /fpx/download': anyone<{ fpxTrxId: string; transactionType: string }>((call) => {
    const { fpxTrxId, transactionType } = call.requestBody;
    const { trxType, refNo, toAccNo, amount } = resultOf(call, fpxTrxId);
    if (trxType !== transactionType) throw call.refusal(400, 'FPX', 'The type does not fit.');
    return receipt([
      trxType === 's-fpx' ? 'FPX Payment' : 'Direct Debit',
      `Reference ${String(refNo)}`,
      `FPX transaction ${fpxTrxId}`,
      `To ${String(toAccNo)}`,
      `MYR ${Number(amount).toFixed(2)}`,
    ]);
  }),
} satisfies Operations;
