/*
 * Handles a depositor's appeal for a place on the hajj, from the form to the status letter. The
 * GET gives the categories and reasons, the POST checks the choice and adds two questions and a
 * declaration, and the PUT checks everything again and records the result. `categories` is both
 * the content of the form and the source of the rules in `check`, so the two can't drift apart.
 * The appeal is kept in `depositor.hajjAppeal`, from which `statusOf` builds the answers to later
 * enquiries.
 */
import { findAccount } from '../accounts.ts';
import { season } from '../hajj.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { daysAgo } from '../world.ts';

/**
 * What remains of an appeal once it is confirmed. A depositor has one at most, so a new appeal
 * replaces the old one. The category is kept as a code, and its label is looked up in the language
 * of each call.
 */
interface AppealOnRecord {
  category: string;
  reference: string;
  at: string;
  /** "01" being considered, "03" successful. */
  statusCode: '01' | '03';
  /** Account of the selected pilgrim whom he wants to go with. */
  pilgrim?: string;
}

declare module '../world.ts' {
  interface Depositor {
    hajjAppeal: AppealOnRecord | null;
  }
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  // Null stands for no appeal. The readers below use `?.` and expect it.
  for (const depositor of everybody) depositor.hajjAppeal = null;
  depositors.zaiton.hajjAppeal = {
    category: 'HEALTH',
    reference: `RH${season.hijri}000214`,
    at: daysAgo(60),
    statusCode: '03',
  };
};

/**
 * This object travels back and forth and is filled on the way. The form names the inputs with a
 * `label` and the app returns a `value`; the POST's reply puts a `label` in each disclaimer and
 * the app returns `agree`.
 */
interface Appeal {
  hajjAppealCategoryCode: string;
  hajjAppealCategoryLabel: string;
  accNoInput?: { value?: string } | null;
  nricInput?: { value?: string } | null;
  selectedAppealReasonList: unknown[];
  disclaimer1?: { agree?: boolean };
  disclaimer2?: { agree?: boolean };
  hostRef?: string;
}

/**
 * The null fields are more than display: `check` demands reasons where `reasonLabel` is set, and a
 * pilgrim's numbers where `accNoInput` is set. Changing either field therefore changes what is
 * accepted. Each category spreads `common` first, so that its own fields win.
 */
function categories({ depositor, text }: DepositorCall) {
  const common = {
    accNoInput: null,
    nricInput: null,
    accNoDisplay: null,
    nricDisplay: null,
    reasonLabel: null,
    requiredBorang: false,
    acknowledgementMessage: text(
      'Your appeal has been <b>received</b>. We will tell you the decision by e-mail.',
      'Rayuan anda telah <b>diterima</b>. Keputusan akan dimaklumkan melalui e-mel.',
    ),
  };
  return [
    {
      ...common,
      categoryCode: 'FAMILY',
      categoryLabel: text('To accompany a selected pilgrim', 'Mengiringi jemaah terpilih'),
      accNoInput: { label: text("Pilgrim's KX Account No.", 'No. Akaun KX Jemaah') },
      nricInput: { label: text("Pilgrim's NRIC No.", 'No. Kad Pengenalan Jemaah') },
      reasonLabel: text('Reasons', 'Sebab Rayuan'),
    },
    {
      ...common,
      categoryCode: 'HEALTH',
      categoryLabel: text('Age or health', 'Usia atau kesihatan'),
      accNoDisplay: {
        label: text('Your KX Account No.', 'No. Akaun KX Anda'),
        value: depositor.accounts[0].number,
      },
      nricDisplay: {
        label: text('Your NRIC No.', 'No. Kad Pengenalan Anda'),
        value: depositor.identityNumber,
      },
      reasonLabel: text('Reasons', 'Sebab Rayuan'),
      requiredBorang: true,
    },
    { ...common, categoryCode: 'GENERAL', categoryLabel: text('General appeal', 'Rayuan umum') },
  ];
}

