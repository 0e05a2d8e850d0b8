import {
  AmountModel,
  DebitingAccountModel,
  UserTransactionHistoryModel,
} from '@core/tables/models';

/** A programme that takes donations. Sent back as received. */
export interface SadaqahTypeModel {
  name?: string;
}

export interface SadaqahInitModel {
  accounts?: DebitingAccountModel[];
  sadaqahTypes?: SadaqahTypeModel[];
}

/** A donation. */
export interface SadaqahModel {
  fromAccount: DebitingAccountModel;
  sadaqahType: SadaqahTypeModel;
  amount: number;
}

/** What a submit carries under `result`, and what its reply brings back there. */
export interface SadaqahReqResModel {
  sadaqahInfo: SadaqahModel;
  currentBalance: AmountModel;
  userTransactionHistory: UserTransactionHistoryModel;
}
