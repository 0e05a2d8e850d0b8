/** Accounts as the lists of the payment screens hold them, and the moving of money. */
import type { Call, DepositorCall } from './operation.ts';
import type { Account, Depositor, World } from './world.ts';

export const debiting = (account: Account) => ({
  accNo: account.number,
  accNickName: account.nickname,
  accLabel: 'KX-i',
  accHolderName: account.holder,
  accBal: account.balance,
  currencyCode: 'MYR',
});

const crediting = (account: Account, creditingType: string, label: string) => ({
  toAcc: account.number,
  toAccLabel: label,
  toAccountName: account.holder,
  toAccHolderName: account.holder,
  creditingType,
  currencyCode: 'MYR',
});

/** How the depositor and an account belong together; further calls name the account by it. */
export const relationOf = ({ type, number }: Account): string => `${type}/${number}`;

/** Anybody's account, with its owner. */
export function findAccount(
  world: World,
  number: string | undefined,
): { account: Account; owner: Depositor } | undefined {
  return Object.values(world.depositors)
    .flatMap((owner) => owner.accounts.map((account) => ({ account, owner })))
    .find(({ account }) => account.number === number);
}

/** What he can pay from: a child's money stays where it is. */
export const payingAccounts = ({ accounts, identityNumber }: Depositor) =>
  accounts
    .filter(({ type }) => type === 'PA')
    .map((account) => ({ ...debiting(account), icNo: identityNumber }));

const ownAccounts = ({ accounts }: Depositor) =>
  accounts.map((account) => crediting(account, 'own', account.nickname || 'KX-i'));

const favouriteAccounts = (world: World, { favourites }: Depositor) =>
  favourites.flatMap(({ number, nickname }) => {
    const found = findAccount(world, number);
    return found ? crediting(found.account, 'favourite', nickname) : [];
  });

/** First the depositor's own accounts, then those of other people. */
export const recipientTypes = [
  { name: 'OWN_ACCOUNT', recipientType: 'OWN' },
  { name: 'THIRD_PARTY_aCCOUNT', recipientType: 'OPEN' },
];

/** The accounts of one of these types. */
export const creditingLists = ({
  depositor,
  world,
  requestBody,
}: DepositorCall<{ trxType: { recipientType: string } }>) => ({
  creditingAccount:
    requestBody.trxType.recipientType === 'OWN'
      ? { ownAccount: ownAccounts(depositor) }
      : { favouriteAccount: favouriteAccounts(world, depositor) },
});

/** The account that money is to go to; refuses a number that nobody has. */
export function creditedAccount({ world, refusal }: Call, number: string | undefined): Account {
  const found = findAccount(world, number);
  if (!found)
    throw refusal(400, 'ACCOUNT', 'The crediting account is not valid.', 'Akaun kredit tidak sah.');
  return found.account;
}

/** Refuses an amount that is none, or that the account can't pay. */
export function checkFunds(
  { refusal }: Pick<Call, 'refusal'>,
  from: Account,
  amount: number,
): void {
  if (!(amount >= 0.1) || amount > from.balance)
    throw refusal(
      400,
      'BALANCE',
      'The amount exceeds your balance.',
      'Amaun melebihi baki akaun anda.',
    );
}

/** Adds to a balance, or takes from it, without the traces of binary fractions. */
export function changeBalance(account: Account, amount: number): void {
  account.balance = Math.round((account.balance + amount) * 100) / 100;
}
