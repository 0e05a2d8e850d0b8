/*
 * Checks the parts of a year that statements are offered for: whether each has begun on a given
 * day, and which statements it yields, in both languages.
 */
import { dayOf } from '@core/text/dates';
import { MONTH_RANGES, hasBegun } from './statement-search';

/**
 * Relies on `MONTH_RANGES` listing the half-years first.
 */
const [halves, months] = MONTH_RANGES.map(({ parts }) => parts);

it.each([
  [2026, 'March', true],
  [2026, 'April', false],
  [2025, 'December', true],
  [2026, 'January - June', true],
  [2026, 'July – December', false],
  [2025, 'July – December', true],
])('on 1 March 2026, %i %s has begun: %s', (year, label, isSo) => {
  // The label must match exactly, down to the hyphen of the first half and the longer dash of the
  // second.
  const parts = [...months('en'), ...halves('en')].filter((part) => part.label === label);
  expect(parts.map((part) => hasBegun(year, part, dayOf(2026, 3, 1)))).toEqual([isSo]);
});

it('a month finds its statements by its name and the year', () => {
  const listed = ['Mac 2026', 'Mei 2025', 'Mac 2025', '2025 Mac (pindaan)'].map((value) => ({
    code: value,
    value,
  }));
  // Index 2 is March: 'Mac 2026' falls out by its year, 'Mei 2025' by its name.
  expect(months('bm')[2].statements(2025, listed)).toEqual(listed.slice(2));
  expect(months('bm')[3].statements(2025, listed)).toEqual([]);
});

it('a half-year always has one statement', () => {
  expect([...halves('en'), ...halves('bm')].flatMap((half) => half.statements(2025, []))).toEqual([
    { code: '012025', value: 'January - June 2025' },
    { code: '072025', value: 'July - December 2025' },
    { code: '012025', value: 'Januari - Jun 2025' },
    { code: '072025', value: 'Julai - Disember 2025' },
  ]);
});
