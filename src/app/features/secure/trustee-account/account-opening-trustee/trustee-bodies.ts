import { ParticularsTransactionType } from '@core/tables/codes';
import { setOption } from '@shared/form/options';
import { straightQuotes } from '@shared/form/restrict-input.directive';
import {
  GuardianModel,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';

/** What came from the server has not been through a field, and may still have a keyboard's quotes. */
const TYPED = ['motherName', 'mailingAddress1', 'mailingAddress2', 'mailingAddress3'] as const;

/** A copy for the server, with the code and the label of all that he chose. */
export function validationBody(
  form: TrusteeAccountOpeningModel,
  chosen: TrusteeAccountOpeningSelectModel,
  second?: GuardianModel,
): TrusteeAccountOpeningModel {
  const [guardian1, guardian2] = [{ ...form.guardian1 }, form.enableGuardian2 ? { ...second } : {}];
  const body: TrusteeAccountOpeningModel = {
    ...form,
    guardian1,
    guardian2,
    enableGuardian2: !!form.enableGuardian2,
    nationality: 'MYS',
    trxType: ParticularsTransactionType.VAO,
  };
  setOption(body, 'salution', chosen.title);
  setOption(body, 'birthCountry', chosen.birthCountryOption);
  for (const member of ['gender', 'registeredState', 'registeredBranch'] as const)
    setOption(body, member, chosen[member]);
  if (chosen.g1Salution) guardian1.salutionDesc = chosen.g1Salution.label;
  setOption(guardian1, 'relationship', chosen.g1RelationShip);
  if (body.enableGuardian2) {
    setOption(guardian2, 'salution', chosen.g2Salution);
    setOption(guardian2, 'relationship', chosen.g2RelationShip);
  }
  for (const member of TYPED) body[member] &&= straightQuotes(body[member]);
  guardian2.name &&= straightQuotes(guardian2.name);
  return body;
}

/** The receipt prints three members as they arrive, so they go as labels. */
export const receiptBody = (
  form: TrusteeAccountOpeningModel,
  chosen: TrusteeAccountOpeningSelectModel,
): TrusteeAccountOpeningModel => ({
  ...form,
  salution: chosen.title?.label,
  registeredState: chosen.registeredState?.label,
  registeredBranch: chosen.registeredBranch?.label,
});
