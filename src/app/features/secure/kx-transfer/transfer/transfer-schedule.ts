import { computed, signal } from '@angular/core';
import { RepeatFrequency } from '@core/tables/codes';
import { formatDate, later, startOfDay, yearOf } from '@core/text/dates';
import { Answers } from '@shared/flow/answers';
import { ScheduleModel } from './transfer.records';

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

/** Only this kind of transfer can repeat. */
export const REPEATABLE = '01';

/** When the money moves: once, or again and again until a day. */
export class Schedule {
  /** Each first day has an end of its own with each frequency. */
  private readonly endings = new Answers<{ endDate?: Date | null }>(() => ({}));
  private readonly today = signal(startOfDay(new Date()));
  private readonly picked = signal<Date | null | undefined>(undefined);

  readonly transferEventType = signal<string | null>(null);
  readonly repeats = signal<boolean | null>(false);
  readonly frequency = signal<(typeof FREQUENCIES)[number] | null>(null);
  readonly canRepeat = computed(
    () => this.picked() !== null && this.transferEventType() === REPEATABLE,
  );
  readonly isRepeating = computed(() => this.canRepeat() && !!this.repeats());
  /** A repeating transfer begins tomorrow at the earliest. */
  readonly minDate = computed(() => later(this.today(), { days: this.isRepeating() ? 1 : 0 }));
  readonly endDates = computed(() => {
    const [start, frequency] = [this.startDate, this.frequency()];
    return start && frequency ? endDates(start, frequency.key) : [];
  });

  /** The earliest, until he picks another. */
  get startDate(): Date | null {
    const picked = this.picked();
    return picked === undefined ? this.minDate() : picked;
  }

  set startDate(day: Date | null) {
    this.picked.set(day);
  }

  ending(): { endDate?: Date | null } {
    return this.endings.about([this.startDate, this.frequency()?.key]);
  }

  startsTooEarly(): boolean {
    return !!this.startDate && this.startDate < this.minDate();
  }

  /** The picked day stays, unless it was today. */
  changeRepetition(): void {
    if (this.startsTooEarly()) this.picked.set(undefined);
  }

  /** Midnight may have passed since the form was opened. Only a "today" that he never picked moves on. */
  followTheClock(): void {
    const today = startOfDay(new Date());
    if (today <= this.today()) return;
    if (this.isRepeating()) this.picked.set(this.startDate);
    this.today.set(today);
  }

  build(): ScheduleModel {
    const [startDate, frequency] = [this.firstTime(), this.frequency()?.key];
    const { endDate } = this.ending();
    if (!this.isRepeating() || !startDate || !endDate || !frequency)
      return { startDate, endDate: null };
    return {
      startDate,
      endDate,
      repeatType: frequency,
      occurrence: occurrences(startDate, endDate, frequency),
      enabled: true,
    };
  }

  /** The earliest day has the present time: its beginning is still yesterday where days are counted in Greenwich. */
  private firstTime(): Date | null {
    const day = this.startDate;
    if (day?.getTime() !== this.minDate().getTime()) return day;
    return later(new Date(), { days: this.isRepeating() ? 1 : 0 });
  }
}
