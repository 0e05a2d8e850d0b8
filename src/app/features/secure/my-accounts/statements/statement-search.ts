/*
 * Divides a year into halves or months for the choice of a statement, and turns a statement's
 * record into a transaction line. Each entry of `MONTH_RANGES` has a `parts` function that names
 * its parts in a language, and each part gives its statements for a year. A month picks them from
 * the server's list, while a half-year makes its single one itself.
 */
import { dayOf } from '@core/text/dates';
import { Language } from '@core/text/translate.service';
import { MONTH_NAMES } from '@shared/text/months';
import { StatementMonthModel, StatementRecordModel } from '../accounts.records';
import { TransactionLine } from '../transaction-list.component';

export enum AccountStatementMonthRange {
  MONTHLY = 1,
  HALF_YEAR = 2,
}

export enum StatementHalfYear {
  Jan_Jun = 1,
  Jul_Dec = 2,
}

/** A month or a half of the year. */
export interface PartOfYear {
  /**
   * Unique within one range only: January and the first half are both 1.
   */
  key: number;
  label: string;
  /** From 1 to 12. */
  firstMonth: number;
  /** Its statements in a year, given those that the server lists. */
  statements: (year: number, listed: readonly StatementMonthModel[]) => StatementMonthModel[];
}

export interface MonthRange {
  key: AccountStatementMonthRange;
  /** Dictionary keys. */
  label: string;
  heading: string;
  /** The number of months, as the server is told. */
  range: 1 | 6;
  parts: (language: Language) => PartOfYear[];
}

const months = (language: Language): PartOfYear[] =>
  MONTH_NAMES[language].map((label, index) => ({
    key: index + 1,
    label,
    firstMonth: index + 1,
    // Finds name and year anywhere in the text, so '2025 Mac (pindaan)' counts for March 2025. The
    // label must be in the language of the list.
    statements: (year, listed) =>
      listed.filter(({ value }) => value.includes(String(year)) && value.includes(label)),
  }));

/** The server lists months only: a half-year's statement is named here. */
const halves = (language: Language): PartOfYear[] =>
  [
    { key: StatementHalfYear.Jan_Jun, firstMonth: 1, dash: '-' },
    { key: StatementHalfYear.Jul_Dec, firstMonth: 7, dash: '–' },
  ].map(({ key, firstMonth, dash }) => {
    // Months count from 1 and names from 0: for 7 this takes indexes 6 and 11, July and December.
    const [first, last] = [firstMonth - 1, firstMonth + 4].map((at) => MONTH_NAMES[language][at]);
    return {
      key,
      label: `${first} ${dash} ${last}`,
      firstMonth,
      // The fixed zero suits first months 1 and 7, giving '072025' for the second half of 2025.
      statements: (year) => [
        { code: `0${firstMonth}${year}`, value: `${first} - ${last} ${year}` },
      ],
    };
  });

export const MONTH_RANGES: readonly MonthRange[] = [
  {
    key: AccountStatementMonthRange.HALF_YEAR,
    label: 'SECURE.MY_ACCOUNTS.MINI_STATEMENT.SIX_MONTHS',
    heading: 'SECURE.MY_ACCOUNTS.MINI_STATEMENT.HALF_YEAR_STATEMENTS',
    range: 6,
    parts: halves,
  },
  {
    key: AccountStatementMonthRange.MONTHLY,
    label: 'SECURE.MY_ACCOUNTS.MINI_STATEMENT.MONTHLY',
    heading: 'SECURE.MY_ACCOUNTS.MINI_STATEMENT.MONTHLY_STATEMENTS',
    range: 1,
    parts: months,
  },
];

/**
 * The first day itself counts as begun.
 */
export const hasBegun = (year: number, { firstMonth }: PartOfYear, now: Date): boolean =>
  dayOf(year, firstMonth, 1) <= now;

export const statementLine = (record: StatementRecordModel): TransactionLine => ({
  at: record.transactionDate?.millis,
  description: record.desc,
  amount: record.amount,
  sign: record.isCredit ? 'credit' : 'debit',
  balance: record.balance,
});