const categoryOf = (call: DepositorCall, code: string | undefined) =>
  categories(call).find(({ categoryCode }) => categoryCode === code);

/**
 * Throws if the appeal can't go on, and returns nothing otherwise. Both the POST and the PUT call
 * it, because the PUT brings the whole appeal again in its own body.
 */
function check(call: DepositorCall<Appeal>): void {
  const { requestBody: appeal, world, refusal } = call;
  const category = categoryOf(call, appeal.hajjAppealCategoryCode);
  // The two negations compare "has no reason label" with "has no reasons chosen", and they must be
  // equal. FAMILY with an empty list gives false and true, so it is refused; GENERAL with one
  // reason gives true and false and is refused too. GENERAL with an empty list passes.
  if (!category || !category.reasonLabel !== !appeal.selectedAppealReasonList.length)
    throw refusal(400, 'APPEAL', 'The appeal is not complete.', 'Rayuan tidak lengkap.');
  // Only FAMILY has this input; the other categories are finished here.
  if (!category.accNoInput) return;
  const pilgrim = findAccount(world, appeal.accNoInput?.value)?.owner;
  // The account must have an owner who has an offer, whether open or accepted, and the NRIC number
  // must be his. All three failures give the same message, which doesn't say which number was
  // wrong.
  if (
    !pilgrim ||
    pilgrim.hajjOffer === 'none' ||
    pilgrim.identityNumber !== appeal.nricInput?.value
  )
    throw refusal(
      400,
      'PILGRIM',
      'These numbers are not those of a selected pilgrim.',
      'Nombor ini bukan milik jemaah yang terpilih.',
    );
}

/**
 * Also works for a depositor without an appeal: the fields about it are then undefined, and the
 * description comes from `none`. The status page and its download both use this.
 */
function statusOf(call: DepositorCall) {
  const { depositor, world, text } = call;
  const appeal = depositor.hajjAppeal;
  const pilgrim = findAccount(world, appeal?.pilgrim)?.owner;
  const words = {
    none: text('No appeal is recorded.', 'Tiada rekod rayuan.'),
    '01': text('Being considered', 'Dalam pertimbangan'),
    '03': text('<b>Successful</b>', '<b>Berjaya</b>'),
  };
  return {
    applicantName: depositor.fullName,
    accNo: depositor.accounts[0].number,
    idNo: depositor.identityNumber,
    applicationDateTime: appeal?.at,
    haRefNo: appeal?.reference,
    haGroupName: categoryOf(call, appeal?.category)?.categoryLabel,
    kxAccNo: appeal?.pilgrim,
    kxIcNo: pilgrim?.identityNumber,
    kxDominantName: pilgrim?.fullName,
    statusCode: appeal?.statusCode,
    statusDesc: words[appeal?.statusCode ?? 'none'],
  };
}

