import { Translate } from '@shared/flow/rows.component';
import { amountOf } from '@shared/text/money';
import { RegistrationDraft } from './emandate-drafts';
import {
  ChangeEntries,
  EmandateMaintenanceRequestModel,
  EmandateReqRespModel,
  SelectedEmandateModel,
} from './emandate.records';

/** What the request reads of a new mandate. */
type Registration = Pick<RegistrationDraft, 'entries' | 'payer' | 'payingBank' | 'recipient'>;

export const MONTHLY = 'M';

export const emandateConstant = {
  TOACCTRX_TYPE: { OWN: 'O', THIRD_PARTY: 'TP' },
  MAX_NO_DEBITING: '1',
  PURPOSE_PAYMENT: 'Deposit to Quorvald',
} as const;

export function registrationRequest(
  { payer, entries, payingBank, recipient }: Registration,
  text: Translate,
): EmandateReqRespModel {
  const { name, icNumber, mobileNumber } = payer();
  const { introducerNumber, email, amount } = entries;
  const { bank } = payingBank();
  const { kind, creditAccount, thirdPartyAccount } = recipient.chosen();
  const { TOACCTRX_TYPE, MAX_NO_DEBITING, PURPOSE_PAYMENT } = emandateConstant;
  const isTyped = recipient.isThirdParty();
  return {
    trxStatus: {},
    introducerNumber: introducerNumber ?? undefined,
    creditingList: recipient.creditingAccounts(),
    selectedToType: kind ? { key: kind.key, label: text(kind.label) } : undefined,
    name,
    icNumber,
    mobileNumber,
    email,
    amount,
    maxNoOfDebiting: MAX_NO_DEBITING,
    frequency: MONTHLY,
    purposeOfPayment: PURPOSE_PAYMENT,
    bank: bank?.label,
    bankId: bank?.key,
    creditingAccount: isTyped
      ? { creditingType: 'open', currencyCode: 'MYR', toAcc: thirdPartyAccount ?? '' }
      : creditAccount,
    // A favourite counts as "own" too.
    toAccTrxType: isTyped ? TOACCTRX_TYPE.THIRD_PARTY : TOACCTRX_TYPE.OWN,
    thirdPartyAccount: thirdPartyAccount || undefined,
  };
}

/** What the screen of a change or a termination opens with. The e-mail is never preset. */
export const presetEntries = ({ emandateDetails }: SelectedEmandateModel): ChangeEntries => {
  const amount = amountOf(emandateDetails.kxAmount);
  return {
    amount: Number.isNaN(amount) ? null : amount.toFixed(2),
    reason: emandateDetails.reasonTermination,
  };
};

export const changeRequest = (
  type: EmandateMaintenanceRequestModel['type'],
  { emandateDetails: mandate, ...holder }: SelectedEmandateModel,
  { email, amount, reason }: ChangeEntries,
): EmandateMaintenanceRequestModel => ({
  txnStatus: {},
  type,
  ...(type === 'M'
    ? { email: email?.trim() ?? '', directDebitAmount: amount }
    : { reasonTermination: reason, directDebitAmount: mandate.kxAmount }),
  name: holder.kxAcctName,
  icNumber: holder.kxAcctICNo,
  telephoneNo: holder.kxTelNo,
  frequency: mandate.frequency,
  maxNoOfDebiting: mandate.debitMaxNo,
  purposeOfPayment: mandate.purposeOfPayment,
  paymentRefNo: mandate.paymentRefNo,
  bank: mandate.payerBankName,
  toAccount: mandate.kxPayeeAcct,
  toAccName: mandate.kxPayeeName,
  kxAcctNo: holder.kxAcctNo,
  bankId: mandate.payerBankId,
});
