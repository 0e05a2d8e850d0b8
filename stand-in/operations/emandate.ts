/*
 * Registers, changes and ends direct debit mandates, each by way of an order with the payer's
 * bank. A handler checks its input and prepares the mandate, then `askBank` places the order and
 * hands over a function that edits the depositor's list. The list changes only when that function
 * runs, so until then the maintenance page goes on showing the old state. `firstData` must have
 * created the list before any of this.
 */
import { creditedAccount, creditingLists, recipientTypes } from '../accounts.ts';
import { banks, checkAmount, onlineBank, placeOrder } from '../fpx-network.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { newReference } from '../world.ts';

/**
 * One standing debit: the account credited, the amount in ringgit, how often, and the bank that
 * pays. `paymentRefNo` identifies it in later requests.
 */
interface Mandate {
  paymentRefNo: string;
  purposeOfPayment: string;
  kxPayeeName: string;
  kxPayeeAcct: string;
  kxAmount: number;
  frequency: string;
  debitMaxNo: string;
  payerBankName: string;
  payerBankId: string;
}

declare module '../world.ts' {
  interface Depositor {
    mandates: Mandate[];
  }
}

export const firstData: FirstData = ({ depositors: { aminah } }, everybody) => {
  for (const depositor of everybody) depositor.mandates = [];
  // One depositor starts with a mandate, so that there is something to change or end without
  // registering first.
  aminah.mandates.push({
    paymentRefNo: 'DD20240001',
    purposeOfPayment: 'Deposit to Quorvald',
    kxPayeeName: 'Iman binti Hafiz',
    kxPayeeAcct: '700200300400503',
    kxAmount: 50,
    frequency: 'M',
    debitMaxNo: '1',
    payerBankName: 'Bank Seri',
    payerBankId: 'BK01',
  });
};

interface Registration {
  amount: number;
  email?: string;
  introducerNumber?: string;
  bankId: string;
  creditingAccount: { toAcc: string };
  frequency: string;
  maxNoOfDebiting: string;
  purposeOfPayment: string;
}

/**
 * `type` is M for a change and T for a termination, and it must agree with the endpoint called.
 * The amount may come as text.
 */
interface Change {
  type: 'M' | 'T';
  paymentRefNo: string;
  directDebitAmount: number | string;
  email?: string;
  reasonTermination?: string;
}

/**
 * The keys also end the transaction type, so `registration` is recorded as
 * s-emandate-registration; renaming one changes that type too.
 */
const DESCRIPTIONS = {
  registration: ['Direct Debit Registration', 'Pendaftaran Direct Debit'],
  maintenance: ['Direct Debit Maintenance', 'Penyelenggaraan Direct Debit'],
  termination: ['Direct Debit Termination', 'Penamatan Direct Debit'],
} as const;

/** Has the bank asked about a mandate. `approved` gives the depositor's mandates once it has agreed. */
function askBank(
  call: DepositorCall,
  kind: keyof typeof DESCRIPTIONS,
  mandate: Mandate,
  { email, ...more }: { email?: string; introducerNumber?: string; reason?: string },
  approved: (mandates: Mandate[]) => Mandate[],
) {
  const { depositor } = call;
  const [english, malay] = DESCRIPTIONS[kind];
  // The mandate passed in describes the state after approval, so a change of amount places the
  // order with the new amount. The e-mail address goes to the order itself, while an introducer's
  // number or a reason for termination lands in `info`.
  return placeOrder(call, {
    trxType: `s-emandate-${kind}`,
    amount: mandate.kxAmount,
    bank: onlineBank(call, mandate.payerBankId),
    email,
    info: {
      name: depositor.fullName,
      icNo: depositor.identityNumber,
      telNo: depositor.mobileNumber,
      debitingNo: mandate.debitMaxNo,
      frequency: mandate.frequency,
      purpose: mandate.purposeOfPayment,
      paymentRef: mandate.paymentRefNo,
      bank: mandate.payerBankName,
      ...more,
    },
    transaction: {
      type: `s-emandate-${kind}`,
      description: call.text(english, malay),
      toAccount: mandate.kxPayeeAcct,
      toName: mandate.kxPayeeName,
    },
    // The list is read when this runs, not when the order is placed, so mandates added in the
    // meantime are still in it.
    approved: () => (depositor.mandates = approved(depositor.mandates)),
  });
}

