import { EducationType } from '@core/tables/codes';
import { isSameKey } from '@shared/form/options';
import {
  KelabNobiFormSelectModel as Choices,
  KelabNobiRegModel,
  SchoolInfo,
} from '../kelab-nobi.records';
import { MembershipFlow } from './membership-flows';

export const isPupil = (level?: string): boolean => level === EducationType.SECONDARY_EDUCATION;
export const isStudent = (level?: string): boolean => level === EducationType.TERTIARY_EDUCATION;

export const titleOf = ({ texts }: MembershipFlow, level?: string): string =>
  isPupil(level) ? texts.schoolTitle : texts.studyTitle;

export const headingOf = (level?: string): string =>
  isPupil(level) ? 'SECURE.KELAB_NOBI.SCHOOL_INFORMATION' : 'SECURE.KELAB_NOBI.STUDY_INFORMATION';

export const showsCategory = ({ categoryCode }: KelabNobiRegModel): boolean =>
  [1, 2].includes(Number(categoryCode));

const BRANCH = ['selectedRegBranch', 'regBranchList'] as const;
const REGISTRATION = ['selectedRegState', ...BRANCH] as const;
const SCHOOL = ['selectedSchool', 'schoolList', ...REGISTRATION] as const;

/** The lists that belong to a choice. */
export const LISTS = ['cityList', 'schoolList', 'regBranchList'] as const;

/** What each choice has of its own: the later choices, and their lists. */
export const PER_CHOICE = {
  selectedSchoolState: ['selectedSchoolCity', 'cityList', ...SCHOOL],
  selectedSchoolCity: SCHOOL,
  selectedSchool: REGISTRATION,
  selectedRegState: BRANCH,
} as const;

/** The institution and the major that a member's record names, as far as its lists still have them. */
export function presentStudies({ institutionInfo: info }: KelabNobiRegModel): Choices {
  return {
    selectedInstitution: info?.optionInstitutionList?.find(({ schoolCode }) =>
      isSameKey(schoolCode, info.institution),
    ),
    selectedMajor: info?.majorList?.find(({ key }) => isSameKey(key, info.major)),
  };
}

/** What is sent for validation: a copy of the record with the choices and their lists written into it. */
export function withChoices(
  form: KelabNobiRegModel,
  choices: Choices,
  lists: SchoolInfo = {},
): KelabNobiRegModel {
  const record = structuredClone(form);
  if (isPupil(record.education)) setSchoolInfo(record, choices, lists);
  else setInstitutionInfo(record, choices, lists);
  return record;
}

function setSchoolInfo(record: KelabNobiRegModel, choices: Choices, lists: SchoolInfo): void {
  record.schoolInfo = {
    ...record.schoolInfo,
    ...lists,
    state: choices.selectedSchoolState?.key,
    category: record.categoryCode,
    name: choices.selectedSchool?.key,
    city: choices.selectedSchoolCity?.label,
    regBranch: choices.selectedRegBranch?.key,
    regState: choices.selectedRegState?.key,
  };
}

function setInstitutionInfo(record: KelabNobiRegModel, choices: Choices, lists: SchoolInfo): void {
  const { selectedRegState: state, selectedRegBranch: branch } = choices;
  record.institutionInfo = {
    ...record.institutionInfo,
    ...lists,
    institution: choices.selectedInstitution?.schoolCode,
    institutionDesc: choices.selectedInstitution?.schoolName,
    major: choices.selectedMajor?.key,
    majorDesc: choices.selectedMajor?.label,
    // A maintenance doesn't ask for these; they go back as they came.
    ...(state && { regState: state.key, regStateDesc: state.label }),
    ...(branch && { regBranch: branch.key, regBranchDesc: branch.label }),
  };
}
