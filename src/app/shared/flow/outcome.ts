import { TransactionStatusType } from '@core/tables/codes';

export type Outcome = 'success' | 'processing' | 'failed' | 'unknown';

const OUTCOMES: Readonly<Record<string, Outcome>> = {
  [TransactionStatusType.SUCCESS]: 'success',
  [TransactionStatusType.PROCESSING]: 'processing',
  [TransactionStatusType.FAILED]: 'failed',
};

/** How a transaction ended, by its status. */
export const outcomeOf = (status = ''): Outcome => OUTCOMES[status] ?? 'unknown';

/** Dictionary key of an outcome in words. */
export const outcomeWords = (outcome: Outcome): string => `FLOW.OUTCOME.${outcome.toUpperCase()}`;

/** For flows in which every status but success is a failure, "processing" too. */
export const successOrFailure = (status: string): Outcome =>
  outcomeOf(status) === 'success' ? 'success' : 'failed';

/** Why it failed: the server's code and its words. */
export const reasonOf = (code?: string | null, message?: string | null, joint = ' - '): string =>
  [code, message].filter((text) => !!text).join(joint);

/** The same with the code in square brackets. */
export const bracketedReason = (code?: string | null, message?: string | null): string =>
  reasonOf(code && `[${code}]`, message, ' ');