/**
 * Looks only among the caller's own mandates, so a reference of another depositor is refused as
 * not found. A request with the wrong `type` gets the same refusal.
 */
function mandateOf(call: DepositorCall, change: Change, type: Change['type']): Mandate {
  const mandate = call.depositor.mandates.find((one) => one.paymentRefNo === change.paymentRefNo);
  if (!mandate || change.type !== type)
    throw call.refusal(400, 'MANDATE', 'This record was not found.', 'Rekod ini tidak ditemui.');
  return mandate;
}

export default {
  'GET /v1/eMandate/banklist': loggedIn(() => ({ bankAccountList: banks })),

  'GET /v1/eMandate/userInfor': loggedIn(({ depositor }) => ({
    icNumber: depositor.identityNumber,
    mobileNumber: depositor.mobileNumber,
    trxTypeList: recipientTypes,
  })),

  'POST /v1/eMandate/credit/f-sendMoney': loggedIn(creditingLists),

  'POST /v1/eMandate/validate/input': fullyLoggedIn<{ eMandate: Registration }>((call) => {
    const { amount, bankId, email, introducerNumber, ...terms } = call.requestBody.eMandate;
    // The payee's name and number are taken from the account found, not from the request.
    const to = creditedAccount(call, terms.creditingAccount.toAcc);
    checkAmount(call, amount);
    // The reference is made before the bank is asked, so the order and the mandate added after
    // approval carry the same one.
    const mandate = {
      paymentRefNo: newReference(),
      purposeOfPayment: terms.purposeOfPayment,
      kxPayeeName: to.holder,
      kxPayeeAcct: to.number,
      kxAmount: amount,
      frequency: terms.frequency,
      debitMaxNo: terms.maxNoOfDebiting,
      payerBankName: onlineBank(call, bankId).bankName,
      payerBankId: bankId,
    };
    const entered = { email, introducerNumber };
    return askBank(call, 'registration', mandate, entered, (all) => [...all, mandate]);
  }),

  'GET /v1/transaction/eMandateMaintenance': loggedIn(({ depositor }) => ({
    kxAcctNo: depositor.accounts[0].number,
    kxAcctName: depositor.fullName,
    kxAcctICNo: depositor.identityNumber,
    kxTelNo: depositor.mobileNumber,
    emandateDetails: depositor.mandates,
  })),

  'POST /v1/transaction/eMandateMaintenance/check': loggedIn<Mandate>(
    ({ depositor, requestBody }) => ({
      validity: depositor.mandates.some((one) => one.paymentRefNo === requestBody.paymentRefNo),
    }),
  ),

  'POST /v1/transaction/eMandateMaintenance/update': fullyLoggedIn<{ emandateDetails: Change }>(
    (call) => {
      const change = call.requestBody.emandateDetails;
      const before = mandateOf(call, change, 'M');
      // Works on a copy, which leaves the stored mandate at its old amount while the bank decides.
      // `Number` turns '75' into 75 before the amount is checked and stored.
      const mandate = { ...before, kxAmount: Number(change.directDebitAmount) };
      checkAmount(call, mandate.kxAmount);
      // `before` is the very object in the list, so comparing by identity replaces that one and
      // keeps its place; the other mandates pass through as they are.
      return askBank(call, 'maintenance', mandate, { email: change.email }, (all) =>
        all.map((one) => (one === before ? mandate : one)),
      );
    },
  ),

  'POST /v1/transaction/eMandateTermination/update': fullyLoggedIn<{ emandateDetails: Change }>(
    (call) => {
      const change = call.requestBody.emandateDetails;
      const mandate = mandateOf(call, change, 'T');
      // Approval drops the mandate from the list. The order still carries its amount and its
      // terms, together with the reason given.
      return askBank(call, 'termination', mandate, { reason: change.reasonTermination }, (all) =>
        all.filter((one) => one !== mandate),
      );
    },
  ),
} satisfies Operations;
