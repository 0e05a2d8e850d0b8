/** Transfers for a later day, and those that repeat. */
import { describe, later } from './ledger.ts';
import type { DepositorCall } from './operation.ts';

export interface ScheduledTransfer {
  id: string;
  givenAt: string;
  fromAccount: string;
  toAccount: string;
  toName: string;
  amount: number;
  /** Weekly, fortnightly or monthly; none for a single transfer. */
  frequency?: 'w' | 'f' | 'm';
  firstOn: string;
  total: number;
  remaining: number;
  recipientReference?: string;
  remarks?: string;
  email?: string;
  /** Each stop: when it was asked for, of which payment (counted from 0), and whether of all after it too. */
  stops: { at: string; payment: number; all: boolean }[];
}

declare module './world.ts' {
  interface Depositor {
    scheduledTransfers: ScheduledTransfer[];
  }
}

/** The day of a payment, counted from 0. */
export const paymentDay = ({ firstOn, frequency }: ScheduledTransfer, payment: number): string =>
  later(
    firstOn,
    frequency === 'm' ? { months: payment } : { days: payment * (frequency === 'f' ? 14 : 7) },
  );

export const nextPayment = ({ total, remaining }: ScheduledTransfer): number => total - remaining;

/** Rows of the history: the next payment of each transfer ("E"), or every stopped one ("C"). */
export const scheduledRows = (call: DepositorCall, account: string, status: 'E' | 'C') =>
  call.depositor.scheduledTransfers
    .filter(
      ({ fromAccount, remaining }) => fromAccount === account && (status === 'C' || remaining),
    )
    .flatMap((transfer) =>
      (status === 'E' ? [nextPayment(transfer)] : transfer.stops.map(({ payment }) => payment)).map(
        (payment) => ({
          recurTransactionId: `${transfer.id}/${payment}`,
          transactionDateTime: paymentDay(transfer, payment),
          transactionDesc: describe({ description: 'Fund Transfer' }, call),
          amount: transfer.amount,
          isDebit: true,
        }),
      ),
    );
