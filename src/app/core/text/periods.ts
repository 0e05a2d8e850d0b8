import { readDate } from './dates';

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
 * Sorts dated records into periods, by the calendar day of the phone.
 * Periods without a record are left out; records without a date that can be read stand last.
 */
export function categorize<T extends { date?: string | number | Date | null }>(
  records: readonly T[],
  now = new Date(),
): Period<T>[] {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const midnight = (y: number, m: number, d: number): number => new Date(y, m, d).getTime();
  const today = midnight(year, month, day);
  // First day of each period; a month or year without that day runs over into the next month.
  const starts = [
    today,
    midnight(year, month, day - 1),
    midnight(year, month, day - 6),
    midnight(year, month - 1, day + 1),
    midnight(year - 1, month, day + 1),
    -Infinity,
  ];
  const groups = RANGES.map((range): Period<T> => ({ range: `TABLES.${range}`, items: [] }));
  for (const record of records) {
    const date = readDate(record.date);
    const on = midnight(date.getFullYear(), date.getMonth(), date.getDate());
    const at = on > today ? RANGES.indexOf('UPCOMING') : starts.findIndex((start) => on >= start);
    // For a date that can't be read nothing is found, and -1 is the last group.
    groups.at(at)?.items.push(record);
  }
  return groups.filter((group) => group.items.length);
}
