/*
 * Registers account holders in a club, changes their details and shows their membership. The
 * account's type and the depositor's age decide between a pupil's form and a student's. Validation
 * and submit run the same check, with code "1" for a registration and "2" for maintenance. A
 * submit then works on `clubMemberships`, keyed by account number, and records a transaction, also
 * when a registration fails because the holder is a member already.
 */
import { relationOf } from '../accounts.ts';
import { branchesOf } from '../branches.ts';
import { account, person } from '../depositors.ts';
import { dayOf, notHis, ownAccount } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { type Option, options } from '../options.ts';
import { receipt } from '../receipt.ts';
import type { Account } from '../world.ts';

/** A pupil's school or a student's studies, and the branch, as they arrived. */
type Details = Record<string, string | undefined>;

/**
 * Maintenance replaces `details` as a whole, while `number` stays for good.
 */
interface Membership {
  number: string;
  details: Details;
}

/**
 * A record brings `schoolInfo` or `institutionInfo`; `checked` takes the first of them that is
 * there.
 */
interface MemberRecord {
  accNo: string;
  transactionTypeCode?: string;
  schoolInfo?: Details;
  institutionInfo?: Details;
}

declare module '../world.ts' {
  interface Depositor {
    /** By the number of the account. */
    clubMemberships: Record<string, Membership | undefined>;
  }
}

const ALYA = 'Nur Alya Batrisyia binti Tengku Muhammad Iskandar Zulkarnain';

/**
 * A function, so each call builds the two depositors anew.
 */
export const people = () => ({
  /** A pupil with an account of his own, who has not joined yet. */
  danish: person({
    userName: 'danish2012',
    password: 'Rajin#2012',
    picture: 'hill',
    fullName: 'Danish Haikal bin Roslan',
    preferredName: 'Danish',
    identityNumber: '120405105519',
    mobileNumber: '0185551219',
    accounts: [account('PA', '100200300419101', 'Danish Haikal bin Roslan', 640)],
  }),
  /** A student who is a member. */
  alya: person({
    userName: 'alya2005',
    password: 'Gigih#2005',
    picture: 'drop',
    fullName: ALYA,
    preferredName: 'Alya',
    identityNumber: '051123035192',
    mobileNumber: '0195550519',
    accounts: [account('PA', '100200300419201', ALYA, 2150)],
  }),
});

export const firstData: FirstData = ({ depositors }, everybody) => {
  // Has to come first: the lines below write into the maps made here.
  for (const depositor of everybody) depositor.clubMemberships = {};
  // The city is kept by its label, the school by its key: "060101" is the first school of town
  // "0601". Two memberships share this object, which is harmless as long as details are replaced
  // and not altered in place.
  const pupil = { state: '06', city: 'Klang', name: '060101', regState: '06', regBranch: '0601' };
  depositors.aminah.clubMemberships['700200300400503'] = { number: 'KN00400503', details: pupil };
  depositors.rosnah.clubMemberships['700200300400603'] = { number: 'KN00400603', details: pupil };
  depositors.alya.clubMemberships['100200300419201'] = {
    number: 'NU00419201',
    details: {
      studentNo: 'A190552',
      institution: 'U02',
      major: '03',
      regState: '13',
      regBranch: '1301',
    },
  };
};

const PRIMARY = '1';
const SECONDARY = '2';

/** Schools stand in the towns that have a branch. */
const citiesOf = branchesOf;

/**
 * The first two characters of a town's key are its state: "0601" is looked up in "06". With the
 * label "Klang" the first primary school is "060101", "Sekolah Kebangsaan Seri Klang". An unknown
 * town has no schools. Both categories use the same keys, and whatever isn't primary gets the
 * names of secondary schools.
 */
