import { OptionModel } from '@core/tables/models';
import { ChosenRecipient, OWN, THIRD_PARTY } from '../recipient/recipient';
import { FpxValidateReqModel, FpxValidateResModel } from './fpx.records';

/** The first validation, of what the user has entered. */
export const paymentRequest = (
  { amount, email, recipientReference }: FpxValidateReqModel,
  { kind, creditAccount, thirdPartyAccount }: ChosenRecipient,
): FpxValidateReqModel => ({
  amount,
  email,
  isOwnTransfer: kind === OWN,
  toAccNo: kind === THIRD_PARTY ? thirdPartyAccount : creditAccount?.toAcc,
  recipientReference,
});

/** The second, of what the server made of the first, with the bank that pays. */
export const bankRequest = (
  { amount, email, isOwnTransfer, toAccNo, recipientReference, refNo }: FpxValidateResModel,
  bank: OptionModel,
): FpxValidateReqModel => ({
  amount,
  email,
  isOwnTransfer,
  toAccNo,
  recipientReference,
  refNo,
  bankId: bank.key,
  bankName: bank.label,
});
