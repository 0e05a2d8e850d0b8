/*
 * Seeds what is known of each depositor, shows it as a form and takes in its changes. An update
 * goes through two requests: the POST tells whether there is an objection and changes nothing,
 * then the PUT judges the particulars afresh, checks the TAC, stores the members and records the
 * outcome. Most members live in the particulars on the depositor, but name, numbers and e-mail are
 * members of the depositor itself, and particularsOf merges them in for display. A malformed
 * request is thrown out, whereas a mistake in the form comes back as a message.
 */
import {
  type Call,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { particularsLists } from '../options.ts';
import { receipt } from '../receipt.ts';
import { type AuthContext, activeTokens, checkTac } from '../tac.ts';
import type { Depositor, Language } from '../world.ts';

/** By the members of the form, with codes. */
type Particulars = Record<string, string | number | boolean | null | undefined>;

declare module '../world.ts' {
  interface Depositor {
    /**
     * Set for a depositor who is seeded without the members that complete adds, and cleared by the
     * first update that is accepted.
     */
    forceUpdateProfile: boolean;
    /** What the fund knows of him beyond name, numbers and e-mail. */
    particulars: Particulars;
  }
}

/** Code, name and the digits of an account number. */
const BANKS = [
  ['B01', 'Bank Amanah Berhad', '14'],
  ['B02', 'Bank Cahaya Islamik Berhad', '10,12'],
  ['B03', 'Bank Tani Nusantara', '16'],
  ['B04', 'Koperasi Bank Sejahtera'],
];

/** What an update sets; a member that it leaves out is emptied. */
const EDITABLE = `birthCountry birthCountryDesc title housePhoneNo officePhoneNo maritalStatus
  permanentAddress1 permanentAddress2 permanentAddress3 permanentPostCode
  mailingAddress1 mailingAddress2 mailingAddress3 mailingPostCode
  bankCode1 bankAccNo1 bankCode2 bankAccNo2
  employmentSector employmentCode industryCode employerName serviceDuration monthlySalary
  incomeStsDeclaration salaryComSts salaryComAmt ownBusinessIncomeSts ownBusinessIncomeAmt
  inheritanceIncomeSts inheritanceIncomeAmt investmentSts investmentAmt
  otherIncomeSts1 otherIncomeDesc1 otherIncomeAmt1 otherIncomeSts2 otherIncomeDesc2 otherIncomeAmt2
  otherIncomeSts3 otherIncomeDesc3 otherIncomeAmt3
  businessOwner companyName companyRegNo annualGrossIncome
  spouseName spouseIcNo spouseOldIcNo spouseArmyId spousePoliceId relationship
  spouseHandphoneNo spouseHousePhoneNo spouseOfficePhoneNo
  promotionalMaterials declaration taxIdentificationNo taxpayerCountry taxpayerCountryDesc`.split(
  /\s+/,
);

/**
 * Members that must arrive as strings for an update to be considered. The two states go by other
 * names here than in storage, where they end in StateCode, so they are missing from EDITABLE and
 * the PUT copies them by hand.
 */
const CODED = [
  'title',
  'permanentState',
  'mailingState',
  'maritalStatus',
  'employmentSector',
  'employmentCode',
];

/**
 * Spreads one address over numbered members for each kind. Three lines with kinds = ['mailing']
 * give mailingAddress1 to mailingAddress3, mailingPostCode and mailingStateCode, and touch nothing
 * permanent.
 */
const livingAt = (
  lines: string[],
  postcode: string,
  state: string,
  kinds = ['permanent', 'mailing'],
): Particulars =>
  Object.fromEntries(
    kinds.flatMap((kind) => [
      ...lines.map((line, index) => [`${kind}Address${index + 1}`, line]),
      [`${kind}PostCode`, postcode],
      [`${kind}StateCode`, state],
    ]),
  ) as Particulars;

/** The identity number tells the day of birth, and by its last digit the gender. */
function bornAs({ identityNumber }: Depositor): Particulars {
  // The first six digits are year, month and day. A year below 26 falls in this century: 850709
  // becomes 1985-07-09, and 150918 becomes 2015-09-18. An odd last digit gives LELAKI, an even one
  // PEREMPUAN.
  const [, year, month, day] = /^(..)(..)(..)/.exec(identityNumber) ?? [];
  return {
    dob: `${Number(year) < 26 ? 20 : 19}${year}-${month}-${day}`,
    gender: Number(identityNumber.at(-1)) % 2 ? 'LELAKI' : 'PEREMPUAN',
    citizenDesc: 'MALAYSIA',
    motherName: 'Zainab binti Osman',
    ...livingAt(['12 Jalan Melur 3', 'Taman Seri Indah', 'Kajang'], '43000', '06'),
  };
}

/**
 * The members that a filled-in form adds to those of bornAs. The title follows from the gender, so
 * bornAs has to run first.
 */
const complete = ({ gender }: Particulars): Particulars => ({
  birthCountry: 'MYS',
  birthCountryDesc: 'Malaysia',
  title: gender === 'LELAKI' ? '01' : '03',
  maritalStatus: '02',
  employmentSector: '01',
  employmentCode: '0101',
  industryCode: '04',
  employerName: 'Sekolah Kebangsaan Seri Indah',
  serviceDuration: '03',
  monthlySalary: '02',
  incomeStsDeclaration: false,
  businessOwner: 'No',
  promotionalMaterials: '02',
  declaration: '03',
});

export const firstData: FirstData = ({ depositors }, everybody) => {
  for (const depositor of everybody) {
    const born = bornAs(depositor);
    // True for a single depositor. The next line then spreads false, which adds nothing, so that
    // depositor starts without a title, a marital status or employment codes, and an update has to
    // supply them.
    depositor.forceUpdateProfile = depositor === depositors.salmah;
    depositor.particulars = { ...born, ...(!depositor.forceUpdateProfile && complete(born)) };
  }
  // Later values win, so this replaces the mailing address alone and the permanent one from bornAs
  // stays. It must follow the loop, which creates the particulars.
  Object.assign(depositors.aminah.particulars, {
    ...livingAt(['Peti Surat 204', 'Pejabat Pos Bangi', 'Bandar Baru Bangi'], '43650', '06', [
      'mailing',
    ]),
    title: '02',
    maritalStatus: '01',
    housePhoneNo: '0387365501',
    bankCode1: 'B01',
    bankAccNo1: '12038020455871',
    incomeStsDeclaration: true,
    investmentSts: true,
    investmentAmt: '4800.50',
    spouseName: 'Hafiz bin Kamaruddin',
    spouseIcNo: '850709105521',
    spouseHandphoneNo: '0195550185',
    relationship: '12',
  });
  // Amounts are numbers here but a string in the particulars above. Both fit the type, so code
  // that reads an amount has to cope with either.
  Object.assign(depositors.farid.particulars, {
    employmentSector: '04',
    employmentCode: '0401',
    industryCode: '03',
    employerName: 'Syarikat Perniagaan Zulkarnain dan Anak-Anak Sendirian Berhad',
    incomeStsDeclaration: true,
    ownBusinessIncomeSts: true,
    ownBusinessIncomeAmt: 987654321.05,
    otherIncomeSts3: true,
    otherIncomeDesc3: 'Sewa kedai',
    otherIncomeAmt3: 18000,
    businessOwner: 'Yes',
    companyName: 'Syarikat Perniagaan Zulkarnain dan Anak-Anak Sendirian Berhad',
    companyRegNo: '845512-K',
    annualGrossIncome: '03',
    declaration: '02',
    taxpayerCountry: 'SGP',
    taxpayerCountryDesc: 'Singapore',
    taxIdentificationNo: 'S8203175F',
  });
};

/** A depositor's particulars with their lists, as every screen gets them. */
export const particularsOf = (depositor: Depositor, language: Language) => ({
  ...depositor.particulars,
  icNo: depositor.identityNumber,
  fullName: depositor.fullName,
  mobilePhoneNo: depositor.mobileNumber,
  email: depositor.email,
  ...particularsLists(language),
  bankList: BANKS.map(([key, label]) => ({ key, label })),
  bankLength: BANKS.flatMap(([key, , label]) => (label ? { key, label } : [])),
});

/** Why the fund doesn't take these particulars, if it doesn't. */
function objection({ text, refusal }: Call, particulars: Particulars): string | undefined {
  // Four asterisks in a row mark a masked value, which must not be stored over the real one. A
  // member that is left out reads as 'undefined' in this test and passes it.
  const isUnreadable =
    CODED.some((member) => typeof particulars[member] !== 'string') ||
    EDITABLE.concat('email').some((member) => /\*{4}/.test(String(particulars[member])));
  // Throws, so neither a message nor a record of a failed transaction results. The acknowledgement
  // must be exactly 'agree'.
  if (isUnreadable || particulars.acknowledgement !== 'agree')
    throw refusal(400, 'PARTICULARS', 'The particulars are not valid.', 'Maklumat tidak sah.');
  // From here on an objection is returned as text, for the caller to show. Only the length counts:
  // '4300' draws the objection, '43000' passes.
  if (
    [particulars.permanentPostCode, particulars.mailingPostCode].some(
      (code) => String(code).length < 5,
    )
  )
    return text('The postcode is not valid.', 'Poskod tidak sah.');
  // Both numbers are read from the submitted particulars; icNo is the name under which
  // particularsOf gives out the depositor's identity number.
  if (particulars.spouseIcNo === particulars.icNo)
    return text(
      "Your spouse's MyKad number cannot be the same as your own.",
      'No. MyKad pasangan tidak boleh sama dengan No. MyKad anda.',
    );
  return undefined;
}

/**
 * Made once, when the module loads, and shared by both answers to an update.
 */
const TOKENS = activeTokens('UPDATE_PROFILE');

export default {
  'GET /v1/transaction/user-contact/list': loggedIn(({ depositor, language }) =>
    particularsOf(depositor, language),
  ),

  'POST /v1/transaction/user-contact/update': loggedIn<Particulars>((call) => ({
    result: { rejectedErrorMessage: objection(call, call.requestBody) },
    activeTokenList: TOKENS,
  })),

  'PUT /v1/transaction/user-contact/update': fullyLoggedIn<{
    result: Particulars;
    authContext?: AuthContext;
  }>((call) => {
    const { depositor, text, requestBody } = call;
    const { result, authContext } = requestBody;
    // Runs before the TAC check, so a malformed request is refused first. A returned message
    // doesn't end the request: the TAC is still checked and the attempt is recorded as failed.
    const errorMsg = objection(call, result);
    // Nothing is read back from this call, so only a throw from it keeps the update from being
    // stored. It therefore has to stay ahead of the assignments.
    checkTac(call, authContext);
    if (!errorMsg) {
      // Goes by the list, not by what was sent, so members outside it, such as dob or gender, keep
      // their values whatever the request holds.
      for (const member of EDITABLE) depositor.particulars[member] = result[member];
      // The form's permanentState and mailingState are stored under the StateCode names that
      // livingAt uses too.
      depositor.particulars.permanentStateCode = result.permanentState;
      depositor.particulars.mailingStateCode = result.mailingState;
      // The e-mail belongs to the depositor, not to the particulars, and particularsOf reads it
      // from there.
      depositor.email = String(result.email);
      depositor.forceUpdateProfile = false;
    }
    // Both outcomes are recorded, with an amount of 0 because no money moves. The record supplies
    // the reference and time for the answer.
    const { status, reference, at } = call.record({
      type: 's-update-particular',
      description: text('Update Particular', 'Kemas Kini Maklumat'),
      status: errorMsg ? 'F' : 'S',
      amount: 0,
    });
    // Stays undefined when there is no objection, so code and message are either both set or both
    // absent.
    const errorCode = errorMsg && 'PRF_0001';
    return {
      result: {
        transactionStatus: { status, refNo: reference, dateTime: at, errorCode, errorMsg },
      },
      activeTokenList: TOKENS,
    };
  }),

  'POST /v1/transaction/user-contact/download': loggedIn<Particulars>(({ requestBody: one }) =>
    receipt([
      one.forceUpdateProfile ? 'Force Update Profile' : 'Update Particular',
      `${one.title} ${one.fullName}`,
      `${one.permanentAddress1}, ${one.permanentPostCode} ${one.permanentState}`,
      `${one.maritalStatus}`,
      `${one.employmentSector}, ${one.employmentCode}, ${one.employerName}`,
    ]),
  ),
} satisfies Operations;
