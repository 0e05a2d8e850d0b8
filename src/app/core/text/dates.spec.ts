import { formatDate, showDate, showDateTime } from './dates';

const AFTERNOON = new Date(2024, 2, 5, 13, 5, 9);

it.each([
  [AFTERNOON, 'yyyy-MM-dd hh:mm:ss', '2024-03-05 01:05:09'],
  [AFTERNOON, 'dd MMM yyyy', '05 Mar 2024'],
  [new Date(2024, 2, 5), 'hh:mm', '12:00'],
])('%s as %s reads "%s"', (date, pattern, text) => {
  expect(formatDate(date, pattern)).toBe(text);
});

it.each([
  [AFTERNOON, '05/03/2024 13:05:09'],
  [AFTERNOON.getTime(), '05/03/2024 13:05:09'],
  ['2024-03-05 13:05:09', '05/03/2024 13:05:09'],
  ['Mar 5, 2024 1:05:09 PM', '05/03/2024 13:05:09'],
  // Read as a date, this would be the 3rd of May.
  ['05/03/2024 10:00', '05/03/2024 10:00'],
])('The time %s reads "%s"', (date, text) => {
  expect(showDateTime(date)).toBe(text);
});

it.each([
  [AFTERNOON.toISOString(), '05/03/2024'],
  ['2024-03-05', '05/03/2024'],
  ['05 Mar 2024', '05/03/2024'],
  ['to be told', 'to be told'],
  ['TBC 1', 'TBC 1'],
  ['TBC 1 2024', 'TBC 1 2024'],
  ['05-03-2024', '05-03-2024'],
  ['2024', '2024'],
  ['2024-02-31', '2024-02-31'],
  ['', ''],
  [null, ''],
  [undefined, ''],
  [new Date('?'), ''],
])('The day %s reads "%s"', (date, text) => {
  expect(showDate(date)).toBe(text);
});

it('A day without a time is the same day everywhere', () => {
  vi.stubEnv('TZ', 'America/New_York');
  expect(new Date('2024-03-05').getDate()).toBe(4);
  expect(showDate('2024-03-05')).toBe('05/03/2024');
});
