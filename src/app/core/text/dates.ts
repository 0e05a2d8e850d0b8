export type SentDate = Date | string | number | null | undefined;

/** The fund's clock is eight hours ahead of Greenwich, all year and in every year. */
const AHEAD = 8 * 3_600_000;
const DAY = 24 * 3_600_000;

const DAY_FIRST = /^(?<day>\d{1,2})\/(?<month>\d{1,2})\/(?<year>\d{4})/;
const YEAR_FIRST =
  /^(?<year>\d{4})[-/](?<month>\d\d)[-/](?<day>\d\d)(?:[T ](?<time>\d\d:\d\d[\d:.]*)(?<zone>.*))?$/;
/** "5 Mar 2024", "Tue, 05 Mar 2024 10:00:00 GMT", "March 5, 2024 10:00:00 AM" */
const WORDED = /^(?:[a-z]{3},? )?(?:\d{1,2}[ -][a-z]{3,9}[ -]|[a-z]{3,9} \d{1,2},? )\d{4}\b/i;
const MONTH = /jan|feb|mar|apr|may|jun|jul|aug|sep|oct|nov|dec/i;
const ZONED = /:\d\d.*(?:GMT|UTC|Z|[+-]\d)/i;

/** A time as it reads at the fund, with English names. Knows EEE, dd, MM, MMM, yyyy, HH, mm and ss. */
export function formatDate(date: Date, pattern: string): string {
  const time = new Date(date.getTime() + AHEAD);
  // "Tue, 05 Mar 2024 13:05:09 GMT"
  const [EEE, dd, MMM, yyyy, HH, mm, ss] = time.toUTCString().split(/\W+/);
  const MM = String(time.getUTCMonth() + 1).padStart(2, '0');
  const parts: Record<string, string> = { EEE, dd, MM, MMM, yyyy, HH, mm, ss };
  return pattern.replace(/EEE|yyyy|MMM|MM|dd|HH|mm|ss/g, (token) => parts[token]);
}

/**
 * A day of the fund, its month counted from 1: the moment at which it begins there, so that it is the same on every
 * phone and on the wire. An invalid date where the calendar has no such day.
 */
export function dayOf(year: number, month: number, day: number): Date {
  const date = new Date(Date.UTC(year, month - 1, day));
  // A day that its month lacks runs over into another, and the years before 100 are taken for 19xx.
  const isReal = date.getUTCFullYear() === year && date.getUTCMonth() === month - 1;
  return new Date(isReal ? date.getTime() - AHEAD : NaN);
}

export const startOfDay = (time: Date): Date =>
  new Date(Math.floor((time.getTime() + AHEAD) / DAY) * DAY - AHEAD);

/** The same time of another day. One that its month lacks runs over into the next. */
export function later(time: Date, { years = 0, months = 0, days = 0 }): Date {
  const date = new Date(time.getTime() + AHEAD);
  date.setUTCFullYear(
    date.getUTCFullYear() + years,
    date.getUTCMonth() + months,
    date.getUTCDate() + days,
  );
  return new Date(date.getTime() - AHEAD);
}

export const yearOf = (time: Date): number => Number(formatDate(time, 'yyyy'));

/**
 * A date as the server sent it; an invalid one for what is absent or can be read in more than one way. The platform
 * makes a date of almost any text with a number, reads "dd/MM/yyyy" month first, and takes a day for midnight in
 * Greenwich and a time without a zone for the phone's.
 */
export function readDate(value: SentDate): Date {
  if (typeof value !== 'string') return new Date(value ?? NaN);
  const parts = (DAY_FIRST.exec(value) ?? YEAR_FIRST.exec(value))?.groups;
  if (!parts) {
    if (!WORDED.test(value) || !MONTH.test(value)) return new Date(NaN);
    return new Date(ZONED.test(value) ? value : `${value} GMT+0800`);
  }
  const { year, month, day, time, zone } = parts;
  const date = dayOf(Number(year), Number(month), Number(day));
  if (!time || Number.isNaN(date.getTime())) return date;
  return new Date(zone ? value : `${year}-${month}-${day}T${time}+08:00`);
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
