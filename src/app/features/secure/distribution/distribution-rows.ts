import { ApplicantTable } from '@shared/flow/applicants.component';
import { Row } from '@shared/flow/rows.component';
import { mask } from '@shared/text/format';
import { Applicant, DistributionModel } from './distribution.records';

export const isLocked = ({ status }: Applicant): boolean => status?.key !== 'A';

/** The applicants without their amounts, which each screen shows in its own way. */
export const APPLICANTS: ApplicantTable<Applicant> = {
  headings: ['SECURE.DISTRIBUTION.APPLICANT_NAME', 'SECURE.DISTRIBUTION.APPLICANT_DETAILS'],
  name: ({ name }) => name,
  rows: [
    { label: 'SECURE.DISTRIBUTION.MYKADNO', value: ({ idNo }) => mask(idNo, 6) },
    { label: 'SECURE.DISTRIBUTION.KX_ACCOUNT_NO', value: ({ accNo }) => accNo },
    { label: 'SECURE.DISTRIBUTION.STATUS', value: ({ status }) => status?.label },
  ],
  isShown: ({ updateStatus }) => updateStatus !== 'D',
  isGreyed: isLocked,
};

/** What the member can't change. */
export const FIXED_ROWS: readonly Row<DistributionModel>[] = [
  { label: 'SECURE.DISTRIBUTION.EFF_MONTH', value: ({ effMonth }) => effMonth },
  {
    label: 'SECURE.DISTRIBUTION.EMPLOYER_NAME',
    value: ({ kxEmployerName }) => kxEmployerName,
    dash: true,
  },
];
