import { MONTHS, formatDate } from './format-date';

export { formatDate };

export type SentDate = Date | string | number | null | undefined;

const DAY_FIRST = /^(?<day>\d{1,2})\/(?<month>\d{1,2})\/(?<year>\d{4})/;
const YEAR_FIRST = /^(?<year>\d{4})[-/](?<month>\d\d)[-/](?<day>\d\d)(?<time>[T ]\d\d:\d\d.*)?$/;
/** "5 Mar 2024", "Tue, 05 Mar 2024 10:00:00 GMT", "March 5, 2024 10:00:00 AM" */
const WORDED = /^(?:[a-z]{3},? )?(?:\d{1,2}[ -][a-z]{3,9}[ -]|[a-z]{3,9} \d{1,2},? )\d{4}\b/i;

/**
 * A date as the server sent it; an invalid one for what is absent or can be read in more than one way. The platform
 * makes a date of almost any text with a number, reads "dd/MM/yyyy" month first, and takes a day without a time for
 * midnight in Greenwich, which west of it is the day before.
 */
export function readDate(value: SentDate): Date {
  if (typeof value !== 'string') return new Date(value ?? NaN);
  const parts = (DAY_FIRST.exec(value) ?? YEAR_FIRST.exec(value))?.groups;
  if (!parts) {
    const isWorded =
      WORDED.test(value) &&
      MONTHS.some((month) => value.toLowerCase().includes(month.toLowerCase()));
    return new Date(isWorded ? value : NaN);
  }
  const month = Number(parts['month']) - 1;
  const midnight = new Date(Number(parts['year']), month, Number(parts['day']));
  // A day that its month does not have runs over into another.
  if (midnight.getMonth() !== month) return new Date(NaN);
  return parts['time'] ? new Date(value) : midnight;
}

/**
 * A date as the server sent it, for the screen. Nothing for an absent one; a text that begins "dd/MM/yyyy"
 * and one that can't be read stay as they came.
 */
function show(value: SentDate, pattern: string): string {
  if (value === null || value === undefined || value === '') return '';
  if (typeof value === 'string' && DAY_FIRST.test(value)) return value;
  const date = readDate(value);
  if (!Number.isNaN(date.getTime())) return formatDate(date, pattern);
  return value instanceof Date ? '' : String(value);
}

export const showDate = (value: SentDate): string => show(value, 'dd/MM/yyyy');

export const showDateTime = (value: SentDate): string => show(value, 'dd/MM/yyyy HH:mm:ss');
