import { Payment, payerLines } from '@shared/flow/payment.component';
import { Row } from '@shared/flow/rows.component';
import { QurbanModel, QurbanReqResModel } from './qurban.records';

export const PAYMENT: Payment<QurbanReqResModel> = {
  from: {
    label: 'SECURE.QURBAN.FROM_ACCOUNT',
    lines: ({ qurbanInfo }) => payerLines(qurbanInfo.fromAccount),
  },
  amount: ({ qurbanInfo }) => qurbanInfo.totalAmountRM,
  to: {
    label: 'SECURE.QURBAN.TO',
    lines: ({ qurbanInfo }, text) => [
      text('SECURE.QURBAN.QUORVALD'),
      `${text('SECURE.QURBAN.TITLE')}(${qurbanInfo.qurbanType.name ?? ''})`,
    ],
  },
};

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
    value: ({ qurbanTrxNames }) => qurbanTrxNames?.map(({ name }) => name),
  },
];
