const STEPS = 10_000;

/** Adds amounts (numbers or decimal texts) exactly, in steps of four decimals: 0.1 and 0.2 make 0.3. */
export const sumAmounts = (amounts: readonly (string | number | null | undefined)[]): number =>
  amounts.reduce<number>((sum, amount) => sum + Math.round((Number(amount) || 0) * STEPS), 0) /
  STEPS;

/** An amount with exactly two decimals, the half rounded up, and grouped thousands. */
export function moneyText(amount: number): string {
  const cents = Math.round(Math.round(amount * STEPS) / (STEPS / 100));
  return (cents / 100).toLocaleString('en', {
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
  });
}
