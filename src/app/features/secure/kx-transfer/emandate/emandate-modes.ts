import { RouteConstant as Route } from '@core/tables/route.constant';
import { Row } from '@shared/flow/rows.component';
import { amountText, mask } from '@shared/text/format';
import { MONTHLY } from './emandate-requests';
import { EmandateMaintenanceRequestModel, SelectedEmandateModel } from './emandate.records';

type Rows = readonly Row<SelectedEmandateModel>[];

/** What is done with a mandate: it is changed, or it is ended. */
export interface Mode {
  type: EmandateMaintenanceRequestModel['type'];
  /** Dictionary key. */
  title: string;
  input: string;
  handOff: string;
  update: 'emandateMaintenanceUpdate' | 'emandateTerminationUpdate';
  holderRows: Rows;
  mandateRows: Rows;
}

const HOLDER_ROWS: Rows = [
  { label: 'SECURE.EMANDATE.NAME', value: ({ kxAcctName }) => kxAcctName },
  { label: 'SECURE.EMANDATE.ICNUMBER', value: ({ kxAcctICNo }) => mask(kxAcctICNo, 6) },
  { label: 'SECURE.EMANDATE.TELNO', value: ({ kxTelNo }) => mask(kxTelNo, 4) },
];

/** The two screens spell two labels differently. */
const mandateRows = (debits: string, reference: string): Rows => [
  { label: debits, value: ({ emandateDetails }) => emandateDetails.debitMaxNo },
  {
    label: 'SECURE.EMANDATE.FREQUENCY',
    value: ({ emandateDetails }, text) =>
      emandateDetails.frequency === MONTHLY ? text('SECURE.TRANSFER.MONTHLY') : '',
  },
  {
    label: 'SECURE.EMANDATE.PURPOSE',
    value: ({ emandateDetails }) => emandateDetails.purposeOfPayment,
  },
  { label: reference, value: ({ emandateDetails }) => emandateDetails.paymentRefNo },
  { label: 'SECURE.EMANDATE.BANK', value: ({ emandateDetails }) => emandateDetails.payerBankName },
  {
    label: 'SECURE.EMANDATE_MAINT.REGISTERED_ACCOUNT',
    value: ({ emandateDetails }) => [emandateDetails.kxPayeeName, emandateDetails.kxPayeeAcct],
  },
];

export const MAINTENANCE: Mode = {
  type: 'M',
  title: 'SECURE.EMANDATE_MAINT.TITLE_MAINTENANCE',
  input: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_MAINTENANCE_INPUT,
  handOff: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_MAINTENANCE_SUBMIT,
  update: 'emandateMaintenanceUpdate',
  holderRows: HOLDER_ROWS,
  mandateRows: mandateRows(
    'SECURE.EMANDATE_MAINT.MAX_DEBIT_AMT',
    'SECURE.EMANDATE_MAINT.PAYMENT_REFERENCE',
  ),
};

export const TERMINATION: Mode = {
  type: 'T',
  title: 'SECURE.EMANDATE_MAINT.TITLE_TERMINATE',
  input: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_TERMINATION_INPUT,
  handOff: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_TERMINATION_SUBMIT,
  update: 'emandateTerminationUpdate',
  holderRows: [
    ...HOLDER_ROWS,
    {
      label: 'SECURE.EMANDATE.DIRECTDEBITAMT',
      value: ({ emandateDetails }) => `MYR ${amountText(emandateDetails.kxAmount)}`,
    },
  ],
  mandateRows: mandateRows('SECURE.EMANDATE.MAXNUMDEBITING', 'SECURE.EMANDATE.PAYMENTREF'),
};
