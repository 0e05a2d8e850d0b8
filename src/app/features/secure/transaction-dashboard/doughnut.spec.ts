/*
 * Pins down how percentages become slices, colours and starting points, and how the legend and the
 * date behave on the first of January.
 */
import { dayOf } from '@core/text/dates';
import { getTranslatedDate, legendOf, slicesOf } from './doughnut';

const category = (percentage: string, displayLabel = 'Deposit') => ({
  displayLabel,
  name: 'Name',
  amount: 1,
  percentage,
});

// In the second row 10 and 30 add up to 40, so the first takes 25 of the ring. In the third the
// fifth share wraps round to the first colour. Unreadable text is not zero, so `n/a` with `0`
// draws nothing, not a grey ring.
it.each([
  [
    ['50', '0', '50'],
    ['#158A0C 0 50', '#00517C 50 50'],
  ],
  [
    ['10', '30'],
    ['#158A0C 0 25', '#FF3131 25 75'],
  ],
  [
    ['0', '0', '0', '25', '75'],
    ['#704214 0 25', '#158A0C 25 75'],
  ],
  [['0', '0.00'], ['#808080 0 100']],
  [[], ['#808080 0 100']],
  [['n/a', '0'], []],
  [['n/a', '40'], ['#FF3131 0 100']],
])('the shares %j make the slices %j', (shares, slices) => {
  const drawn = slicesOf(shares.map((share) => category(share)));
  expect(drawn.map(({ colour, start, length }) => `${colour} ${start} ${length}`)).toEqual(slices);
});

it('on New Year the figures and the profit are those of the year before', () => {
  // The day before lies in another month and another year, so both changes are tested at once.
  const today = dayOf(2027, 1, 1);
  const statisticalDataList = ['Deposit', 'Withdraw', 'AK', 'Zakat'].map((label) =>
    category('0', label),
  );
  expect(
    legendOf({ statisticalDataList, kxAKRate: 3.1 }, today).map(({ sign, name }) => [sign, name]),
  ).toEqual([
    ['+', 'Name'],
    ['-', 'Name'],
    ['3.1%', 'Name 2026'],
    ['', ''],
  ]);
  expect(getTranslatedDate(today, 'en')).toBe('31 December 2026');
  expect(getTranslatedDate(dayOf(2026, 8, 6), 'bm')).toBe('05 Ogos 2026');
});
