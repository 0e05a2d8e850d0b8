import { dayOf } from './ledger.ts';
import type { DepositorCall } from './operation.ts';

/** The types of transaction that have a daily limit, by service code: the highest one allowed, and their names. */
export const limitedTypes: Record<string, [highest: number, english: string, malay: string]> = {
  's-sm-o-fn': [100_000, 'Transfer to own account', 'Pindahan ke akaun sendiri'],
  's-sm-t-fn': [20_000, 'Transfer to third party account', 'Pindahan ke akaun pihak ketiga'],
};

export const isToday = (time: string | null): boolean =>
  !!time && dayOf(time) === dayOf(Date.now());

/** Refuses an amount that would take the day's transactions of its type over the depositor's limit. */
export function checkDailyLimit(
  { depositor, refusal }: Pick<DepositorCall, 'depositor' | 'refusal'>,
  type: string,
  amount: number,
): void {
  const sen = depositor.transactions
    .filter((one) => one.type === type && one.status !== 'F' && isToday(one.at))
    .reduce((sum, one) => sum + Math.round(one.amount * 100), Math.round(amount * 100));
  if (sen > depositor.dailyLimits[type] * 100)
    throw refusal(
      400,
      'LIMIT',
      'The amount exceeds your daily limit.',
      'Amaun melebihi had harian anda.',
    );
}
