import { OptionModel, UserTransactionHistoryModel } from '@core/tables/models';

export enum HajjAppealActionType {
  ACTION_TYPE_APPLY_APPEAL = 'APPLY_APPEAL',
  ACTION_TYPE_CHECK_STATUS = 'CHECK_STATUS',
}

export interface HajjAppealStatusModel {
  applicantName?: string;
  accNo?: string;
  idNo?: string;
  applicationDateTime?: string;
  haRefNo?: string;
  haGroupName?: string;
  /** These three are the selected pilgrim's whom the appeal concerns. */
  kxAccNo?: string;
  kxIcNo?: string;
  kxDominantName?: string;
  statusCode?: string;
  /** Markup. */
  statusDesc?: string;
}

export interface HajjAppealFieldModel {
  label: string;
  value?: string | null;
}

export type HajjAppealReasonModel = OptionModel;

export interface HajjAppealDisclaimerModel {
  label: string;
  agree?: boolean | null;
}

/** What a category asks for and shows. An absent entry has no field. */
interface CategoryFields {
  accNoInput?: HajjAppealFieldModel | null;
  nricInput?: HajjAppealFieldModel | null;
  accNoDisplay?: HajjAppealFieldModel | null;
  nricDisplay?: HajjAppealFieldModel | null;
  reasonLabel?: string | null;
  /** Passed on untouched. */
  requiredBorang?: unknown;
  /** Markup, shown when the appeal succeeds. */
  acknowledgementMessage?: string;
}

export interface HajjAppealCategoryModel extends CategoryFields {
  categoryCode: string;
  categoryLabel: string;
}

export interface HajjAppealInitFormModel {
  /** An appeal is on record: this one changes its category. */
  isUpdate?: boolean;
  categoryList: HajjAppealCategoryModel[];
  reasonList: HajjAppealReasonModel[];
  currentCategoryCode?: string;
  currentCategory?: string;
}

export const DISCLAIMERS = [
  'disclaimer1',
  'disclaimer2',
  'disclaimer3',
  'disclaimer4',
  'disclaimer5',
  'disclaimer6',
  'disclaimer7',
  'disclaimer8',
  'disclaimer9',
] as const;

type Disclaimers = Partial<Record<(typeof DISCLAIMERS)[number], HajjAppealDisclaimerModel | null>>;

/** The application. The server gives it back completed after each step. */
export interface HajjAppealFormModel extends CategoryFields, Disclaimers {
  hajjAppealCategoryCode?: string;
  hajjAppealCategoryLabel?: string;
  currenthajjAppealCategoryCode?: string;
  currenthajjAppealCategoryLabel?: string;
  selectedAppealReasonList?: readonly HajjAppealReasonModel[];
  update?: boolean;
  akadLabel?: string;
  userTransactionHistory?: UserTransactionHistoryModel;
  /** The appeal's own reference number. */
  hostRef?: string;
}
