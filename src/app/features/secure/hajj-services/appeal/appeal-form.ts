/*
 * Builds the appeal's application from the form data and the entries, and turns an application
 * into rows for display. The input page sends what buildAppeal returns. The later pages show the
 * application that comes back through summaryRows, and the questions in it through disclaimersOf
 * or answerRows. Nothing here keeps state between calls.
 */
import { Row } from '@shared/flow/rows.component';
import { mask } from '@shared/text/format';
import {
  DISCLAIMERS,
  HajjAppealCategoryModel,
  HajjAppealDisclaimerModel,
  HajjAppealFormModel,
  HajjAppealInitFormModel,
  HajjAppealReasonModel,
} from './appeal.records';

/** What the user enters. */
export interface AppealEntries {
  selectedCategory?: HajjAppealCategoryModel | null;
  husbandAccountNo?: string | null;
  husbandNricNo?: string | null;
  selectedAppealReasonList?: readonly HajjAppealReasonModel[] | null;
}

/** The application. The form data is left as it was. */
export function buildAppeal(
  { isUpdate, currentCategoryCode, currentCategory }: HajjAppealInitFormModel,
  category: HajjAppealCategoryModel,
  entries: AppealEntries,
): HajjAppealFormModel {
  // A field that is null or absent stays so in the result, because && stops before the spread. A
  // field that is there is copied with the number entered for it: { label: 'Account' } and '100'
  // give { label: 'Account', value: '100' }.
  const { accNoInput, nricInput } = category;
  return {
    hajjAppealCategoryCode: category.categoryCode,
    hajjAppealCategoryLabel: category.categoryLabel,
    ...(isUpdate && {
      currenthajjAppealCategoryCode: currentCategoryCode,
      currenthajjAppealCategoryLabel: currentCategory,
    }),
    accNoInput: accNoInput && { ...accNoInput, value: entries.husbandAccountNo },
    nricInput: nricInput && { ...nricInput, value: entries.husbandNricNo },
    accNoDisplay: category.accNoDisplay,
    nricDisplay: category.nricDisplay,
    requiredBorang: category.requiredBorang,
    acknowledgementMessage: category.acknowledgementMessage,
    selectedAppealReasonList: entries.selectedAppealReasonList ?? [],
    update: isUpdate,
    reasonLabel: category.reasonLabel ?? '',
  };
}

export const categoryLabel = (isUpdate?: boolean): string =>
  isUpdate
    ? 'SECURE.HAJJ_SERVICES.NEW_HAJJ_APPEAL_APPLY_CATEGORY'
    : 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL_APPLY_CATEGORY';

/**
 * An absent or null question becomes an empty list, which flatMap drops. The questions are the
 * appeal's own objects and not copies, so an answer written to one of them is an answer in the
 * appeal.
 */
export const disclaimersOf = (appeal: HajjAppealFormModel): HajjAppealDisclaimerModel[] =>
  DISCLAIMERS.flatMap((member) => appeal[member] ?? []);

/**
 * Each number's member with the second argument that mask gets for it. The order here is the order
 * of the rows.
 */
const NUMBERS = [
  ['accNoInput', 0],
  ['nricInput', 6],
  ['accNoDisplay', 0],
  ['nricDisplay', 6],
] as const;

/** The application as the confirmation and the acknowledgement show it. Most labels are the server's. */
export const summaryRows = (appeal: HajjAppealFormModel): Row<HajjAppealFormModel>[] => [
  {
    label: 'SECURE.HAJJ_SERVICES.CURRENT_HAJJ_APPEAL_APPLY_CATEGORY',
    value: () => appeal.currenthajjAppealCategoryLabel,
    when: () => !!appeal.update,
  },
  { label: categoryLabel(appeal.update), value: () => appeal.hajjAppealCategoryLabel },
  ...NUMBERS.flatMap(([member, hidden]) => {
    // Whether a number has a row is settled when summaryRows runs, while its value is read each
    // time the row asks for it.
    const field = appeal[member];
    return field ? { label: field.label, value: () => mask(field.value, hidden) } : [];
  }),
  {
    label: appeal.reasonLabel ?? '',
    value: () => appeal.selectedAppealReasonList?.map(({ label }) => label),
    // An empty list gives no row, and neither does a missing one.
    when: () => !!appeal.selectedAppealReasonList?.length,
  },
];

export const answerRows = (appeal: HajjAppealFormModel): Row<HajjAppealFormModel>[] =>
  disclaimersOf(appeal).map(({ label, agree }) => ({
    label,
    // A question without an answer reads as no, just like one that was answered with false.
    value: () => (agree ? 'COMMON.BUTTON.YES' : 'COMMON.BUTTON.NO'),
    as: 'key',
  }));
