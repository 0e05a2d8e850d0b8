import { OptionModel } from '@core/tables/models';
import { Application, Coded } from '@shared/particulars/application';

export const TEXTS = 'SECURE.ACC_OPEN_TRUSTEE';

type Text = string | null;
type Choice = OptionModel | null;

export interface GuardianModel extends Coded<'salution' | 'relationship'> {
  nricNo?: Text;
  oldNricNo?: Text;
  armyIdNo?: Text;
  policeIdNo?: Text;
  name?: Text;
  mobilePhoneNo?: Text;
  housePhoneNo?: Text;
  officePhoneNo?: Text;
}

/** A guardian's application for a child's account. The child is its holder. */
export interface TrusteeAccountOpeningModel extends Application {
  /** The depositor who applies. */
  guardian1?: GuardianModel | null;
  enableGuardian2?: boolean | null;
  guardian2?: GuardianModel | null;
}

/** What he chose from the lists. The later screens take their labels from here, not from the server. */
export interface TrusteeAccountOpeningSelectModel {
  title?: Choice;
  gender?: Choice;
  birthCountryOption?: Choice;
  registeredState?: Choice;
  registeredBranch?: Choice;
  g1RelationShip?: Choice;
  /** These three are looked up from the guardians' records. */
  g1Salution?: Choice;
  g2Salution?: Choice;
  g2RelationShip?: Choice;
}

export interface TrusteeAccountOpeningOptionModel {
  stateList?: OptionModel[];
  titleList?: OptionModel[];
  countryList?: OptionModel[];
  genderList?: OptionModel[];
  relationList?: OptionModel[];
}
