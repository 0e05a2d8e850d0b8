import { later, readDate, startOfDay } from './dates';

export interface Period<T> {
  /** Dictionary key of the label. */
  range: string;
  items: T[];
}

const RANGES = [
  'TODAY',
  'YESTERDAY',
  'THIS_WEEK',
  'THIS_MONTH',
  'THIS_YEAR',
  'A_LONG_TIME_AGO',
  'UPCOMING',
  'WITHOUT_DATE',
] as const;

/**
 * Sorts dated records into periods, by the fund's calendar day.
 * Periods without a record are left out; records without a date that can be read stand last.
 */
export function categorize<T extends { date?: string | number | Date | null }>(
  records: readonly T[],
  now = new Date(),
): Period<T>[] {
  const today = startOfDay(now);
  // First day of each period; a month or year without that day runs over into the next month.
  const starts = [
    today,
    later(today, { days: -1 }),
    later(today, { days: -6 }),
    later(today, { months: -1, days: 1 }),
    later(today, { years: -1, days: 1 }),
    -Infinity,
  ];
  const groups = RANGES.map((range): Period<T> => ({ range: `TABLES.${range}`, items: [] }));
  for (const record of records) {
    const on = startOfDay(readDate(record.date));
    const at = on > today ? RANGES.indexOf('UPCOMING') : starts.findIndex((start) => on >= start);
    // For a date that can't be read nothing is found, and -1 is the last group.
    groups.at(at)?.items.push(record);
  }
  return groups.filter((group) => group.items.length);
}
