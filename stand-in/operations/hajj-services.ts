/*
 * Serves the hajj routes: enquiry, registration of several applicants at once, registration of
 * trustee accounts, and slips. The POST routes check a request and pass it to validated; the
 * matching PUT routes take it back through confirmed and hand it to registerAll, which books one
 * transaction for the whole group. The state lives on each depositor, in hajj and
 * hajjRegistrations, and firstData must fill both before a route reads them. Slips are built from
 * what the request sends back, not from that state.
 */
import { findAccount } from '../accounts.ts';
import { type Enquiry, dayText, enquiredAccount, identityOf, season } from '../hajj.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Submit, confirmed, validated } from '../tac.ts';
import { type Account, type Depositor, daysAgo } from '../world.ts';
import { particularsOf } from './my-profile.ts';

interface Registration {
  refNo: string;
  regNo: string;
  regDateTime: string;
  allocateYear: string;
}

declare module '../world.ts' {
  interface Depositor {
    /**
     * Concerns his own registration alone: registering a ward leaves it untouched.
     */
    hajj: {
      /** "00" not registered, "01" registered, "90" done. */
      statusCode: '00' | '01' | '90';
      registrationYear: string | null;
    };
    /** His own under "own", those of his wards by their account numbers. */
    hajjRegistrations: Record<string, Registration | undefined>;
  }
}

const OFFICE = { stateDesc: 'Selangor', branch: 'Shah Alam' };
/** The year in which those go who register now. */
const NEXT_FREE_YEAR = '1479';
/**
 * Sent to the app as the limit and enforced when a group is submitted: four entries pass, five are
 * refused.
 */
const MOST_APPLICANTS = 4;

/**
 * Gives the key under which an account's registration is stored. Writers and readers must both go
 * through it, or a registration would be saved under one key and looked up under another.
 */
const placeOf = ({ type, number }: Account): string => (type === 'PA' ? 'own' : number);

/**
 * Stores the registration with the owner of the account, who need not be the caller. An entry
 * already under that key is overwritten, so callers check for one first.
 */
function register(owner: Depositor, account: Account, entry: Omit<Registration, 'regNo'>) {
  // Joins the year and the last 11 digits of the account number: year 1479 and account
  // 100200300407101 give HJ147900300407101.
  const regNo = `HJ${entry.allocateYear}${account.number.slice(-11)}`;
  owner.hajjRegistrations[placeOf(account)] = { ...entry, regNo };
  if (account.type === 'PA')
    owner.hajj = { statusCode: '01', registrationYear: entry.allocateYear };
}

export const firstData: FirstData = ({ depositors }, everybody) => {
  // Everybody gets empty state first, because register writes into hajjRegistrations and would
  // fail on a depositor without it.
  for (const depositor of everybody) {
    depositor.hajj = { statusCode: '00', registrationYear: null };
    depositor.hajjRegistrations = {};
  }
  const { hijri } = season;
  // Past, present and future years side by side; two of them follow the current season rather than
  // a fixed year.
  const years = { rosnah: '1438', farid: '1459', salmah: '1449', zaiton: hijri, khadijah: hijri };
  for (const [name, allocateYear] of Object.entries(years)) {
    const [account] = depositors[name].accounts;
    const refNo = `KX00H${account.number.slice(-5)}`;
    register(depositors[name], account, { refNo, regDateTime: daysAgo(5000), allocateYear });
  }
  // Must come after the loop, since register sets the status of an own account to "01". The
  // registration and its year stay as they are.
  depositors.rosnah.hajj.statusCode = '90';
};

/** The person with these numbers, and his registration if he has one. */
function applicantOf({ world, refusal }: DepositorCall, { accNo, idNo }: Enquiry) {
  // Searches the whole world and not just the caller's accounts, so a depositor can name other
  // people as applicants.
  const found = findAccount(world, accNo);
  // An unknown account and a wrong identity number end in the same refusal. The number is compared
  // with what identityOf gives for this account and owner.
  if (!found || identityOf(found.account, found.owner) !== idNo)
    throw refusal(
      400,
      'APPLICANT',
      'The account number and the IC number do not match.',
      'Nombor akaun dan nombor kad pengenalan tidak sepadan.',
    );
  // The registration is undefined when there is none yet, and callers use that as their test.
  return { ...found, registration: found.owner.hajjRegistrations[placeOf(found.account)] };
}

/** Registers whoever isn't yet, and tells how it went for the whole and for each. */
function registerAll(call: DepositorCall, description: string, people: Enquiry[]) {
  // All applicants are looked up before anything is recorded, so one mismatch stops the group with
  // no transaction and no registration made.
  const applicants = people.map((one) => applicantOf(call, one));
  // The whole fails only if nobody is new: with three applicants of whom two are registered, the
  // status is S. An empty list would count as refused, because every is true for it.
  const isRefused = applicants.every(({ registration }) => registration);
  // Has to precede the registrations, which take their reference and time from this record.
  const { status, reference, at } = call.record({
    type: 's-hajj',
    description,
    status: isRefused ? 'F' : 'S',
    amount: 0,
    details: { registrantNo: String(people.length) },
  });
  // Yields one outcome per person in the order given; the PUT routes rely on that to match
  // outcomes with entries by position. An outcome has either code and reason, or regNo and office.
  const each = applicants.map(({ owner, account, registration }) => {
    if (registration)
      return { code: 'HAJJ_0007', reason: call.text('Already registered.', 'Telah berdaftar.') };
    register(owner, account, { refNo: reference, regDateTime: at, allocateYear: NEXT_FREE_YEAR });
    // Read back from the owner because register returns nothing.
    return { regNo: owner.hajjRegistrations[placeOf(account)]?.regNo, office: OFFICE.branch };
  });
  return { status, reference, at, each };
}

