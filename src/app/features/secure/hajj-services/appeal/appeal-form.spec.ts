/*
 * Checks how buildAppeal turns a category and the user's entries into an application, and how
 * disclaimersOf picks out the questions. The first two cases compare a whole application after a
 * trip through JSON, once for a first appeal and once for a change of category. The third works on
 * the questions alone and needs none of the shared data.
 */
import { buildAppeal, disclaimersOf } from './appeal-form';

const reason = { key: '01', label: 'Old age' };
const entries = { husbandAccountNo: '100', husbandNricNo: '580' };
const lists = {
  categoryList: [],
  reasonList: [],
  currentCategoryCode: 'A',
  currentCategory: 'Age',
};
/**
 * The trip through JSON drops members that are undefined and keeps those that are null, so the
 * expectations describe the application as JSON would carry it.
 */
const sent = (...given: Parameters<typeof buildAppeal>) =>
  JSON.parse(JSON.stringify(buildAppeal(...given))) as unknown;

describe('an appeal', () => {
  it('carries no number that its category does not ask for', () => {
    // The account field is null and the IC field is absent. Neither may pick up a number, although
    // entries holds '100' and '580' for them.
    const category = { categoryCode: 'G', categoryLabel: 'General', accNoInput: null };
    expect(sent({ ...lists, isUpdate: false }, category, entries)).toEqual({
      hajjAppealCategoryCode: 'G',
      hajjAppealCategoryLabel: 'General',
      accNoInput: null,
      selectedAppealReasonList: [],
      update: false,
      reasonLabel: '',
    });
  });

  it('fills a copy of its category, and names the one that it replaces', () => {
    const passedOn = {
      accNoDisplay: { label: 'Yours', value: '200' },
      nricDisplay: { label: 'Your IC', value: '820' },
      reasonLabel: 'Why',
      requiredBorang: ['JP1'],
      acknowledgementMessage: 'Thanks',
    };
    const category = {
      ...passedOn,
      categoryCode: 'F',
      categoryLabel: 'Family',
      accNoInput: { label: 'Account' },
      nricInput: { label: 'IC' },
    };
    const ticked = { ...entries, selectedAppealReasonList: [reason] };
    expect(sent({ ...lists, isUpdate: true }, category, ticked)).toEqual({
      ...passedOn,
      hajjAppealCategoryCode: 'F',
      hajjAppealCategoryLabel: 'Family',
      currenthajjAppealCategoryCode: 'A',
      currenthajjAppealCategoryLabel: 'Age',
      accNoInput: { label: 'Account', value: '100' },
      nricInput: { label: 'IC', value: '580' },
      selectedAppealReasonList: [reason],
      update: true,
    });
    // The value '100' must land in the copy only, or a number would stay behind in the form data's
    // category.
    expect(category.accNoInput).toEqual({ label: 'Account' });
  });

  it('asks the questions that are there, in their order', () => {
    const [first, sixth] = [{ label: 'One' }, { label: 'Six', agree: false }];
    // The members stand in reverse order with a null between them, so the order must come from
    // DISCLAIMERS and the null must drop out.
    const appeal = { disclaimer6: sixth, disclaimer2: null, disclaimer1: first };
    expect(disclaimersOf(appeal)).toEqual([first, sixth]);
  });
});
