import { readMember } from '../form/members';
import { sumAmounts } from '../text/money';
import { Amount } from './particulars.records';

/** A kind of income: where its tick and its amount are kept. */
export interface IncomeSource<R, T = R> {
  /** Among the texts of the particulars. */
  label: 'SALARY_INCOME' | 'BUSINESS_INCOME' | 'INHERITANCE_INCOME' | 'INVESTMENT' | 'OTHER_INCOME';
  tick: keyof T & string;
  /** Without one the form asks for the details itself. */
  amount?: keyof R & string;
}

export const isAnyChecked = <R, T extends object>(
  sources: readonly IncomeSource<R, T>[],
  ticks: T,
): boolean => sources.some(({ tick }) => !!readMember(ticks, tick));

/** The sum of the ticked sources. */
export const totalIncome = <R extends object, T extends object>(
  sources: readonly IncomeSource<R, T>[],
  record: R,
  ticks: T,
): number =>
  sumAmounts(
    sources.map(({ tick, amount }) =>
      amount && readMember(ticks, tick) ? (readMember(record, amount) as Amount) : null,
    ),
  );
