/*
 * Describes as data how an order is drawn, so that the qurban screens show it alike: the payment
 * with its two sides and amount, and the rows of the order. Only the payer's lines vary, and they
 * are passed in as a function.
 */
import { Payment } from '@shared/flow/payment.component';
import { Row } from '@shared/flow/rows.component';
import { payerLines } from '@shared/text/account-lines';
import { QurbanModel, QurbanReqResModel } from './qurban.records';

/** The two screens name the debited account differently. */
export const payment = (payer: typeof payerLines): Payment<QurbanReqResModel> => ({
  from: {
    label: 'SECURE.QURBAN.FROM_ACCOUNT',
    lines: ({ qurbanInfo }) => payer(qurbanInfo.fromAccount),
  },
  amount: ({ qurbanInfo }) => qurbanInfo.totalAmountRM,
  to: {
    label: 'SECURE.QURBAN.TO',
    lines: ({ qurbanInfo }, text) => [
      text('SECURE.QURBAN.QUORVALD'),
      `${text('SECURE.QURBAN.TITLE')}(${qurbanInfo.qurbanType.name ?? ''})`,
    ],
  },
});

type OrderRow = Row<Partial<QurbanModel>>;

export const SEASON: OrderRow = {
  label: 'SECURE.QURBAN.HAJJ_SEASON',
  value: ({ hajjSeason }) => hajjSeason,
};

export const QUANTITY: OrderRow = {
  label: 'SECURE.QURBAN.QUANTITY',
  value: ({ quantity }) => quantity,
};

export const ORDER_ROWS: readonly OrderRow[] = [
  SEASON,
  QUANTITY,
  {
    label: 'SECURE.QURBAN.QURBAN_FOR',
    // Gives a list with one entry for each name record, or undefined if the order has no names.
    value: ({ qurbanTrxNames }) => qurbanTrxNames?.map(({ name }) => name),
  },
];
