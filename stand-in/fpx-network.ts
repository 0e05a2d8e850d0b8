/** The FPX network and the user's bank behind it: the pages that take a seller's message, and the orders that wait there. */
import { createHash } from 'node:crypto';
import type { Incoming } from './gateway.ts';
import type { DepositorCall } from './operation.ts';
import { type Page, html } from './outside.ts';
import { type Transaction, type World, newReference } from './world.ts';

/** Approved, left pending, refused. */
type Decision = 'S' | 'E' | 'F';

export interface Order {
  trxType: string;
  /**
   * Left out, it is drawn by placeOrder; either way the result and the history carry the same one.
   */
  refNo?: string;
  amount: number;
  bank: Bank;
  email?: string | null;
  /** What the result says beside its status. */
  info: Record<string, unknown>;
  /** How it stands in the history. */
  transaction: Pick<Transaction, 'type' | 'description' | 'toAccount' | 'toName' | 'history'>;
  /** What the bank's approval sets off. */
  approved: () => void;
}

/**
 * Kept from placeOrder until the bank's decision. The closure in settle holds the depositor's
 * call, because the network's pages receive only the world and could not record a transaction for
 * him.
 */
interface WaitingOrder {
  /** The form as it must be posted. */
  form: [name: string, value: string][];
  /** Gives the id of the FPX transaction. */
  settle: (decision: Decision) => string;
}

/**
 * This adds the members to the type only; the maps themselves must be on the world before an order
 * is placed.
 */
declare module './world.ts' {
  interface World {
    /** By order number. */
    fpxOrders: Map<string, WaitingOrder>;
    /** By FPX transaction id. */
    fpxResults: Map<string, Record<string, unknown>>;
  }
}

export const banks = [
  { bankId: 'BK01', bankName: 'Bank Seri' },
  { bankId: 'BK02', bankName: 'Bank Murni (Offline)' },
  { bankId: 'BK03', bankName: 'Bank Amanah Rakyat Islamic Berhad' },
  { bankId: 'BK04', bankName: 'Bank Cempaka' },
];
type Bank = (typeof banks)[number];

export function onlineBank({ refusal }: DepositorCall, id: string | undefined): Bank {
  const bank = banks.find(({ bankId }) => bankId === id);
  // The name doubles as the bank's state: BK02 is refused like an unknown id because its name
  // contains "Offline".
  if (!bank || bank.bankName.includes('Offline'))
    throw refusal(400, 'BANK', 'This bank is not available.', 'Bank ini tidak tersedia.');
  return bank;
}

/** Refuses an amount that the network would. */
export function checkAmount({ refusal }: DepositorCall, amount: number): void {
  // Written as a negation so that NaN is refused too, since both comparisons are false for it. The
  // bounds themselves, 5 and 30,000, pass.
  if (!(amount >= 5 && amount <= 30_000))
    throw refusal(
      400,
      'FPX_LIMIT',
      'FPX takes amounts from RM5.00 to RM30,000.00.',
      'FPX menerima amaun dari RM5.00 hingga RM30,000.00.',
    );
}

/** Lets an order wait at the network, and gives the reply whose message the app must post there. */
export function placeOrder(call: DepositorCall, order: Order): { fpxARADRequestBO: object } {
  const { depositor, world } = call;
  const { trxType, refNo = newReference(), amount } = order;
  // A payment sends the buyer's name and leaves his id and IBAN fields empty; the other kind of
  // message does the reverse.
  const isPayment = trxType === 's-fpx';
  // Drawn anew for each placement, since it is the key under which the order waits; refNo may come
  // from the caller.
  const orderNo = newReference();
  const buyer = {
    fpx_buyerName: depositor.fullName,
    fpx_buyerId: `${depositor.identityNumber},1`,
    fpx_buyerIban: `01,${depositor.mobileNumber},1,MT`,
  };
  // The order of these members is binding: the check sum joins the values in it, and receive
  // compares the posted fields by position.
  const fields = {
    fpx_msgType: isPayment ? 'AR' : 'AD',
    fpx_msgToken: '01',
    fpx_sellerExId: 'EX00000001',
    fpx_sellerExOrderNo: orderNo,
    fpx_sellerTxnTime: new Date().toISOString().replace(/\D/g, '').slice(0, 14),
    fpx_sellerOrderNo: refNo,
    fpx_sellerId: 'SE00000001',
    fpx_sellerBankCode: '01',
    fpx_txnCurrency: 'MYR',
    fpx_txnAmount: amount.toFixed(2),
    fpx_buyerEmail: order.email ?? '',
    fpx_buyerName: isPayment ? buyer.fpx_buyerName : '',
    fpx_buyerBankId: order.bank.bankId,
    fpx_buyerBankBranch: '',
    fpx_buyerAccNo: '',
    fpx_buyerId: isPayment ? '' : buyer.fpx_buyerId,
    fpx_makerName: '',
    fpx_buyerIban: isPayment ? '' : buyer.fpx_buyerIban,
    fpx_productDesc: 'Deposit to Quorvald',
    fpx_version: '7.0',
    ...(isPayment && { fpx_eaccountNum: '', fpx_ebuyerID: '' }),
  };
  // Empty values count as well, since each still adds its separator to the joined text.
  const fpx_checkSum = createHash('sha256').update(Object.values(fields).join('|')).digest('hex');
  const form = Object.entries({ ...fields, fpx_checkSum });
  world.fpxOrders.set(orderNo, { form, settle: (how) => settle(call, { ...order, refNo }, how) });
  // The record has more than its form may carry, and lacks what is empty.
  const filled = Object.fromEntries(form.filter(([, value]) => value));
  // The buyer is spread last, so the reply has his name, id and IBAN even where the form wants
  // them empty. For 's-fpx' it holds fpx_buyerId, which must be posted empty, and lacks
  // fpx_makerName, which must still be posted.
  return { fpxARADRequestBO: { ...filled, ...buyer } };
}

