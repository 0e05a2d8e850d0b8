import { DebitingAccountModel, newTransaction } from '@core/tables/models';
import { amountOf } from '@shared/text/money';
import { DamForAccountType, DamModel, DamTypeModel, HajjSeason } from './dam.records';

/** What the user enters. */
export interface DamEntries {
  account?: DebitingAccountModel | null;
  isForThirdParty?: boolean | null;
  payorName?: string;
  payorIc?: string;
  type?: DamTypeModel | null;
}

export const isForThirdParty = ({ damForAccount }: DamModel): boolean =>
  damForAccount === DamForAccountType.THIRD_PARTY_KX_ACCOUNT;

/** The payment, for the server to price. */
export function buildDam(entries: DamEntries, season: HajjSeason): DamModel {
  const { type, payorName, payorIc } = entries;
  const account = entries.account ?? {};
  return {
    ...newTransaction(),
    ...season,
    damType: type?.code,
    damNameEn: type?.nameEn,
    damNameBm: type?.nameBm,
    damTypeDesc: type?.desc,
    ownAkad: type?.ownAkad,
    thirdPartyAkad: type?.thirdPartyAkad,
    debitingAccount: account,
    ...(entries.isForThirdParty
      ? { damForAccount: DamForAccountType.THIRD_PARTY_KX_ACCOUNT, payorName, payorIc }
      : {
          damForAccount: DamForAccountType.OWN_KX_ACCOUNT,
          payorName: account.accHolderName,
          payorIc: account.icNo,
        }),
  };
}

/** The server takes the rate back as a text with four decimals. What is no number stays as it came. */
export function withRateText(dam: DamModel): DamModel {
  const rate = amountOf(dam.exchangeRate);
  return Number.isFinite(rate) ? { ...dam, exchangeRate: rate.toFixed(4) } : dam;
}