function schoolsOf(category: string | null | undefined, city: string): Option[] {
  const town = citiesOf(city.slice(0, 2)).find(({ key }) => key === city)?.label;
  const kind = category === PRIMARY ? 'Sekolah Kebangsaan' : 'Sekolah Menengah Kebangsaan';
  return (town ? ['Seri', 'Taman Melati', 'Agama Dato’ Haji Abdul Rahman'] : []).map(
    (name, index) => ({ key: `${city}0${index + 1}`, label: `${kind} ${name} ${town}` }),
  );
}

const institutions = [
  ['U01', 'Universiti Seri Cempaka', 'IPTA'],
  ['U02', 'Universiti Sains dan Teknologi Antarabangsa Pantai Timur', 'IPTA'],
  ['K01', 'Kolej Islam Bukit Kenanga', 'IPTS'],
  ['P01', 'Politeknik Lembah Seroja', 'IPTA'],
].map(([schoolCode, schoolName, categoryDesc]) => ({ schoolCode, schoolName, categoryDesc }));

/**
 * Labels follow the user's language; only the keys are compared and stored.
 */
const majors = ({ text }: DepositorCall): Option[] => [
  { key: '01', label: text('Accounting', 'Perakaunan') },
  { key: '02', label: text('Engineering', 'Kejuruteraan') },
  { key: '03', label: text('Islamic Studies', 'Pengajian Islam') },
  { key: '04', label: text('Medicine', 'Perubatan') },
];

/** A child with a trustee account is at primary school, a depositor under 18 at secondary school; others study. */
function categoryOf({ depositor }: DepositorCall, { type }: Account): string | undefined {
  // Comes before the age, because the identity number is the depositor's and not the child's.
  if (type === 'TA') return PRIMARY;
  // Subtracts the two-digit year of birth from the current year and keeps the last two digits: in
  // 2026, "12" gives 2014 and so 14, a pupil; "05" gives 2021 and so 21, a student. The birthday
  // plays no part, so the category changes at New Year.
  const age =
    (Number(dayOf(Date.now()).slice(0, 4)) - Number(depositor.identityNumber.slice(0, 2))) % 100;
  return age < 18 ? SECONDARY : undefined;
}

function askedAccount(call: DepositorCall, relation: string, type: string | null): Account {
  const found = call.depositor.accounts.find((one) => relationOf(one) === relation);
  // An unknown relation gives undefined, which differs even from the null of a query without a
  // type. So a found account is certain after this line.
  if (found?.type !== type) throw notHis(call);
  return found;
}

/**
 * Gives the stored object itself, which lets maintenance assign new details to it.
 */
function membershipOf(call: DepositorCall, { number }: Account): Membership {
  const membership = call.depositor.clubMemberships[number];
  if (membership) return membership;
  throw call.refusal(
    400,
    'KN01',
    'The holder of this account is not a member of the club.',
    'Pemegang akaun ini bukan ahli kelab.',
  );
}

/**
 * Shared by the form, which throws it as a refusal, and the submit, which returns it in a failed
 * result.
 */
const alreadyMember = ({ text }: DepositorCall): string =>
  text('The holder of this account is a member already.', 'Pemegang akaun ini sudah menjadi ahli.');

/**
 * Serves registration and maintenance: without a membership the number and the earlier details are
 * left out. Having no category means "TE" with institutions and majors; a category means "SE" with
 * the states for choosing a school.
 */
function form(call: DepositorCall, held: Account, membership?: Membership) {
  const states = options('STATE', call.language);
  const categoryCode = categoryOf(call, held);
  const common = {
    accNo: held.number,
    memberShipNo: membership?.number,
    address: { address1: '12 Jalan Kenanga 3', postcode: '40150', state: '06' },
    stateList: states,
  };
  const details = { ...membership?.details, regStateList: states };
  if (!categoryCode)
    return {
      ...common,
      education: 'TE',
      institutionInfo: { ...details, optionInstitutionList: institutions, majorList: majors(call) },
    };
  return {
    ...common,
    education: 'SE',
    categoryCode,
    categoryDesc:
      categoryCode === PRIMARY
        ? call.text('Primary School', 'Sekolah Rendah')
        : call.text('Secondary School', 'Sekolah Menengah'),
    schoolInfo: { ...details, stateList: states },
  };
}

