import { ApplicantTable } from '@shared/flow/applicants.component';
import { Outcome, bracketedReason } from '@shared/flow/outcome';
import { Row, rowIn } from '@shared/flow/rows.component';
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

const reasonOf = ({ errorCode, reasonFailed }: HajjApplicantModel) =>
  bracketedReason(errorCode, reasonFailed);

/** The others may have been registered without him. */
export const isRefused = (one: HajjApplicantModel): boolean => !one.kxRegNo && !!reasonOf(one);

const isTaken = { when: (one: HajjApplicantModel) => !isRefused(one) };

const row = rowIn<HajjApplicantModel>('SECURE.HAJJ_SERVICES');
const RESULT_ROWS: Partial<Record<Outcome, readonly Row<HajjApplicantModel>[]>> = {
  success: [
    row('HAJJ_REGISTRATION_NUMBER', ({ kxRegNo }) => kxRegNo, isTaken),
    row('KX_OPERATION_OFFICE', ({ kxOffice }) => kxOffice, isTaken),
    row('REASON_OF_FAILED', reasonOf, { when: isRefused }),
  ],
  failed: [row('REASON_OF_FAILED', reasonOf, { dash: true })],
};

/** With how it ended. Where the whole has failed, it has for everybody. */
export const applicantsAfter = (outcome: Outcome): Table => ({
  ...APPLICANTS,
  rows: [...APPLICANTS.rows, ...(RESULT_ROWS[outcome] ?? [])],
});
