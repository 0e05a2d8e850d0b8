/*
 * Checks the calendar rules of a transfer: which end days are offered, how many transfers a period
 * holds, and what happens to the first day when midnight passes or a repetition is switched on.
 * Dates are fixed at +08:00, and tests that build a Schedule set the clock first, because it reads
 * today while being constructed.
 */
import { RepeatFrequency } from '@core/tables/codes';
import { dayOf, formatDate, readDate, showDate } from '@core/text/dates';
import { FREQUENCIES, REPEATABLE, Schedule, endDates, occurrences } from './transfer-schedule';

const { WEEKLY, FORTNIGHTLY, MONTHLY } = RepeatFrequency;
/**
 * An afternoon time, so that end days not cut back to midnight would be noticed.
 */
const at = (text: string) => new Date(`${text}T14:30+08:00`);
const day = (date: Date) => formatDate(date, 'yyyy-MM-dd');

describe('days on which a repeating transfer may end', () => {
  // Columns are name, frequency, start, number of days, first and last. Weekly from 10 March 2026,
  // the 52nd step is 9 March 2027 and the next would pass the one-year limit. From 31 January a
  // month's step runs over to 3 March, and the 3rd is kept from then on.
  it.each([
    ['each week for a year', WEEKLY, '2026-03-10', 52, '2026-03-17', '2027-03-09'],
    ['every two weeks', FORTNIGHTLY, '2026-03-10', 26, '2026-03-24', '2027-03-09'],
    ['each month', MONTHLY, '2026-03-10', 12, '2026-04-10', '2027-03-10'],
    ['from a day that February lacks', MONTHLY, '2026-01-31', 11, '2026-03-03', '2027-01-03'],
    ['from 29 February', MONTHLY, '2028-02-29', 12, '2028-03-29', '2029-03-01'],
  ])('%s', (_, frequency, start, count, first, last) => {
    const dates = endDates(at(start), frequency);
    expect(dates.map((date) => formatDate(date, 'HH:mm:ss'))).toEqual(dates.map(() => '00:00:00'));
    expect([dates.length, day(dates[0]), day(dates[dates.length - 1])]).toEqual([
      count,
      first,
      last,
    ]);
  });
});

describe('number of transfers', () => {
  // From 14:30 on the 10th to midnight on the 31st is about 20.4 days, or 2.9 weeks; rounding
  // makes it 3, and the first transfer makes 4. Months are counted by the calendar: November to
  // February is 3 apart, so 4.
  it.each([
    [WEEKLY, '2026-03-10T14:30', '2026-03-31T00:00', 4],
    [WEEKLY, '2026-03-10T00:00', '2027-03-09T00:00', 53],
    [FORTNIGHTLY, '2026-03-10T00:00', '2026-04-07T00:00', 3],
    [MONTHLY, '2026-01-31T00:00', '2026-03-03T00:00', 3],
    [MONTHLY, '2026-11-05T00:00', '2027-02-05T00:00', 4],
  ])('%s from %s to %s: %i', (frequency, start, end, count) => {
    expect(occurrences(readDate(start), readDate(end), frequency)).toBe(count);
  });
});

describe('the days of a transfer', () => {
  const repeat = (schedule: Schedule) => {
    // Both are needed: the switch alone has no effect on a kind that can't repeat.
    schedule.transferEventType.set(REPEATABLE);
    schedule.repeats.set(true);
  };

  it.each<[string, (schedule: Schedule) => unknown, string, boolean]>([
    ['an untouched today moves on', () => undefined, '11/03/2026', false],
    [
      'a picked day is too early',
      (schedule) => (schedule.startDate = dayOf(2026, 3, 10)),
      '10/03/2026',
      true,
    ],
    [
      'a later day stays',
      (schedule) => (schedule.startDate = dayOf(2026, 3, 11)),
      '11/03/2026',
      false,
    ],
    ['a repetition can not begin on what is now today', repeat, '11/03/2026', true],
  ])('after midnight %s', (_, enter, day, isTooEarly) => {
    vi.setSystemTime(new Date('2026-03-10T23:58+08:00'));
    // Created before midnight, then asked after it. The repetition had promised 11 March; that day
    // is kept, but the earliest is now the 12th, so it counts as too early.
    const schedule = new Schedule();
    enter(schedule);
    vi.setSystemTime(new Date('2026-03-11T00:01+08:00'));
    schedule.followTheClock();
    expect([showDate(schedule.startDate), schedule.startsTooEarly()]).toEqual([day, isTooEarly]);
  });

  it('are sent with their number, and only while they repeat', () => {
    vi.setSystemTime(new Date('2026-03-10T12:00+08:00'));
    const schedule = new Schedule();
    repeat(schedule);
    schedule.frequency.set(FREQUENCIES[0]);
    // Starting on 11 March, the weekly ends are 18 March, 25 March and 1 April, so index 2 gives 4
    // transfers.
    schedule.ending().endDate = schedule.endDates()[2];
    expect(schedule.build()).toEqual({
      startDate: new Date('2026-03-11T12:00+08:00'),
      endDate: dayOf(2026, 4, 1),
      repeatType: 'w',
      occurrence: 4,
      enabled: true,
    });
    schedule.repeats.set(false);
    expect(schedule.build()).toEqual({ startDate: new Date(), endDate: null });
  });

  it.each([
    ['today at the present time', 10, '2026-03-10T12:00+08:00'],
    ['later days at midnight', 11, '2026-03-11T00:00+08:00'],
  ])('begin %s, where they were picked', (_, day, sent) => {
    vi.setSystemTime(new Date('2026-03-10T12:00+08:00'));
    const schedule = new Schedule();
    // The 10th equals the earliest day and gets the present time; the 11th doesn't and stays at
    // midnight.
    schedule.startDate = dayOf(2026, 3, day);
    expect(schedule.build().startDate).toEqual(new Date(sent));
  });
});
