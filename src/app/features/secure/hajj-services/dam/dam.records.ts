import { TransactionModel, UserTransactionHistoryModel } from '@core/tables/models';

export interface DamTypeModel {
  code: string;
  nameEn?: string;
  nameBm?: string;
  desc?: string;
  /** The contract's words, as markup. */
  ownAkad?: string;
  thirdPartyAkad?: string;
}

export interface DamInitModel {
  /** The days between which dam is taken, as texts to show. */
  startDate?: string;
  endDate?: string;
  damTypeList?: DamTypeModel[];
}

/** Whose dam is paid. */
export enum DamForAccountType {
  OWN_KX_ACCOUNT = '0',
  THIRD_PARTY_KX_ACCOUNT = '1',
}

export interface HajjSeason {
  hijriYear?: string;
  masihiYear?: string;
}

/** The payment. The server gives it back completed after each step. */
export interface DamModel extends TransactionModel, HajjSeason {
  damType?: string;
  damNameEn?: string;
  damNameBm?: string;
  damTypeDesc?: string;
  ownAkad?: string;
  thirdPartyAkad?: string;
  damForAccount?: DamForAccountType;
  payorName?: string;
  payorIc?: string;
  amountRM?: number | string;
  exchangeRate?: number | string | null;
  currentBalance?: number | string;
  userTrxHist?: UserTransactionHistoryModel;
}