const has = (list: Option[], code?: string): boolean => list.some(({ key }) => key === code);

/** The details that a record brings, once they fit together. */
function checked(call: DepositorCall, record: MemberRecord, transactionType: string) {
  const held = ownAccount(call, record.accNo);
  const category = categoryOf(call, held);
  // Separates the branch from the rest, because both kinds of member have one.
  const { regState = '', regBranch, ...info } = record.schoolInfo ?? record.institutionInfo ?? {};
  const { state = '', city, name, studentNo, institution, major } = info;
  // The town arrives as its label, but `schoolsOf` wants its key: "Klang" in state "06" becomes
  // "0601".
  const cityKey = citiesOf(state).find(({ label }) => label === city)?.key ?? '';
  // A pupil's record must state the category worked out here and a school of the chosen town. A
  // student needs a number of one to fifteen letters or digits, such as "A190552", and a listed
  // institution and major.
  const fits = category
    ? info.category === category && has(schoolsOf(category, cityKey), name)
    : /^[a-z\d]{1,15}$/i.test(studentNo ?? '') &&
      institutions.some(({ schoolCode }) => schoolCode === institution) &&
      has(majors(call), major);
  // The branch must lie in the chosen state. The type code keeps a registration's record from
  // passing as maintenance, and the other way round.
  if (
    !fits ||
    !has(branchesOf(regState), regBranch) ||
    record.transactionTypeCode !== transactionType
  )
    throw call.refusal(
      400,
      'KN03',
      'The details do not fit together. Please check them.',
      'Butiran tidak sepadan. Sila semak semula.',
    );
  // Keeps only the fields of the member's own kind. The category isn't stored, as `categoryOf`
  // works it out at each call.
  const own = category ? { state, city, name } : { studentNo, institution, major };
  return { held, details: { ...own, regState, regBranch } };
}

/**
 * Stores nothing and returns the record as it came; the submit checks it again.
 */
const validation = (transactionType: string) =>
  fullyLoggedIn<MemberRecord>((call) => {
    checked(call, call.requestBody, transactionType);
    return { result: call.requestBody, validatedOn: new Date().toISOString() };
  });

/** Keeps the transaction, and gives the reply of its submit. */
function outcome(
  call: DepositorCall<{ result: MemberRecord }>,
  held: Account,
  [type, description]: [string, string],
  failure?: { errorCode: string; errorMessage: string },
) {
  const { depositor, requestBody } = call;
  // A failed registration goes into the history too, with status "F".
  const { reference } = call.record({ type, description, status: failure ? 'F' : 'S', amount: 0 });
  // Reads the membership number from the store, so a registration has to write it before this
  // call. For an account that isn't "PA" the identity number is made up from the account:
  // 700200300400503 gives "170612100503". A failure adds its code and message last.
  return {
    result: {
      ...requestBody.result,
      refNo: reference,
      memberShipNo: depositor.clubMemberships[held.number]?.number,
      name: held.holder,
      idNo: held.type === 'PA' ? depositor.identityNumber : `17061210${held.number.slice(-4)}`,
      email: depositor.email,
      ...failure,
    },
  };
}

/**
 * Prints what the app sends back from the result of a submit; nothing is looked up.
 */
const slip = (title: string) =>
  loggedIn<{ refNo: string; name: string; memberShipNo: string }>(({ requestBody: record }) =>
    receipt([title, `Reference ${record.refNo}`, record.name, record.memberShipNo]),
  );

