/*
 * Takes payment for a dam from a depositor's account, at a price set in riyals and charged in
 * ringgit. The GET gives the types with their declarations, validate returns the price, and the
 * PUT debits it through `contribute`. Both later steps call `price`, which works from the type's
 * code, so the amount in the request is only compared and never used for the debit.
 */
import { checkFunds } from '../accounts.ts';
import { contribute, payingAccount } from '../contribution.ts';
import { dayText, season } from '../hajj.ts';
import { type DepositorCall, type Operations, fullyLoggedIn, loggedIn } from '../operation.ts';
import { receipt } from '../receipt.ts';
import { daysAgo } from '../world.ts';

/** Ringgit for a riyal. */
const RATE = 1.25;

/** The last one can't be paid for somebody else. */
const TYPES = [
  { code: 'D1', nameEn: 'Tamattu’ Dam', nameBm: 'Dam Tamattu’', riyal: 720, isPersonal: false },
  { code: 'D2', nameEn: 'Qiran Dam', nameBm: 'Dam Qiran', riyal: 750.4, isPersonal: false },
  { code: 'D3', nameEn: 'Ihram Dam', nameBm: 'Dam Larangan Ihram', riyal: 480, isPersonal: true },
];

/**
 * One object for the whole course of a payment: validate adds `amountRM` and `exchangeRate`, and
 * the PUT adds `userTrxHist` for the receipt. The rate is `unknown` because it is a number in the
 * replies but text in the PUT.
 */
interface Dam {
  hijriYear: string;
  masihiYear: string;
  damType: string;
  damTypeDesc: string;
  debitingAccount: { accNo?: string };
  payorName?: string;
  payorIc?: string;
  amountRM?: number;
  exchangeRate?: unknown;
  userTrxHist?: { refNo: string };
}

/**
 * Refuses an unknown type, a missing payor or another season before it looks at the account. The
 * price is riyals times rate: D1 costs 720 × 1.25 = 900 ringgit, D2 750.4 × 1.25 = 938.
 */
function price(call: DepositorCall<Dam>) {
  const dam = call.requestBody;
  const type = TYPES.find(({ code }) => code === dam.damType);
  if (!type || !dam.payorName || !dam.payorIc || dam.hijriYear !== season.hijri)
    throw call.refusal(400, 'DAM', 'The payment is not complete.', 'Bayaran tidak lengkap.');
  return { from: payingAccount(call, dam.debitingAccount), amount: type.riyal * RATE };
}

export default {
  'GET /v1/transaction/hajj/dam': loggedIn(({ text }) => {
    // The first phrase completes the English sentence and the second the Malay one, so each call
    // needs both.
    const akad = (whose: string, siapa: string) =>
      text(
        `I appoint <b>Quorvald</b> to carry out the dam ${whose}.\r\nI agree that its price is debited from my account.`,
        `Saya mewakilkan <b>Quorvald</b> untuk menyempurnakan dam ${siapa}.\r\nSaya bersetuju harganya didebitkan daripada akaun saya.`,
      );
    return {
      startDate: dayText(daysAgo(20)),
      endDate: dayText(daysAgo(-40)),
      damTypeList: TYPES.map(({ code, nameEn, nameBm, isPersonal }) => ({
        code,
        nameEn,
        nameBm,
        desc: text(nameEn, nameBm),
        ownAkad: akad('for me', 'bagi diri saya'),
        thirdPartyAkad: isPersonal ? undefined : akad('for this person', 'bagi penama di atas'),
      })),
    };
  }),

  'POST /v1/transaction/hajj/dam/validate': fullyLoggedIn<Dam>((call) => {
    const { from, amount } = price(call);
    // Tells the depositor early if his money won't do; nothing is debited yet.
    checkFunds(call, from, amount);
    return { ...call.requestBody, amountRM: amount, exchangeRate: RATE };
  }),

  /** The record stands beside its stamp, not under `requestBody`. */
  'PUT /v1/transaction/hajj/dam/ack': fullyLoggedIn<Dam>((call) => {
    const dam = call.requestBody;
    const { from, amount } = price(call);
    // The amount must be exactly the one that validate gave, which holds because both come from
    // the same multiplication. The rate must arrive as the text `1.2500`, so the number 1.25 sent
    // back unchanged is refused.
    if (
      !('requestHeader' in dam) ||
      dam.amountRM !== amount ||
      dam.exchangeRate !== RATE.toFixed(4)
    )
      throw call.refusal(400, 'DAM', 'The price is not valid.', 'Harga tidak sah.');
    const hajjSeason = `${dam.hijriYear}H / ${dam.masihiYear}M`;
    const { currentBalance, userTransactionHistory } = contribute(call, from, {
      type: 's-dam',
      description: call.text('Dam Payment', 'Bayaran Dam'),
      amount,
      details: { damType: dam.damTypeDesc },
      history: { damHistory: { damName: dam.damTypeDesc, hajjSeason } },
    });
    // The stamp is blanked so that it doesn't return with the record, and the rate becomes a
    // number again.
    return {
      ...dam,
      requestHeader: undefined,
      exchangeRate: RATE,
      currentBalance: currentBalance.amount,
      userTrxHist: userTransactionHistory,
    };
  }),

  'POST /v1/transaction/hajj/dam/ack/download': loggedIn<Dam>(({ requestBody: dam }) =>
    receipt([
      `Bayaran Dam ${dam.userTrxHist?.refNo}`,
      `${dam.damTypeDesc}, ${dam.payorName}`,
      `MYR ${dam.amountRM?.toFixed(2)}`,
    ]),
  ),
} satisfies Operations;
