/** What has happened to an account, for its history, its statements and its chart. */
import type { DepositorCall } from './operation.ts';
import type { Account, Transaction } from './world.ts';

type Asker = Pick<DepositorCall, 'depositor' | 'world' | 'text' | 'refusal'>;

const AHEAD = 8 * 60 * 60 * 1000;

/** The day in Malaysia: "2026-03-05". */
export const dayOf = (at: string | number): string =>
  new Date(new Date(at).getTime() + AHEAD).toISOString().slice(0, 10);

/** The same time of another day in Malaysia. */
export function later(at: string, { months = 0, days = 0 }): string {
  const date = new Date(new Date(at).getTime() + AHEAD);
  date.setUTCMonth(date.getUTCMonth() + months, date.getUTCDate() + days);
  return new Date(date.getTime() - AHEAD).toISOString();
}

export const typeName = ({ type }: Pick<Account, 'type'>, { text }: Pick<Asker, 'text'>): string =>
  type === 'PA'
    ? text('KX Savings Account', 'Akaun Simpanan KX')
    : text('KX Trustee Account', 'Akaun Kanak-kanak KX');

export const notHis = ({ refusal }: Pick<Asker, 'refusal'>) =>
  refusal(400, 'ACCOUNT', 'This is not an account of yours.', 'Ini bukan akaun anda.');

export function ownAccount(call: Asker, number: string): Account {
  const account = call.depositor.accounts.find((one) => one.number === number);
  if (!account) throw notHis(call);
  return account;
}

/**
 * The newest first: what the depositor did with the account, and what others paid into it. What he did without an
 * account of his stands with his first.
 */
export function transactionsOf({ depositor, world }: Asker, account: Account): Transaction[] {
  const homeOf = ({ fromAccount, toAccount }: Transaction) =>
    depositor.accounts.filter(({ number }) => number === fromAccount || number === toAccount);
  return Object.values(world.depositors)
    .flatMap((maker) =>
      [...maker.transactions, ...maker.earlierTransactions].filter((transaction) => {
        if (maker !== depositor)
          return transaction.toAccount === account.number && movesMoney(transaction);
        const homes = homeOf(transaction);
        return homes.length ? homes.includes(account) : account === depositor.accounts[0];
      }),
    )
    .filter(({ type }) => !isInstruction(type))
    .sort((one, other) => other.at.localeCompare(one.at));
}

/** A transfer for a later day stands among the upcoming ones until it has run. */
const isInstruction = (type: string): boolean => type.endsWith('-si');

/** Mandates and the shares of a salary name an amount that moves only later. */
const movesMoney = ({ type, status, amount }: Transaction): boolean =>
  amount > 0 && (status === 'S' || status === 'P') && !/^s-(emandate|distribution)/.test(type);

/** What changed the balance, the newest first; `change` is negative for what went out. */
export const movementsOf = (call: Asker, account: Account) =>
  transactionsOf(call, account)
    .filter((one) => movesMoney(one) && [one.fromAccount, one.toAccount].includes(account.number))
    .map((one) => ({
      ...one,
      change:
        one.fromAccount === account.number
          ? -Number(one.history?.tteAppHistory?.totalAmount ?? one.amount)
          : one.amount,
    }));

export const toCents = (amount: number): number => Math.round(amount * 100) / 100;

const MALAY: Record<string, string | undefined> = {
  'Fund Transfer': 'Pindahan',
  'Interbank Transfer': 'Pindahan Antara Bank',
  'Dam Payment': 'Bayaran Dam',
  'Telegraphic Transfer': 'Pindahan Telegrafik',
  'Profit Distribution': 'Agihan Keuntungan',
};

/** The first data is written in English; what a depositor does is kept in the language that he did it in. */
export const describe = (
  { description }: Pick<Transaction, 'description'>,
  { text }: Pick<Asker, 'text'>,
): string => text(description, MALAY[description] ?? description);
