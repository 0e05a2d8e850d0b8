import { showDate } from './dates';

const AFTERNOON = new Date(2024, 2, 5, 13, 5, 9);

it.each([
  [AFTERNOON, 'dd/MM/yyyy HH:mm:ss', '05/03/2024 13:05:09'],
  [AFTERNOON, 'yyyy-MM-dd hh:mm:ss', '2024-03-05 01:05:09'],
  [AFTERNOON.getTime(), 'dd MMM yyyy', '05 Mar 2024'],
  [AFTERNOON.toISOString(), 'dd/MM/yyyy', '05/03/2024'],
  [new Date(2024, 2, 5), 'hh:mm', '12:00'],
  // Read as a date, this would be the 3rd of May.
  ['05/03/2024 10:00', 'dd MMM yyyy', '05/03/2024 10:00'],
  ['2024-03-05', 'dd/MM/yyyy', '05/03/2024'],
  ['to be told', 'dd/MM/yyyy', 'to be told'],
  ['TBC 1', 'dd/MM/yyyy', 'TBC 1'],
  ['TBC 1 2024', 'dd/MM/yyyy', 'TBC 1 2024'],
  ['05-03-2024', 'dd/MM/yyyy', '05-03-2024'],
  ['2024', 'dd/MM/yyyy', '2024'],
  ['2024-02-31', 'dd/MM/yyyy', '2024-02-31'],
  ['2024-03-05 13:05:09', 'dd/MM/yyyy HH:mm', '05/03/2024 13:05'],
  ['05 Mar 2024', 'dd/MM/yyyy', '05/03/2024'],
  ['Mar 5, 2024 1:05:09 PM', 'dd/MM/yyyy HH:mm', '05/03/2024 13:05'],
  ['', 'dd/MM/yyyy', ''],
  [null, 'dd/MM/yyyy', ''],
  [undefined, 'dd/MM/yyyy', ''],
  [new Date('?'), 'dd/MM/yyyy', ''],
])('%s as %s reads "%s"', (date, pattern, text) => {
  expect(showDate(date, pattern)).toBe(text);
});

it('A day without a time is the same day everywhere', () => {
  vi.stubEnv('TZ', 'America/New_York');
  expect(new Date('2024-03-05').getDate()).toBe(4);
  expect(showDate('2024-03-05', 'dd/MM/yyyy')).toBe('05/03/2024');
});
