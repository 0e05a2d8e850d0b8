import { OptionModel } from '@core/tables/models';

type Amount = number | string;
/** An entry of a list, known by its key alone. */
type Keyed = Pick<OptionModel, 'key'>;

export interface FamilyMemberModel {
  name?: string;
  relation?: Keyed;
}

export interface NextOfKinModel extends FamilyMemberModel {
  addr1?: string;
  addr2?: string;
  addr3?: string;
  postcode?: string;
  state?: OptionModel;
  mobilePhoneNo?: string;
  housePhoneNo?: string;
  officePhoneNo?: string;
}

/** What the depositor answered to his offer. */
export interface HajjOfferAcceptDetailsModel {
  /** "A" and "T" come with the full record; other answers only with their summary. */
  status?: string;
  statusDesc?: string;
  createdOn?: string;
  hajjAcceptanceStsDesc?: string;
  hajjCost?: Amount;
  subsAmt?: Amount;
  hajjFee?: Amount;
  /** 2: he was not asked about the financial support. */
  subsTag?: number | string;
  acceptSubs?: boolean;
  currBal?: Amount;
  remnBal?: Amount;
  applicantName?: string;
  applicantIC?: string;
  applicantKxAcc?: string;
  families?: { applicants?: FamilyMemberModel[] }[];
  relationList?: OptionModel[];
  flightFrom?: Keyed;
  flightFromList?: OptionModel[];
  destination?: OptionModel;
  kin1?: NextOfKinModel;
  kin2?: NextOfKinModel;
  auxiliaryCode?: string;
  noAux?: boolean;
  mahramChk?: string;
  /** The auxiliary pilgrim, or the mahram. */
  auxiliary?: { accNo?: string; name?: string; gender?: OptionModel; age?: string };
  pdfLetter?: string;
}
