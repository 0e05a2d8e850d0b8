import { RepeatFrequency } from '@core/tables/codes';
import { formatDate, later, startOfDay, yearOf } from '@core/text/dates';

const DAY = 24 * 60 * 60 * 1000;

export const FREQUENCIES: readonly { key: RepeatFrequency; label: string }[] = [
  { key: RepeatFrequency.WEEKLY, label: 'SECURE.TRANSFER.WEEKLY' },
  { key: RepeatFrequency.FORTNIGHTLY, label: 'SECURE.TRANSFER.FORTNIGHTLY' },
  { key: RepeatFrequency.MONTHLY, label: 'SECURE.TRANSFER.MONTHLY' },
];

const STEPS: Readonly<Record<RepeatFrequency, { months?: number; days?: number }>> = {
  [RepeatFrequency.WEEKLY]: { days: 7 },
  [RepeatFrequency.FORTNIGHTLY]: { days: 14 },
  // A month without that day runs over into the next one, and later steps go on from there.
  [RepeatFrequency.MONTHLY]: { months: 1 },
};

/** The days on which a repeating transfer may end: each of its repetitions within a year, at 00:00. */
export function endDates(start: Date, frequency: RepeatFrequency): Date[] {
  const limit = later(start, { years: 1 });
  const dates: Date[] = [];
  let date = later(start, STEPS[frequency]);
  while (date <= limit) {
    dates.push(startOfDay(date));
    date = later(date, STEPS[frequency]);
  }
  return dates;
}

const monthOf = (time: Date): number => yearOf(time) * 12 + Number(formatDate(time, 'MM'));

/** How often money moves from the first to the last day, both included. */
export function occurrences(start: Date, end: Date, frequency: RepeatFrequency): number {
  if (frequency === RepeatFrequency.MONTHLY) return monthOf(end) - monthOf(start) + 1;
  const step = (STEPS[frequency].days ?? 0) * DAY;
  return Math.round(Math.abs(end.getTime() - start.getTime()) / step) + 1;
}
