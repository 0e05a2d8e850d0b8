import { thousandsSeparator } from './format';

const STEPS = 10_000;

/** An amount of the server, which may be a text with grouped thousands. It is read whole or not at all: then it is NaN. */
export const amountOf = (value: string | number | null | undefined): number =>
  Number(
    String(value ?? '')
      .replace(/,(?=\d{3}(?!\d))/g, '')
      .trim() || NaN,
  );

/**
 * Adds amounts (numbers or decimal texts) exactly, in steps of four decimals: 0.1 and 0.2 make 0.3. An absent
 * amount counts as nothing; one that can't be read makes the sum NaN, since a sum without it would be wrong.
 */
export const sumAmounts = (amounts: readonly (string | number | null | undefined)[]): number =>
  amounts.reduce<number>((sum, amount) => sum + Math.round(amountOf(amount || 0) * STEPS), 0) /
  STEPS;

/** An amount with exactly two decimals, the half rounded up, and grouped thousands; a dash for NaN. */
export function moneyText(amount: number): string {
  if (Number.isNaN(amount)) return '-';
  // The point moves in the text: 1.005 * 100 would fall below the half. Nothing reads 0.00, not -0.00.
  const cents = Math.round(Number(`${amount}e2`)) || 0;
  return thousandsSeparator((cents / 100).toFixed(2));
}
