import { TransactionStatusType } from '@core/tables/codes';

export type Outcome = 'success' | 'processing' | 'failed' | 'unknown';

const OUTCOMES: Readonly<Record<string, Outcome>> = {
  [TransactionStatusType.SUCCESS]: 'success',
  [TransactionStatusType.PROCESSING]: 'processing',
  [TransactionStatusType.FAILED]: 'failed',
  [TransactionStatusType.UNKNOWN]: 'unknown',
};

/** How a transaction ended, for the colours of its acknowledgement. */
export const outcomeOf = (status: string | undefined): Outcome | undefined =>
  OUTCOMES[status ?? ''];

/** Why it failed: the server's code and its words. */
export const reasonOf = (code: string | undefined, message: string | undefined): string =>
  [code, message].filter((text) => !!text).join(' - ');