/**
 * Serves both the request and the slip. The registration number and host reference exist only
 * after registration, and the slip leaves out entries without a number, which are the refused
 * ones.
 */
interface Application {
  entry: (Enquiry & { name?: string; kxRegNo?: string })[];
  hostRefNo?: string;
}

/**
 * Goes to the app from retrieve-trustee, returns with the chosen accounts, and comes back once
 * more for the slip; regNo and refNo are set only by the confirmation.
 */
interface Wards {
  trusteeAccountList: { accountName: string; accountNo: string; icNo: string; regNo?: string }[];
  kxTotalTrustee: string;
  userICNo: string;
  userId?: string;
  refNo?: string;
}

/**
 * Lists the trustee accounts, those of type TA. The total is text, and the later check of a
 * selection compares it as text.
 */
function wardsOf(depositor: Depositor): Wards {
  const wards = depositor.accounts.filter(({ type }) => type === 'TA');
  return {
    trusteeAccountList: wards.map((account) => ({
      accountName: account.holder,
      accountNo: account.number,
      icNo: identityOf(account, depositor),
    })),
    kxTotalTrustee: String(wards.length),
    userICNo: depositor.identityNumber,
    userId: depositor.userName,
  };
}

/**
 * One handler shared by the two profile routes below.
 */
const particulars = fullyLoggedIn(({ depositor, language }) => particularsOf(depositor, language));

