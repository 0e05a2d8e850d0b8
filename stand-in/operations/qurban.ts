/*
 * Sells qurban in two steps and gives a receipt. The POST prices the order and checks the funds,
 * and the PUT prices it again before the contribution is made. No order is kept between the two
 * requests, so each carries the whole order. Both go through priced, which puts its own total in
 * place of the one that was sent.
 */
import { checkFunds, payingAccounts } from '../accounts.ts';
import { contribute, payingAccount } from '../contribution.ts';
import {
  type Call,
  type DepositorCall,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { daysAgo } from '../world.ts';

interface Order {
  fromAccount: { accNo: string };
  qurbanType: { id: string; name: string };
  quantity: number;
  qurbanTrxNames: { name: string }[];
  hijriYear?: string;
  masihiYear?: string;
  /**
   * In the POST and the PUT, priced overwrites whatever the request holds here.
   */
  totalAmountRM: number;
}

/** Ringgit for a riyal. */
const exchangeRate = 1.25;

/**
 * The types on offer, in the language of the call. With qurbanByCode 1 the quantity must equal the
 * number of names; otherwise it must be 1. With allowChoose, noOfName is the most names allowed;
 * without it, the exact number. Each type gets the same akad.
 */
const types = ({ text }: Pick<Call, 'text'>) =>
  [
    { id: 'Q1', name: 'Qibas', qurbanByCode: 1, allowChoose: true, noOfName: 5, priceSAR: 720 },
    {
      id: 'Q2',
      name: text('One share of a cow', 'Satu bahagian lembu'),
      qurbanByCode: 1,
      allowChoose: false,
      noOfName: 1,
      priceSAR: 650,
    },
    {
      id: 'Q3',
      name: text('A whole cow', 'Seekor lembu'),
      qurbanByCode: 2,
      allowChoose: false,
      noOfName: 7,
      priceSAR: 4550,
    },
  ].map((type) => ({
    ...type,
    akad: text(
      'I appoint <b>Quorvald</b> as my agent to buy, slaughter and distribute this qurban in the names above.\nI do so for the sake of Allah.',
      'Saya mewakilkan <b>Quorvald</b> untuk membeli, menyembelih dan mengagihkan qurban ini bagi nama-nama di atas.\nSaya berqurban kerana Allah Taala.',
    ),
  }));

/** The order with its price. Refuses one whose names don't fit its type. */
function priced(call: DepositorCall, order: Order): Order & { exchangeRate: number } {
  const { qurbanType, quantity, qurbanTrxNames } = order;
  // Found by id alone, since the names of types change with the language. An unknown id leaves
  // undefined, which makes the order unfit.
  const type = types(call).find(({ id }) => id === qurbanType.id);
  // Blank names don't count, so a form may send its unused name fields.
  const names = qurbanTrxNames.filter(({ name }) => name).length;
  // Q1 with three names needs quantity 3, and six names are too many. Q3 needs seven names and
  // quantity 1.
  const fits =
    type &&
    quantity === (type.qurbanByCode === 1 ? names : 1) &&
    (type.allowChoose ? names >= 1 && names <= type.noOfName : names === type.noOfName);
  if (!fits) throw call.refusal(400, 'QURBAN', 'The order is not valid.', 'Tempahan tidak sah.');
  // The total comes last so that it replaces the one from the request. Three of Q1 cost 3 × 720 ×
  // 1.25 = 2700 ringgit, one Q3 costs 4550 × 1.25 = 5687.50.
  return { ...order, exchangeRate, totalAmountRM: quantity * type.priceSAR * exchangeRate };
}

export default {
  'GET /v1/transaction/qurban/init': loggedIn((call) => ({
    accounts: payingAccounts(call.depositor),
    qurbanTypes: types(call),
    startDate: daysAgo(30),
    endDate: daysAgo(-60),
  })),

  'POST /v1/transaction/qurban': fullyLoggedIn<Order>((call) => {
    const order = priced(call, call.requestBody);
    // Uses the total that priced worked out, so the check is made against the real price. The
    // contribution itself is left to the PUT.
    checkFunds(call, payingAccount(call, order.fromAccount), order.totalAmountRM);
    return order;
  }),

  'PUT /v1/transaction/qurban/confirm': fullyLoggedIn<{ qurbanInfo: Order }>((call) => {
    // The order comes from the request once more, so its fit and price are worked out anew before
    // any money is taken.
    const qurbanInfo = priced(call, call.requestBody.qurbanInfo);
    const { qurbanType, quantity, qurbanTrxNames, hijriYear, masihiYear } = qurbanInfo;
    const qurbanNames = qurbanTrxNames.map(({ name }) => name);
    // The type's name goes into the details as damType and into the history as qurbanName.
    const outcome = contribute(call, payingAccount(call, qurbanInfo.fromAccount), {
      type: 's-qurban',
      description: 'Qurban',
      amount: qurbanInfo.totalAmountRM,
      details: { damType: qurbanType.name },
      history: {
        qurbanHistory: {
          qurbanName: qurbanType.name,
          hijriYear,
          masihiYear,
          quantity,
          qurbanNames,
        },
      },
    });
    return { qurbanInfo, ...outcome };
  }),

  'POST /v1/transaction/qurban/download': loggedIn<{
    qurbanInfo: Order;
    userTransactionHistory: { refNo: string };
  }>(({ requestBody: { qurbanInfo, userTransactionHistory } }) =>
    receipt([
      `Qurban (${qurbanInfo.qurbanType.name})`,
      `Reference ${userTransactionHistory.refNo}`,
      `MYR ${qurbanInfo.totalAmountRM.toFixed(2)}`,
      ...qurbanInfo.qurbanTrxNames.map(({ name }) => `For ${name}`),
    ]),
  ),
} satisfies Operations;