function settle(call: DepositorCall, order: Order, status: Decision): string {
  const { trxType, refNo, amount, email, info, transaction } = order;
  // The number of results so far sets apart two decisions within the same millisecond.
  const fpxTxnId = `${Date.now()}${call.world.fpxResults.size}`;
  // False unless the bank refused, and spreading false adds no members.
  const failure = status === 'F' && {
    errorCode: '51',
    errorMsg: call.text('Insufficient Funds', 'Dana Tidak Mencukupi'),
  };
  // Only an approval has an effect of its own; the other decisions just leave a record and a
  // result.
  if (status === 'S') order.approved();
  // The network's 'E' for pending is written as 'P' in the history, while the result below keeps
  // 'E'.
  const kept = call.record({
    ...transaction,
    status: status === 'E' ? 'P' : status,
    amount,
    history: {
      ...transaction.history,
      transactionHistory: { ref2: fpxTxnId, fromAccType: order.bank.bankName, ...failure },
    },
  });
  // Replaces the reference that record gave with the one that was sent to the network.
  kept.reference = refNo ?? kept.reference;
  call.world.fpxResults.set(fpxTxnId, {
    trxType,
    status,
    fpxTxnId,
    refNo,
    dateTime: kept.at,
    amount,
    toAccName: transaction.toName,
    toAccNo: transaction.toAccount,
    notificationEmail: email,
    ...failure,
    ...info,
  });
  return fpxTxnId;
}

/**
 * Gives the buttons of the bank's page and is also the list of decisions that decide accepts.
 */
const DECISIONS: Record<Decision, string> = { S: 'Approve', E: 'Leave pending', F: 'Refuse' };

const rejected = (why: string): Page => ({ ...html('FPX', `<p>${why}</p>`), status: 400 });

function receive(posted: URLSearchParams, world: World): Page {
  const orderNo = posted.get('fpx_sellerExOrderNo') ?? '';
  const form = world.fpxOrders.get(orderNo)?.form;
  if (!form) return rejected('There is no such order.');
  const fields = [...posted];
  // Compares by position and names the first difference. If fpx_makerName is left out,
  // fpx_buyerIban stands in its place, and the reply names fpx_makerName.
  const wrong = form.find((field, index) => field.join('=') !== fields[index]?.join('='));
  if (wrong) return rejected(`${wrong[0]} is missing, out of its place or changed.`);
  // The search above walks only the expected fields, so extra ones at the end have to be counted
  // here.
  if (fields.length > form.length) return rejected('The message has too many fields.');

  // From here on the posted fields equal the stored form, so the page shows the values that
  // placeOrder set. The order keeps waiting, and the message can be posted again until a decision
  // falls.
  const bank = banks.find(({ bankId }) => bankId === posted.get('fpx_buyerBankId'));
  const buttons = Object.entries(DECISIONS).map(
    ([decision, name]) => `<button name="decision" value="${decision}">${name}</button>`,
  );
  return html(
    bank?.bankName ?? 'Bank',
    `<p>MYR ${posted.get('fpx_txnAmount')} to Quorvald</p><form method="post" action="/fpx-network/decision"><input type="hidden" name="order" value="${orderNo}">${buttons.join(' ')}</form>`,
  );
}

function decide(posted: URLSearchParams, world: World): Page {
  const [orderNo, decision] = [posted.get('order') ?? '', posted.get('decision') ?? ''];
  const order = world.fpxOrders.get(orderNo);
  // hasOwn keeps out inherited names such as "toString", and makes the cast to Decision below
  // hold.
  if (!order || !Object.hasOwn(DECISIONS, decision)) return rejected('This order is closed.');
  // Removed before it is settled, so that a second press of a button finds no order and cannot
  // credit the money twice.
  world.fpxOrders.delete(orderNo);
  const location = `/?fpxTxnId=${order.settle(decision as Decision)}`;
  // Status 303 makes the browser fetch the location with GET, so the form is not posted again to
  // the app.
  return { ...html('FPX', '<p>Back to the seller.</p>'), status: 303, location };
}

/** The network's page at an address, or nothing when the address is not one of its own. */
export function networkPage({ method, path, text }: Incoming, world: World): Page | undefined {
  switch (`${method} ${path}`) {
    case 'GET /fpx-network/terms':
      return html('FPX', '<p>The terms and conditions of the network.</p>');
    case 'POST /fpx-network/receiver':
      return receive(new URLSearchParams(text), world);
    case 'POST /fpx-network/decision':
      return decide(new URLSearchParams(text), world);
  }
  return undefined;
}
