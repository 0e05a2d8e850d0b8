import { RouteConstant as Route } from '@core/tables/route.constant';
import { Row } from '@shared/flow/rows.component';
import { mask, ringgit } from '@shared/text/format';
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

/** Each screen has labels of its own for the same rows. */
const holderRows = (labels: Record<'name' | 'identity' | 'telephone', string>): Rows => [
  { label: labels.name, value: ({ kxAcctName }) => kxAcctName },
  { label: labels.identity, value: ({ kxAcctICNo }) => mask(kxAcctICNo, 6) },
  { label: labels.telephone, value: ({ kxTelNo }) => mask(kxTelNo, 4) },
];

const mandateRows = (
  labels: Record<'debits' | 'frequency' | 'purpose' | 'reference' | 'bank', string>,
): Rows => [
  { label: labels.debits, value: ({ emandateDetails }) => emandateDetails.debitMaxNo },
  {
    label: labels.frequency,
    value: ({ emandateDetails }, text) =>
      emandateDetails.frequency === MONTHLY ? text('SECURE.TRANSFER.MONTHLY') : '',
  },
  { label: labels.purpose, value: ({ emandateDetails }) => emandateDetails.purposeOfPayment },
  { label: labels.reference, value: ({ emandateDetails }) => emandateDetails.paymentRefNo },
  { label: labels.bank, value: ({ emandateDetails }) => emandateDetails.payerBankName },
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
  holderRows: holderRows({
    name: 'COMMON.LABEL.NAME',
    identity: 'SECURE.EMANDATE_MAINT.IC',
    telephone: 'SECURE.EMANDATE_MAINT.TELEPHONE',
  }),
  mandateRows: mandateRows({
    debits: 'SECURE.EMANDATE_MAINT.MAX_DEBIT_AMT',
    frequency: 'SECURE.EMANDATE_MAINT.FREQUENCY',
    purpose: 'SECURE.EMANDATE_MAINT.PURPOSE',
    reference: 'SECURE.EMANDATE_MAINT.PAYMENT_REFERENCE',
    bank: 'SECURE.EMANDATE_MAINT.BANK',
  }),
};

export const TERMINATION: Mode = {
  type: 'T',
  title: 'SECURE.EMANDATE_MAINT.TITLE_TERMINATE',
  input: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_TERMINATION_INPUT,
  handOff: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_TERMINATION_SUBMIT,
  update: 'emandateTerminationUpdate',
  holderRows: [
    ...holderRows({
      name: 'SECURE.EMANDATE.NAME',
      identity: 'SECURE.EMANDATE.ICNUMBER',
      telephone: 'SECURE.EMANDATE.TELNO',
    }),
    {
      label: 'SECURE.EMANDATE.DIRECTDEBITAMT',
      value: ({ emandateDetails }) => ringgit(emandateDetails.kxAmount),
    },
  ],
  mandateRows: mandateRows({
    debits: 'SECURE.EMANDATE.MAXNUMDEBITING',
    frequency: 'SECURE.EMANDATE.FREQUENCY',
    purpose: 'SECURE.EMANDATE.PURPOSE',
    reference: 'SECURE.EMANDATE.PAYMENTREF',
    bank: 'SECURE.EMANDATE.BANK',
  }),
};
