/*
 * Turns the categories of an account into ring slices, legend items and a date line. Slices and
 * legend both take their colour from a category's place in the list, so they match even when a
 * zero share is left out of the ring. The functions keep no state, and today's date is handed in.
 */
import { formatDate, later, yearOf } from '@core/text/dates';
import { Language } from '@core/text/translate.service';
import { MONTH_NAMES } from '@shared/text/months';
import { CategoryModel, TransactionDashboardModel } from './transaction-dashboard.service';

export const transactionDashboardCategoryConstant = {
  DEPOSIT: 'Deposit',
  WITHDRAW: 'Withdraw',
  AK: 'AK',
} as const;

const COLOURS = ['#158A0C', '#FF3131', '#00517C', '#704214'];
const GREY = '#808080';

/**
 * A fifth category starts again with the first colour.
 */
const colourAt = (index: number): string => COLOURS[index % COLOURS.length];

/** An arc of a ring that is 100 around, clockwise from the top. */
export interface Slice {
  colour: string;
  start: number;
  length: number;
}

/** The shares fill the ring whatever they add up to. A grey ring says that no money has moved. */
export function slicesOf(categories: readonly CategoryModel[]): Slice[] {
  // A share of "-5" counts as 5, and text that does not start with a number becomes NaN.
  const shares = categories.map(({ percentage }) => Math.abs(parseFloat(percentage)));
  // `every` is also true for an empty list, so no categories give the grey ring as well.
  if (shares.every((share) => share === 0)) return [{ colour: GREY, start: 0, length: 100 }];
  // Counts NaN as 0, since one unreadable share would otherwise make the whole sum NaN.
  const sumBefore = (end: number) =>
    shares.slice(0, end).reduce((sum, share) => sum + (share || 0), 0);
  const total = sumBefore(shares.length);
  // Zero and NaN are dropped here and not filtered out earlier, which keeps the index and so the
  // colour. For 10 and 30 the second slice starts at 100 * 10 / 40 = 25 and is 75 long. A slice is
  // made for a positive share alone, so the total it is divided by is above zero.
  return shares.flatMap((share, index) =>
    share
      ? {
          colour: colourAt(index),
          start: (100 * sumBefore(index)) / total,
          length: (100 * share) / total,
        }
      : [],
  );
}

export interface LegendItem {
  colour: string;
  /** What stands in its circle. */
  sign: string;
  name: string;
  amount: number | string;
}

export function legendOf(
  { statisticalDataList, kxAKRate }: TransactionDashboardModel,
  today: Date,
): LegendItem[] {
  const { DEPOSIT, WITHDRAW, AK } = transactionDashboardCategoryConstant;
  return (statisticalDataList ?? []).map(({ displayLabel, name, amount }, index) => {
    const item = { colour: colourAt(index), amount };
    switch (displayLabel) {
      case DEPOSIT:
        return { ...item, sign: '+', name };
      case WITHDRAW:
        return { ...item, sign: '-', name };
      case AK:
        // The profit is that of the year before: a day in 2027 gives "Name 2026".
        return { ...item, sign: `${kxAKRate ?? ''}%`, name: `${name} ${yearOf(today) - 1}` };
      default:
        // A label not listed above keeps its colour and amount but shows no sign or name.
        return { ...item, sign: '', name: '' };
    }
  });
}

/** The figures are those of yesterday: "05 Ogos 2026". */
export function getTranslatedDate(today: Date, language: Language): string {
  // On 6 August 2026 this gives "05", "08" and "2026"; the month number less one is the index into
  // the names.
  const [day, month, year] = formatDate(later(today, { days: -1 }), 'dd MM yyyy').split(' ');
  return `${day} ${MONTH_NAMES[language][Number(month) - 1]} ${year}`;
}