export default {
  'GET /v1/enquiry/kelabnobi/token/validate': fullyLoggedIn(() => ({ status: 'OK' })),

  'GET /v1/transaction/kelabnobi/city': loggedIn(({ query }) => ({
    cityList: citiesOf(query.get('s') ?? ''),
  })),
  'GET /v1/transaction/kelabnobi/school': loggedIn(({ query }) => ({
    schoolList: schoolsOf(query.get('t'), query.get('p') ?? ''),
  })),
  'GET /v1/transaction/kelabnobi/branch': loggedIn(({ query }) => branchesOf(query.get('s') ?? '')),

  'GET /v1/transaction/kelabnobi/form/:relation': loggedIn((call) => {
    const held = askedAccount(call, call.path.relation, call.query.get('t'));
    // Refuses before the form is filled in; the submit tests for a membership again.
    if (call.depositor.clubMemberships[held.number])
      throw call.refusal(400, 'KN02', alreadyMember(call));
    return form(call, held);
  }),
  'POST /v1/transaction/kelabnobi': validation('1'),
  'PUT /v1/transaction/kelabnobi': fullyLoggedIn<{ result: MemberRecord }>((call) => {
    const { held, details } = checked(call, call.requestBody.result, '1');
    const memberships = call.depositor.clubMemberships;
    // Must be settled before the membership is written below, or each new member would look like
    // an old one.
    const failure = memberships[held.number] && {
      errorCode: 'KN02',
      errorMessage: alreadyMember(call),
    };
    // The last eight digits of the account after a prefix for pupil or student: 100200300419101 of
    // a pupil gives "KN00419101".
    const number = (categoryOf(call, held) ? 'KN' : 'NU') + held.number.slice(-8);
    // Writes only where nothing is kept, so a repeated registration leaves the first one as it
    // was.
    memberships[held.number] ??= { number, details };
    const description = call.text('Kelab Nobi Registration', 'Pendaftaran Kelab Nobi');
    return outcome(call, held, ['s-kelabNobi', description], failure);
  }),
  'POST /v1/transaction/kelabnobi/transaction/download': slip('Kelab Nobi: registration'),

  'GET /v1/transaction/kelabnobi/maintenance/form/:relation': loggedIn((call) => {
    const held = askedAccount(call, call.path.relation, call.query.get('t'));
    // `membershipOf` throws for a holder who hasn't joined, so this form comes filled with the
    // stored details.
    return form(call, held, membershipOf(call, held));
  }),
  'POST /v1/transaction/kelabnobi/maintenance/validate': validation('2'),
  'PUT /v1/transaction/kelabnobi/maintenance/insert': fullyLoggedIn<{ result: MemberRecord }>(
    (call) => {
      const { held, details } = checked(call, call.requestBody.result, '2');
      // The check has passed by now, so a refused record leaves the old details in place.
      membershipOf(call, held).details = details;
      const description = call.text('Kelab Nobi Maintenance', 'Pengemaskinian Kelab Nobi');
      return outcome(call, held, ['s-kelabNobi-maintenance', description]);
    },
  ),
  'POST /v1/transaction/kelabnobi/maintenance/download-pdf': slip('Kelab Nobi: maintenance'),

  'GET /v1/enquiry/kelabnobi/member/:relation': loggedIn((call) => {
    const held = askedAccount(call, call.path.relation, call.query.get('t'));
    // The education is worked out today while the number is stored, so a pupil who has turned 18
    // reads as "TE" under a "KN" number.
    return {
      name: held.holder,
      memberShipNo: membershipOf(call, held).number,
      education: categoryOf(call, held) ? 'SE' : 'TE',
    };
  }),
  'POST /v1/enquiry/kelabnobi/member/download': loggedIn<{ accNo: string; accType: string }>(
    (call) => {
      // `accNo` is compared with `relationOf` here, not with the account's number.
      const held = askedAccount(call, call.requestBody.accNo, call.requestBody.accType);
      return receipt(['Kelab Nobi', held.holder, membershipOf(call, held).number]);
    },
  ),
} satisfies Operations;
