/*
 * Shows a depositor his hajj offer, his flights and the particulars of his acceptance, and
 * remembers which letters he has downloaded. What he can see depends on `hajjOffer`: with 'none'
 * he is refused everything but the letter tags, with 'open' he sees the offer, and with 'accepted'
 * the flights and the acceptance too. No operation here changes that state; it is set by
 * `firstData`. The tags are the only thing written, in `hajjLettersTaken`.
 */
import { account, person } from '../depositors.ts';
import { type Enquiry, dayText, enquiredAccount, season } from '../hajj.ts';
import { type DepositorCall, type FirstData, type Operations, loggedIn } from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Depositor, daysAgo } from '../world.ts';

declare module '../world.ts' {
  interface Depositor {
    /** Who has accepted has flights too. */
    hajjOffer: 'none' | 'open' | 'accepted';
    /** Service codes of the letters that he has downloaded. */
    hajjLettersTaken: string[];
  }
}

/**
 * The keys matter, since `firstData` uses them to give these two their offers. Their first account
 * matters as well: the acceptance details are worked out from its balance.
 */
export const people = () => ({
  zaiton: person({
    userName: 'zaiton1963',
    password: 'Syukur#63',
    picture: 'moon',
    fullName: 'Zaiton binti Mahmud',
    preferredName: 'Zaiton',
    identityNumber: '630518045162',
    mobileNumber: '0195550163',
    accounts: [account('PA', '100200300406101', 'Zaiton binti Mahmud', 31200)],
  }),
  khadijah: person({
    userName: 'khadijah1958',
    password: 'Mabrur#58',
    picture: 'flower',
    fullName: 'Sharifah Khadijah binti Syed Abdul Rahman Al-Habshi',
    preferredName: 'Khadijah',
    identityNumber: '581102075264',
    mobileNumber: '0195550158',
    accounts: [
      account('PA', '100200300406201', 'Sharifah Khadijah binti Syed Abdul Rahman', 21850.5),
    ],
  }),
});

export const firstData: FirstData = ({ depositors }, everybody) => {
  // The defaults for everybody come first. If the loop ran after the two lines below it, it would
  // wipe out both offers.
  for (const depositor of everybody) {
    depositor.hajjOffer = 'none';
    depositor.hajjLettersTaken = [];
  }
  depositors.zaiton.hajjOffer = 'open';
  depositors.khadijah.hajjOffer = 'accepted';
};

/**
 * Gives only the PDF's base64 text out of the receipt, since the replies carry the letter as one
 * field among others.
 */
const letter = (title: string, { fullName }: Depositor): string =>
  receipt([title, `Musim ${season.hijri}H / ${season.gregorian}M`, fullName]).base64PdfStr;

/**
 * The part that the offer and flight replies have in common. The account is the one that
 * `enquiredAccount` finds for the request, while the name and identity number are always those of
 * the depositor who is logged in.
 */
function holder(call: DepositorCall<Enquiry>) {
  const { number } = enquiredAccount(call, call.requestBody);
  return { name: call.depositor.fullName, accNo: number, idNo: call.depositor.identityNumber };
}

/**
 * An open offer isn't enough: 'open' is refused just like 'none'.
 */
function checkAccepted({ depositor, refusal }: DepositorCall): void {
  if (depositor.hajjOffer !== 'accepted')
    throw refusal(
      400,
      'HAJJ_0012',
      'You have not accepted a hajj offer for this season.',
      'Anda belum menerima tawaran haji bagi musim ini.',
    );
}

/**
 * The same enquiry as elsewhere but under other field names, so `isTaken` has to pass `accountNo`
 * on as `accNo`.
 */
interface Tagging {
  accountNo?: string;
  idNo?: string;
  hijriYear?: string;
  service?: string;
}

/** The two operations by which the first download of a letter is recorded. */
function tagging(name: string, service: string): Operations {
  // Checks the request before it answers, and both operations go through it, so neither can work
  // on an unchecked account. The service named in the body must be the one for which the operation
  // was made: `s-hajj-flight` sent to the offer's tag is refused.
  function isTaken(call: DepositorCall<Tagging>): boolean {
    const { accountNo, idNo, hijriYear, service: named } = call.requestBody;
    enquiredAccount(call, { accNo: accountNo, idNo });
    if (hijriYear !== season.hijri || named !== service)
      throw call.refusal(400, 'LETTER', 'There is no such letter.', 'Surat ini tidak wujud.');
    return call.depositor.hajjLettersTaken.includes(service);
  }
  // The paths are built from `name`: `offer` gives `tag/status/offer` and `tag/offer`. The result
  // is spread into the exported operations, so a further letter needs only one more call. The
  // status is sent as a number, 0 before the first download is recorded and 1 after it.
  return {
    [`POST /v1/enquiry/hajj/tag/status/${name}`]: loggedIn<Tagging>((call) => ({
      status: 'S',
      tag: Number(isTaken(call)),
    })),
    [`POST /v1/enquiry/hajj/tag/${name}`]: loggedIn<Tagging>((call) => {
      // Recording a letter twice is no error, and the list still holds it once.
      if (!isTaken(call)) call.depositor.hajjLettersTaken.push(service);
      return { transactionStatus: { status: 'S' } };
    }),
  };
}