export default {
  'GET /v1/enquiry/hajj/appeal/get-user-info': loggedIn(({ depositor }) => ({
    status: depositor.email ? 'Success' : 'Failed',
  })),

  'GET /v1/transaction/hajj/appeal/apply': fullyLoggedIn((call) => {
    // An appeal on record turns the form into an update and names its category. Without one, the
    // code looked up is undefined, which matches no category.
    const current = categoryOf(call, call.depositor.hajjAppeal?.category);
    return {
      isUpdate: !!current,
      currentCategoryCode: current?.categoryCode,
      currentCategory: current?.categoryLabel,
      categoryList: categories(call),
      reasonList: [
        { key: '01', label: call.text('Old age', 'Usia lanjut') },
        { key: '02', label: call.text('Declining health', 'Kesihatan semakin merosot') },
        { key: '03', label: call.text('To serve as mahram', 'Menjadi mahram') },
      ],
    };
  }),

  'POST /v1/transaction/hajj/appeal/apply': fullyLoggedIn<Appeal>((call) => {
    check(call);
    const { text } = call;
    return {
      ...call.requestBody,
      disclaimer1: {
        label: text('Have you performed the hajj before?', 'Pernahkah anda menunaikan haji?'),
      },
      disclaimer2: {
        label: text(
          'Can you leave at short notice, within two weeks?',
          'Bolehkah anda berangkat dengan notis singkat, dalam masa dua minggu?',
        ),
      },
      akadLabel: text(
        'I declare that I am able, in health and in means, to perform the hajj this season.',
        'Saya memperakui bahawa saya berkemampuan dari segi kesihatan dan kewangan untuk menunaikan haji pada musim ini.',
      ),
    };
  }),

  /** Only those can appeal who wait for their turn. */
  'PUT /v1/transaction/hajj/appeal/apply': fullyLoggedIn<Appeal>((call) => {
    check(call);
    const { requestBody: appeal, depositor, text } = call;
    // "No" is an answer too, so the test is for a boolean and not for a true value. Only a
    // question left open is refused.
    if ([appeal.disclaimer1, appeal.disclaimer2].some((one) => typeof one?.agree !== 'boolean'))
      throw call.refusal(400, 'APPEAL', 'A question has no answer.', 'Ada soalan belum dijawab.');
    const isWaiting = depositor.hajj.statusCode === '01';
    // The reference ends in the last six digits of the clock in milliseconds: 1700000123456 gives
    // 123456. From here on an undefined `hostRef` means that the appeal failed, and the status,
    // the stored appeal and the failure message all depend on it.
    const hostRef = isWaiting ? `RH${season.hijri}${String(Date.now()).slice(-6)}` : undefined;
    // A depositor who isn't waiting gets no refusal but a recorded transaction with status F, so
    // his attempt is in the history as well.
    const { status, reference, at } = call.record({
      type: 's-hajj-appeal',
      description: text('Hajj Appeal', 'Rayuan Haji'),
      status: hostRef ? 'S' : 'F',
      amount: 0,
      details: { hajjAppealHostRefNo: hostRef, hajjAppealCategory: appeal.hajjAppealCategoryLabel },
    });
    // A failed attempt leaves an earlier appeal as it was. The time is the one that `record` gave,
    // so the appeal and the transaction agree.
    if (hostRef)
      depositor.hajjAppeal = {
        category: appeal.hajjAppealCategoryCode,
        reference: hostRef,
        at,
        statusCode: '01',
        pilgrim: appeal.accNoInput?.value,
      };
    // On success this is false, and spreading false into the reply below adds no fields.
    const failure = !hostRef && {
      exceptionId: 'HAJJ_0031',
      exceptionMsg: text('You are not on the waiting list.', 'Anda tiada dalam senarai menunggu.'),
    };
    return {
      ...appeal,
      hostRef,
      userTransactionHistory: { status, refNo: reference, createdOn: at, ...failure },
    };
  }),

  'POST /v1/transaction/hajj/appeal/ack/download': loggedIn<Appeal>(({ requestBody: appeal }) =>
    receipt([`Rayuan Haji ${appeal.hostRef}`, appeal.hajjAppealCategoryLabel]),
  ),

  'GET /v1/enquiry/hajj/appeal/check-status/:year': loggedIn((call) => {
    if (call.path.year !== season.hijri) throw call.refusal(400, 'YEAR', 'This is another season.');
    return statusOf(call);
  }),

  'GET /v1/enquiry/hajj/appeal/download-status-inquiry': loggedIn((call) => {
    // The descriptions carry markup for the app, which the letter must not show:
    // `<b>Successful</b>` becomes `Successful`. The pattern has to be lazy, since a greedy one
    // would match from the first bracket to the last and delete the word too.
    const { applicantName, haRefNo = '-', statusDesc } = statusOf(call);
    return receipt([`Rayuan Haji ${haRefNo}`, applicantName, statusDesc.replace(/<.*?>/g, '')]);
  }),
} satisfies Operations;
