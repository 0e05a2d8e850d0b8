import { RepeatFrequency } from '@core/tables/codes';
import { formatDate, readDate } from '@core/text/dates';
import { endDates, occurrences } from './transfer-schedule';

const { WEEKLY, FORTNIGHTLY, MONTHLY } = RepeatFrequency;
const at = (text: string) => new Date(`${text}T14:30+08:00`);
const day = (date: Date) => formatDate(date, 'yyyy-MM-dd');

describe('days on which a repeating transfer may end', () => {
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
