/*
 * Checks how categorize spreads records over periods around a given "now". Most cases go through
 * groupsOf, which turns the list of groups into an object of period names and dates, so that a
 * whole result can be compared at once.
 */
import { readDate } from './dates';
import { categorize } from './periods';

const groupsOf = (dates: readonly string[], now: string) =>
  Object.fromEntries(
    categorize(
      dates.map((date) => ({ date })),
      readDate(now),
    ).map(({ range, items }) => [range.replace('TABLES.', ''), items.map(({ date }) => date)]),
  );

describe('categorize', () => {
  it('sorts by the calendar day, in the order of the periods and of the records', () => {
    const dates = [
      '2023-06-15T23:59',
      '2024-06-16T00:00',
      '2024-06-15T00:00',
      '2024-06-14T23:59',
      '14/06/2024 08:15',
      '2024-06-13T12:00',
      '2024-06-09T00:00',
      '2024-06-08T23:59',
      'soon',
      '2024-05-16T00:00',
      '2024-05-15T23:59',
      '2023-06-16T00:00',
      '2024-06-15T23:59',
    ];
    // From 15 June 2024 the week reaches back six days to 9 June, the month to 16 May and the year
    // to 16 June 2023. The dates above hold the first minute of each of these and the minute
    // before it.
    const groups = groupsOf(dates, '2024-06-15T18:30');
    expect(groups).toEqual({
      TODAY: ['2024-06-15T00:00', '2024-06-15T23:59'],
      YESTERDAY: ['2024-06-14T23:59', '14/06/2024 08:15'],
      THIS_WEEK: ['2024-06-13T12:00', '2024-06-09T00:00'],
      THIS_MONTH: ['2024-06-08T23:59', '2024-05-16T00:00'],
      THIS_YEAR: ['2024-05-15T23:59', '2023-06-16T00:00'],
      A_LONG_TIME_AGO: ['2023-06-15T23:59'],
      UPCOMING: ['2024-06-16T00:00'],
      WITHOUT_DATE: ['soon'],
    });
    // toEqual doesn't look at the order of keys, so the order of the periods needs its own check.
    expect(Object.keys(groups)).toEqual([
      'TODAY',
      'YESTERDAY',
      'THIS_WEEK',
      'THIS_MONTH',
      'THIS_YEAR',
      'A_LONG_TIME_AGO',
      'UPCOMING',
      'WITHOUT_DATE',
    ]);
  });

  it('lets a month without that day run over into the next', () => {
    // A month before 31 March, plus a day, is 32 February; with 28 days in February 2023 that is 4
    // March.
    const groups = groupsOf(['2023-03-04T00:00', '2023-03-03T00:00'], '2023-03-31T08:00');
    expect(groups).toEqual({ THIS_MONTH: ['2023-03-04T00:00'], THIS_YEAR: ['2023-03-03T00:00'] });
  });

  it('keeps the records without a date', () => {
    const items = [null, undefined, '', 'TBC 1', '31/02/2024'].map((date) => ({ date }));
    expect(categorize(items)).toEqual([{ range: 'TABLES.WITHOUT_DATE', items }]);
  });

  it('has no group without a record', () => {
    expect(categorize([])).toEqual([]);
  });
});