export default {
  'GET /v1/enquiry/dashboard/hajj-status': loggedIn(({ depositor }) => ({
    ...depositor.hajj,
    currHijriYear: season.hijri,
    currModernYear: season.gregorian,
    forceUpdateProfile: depositor.forceUpdateProfile,
  })),

  'GET /v1/transaction/hajj/init': loggedIn(({ depositor, text }) => ({
    kxAccNo: depositor.accounts[0].number,
    idNo: depositor.identityNumber,
    limit: MOST_APPLICANTS,
    accounts: depositor.accounts.map(({ type, holder, number }) => ({
      accTypeDesc: type === 'PA' ? text('Own', 'Sendiri') : text('Trustee', 'Anak Jagaan'),
      accHolderName: holder,
      accNumber: number,
    })),
  })),

  'GET /v1/enquiry/hajj/hajj-mobility/download': loggedIn(() =>
    receipt(['Panduan Muat Turun dan Log Masuk ke Aplikasi Pelsaro']),
  ),

  'GET /v1/transaction/hajj/user/profile': particulars,
  'GET /v1/transaction/hajj/verify-profile': particulars,

  /** The mother's name is entered at a branch, the rest by the depositor himself. */
  'POST /v1/transaction/hajj/user/validate-profile': fullyLoggedIn<Record<string, unknown>>(
    ({ requestBody: person }) => {
      const own = ['title', 'maritalStatus', 'employmentSector', 'permanentState', 'mailingState'];
      // Tested first, so a missing mother's name is reported even when other members are missing
      // too. Both outcomes are ordinary answers with a statusCode, not refusals.
      if (!person.motherName) return { statusCode: 'HAJJ_0024' };
      const isComplete = own.every((member) => typeof person[member] === 'string');
      return isComplete ? {} : { statusCode: 'HAJJ_0025' };
    },
  ),

  'POST /v1/transaction/hajj/add': fullyLoggedIn<Enquiry>((call) => {
    const { account, registration } = applicantOf(call, call.requestBody);
    // Checks a single applicant while the group is being put together. Nothing is stored here;
    // registerAll tests again when the group is confirmed.
    if (registration)
      throw call.refusal(
        400,
        'HAJJ_0007',
        'This applicant is already registered for hajj.',
        'Pemohon ini telah mendaftar haji.',
      );
    return { name: account.holder, transactionStatus: { status: 'S' } };
  }),

  'POST /v1/transaction/hajj': fullyLoggedIn<Application>((call) => {
    const { entry } = call.requestBody;
    // The fallback keeps an empty list from passing undefined on. The returned account isn't
    // needed here.
    enquiredAccount(call, entry[0] ?? {});
    // Duplicates are found by identity number: three entries with two distinct numbers give a set
    // of size 2, less than 3, and are refused.
    if (
      entry.length > MOST_APPLICANTS ||
      new Set(entry.map(({ idNo }) => idNo)).size < entry.length
    )
      throw call.refusal(
        400,
        'APPLICANTS',
        'There are too many applicants, or one is named twice.',
        'Bilangan pemohon melebihi had, atau ada pemohon yang berulang.',
      );
    return validated(call, 'HAJJ_REGISTRATION', { entry });
  }),

  'PUT /v1/transaction/hajj': fullyLoggedIn<Submit<Application>>((call) => {
    const { entry } = confirmed(call);
    const title = call.text('Hajj Registration', 'Pendaftaran Haji');
    const { status, reference, at, each } = registerAll(call, title, entry);
    return {
      result: {
        entry: each.map(({ regNo, office, code, reason }, place) => ({
          ...entry[place],
          kxRegNo: regNo,
          kxOffice: office,
          errorCode: code,
          reasonFailed: reason,
        })),
        transactionStatus: { status },
        hostRefNo: reference,
        allocateYear: NEXT_FREE_YEAR,
        regDateTime: at,
      },
    };
  }),

  'POST /v1/transaction/hajj/ack/download': loggedIn<Application>(({ requestBody: done }) =>
    receipt([
      `Slip Pendaftaran Haji ${done.hostRefNo}`,
      ...done.entry
        .filter(({ kxRegNo }) => kxRegNo)
        .map(({ name, accNo, kxRegNo }) => `${name}, ${accNo}, ${kxRegNo}`),
    ]),
  ),

  'GET /v1/transaction/hajj/validate-trustee': fullyLoggedIn(({ depositor, refusal }) => {
    // Answers with nothing when there is at least one ward; the refusal is the only other outcome.
    if (!wardsOf(depositor).trusteeAccountList.length)
      throw refusal(
        400,
        'TRUSTEE',
        'You hold no trustee account.',
        'Anda tidak mempunyai akaun anak jagaan.',
      );
  }),

  'GET /v1/transaction/hajj/retrieve-trustee': fullyLoggedIn(({ depositor }) => wardsOf(depositor)),

  'POST /v1/transaction/hajj/activetokenlist': fullyLoggedIn<{ result: Wards }>((call) => {
    const { result } = call.requestBody;
    const chosen = result.trusteeAccountList;
    // Each chosen account is checked against the user's own IC number, not the ward's.
    for (const { accountNo } of chosen)
      enquiredAccount(call, { accNo: accountNo, idNo: result.userICNo });
    // An empty selection passes the loop untouched and is caught here. The stated total must equal
    // the length as text, so "2" goes with two accounts.
    if (!chosen.length || result.kxTotalTrustee !== String(chosen.length))
      throw call.refusal(400, 'TRUSTEE', 'The selection is not valid.', 'Pilihan tidak sah.');
    return validated(call, 'TRUSTEE_HAJJ_REGISTRATION', result);
  }),

  'PUT /v1/transaction/hajj/confirm': fullyLoggedIn<Submit<Wards>>((call) => {
    const result = confirmed(call);
    const wards = result.trusteeAccountList;
    // Here each ward is identified by the icNo that wardsOf took from identityOf, the same
    // function applicantOf compares with.
    const { status, reference, at, each } = registerAll(
      call,
      call.text('Trustee Hajj Registration', 'Pendaftaran Haji Anak Jagaan'),
      wards.map(({ accountNo, icNo }) => ({ accNo: accountNo, idNo: icNo })),
    );
    // The spread comes first so that the new status and reference win over submitted ones. With
    // one ward already registered and one new, the whole is S, the first ward F and the second S.
    return {
      result: {
        ...result,
        trusteeAccountList: each.map(({ regNo, office, reason }, place) => ({
          ...wards[place],
          regNo,
          kxOffice: office,
          transactionStatus: { status: reason ? 'F' : 'S', errorMsg: reason },
        })),
        transactionStatus: { status },
        refNo: reference,
        hajjExpectedYear: NEXT_FREE_YEAR,
        regDateTime: dayText(at),
      },
    };
  }),

  'POST /v1/transaction/hajj/ack/download-trustee-hajj': loggedIn<Wards>(({ requestBody: done }) =>
    receipt([
      `Slip Pendaftaran Haji ${done.refNo}`,
      ...done.trusteeAccountList
        .filter(({ regNo }) => regNo)
        .map(({ accountName, regNo }) => `${accountName}, ${regNo}`),
    ]),
  ),

  'POST /v1/enquiry/hajj/status': loggedIn<Enquiry>((call) => {
    const account = enquiredAccount(call, call.requestBody);
    const registration = call.depositor.hajjRegistrations[placeOf(account)];
    // Looks only in the caller's own record, under "own" or the ward's account number.
    if (!registration)
      throw call.refusal(
        400,
        'HAJJ_0001',
        'No hajj registration is recorded for this account.',
        'Tiada rekod pendaftaran haji bagi akaun ini.',
      );
    const idNo = identityOf(account, call.depositor);
    return { name: account.holder, accNo: account.number, idNo, ...registration, ...OFFICE };
  }),

  'POST /v1/enquiry/hajj/status/download': loggedIn<Registration & { name: string }>(
    ({ requestBody: { name, regNo, allocateYear } }) =>
      receipt(['Status Pendaftaran Haji', name, regNo, `Tahun giliran ${allocateYear}H`]),
  ),
} satisfies Operations;
