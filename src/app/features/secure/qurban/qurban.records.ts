import {
  AmountModel,
  DebitingAccountModel,
  UserTransactionHistoryModel,
} from '@core/tables/models';

/** A kind of qurban on offer. Sent back as received. */
export interface QurbanTypeModel {
  name?: string;
  /** The contract that the user consents to; may hold markup. */
  akad?: string;
  /** 1: one unit for each name. Otherwise one unit for all the names. */
  qurbanByCode?: number | string;
  /** With one unit for each name: the user says how many. */
  allowChoose?: boolean;
  /** The number of names, or the most that he may choose. */
  noOfName?: number;
}

export interface QurbanInitModel {
  accounts?: DebitingAccountModel[];
  qurbanTypes?: QurbanTypeModel[];
  /** First and last day for paying. */
  startDate?: string | number;
  endDate?: string | number;
}

/** A person for whom the qurban is made. */
export interface QurbanTrxNameModel {
  name?: string;
}

/** An order. Its price comes with the validation. */
export interface QurbanModel {
  fromAccount: DebitingAccountModel;
  qurbanType: QurbanTypeModel;
  quantity: number;
  qurbanTrxNames: QurbanTrxNameModel[];
  hajjSeason: string;
  hijriYear?: string;
  masihiYear?: string;
  totalAmountRM?: number | string;
  exchangeRate?: number | string;
}

/** The body of the submit, and its reply. */
export interface QurbanReqResModel {
  qurbanInfo: QurbanModel;
  currentBalance: AmountModel;
  userTransactionHistory: UserTransactionHistoryModel;
}
