import { ParticularsTransactionType } from '@core/tables/codes';
import { AuthContextModel } from '@core/tables/models';
import { labelOf } from '@shared/form/options';
import {
  WIRE_RULES,
  WireRule,
  isBusinessOwner,
  isEmployed,
  withCodes,
} from '@shared/particulars/coded-members';
import { CodedParticulars, UpdateProfileFormModel } from '@shared/particulars/particulars.records';

/** Reads the form, and writes the bodies of validation, submit and receipt. */
export const PROFILE_RULES: readonly WireRule[] = [
  ...WIRE_RULES,
  { member: 'bankCode1', list: 'bankList' },
  { member: 'bankCode2', list: 'bankList' },
  { member: 'relationship', list: 'relationshipList' },
];

export type UpdateProfileValidation = CodedParticulars & { trxType: ParticularsTransactionType };

export interface UpdateProfileRequest {
  result: CodedParticulars;
  authContext: AuthContextModel;
  forceUpdateProfile?: boolean;
}

export type UpdateProfileReceipt = CodedParticulars & { forceUpdateProfile?: boolean };

/** The record with its codes. Each state has a second member for its own, which still holds the one before. */
function withChosenCodes(record: UpdateProfileFormModel): CodedParticulars {
  const body = withCodes(record, PROFILE_RULES);
  return {
    ...body,
    permanentStateCode: body.permanentState,
    mailingStateCode: body.mailingState,
  };
}

export function validationBody(record: UpdateProfileFormModel): UpdateProfileValidation {
  const body = withChosenCodes(record);
  // The server expects this very text of an owner who names no income.
  if (isBusinessOwner(record)) body.annualGrossIncome ??= 'undefined';
  return { ...body, trxType: ParticularsTransactionType.PROFILE_UPDATE };
}

export const submitBody = (
  record: UpdateProfileFormModel,
  authContext: AuthContextModel,
  forceUpdateProfile: boolean | undefined,
): UpdateProfileRequest => ({
  result: withChosenCodes(record),
  authContext,
  forceUpdateProfile,
});

/** The receipt prints what it gets: labels, and dashes for an employer or a company that there is not. */
export function receiptBody(
  record: UpdateProfileFormModel,
  forceUpdateProfile: boolean | undefined,
): UpdateProfileReceipt {
  const dashes = PROFILE_RULES.flatMap(({ member, when }) => {
    if (!when) return [];
    const text = when !== isEmployed || isEmployed(record) ? labelOf(record[member]) : undefined;
    return [[member, text || '-'] as const];
  });
  return {
    ...withCodes(record, PROFILE_RULES, labelOf),
    ...Object.fromEntries(dashes),
    relationship: record.relationship?.key,
    forceUpdateProfile,
  };
}
