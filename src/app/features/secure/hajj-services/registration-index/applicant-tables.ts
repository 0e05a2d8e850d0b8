import { ApplicantTable } from '@shared/flow/applicants.component';
import { Outcome, bracketedReason } from '@shared/flow/outcome';
import { Row } from '@shared/flow/rows.component';
import { mask } from '@shared/text/format';
import { HajjApplicantModel } from '../registration/registration.records';

type Table = ApplicantTable<HajjApplicantModel>;

/** How the people of both kinds of registration read. */
export const APPLICANTS: Table = {
  headings: ['SECURE.HAJJ_SERVICES.APPLICANT_NAME', 'SECURE.HAJJ_SERVICES.APPLICANT_DETAILS'],
  name: ({ name }) => name,
  rows: [
    { label: 'SECURE.HAJJ_SERVICES.NRIC_NUMBER', value: ({ idNo }) => mask(idNo) },
    { label: 'SECURE.HAJJ_SERVICES.KX_ACCOUNT_NUMBER', value: ({ accNo }) => accNo },
  ],
};

const RESULT_ROWS: Partial<Record<Outcome, readonly Row<HajjApplicantModel>[]>> = {
  success: [
    { label: 'SECURE.HAJJ_SERVICES.HAJJ_REGISTRATION_NUMBER', value: ({ kxRegNo }) => kxRegNo },
    { label: 'SECURE.HAJJ_SERVICES.KX_OPERATION_OFFICE', value: ({ kxOffice }) => kxOffice },
  ],
  failed: [
    {
      label: 'SECURE.HAJJ_SERVICES.REASON_OF_FAILED',
      value: ({ errorCode, reasonFailed }) => bracketedReason(errorCode, reasonFailed),
      dash: true,
    },
  ],
};

/** The outcome of the whole registration decides what everybody's rows tell. */
export const applicantsAfter = (outcome: Outcome): Table => ({
  ...APPLICANTS,
  rows: [...APPLICANTS.rows, ...(RESULT_ROWS[outcome] ?? [])],
});
