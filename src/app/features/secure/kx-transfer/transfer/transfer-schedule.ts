import { RepeatFrequency } from '@core/tables/codes';

const DAY = 24 * 60 * 60 * 1000;

export const FREQUENCIES: readonly { key: RepeatFrequency; label: string }[] = [
  { key: RepeatFrequency.WEEKLY, label: 'SECURE.TRANSFER.WEEKLY' },
  { key: RepeatFrequency.FORTNIGHTLY, label: 'SECURE.TRANSFER.FORTNIGHTLY' },
  { key: RepeatFrequency.MONTHLY, label: 'SECURE.TRANSFER.MONTHLY' },
];

const later = (date: Date, { years = 0, months = 0, days = 0 }): Date =>
  new Date(
    date.getFullYear() + years,
    date.getMonth() + months,
    date.getDate() + days,
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
    date.getMilliseconds(),
  );

const STEPS: Readonly<Record<RepeatFrequency, { months?: number; days?: number }>> = {
  [RepeatFrequency.WEEKLY]: { days: 7 },
  [RepeatFrequency.FORTNIGHTLY]: { days: 14 },
  // A month without that day runs over into the next one, and later steps go on from there.
  [RepeatFrequency.MONTHLY]: { months: 1 },
};

export const startOfDay = (date: Date): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate());

export const tomorrow = (now: Date): Date => later(now, { days: 1 });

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

/** How often money moves from the first to the last day, both included. */
export function occurrences(start: Date, end: Date, frequency: RepeatFrequency): number {
  if (frequency === RepeatFrequency.MONTHLY)
    return (end.getFullYear() - start.getFullYear()) * 12 + end.getMonth() - start.getMonth() + 1;
  const step = (STEPS[frequency].days ?? 0) * DAY;
  return Math.round(Math.abs(end.getTime() - start.getTime()) / step) + 1;
}
