import { lengthsIn } from '@shared/form/patterns';
import { TteappBankModel, TteappInitModel, TteappModel } from './tteapp.records';

const byName = (
  { bankName: one = '' }: TteappBankModel,
  { bankName: other = '' }: TteappBankModel,
) => (one < other ? -1 : Number(one > other));

/** Both lists by name. A registered account learns the name and the charge of its bank from the list of banks. */
export function withNamedBanks(init: TteappInitModel): TteappInitModel {
  const banks = init.bankList ?? [];
  const registered = (init.registeredBankList ?? []).map((account) => {
    const bank = banks.find(({ bankCode }) => bankCode === account.bankCode);
    return bank
      ? { ...account, bankName: bank.bankName, serviceCharges: bank.serviceCharges }
      : account;
  });
  return {
    ...init,
    bankList: [...banks].sort(byName),
    registeredBankList: registered.sort(byName),
  };
}

/** The lengths of an account number at a bank; none where the bank names none. */
export const accountLengths = (bank: TteappBankModel | null | undefined): number[] =>
  lengthsIn(bank?.bankAccountSize);

/** What is validated: a copy of the entries, with what the user need not type. */
export function application(
  entries: TteappModel,
  isRegistered: boolean,
  { accounts, idNo }: TteappInitModel,
): TteappModel {
  const { fromAccount, selectedBank: bank, amount, reason, ...typed } = structuredClone(entries);
  return {
    fromAccount,
    selectedBank: bank && { ...bank, serviceCharges: bank.serviceCharges ?? 0 },
    amount,
    receiverBankAcctNo: typed.receiverBankAcctNo || bank?.accountNo,
    receiverICNo: isRegistered ? idNo : typed.receiverICNo,
    receiverName: accounts?.[0]?.accHolderName,
    reason,
  };
}
