/*
 * Builds the label-and-value rows that describe a membership. The values are functions: some read
 * the record they are handed, the others read the choices captured when the rows were built. A
 * different choices object therefore needs a new call of detailRows, while a different record
 * doesn't.
 */
import { Row } from '@shared/flow/rows.component';
import { KelabNobiFormSelectModel, KelabNobiRegModel } from '../kelab-nobi.records';
import { MembershipFlow } from './membership-flows';
import { isPupil, isStudent } from './membership-rules';

type Rows = Row<KelabNobiRegModel>[];

export const membershipRows = ({ isMember }: MembershipFlow) =>
  isMember
    ? [
        {
          label: 'SECURE.KELAB_NOBI.MEMBERSHIP_NUMBER',
          value: (record: KelabNobiRegModel) => record.memberShipNo,
        },
      ]
    : [];

/** The school or the studies, on the review and the acknowledgement. A level that is neither has no rows. */
export function detailRows(
  { isMember }: MembershipFlow,
  level: string | undefined,
  choices: KelabNobiFormSelectModel = {},
): Rows {
  // State, city and school come from the choices because the record that withChoices fills holds
  // only keys for the state and the school, not their labels.
  const school: Rows = [
    { label: 'SECURE.KELAB_NOBI.SCHOOL_CATEGORY', value: (record) => record.categoryDesc },
    { label: 'SECURE.KELAB_NOBI.SCHOOL_STATE', value: () => choices.selectedSchoolState?.label },
    { label: 'SECURE.KELAB_NOBI.SCHOOL_CITY', value: () => choices.selectedSchoolCity?.label },
    { label: 'SECURE.KELAB_NOBI.SCHOOL_NAME', value: () => choices.selectedSchool?.label },
  ];
  const studies: Rows = [
    {
      label: 'SECURE.KELAB_NOBI.STUDENT_MATRIC_NUMBER',
      value: (record) => record.institutionInfo?.studentNo,
    },
    {
      label: 'SECURE.KELAB_NOBI.INSTITUTION',
      value: () => choices.selectedInstitution?.schoolName,
    },
    { label: 'SECURE.KELAB_NOBI.MAJOR_OF_STUDY', value: () => choices.selectedMajor?.label },
  ];
  const branch: Rows = [
    {
      label: 'SECURE.KELAB_NOBI.REGISTRATION_STATE',
      value: () => choices.selectedRegState?.label,
      dash: true,
    },
    {
      label: 'SECURE.KELAB_NOBI.REGISTRATION_BRANCH',
      value: () => choices.selectedRegBranch?.label,
      dash: true,
    },
  ];
  if (isPupil(level)) return [...school, ...branch];
  // At the tertiary level a registration gets 3 + 2 = 5 rows and a maintenance 3. A pupil gets 4 +
  // 2 = 6 in both.
  if (isStudent(level)) return isMember ? studies : [...studies, ...branch];
  return [];
}
