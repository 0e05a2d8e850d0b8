/** What the fund checks of every application for an account, one's own or a child's. */
import { branchesOf } from './branches.ts';
import { dayOf } from './ledger.ts';
import type { Call } from './operation.ts';

/**
 * Answers of yes or no arrive as the texts 'true' and 'false', so they must be compared with these
 * and not tested for truth. The open index at the end lets incompleteness look members up by name.
 */
export interface Application {
  name?: string;
  nricNo?: string;
  dobStr?: string;
  dob?: string;
  muslim?: string;
  citizen?: string;
  registeredState?: string;
  registeredBranch?: string;
  [member: string]: unknown;
}

type Asker = Pick<Call, 'refusal' | 'text' | 'world'>;

/** Of one born on a day: "2008-03-05". */
export function isAdult(born: string): boolean {
  const today = dayOf(Date.now());
  // Days in this form compare correctly as texts. On 2026-03-05 the limit is "2008-03-05": one
  // born on that day is an adult, one born on 2008-03-06 is not yet.
  return born <= `${Number(today.slice(0, 4)) - 18}${today.slice(4)}`;
}

/**
 * A number is taken whether it is a depositor's own or that of a ward, so a child entered by one
 * depositor cannot be entered again by another.
 */
export const hasAccount = ({ world }: Asker, nricNo: string | undefined): boolean =>
  Object.values(world.depositors).some(
    ({ identityNumber, wards }) =>
      identityNumber === nricNo || wards.some((ward) => ward.identityNumber === nricNo),
  );

/** Step 1. Gives the day of birth. */
export function checkIdentity(call: Asker, one: Application, age: 'adult' | 'child'): string {
  // Only builds the refusal; the throw stays with the caller, so that TypeScript sees where the
  // flow ends.
  const refuse = (error: string, english: string, malay: string) =>
    call.refusal(400, error, english, malay);
  const { name, nricNo = '', dobStr = '' } = one;
  if (!name || !/^\d{12}$/.test(nricNo))
    throw refuse('IDENTITY', 'The details are not complete.', 'Butiran tidak lengkap.');
  // The shape is tested first because the comparisons here and in isAdult work on texts.
  if (!/^\d{4}-\d\d-\d\d$/.test(dobStr) || dobStr > dayOf(Date.now()))
    throw refuse('DOB', 'The date of birth is not valid.', 'Tarikh lahir tidak sah.');
  if (hasAccount(call, nricNo))
    throw refuse(
      'DEPOSITOR',
      'There is already an account under this identity number.',
      'Akaun telah wujud untuk nombor pengenalan ini.',
    );
  // Both ages use the same test, so on the eighteenth birthday a person stops passing as a child
  // and starts passing as an adult.
  if (age === 'adult' && !isAdult(dobStr))
    throw refuse('AGE', 'You must be 18 years or older.', 'Anda mesti berumur 18 tahun ke atas.');
  if (age === 'child' && isAdult(dobStr))
    throw refuse('AGE', 'The child must be under 18.', 'Anak mesti berumur bawah 18 tahun.');
  if (one.muslim === 'false' || one.citizen === 'false')
    throw refuse(
      'ELIGIBILITY',
      'Only Muslim citizens of Malaysia can have an account.',
      'Hanya warganegara Malaysia yang beragama Islam boleh memiliki akaun.',
    );
  return dobStr;
}

const ALWAYS = `name nricNo dob birthCountry salution gender motherName publicity nationality
  mailingAddress1 mailingPostcode mailingState mailingStateDesc`.split(/\s+/);

/** Step 2: says what is missing, of what every application needs and of some further members. */
export function incompleteness(
  { text }: Asker,
  one: Application,
  further: readonly string[] = [],
): string | undefined {
  // An empty text counts as missing, just as an absent member does.
  const missing = [...ALWAYS, ...further].filter((member) => !one[member]);
  if (one.acknowledgement !== 'true') missing.push('acknowledgement');
  if (one.trxType !== '02') missing.push('trxType');
  // A state without branches, or none given, also ends here, since no key can match in an empty
  // list.
  if (!branchesOf(one.registeredState ?? '').some(({ key }) => key === one.registeredBranch))
    missing.push('registeredBranch');
  if (!missing.length) return undefined;
  return `${text('The application lacks', 'Permohonan ini tiada')}: ${missing.join(', ')}`;
}
