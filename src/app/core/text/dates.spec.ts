/*
 * Runs the date helpers with the phone's clock in five zones and expects the same text or the same
 * moment in each, because the fund's day doesn't depend on where the phone is. Tables of inputs go
 * through formatDate, showDateTime, showDate and later. The last case goes through categorize,
 * which builds its periods from these helpers.
 */
import { dayOf, formatDate, later, readDate, showDate, showDateTime, startOfDay } from './dates';
import { categorize } from './periods';

const AFTERNOON = new Date('2024-03-05T13:05:09+08:00');

// The same everywhere: at home, on the pilgrimage, and on both sides of the date line.
describe.each(['Asia/Kuala_Lumpur', 'Asia/Riyadh', 'UTC', 'America/New_York', 'Pacific/Auckland'])(
  'on a phone in %s',
  (zone) => {
    // The tables are built before this hook runs, in the zone of the test run itself. Their dates
    // hold all the same: AFTERNOON names its offset, and dayOf counts in UTC.
    beforeEach(() => vi.stubEnv('TZ', zone));
    afterEach(() => vi.unstubAllEnvs());

    it.each([
      [AFTERNOON, 'yyyy-MM-dd HH:mm:ss', '2024-03-05 13:05:09'],
      [AFTERNOON, 'EEE MMM dd yyyy', 'Tue Mar 05 2024'],
      [dayOf(2024, 3, 5), 'dd MMM yyyy HH:mm', '05 Mar 2024 00:00'],
    ])('%s as %s reads "%s"', (date, pattern, text) => {
      expect(formatDate(date, pattern)).toBe(text);
    });

    it.each([
      [AFTERNOON, '05/03/2024 13:05:09'],
      [AFTERNOON.getTime(), '05/03/2024 13:05:09'],
      ['2024-03-05T05:05:09.000Z', '05/03/2024 13:05:09'],
      ['2024-03-05T05:05:09.000+0000', '05/03/2024 13:05:09'],
      ['2024-03-05 13:05:09', '05/03/2024 13:05:09'],
      ['2024/03/05 13:05:09.0', '05/03/2024 13:05:09'],
      ['Mar 5, 2024 1:05:09 PM', '05/03/2024 13:05:09'],
      ['Tue, 05 Mar 2024 05:05:09 GMT', '05/03/2024 13:05:09'],
      // Read as a date, this would be the 3rd of May.
      ['05/03/2024 10:00', '05/03/2024 10:00'],
    ])('the time %s reads "%s"', (date, text) => {
      expect(showDateTime(date)).toBe(text);
    });

    // The first two rows are the first and last second of one day at the fund: 16:00Z plus eight
    // hours is midnight, 15:59:59Z is 23:59:59. The number is the same moment as the text above
    // it. "TBC 1 2024" has the shape of a worded date but no month, so it stays as it came.
    it.each([
      ['2024-03-04T16:00:00Z', '05/03/2024'],
      ['2024-03-05T15:59:59Z', '05/03/2024'],
      ['2024-03-05', '05/03/2024'],
      ['05 Mar 2024', '05/03/2024'],
      ['05-Mar-2024', '05/03/2024'],
      // Until 1982 the clocks of Malaysia were half an hour behind today's.
      ['1958-03-05T00:00:00+08:00', '05/03/1958'],
      [-373276800000, '05/03/1958'],
      ['to be told', 'to be told'],
      ['TBC 1', 'TBC 1'],
      ['TBC 1 2024', 'TBC 1 2024'],
      ['05-03-2024', '05-03-2024'],
      ['2024', '2024'],
      ['2024-02-31', '2024-02-31'],
      ['2024-02-31T10:00', '2024-02-31T10:00'],
      ['', ''],
      [null, ''],
      [undefined, ''],
      [new Date('?'), ''],
    ])('the day %s reads "%s"', (date, text) => {
      expect(showDate(date)).toBe(text);
    });

    it('a day goes out as the moment at which it begins at the fund', () => {
      const sent = '"2024-03-04T16:00:00.000Z"';
      for (const day of [dayOf(2024, 3, 5), readDate('2024-03-05'), startOfDay(AFTERNOON)])
        expect(JSON.stringify(day)).toBe(sent);
    });

    // Five days before 5 February is day 0 of that month, which is 31 January.
    it.each([
      [{ days: 1 }, '2024-03-06T13:05:09+08:00'],
      [{ months: -1, days: -5 }, '2024-01-31T13:05:09+08:00'],
      [{ years: 1 }, '2025-03-05T13:05:09+08:00'],
    ])('%o later it is %s', (step, time) => {
      expect(later(AFTERNOON, step)).toEqual(new Date(time));
    });

    // Both times fall on 5 March in Greenwich (15:59 and 16:00), so a day counted in UTC would
    // miss the change.
    it('"today" begins at midnight in Malaysia', () => {
      const periodAt = (now: string) =>
        categorize([{ date: '2024-03-05T09:00+08:00' }], new Date(now))[0].range;
      expect(periodAt('2024-03-05T23:59+08:00')).toBe('TABLES.TODAY');
      expect(periodAt('2024-03-06T00:00+08:00')).toBe('TABLES.YESTERDAY');
    });
  },
);
