/** What each step writes into the application. */
import { StateCode, TakafulStatusCode } from '@core/tables/codes';
import { OptionModel } from '@core/tables/models';
import { showDate } from '@core/text/dates';
import { amountOf, moneyText } from '@shared/text/money';
import { TakafulDraft } from './takaful-draft';
import { TakafulFlow } from './takaful-flows';
import {
  TakafulAccount,
  TakafulInitModel,
  TakafulLimitResultModel,
  TakafulRecordItemModel,
  TakafulRegistrationModel,
  TakafulTypeModel,
} from './takaful.records';

type Members = TakafulRegistrationModel;

export const isTrustee = ({ accType }: Pick<TakafulAccount, 'accType'>): boolean =>
  accType === 'TA';

export const applicantOf = (
  account: TakafulAccount,
  initFormModel: TakafulInitModel,
  { type: transactionType }: Pick<TakafulFlow, 'type'>,
): Members => ({
  transactionType,
  initFormModel,
  accNo: account.accNo,
  icNo: account.icNo,
  accType: account.accType,
  accName: account.accHolderName,
});

/** For a minor's account, the user's own; of several, the last. */
export function guardianOf(account: TakafulAccount, { accounts }: TakafulInitModel): Members {
  const own = isTrustee(account) && accounts?.filter(({ accType }) => accType === 'PA').at(-1);
  if (!own) return {};
  return { primaryAccNo: own.accNo, primaryIdNo: own.icNo, primaryName: own.accHolderName };
}

/** The first office of the list exists in the Federal Territory alone. */
export function officesIn(
  state: OptionModel | null | undefined,
  offices: readonly OptionModel[] | null | undefined,
): readonly OptionModel[] {
  if (!state || !offices) return [];
  return state.key === `${StateCode.WILAYAH_PERSEKUTUAN}` ? offices : offices.slice(1);
}

/** Where the plan is registered, and who introduced it. What an earlier choice has left there goes. */
export function placeOf(draft: TakafulDraft): Members {
  const state = draft.selectedState();
  const branch = draft.selectedBranch();
  const office = draft.selectedKXOffice();
  return {
    kxBranchCategoryCode: draft.kxBranchCategoryCode,
    introducerNumber: draft.introducerNumber() ?? '',
    registeredState: state?.key,
    registeredStateDesc: state?.label,
    registeredBranch: branch?.key,
    registeredBranchDesc: branch?.label,
    registeredKXOffice: office?.key,
    registeredKXOfficeDesc: office?.label,
  };
}

/** Asks for another beneficiary. Only what a plan had before the change goes along, never one who was found since. */
export const lookupOf = (application: Members, beneIcNo: string | null | undefined): Members => ({
  ...application,
  beneIcNo: beneIcNo ?? undefined,
  beneAccNo: application.previousBeneAccNo ?? '',
  beneName: application.previousBeneName,
});

/** What the health answers are given for. */
export const coverOf = (application: Members) => [
  application.accNo,
  application.kxRefNo,
  application.beneIcNo,
  application.takafulTypeModel?.id,
  application.takafulProviderModel?.id,
];

/** What stands above the declaration and the consents, as far as the user can change it. */
export const statementOf = (application: Members) => [
  ...coverOf(application),
  application.registeredState,
  application.registeredBranch,
  application.registeredKXOffice,
  application.introducerNumber,
  application.infaqOptFlag,
  application.questionList?.map(({ answer }) => answer),
];

export function writeInfaqAmount(type: TakafulTypeModel | undefined): void {
  if (type) type.infaqOptAmountDisplay = moneyText(amountOf(type.infaqOptAmount));
}

export const limitOf = ({
  accNo,
  takafulTypeModel: type,
  takafulProviderModel: provider,
}: TakafulRegistrationModel): TakafulLimitResultModel => ({
  accNo,
  takafulTypeID: type?.id,
  takafulProviderID: provider?.id,
  takafulProvider: provider?.hostIndicator,
  takafulType: type?.takafulType,
});

const CHANGEABLE: readonly unknown[] = [
  TakafulStatusCode.SUBMITTED,
  TakafulStatusCode.REGISTERED,
  TakafulStatusCode.RENEWED,
];

export const isChangeable = ({ status }: TakafulRecordItemModel): boolean =>
  CHANGEABLE.includes(status);

/** Names the plan whose details are wanted. */
export const planOf = (plan: TakafulRecordItemModel): Members => ({
  takafulTypeModel: { takafulType: plan.takafulType },
  takafulProviderModel: { hostIndicator: plan.takafulProvider },
  kxRefNo: plan.refNo,
});

/** A plan's details as they arrived, ready for a change of the beneficiary. */
export const beforeTheChange = (plan: TakafulRegistrationModel): TakafulRegistrationModel => ({
  ...plan,
  previousBeneAccNo: plan.beneAccNo,
  previousBeneIcNo: plan.beneIcNo,
  previousBeneName: plan.beneName,
  effDate: plan.effDate && showDate(plan.effDate),
});
