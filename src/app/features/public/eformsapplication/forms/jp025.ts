/*
 * Describes a form in two sections, the person who answers and the account with its transaction,
 * and adds two hooks that tidy the record. Both choices are `shownAlone` and some of their options
 * bring boxes of their own. The record keeps the value of a box that a choice has hidden, so an
 * amount could outlast the option it belongs to. The hooks work on that same record and set such
 * amounts to undefined.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import { accountNumber, freeText, fullName, identityNumber, required } from '../items/fields';
import { AmountField, TextField } from '../items/form-items';

const text = textsOf('JP025');

/**
 * Codes 01 and 03 of the transaction type each get one of these, as `kinRemark` and
 * `trusteeRemark`; code 02 has none. The label is the same for both, so the name alone tells them
 * apart.
 */
const remark = (name: string): TextField =>
  freeText(name, text('REMARK'), {
    required: true,
    quiet: true,
    max: 50,
    straightQuotes: true,
    messages: { required: null, appNameValidator: null },
  });

/**
 * Unlike the remark, an amount is not marked `required`. The label repeats the text of the option
 * that holds it.
 */
const amount = (name: string, label: string): AmountField => ({
  kind: 'amount',
  name,
  label,
  quiet: true,
});

/** Somebody answers for a transaction on another person's account. */
export const jp025: EForm = {
  id: 'JP025',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP025_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP025_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP025_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP025_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP025_DOWNLOAD,
  filledFile: 'JP025_BORANG_JAMINAN_GANTI_RUGI.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP025_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_JP025_-_Borang_Jaminan_Ganti_Rugi.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        fullName('name', text('NAME'), required),
        identityNumber('identityNumber', text('IDENTITY_NUMBER'), required),
        freeText('address', text('ADDRESS'), {
          required: true,
          max: 80,
          capitals: true,
          straightQuotes: true,
        }),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        identityNumber(
          'identityNumberAccountHolder',
          text('IDENTITY_NUMBER_ACCOUNT_HOLDER'),
          required,
        ),
        fullName('depositorNameAccountHolder', text('DEPOSITOR_NAME_ACCOUNT_HOLDER'), required),
        accountNumber('accountNumber', text('KX_ACCOUNT_NUMBER_OR_TRUSTEE_ACCOUNT_NUMBER'), {
          required: true,
          called: undefined,
        }),
        fullName('guardianName', text('GUARDIAN_NAME')),
        identityNumber('guardianIdentityNumber', text('GUARDIAN_IDENTITY_NUMBER')),
        {
          kind: 'choice',
          name: 'transactionType',
          label: text('TRANSACTION_TYPE'),
          required: true,
          shownAlone: true,
          options: [
            { code: '01', text: text('TRANSACTION_TYPE_01'), boxes: [remark('kinRemark')] },
            { code: '02', text: text('TRANSACTION_TYPE_02') },
            { code: '03', text: text('TRANSACTION_TYPE_03'), boxes: [remark('trusteeRemark')] },
          ],
        },
        {
          kind: 'choice',
          name: 'withdrawalAmountType',
          label: text('WITHDRAWAL_AMOUNT'),
          shownAlone: true,
          options: [
            {
              code: '01',
              text: text('WITHDRAWAL_AMOUNT_01'),
              boxes: [amount('partialAmount', text('WITHDRAWAL_AMOUNT_01'))],
            },
            {
              code: '02',
              text: text('WITHDRAWAL_AMOUNT_02'),
              boxes: [amount('fullAmount', text('WITHDRAWAL_AMOUNT_02'))],
            },
          ],
        },
      ],
    },
  ],
  // Keeps only the amount that fits the chosen type. With type 01, a partial amount of 500 and a
  // full amount of 900, the 500 stays and the 900 becomes undefined; with no type chosen, both
  // stay as they are.
  opened(record) {
    if (record.withdrawalAmountType === '01') record.fullAmount = undefined;
    if (record.withdrawalAmountType === '02') record.partialAmount = undefined;
  },
  // Drops both amounts whatever the type, and leaves the type itself alone. The members remain as
  // keys with an undefined value, so the `in` test of `FilledForm.entries` still finds them.
  cleared(record) {
    record.partialAmount = undefined;
    record.fullAmount = undefined;
  },
};