export default {
  'POST /v1/enquiry/hajj/offer': loggedIn<Enquiry>((call) => {
    const { depositor, text } = call;
    if (depositor.hajjOffer === 'none')
      throw call.refusal(
        400,
        'HAJJ_0011',
        'There is no hajj offer for you this season.',
        'Tiada tawaran haji untuk anda pada musim ini.',
      );
    // 'none' was refused above, so whatever isn't open here has been accepted.
    const isOpen = depositor.hajjOffer === 'open';
    return {
      ...holder(call),
      offerDate: dayText(daysAgo(12)),
      offerClosingDate: dayText(daysAgo(-18)),
      offerAcceptSts: isOpen ? '0' : '1',
      offerAcceptStsDesc: isOpen
        ? text('Your offer is waiting for your answer', 'Tawaran anda belum dijawab')
        : text('You have accepted your offer', 'Anda telah menerima tawaran'),
      isHajjPeriod: true,
      offerGregorianYear: season.gregorian,
      offerHijiriYear: season.hijri,
      pdfLetter: letter('Surat Tawaran Haji', depositor),
    };
  }),

  'POST /v1/enquiry/hajj/flight': loggedIn<Enquiry>((call) => {
    // Comes before the reply is built, so nobody gets a flight letter without an accepted offer.
    checkAccepted(call);
    return {
      ...holder(call),
      flightNoAway: 'KX 027',
      planeNoAway: 'VA 8054',
      checkInLocationAway: 'Kompleks Haji, Sepang',
      checkInDateAway: `${season.gregorian}-04-21`,
      checkInTimeAway: '06:30',
      durationAway: '42',
      firstBroughtAway: 'Madinah',
      ihramMiqatAway: 'Zulhulaifah (Bir Ali)',
      flightNoReturn: 'KX 127',
      planeNoReturn: 'VA 8155',
      checkInLocationReturn: 'Terminal Haji, Jeddah',
      checkInDateReturn: `${season.gregorian}-06-02`,
      checkInTimeReturn: '14:15',
      dateArrivalReturn: `${season.gregorian}-06-03`,
      timeArrivalReturn: '09:40',
      airportReturn: 'Lapangan Terbang Antarabangsa Kuala Lumpur',
      pdfBase64: letter('Surat Jadual Penerbangan Haji', call.depositor),
    };
  }),

  ...tagging('offer', 's-hajj-offer'),
  ...tagging('flight', 's-hajj-flight'),

  'GET /v1/transaction/hajj/offer-accept/details': loggedIn((call) => {
    checkAccepted(call);
    const { depositor, text } = call;
    // Takes the first account, so the depositor must have at least one.
    const [{ number, balance }] = depositor.accounts;
    // This is what is left of the cost after the subsidy: 33300 - 9800 = 23500. The remainder
    // still to be found is the fee less the balance, but never below zero: a balance of 21850.5
    // gives "1649.50", and one of 31200 gives "0.00". The three amounts are written out
    // separately, so they must be changed together.
    const hajjFee = 23500;
    // Used twice below, so that the family member and the companion are the same man.
    const son = 'Syed Hamzah bin Syed Omar';
    return {
      status: 'A',
      statusDesc: text('Accept the offer', 'Terima tawaran'),
      createdOn: daysAgo(9),
      hajjCost: 33300,
      subsAmt: 9800,
      hajjFee,
      subsTag: 1,
      acceptSubs: true,
      currBal: balance,
      remnBal: Math.max(hajjFee - balance, 0).toFixed(2),
      applicantName: depositor.fullName,
      applicantIC: depositor.identityNumber,
      applicantKxAcc: number,
      families: [{ applicants: [{ name: son, relation: { key: '03' } }] }],
      relationList: [
        { key: '03', label: text('Child', 'Anak') },
        { key: '04', label: text('Sibling', 'Adik-beradik') },
      ],
      flightFrom: { key: 'KUL' },
      flightFromList: [
        { key: 'KUL', label: 'Kuala Lumpur' },
        { key: 'PEN', label: 'Pulau Pinang' },
      ],
      destination: { key: 'MED', label: 'Madinah' },
      kin1: {
        name: 'Sharifah Maryam binti Syed Abdul Rahman',
        addr1: '8 Lorong Kenanga 2',
        addr2: 'Taman Bertam Indah',
        postcode: '13200',
        state: { key: '04', label: 'Pulau Pinang' },
        mobilePhoneNo: '0125550164',
        relation: { key: '04' },
      },
      mahramChk: 'Y',
      auxiliary: {
        accNo: '100200300406301',
        name: son,
        gender: { key: 'L', label: text('Male', 'Lelaki') },
        age: '41',
      },
      pdfLetter: letter('Surat Akuan Terimaan Tawaran Haji', depositor),
    };
  }),
} satisfies Operations;
