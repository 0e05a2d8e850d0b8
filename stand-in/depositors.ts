import { services } from './access.ts';
import type { Account, Depositor, Transaction } from './world.ts';

const day = 24 * 60 * 60 * 1000;
const daysAgo = (days: number): string => new Date(Date.now() - days * day).toISOString();

const account = (
  type: Account['type'],
  number: string,
  holder: string,
  balance: number,
  nickname = '',
): Account => ({ type, number, holder, balance, nickname });

type Particulars = Pick<
  Depositor,
  'fullName' | 'preferredName' | 'identityNumber' | 'mobileNumber' | 'accounts'
> &
  Partial<Depositor>;

const depositor = (particulars: Particulars): Depositor => ({
  inactive: false,
  email: `${particulars.preferredName.toLowerCase()}@example.com`,
  hajj: { statusCode: '00', registrationYear: null },
  forceUpdateProfile: false,
  unreadMail: 0,
  favourites: [],
  access: Object.fromEntries(Object.keys(services).map((service) => [service, true])),
  accessChangedOn: null,
  topAccounts: [particulars.accounts[0].number, particulars.accounts[1]?.number ?? null],
  boundDevices: [],
  deviceSecrets: {},
  transactions: [],
  scheduledTransfers: [],
  lastLogin: daysAgo(2),
  lastFailedLogin: null,
  ...particulars,
});

/** A few transfers of the last months, the newest first. */
const transfers = (fromAccount: string, toAccount: string, toName: string): Transaction[] =>
  [0, 1, 4, 20, 75, 400].map((days, index) => ({
    id: `${fromAccount}-${index}`,
    type: 's-sm-t-fn',
    description: 'Fund Transfer',
    // One of them went wrong.
    status: index === 2 ? 'F' : 'S',
    at: daysAgo(days),
    reference: `KX00${fromAccount.slice(-4)}${index}`,
    amount: 50 + index * 12.5,
    fromAccount,
    toAccount,
    toName,
  }));

/** The people who save with the fund, by a short name that tests call them by. All of them are made up. */
export const makeDepositors = (): Record<string, Depositor> => ({
  aminah: depositor({
    userName: 'aminah88',
    password: 'Harapan#88',
    picture: 'moon',
    fullName: 'Aminah binti Abdul Rahman',
    preferredName: 'Aminah',
    identityNumber: '880214105566',
    mobileNumber: '0125550188',
    accounts: [
      account('PA', '100200300400501', 'Aminah binti Abdul Rahman', 1234567.89, 'Simpanan Haji'),
      account('PA', '100200300400502', 'Aminah binti Abdul Rahman', 850.5),
      account('TA', '700200300400503', 'Iman binti Hafiz', 320, 'Iman'),
    ],
    favourites: ['100200300400601', '100200300400701'],
    unreadMail: 3,
    transactions: transfers('100200300400501', '100200300400601', 'Rosnah binti Ismail'),
    scheduledTransfers: [
      {
        id: 'SI0001',
        fromAccount: '100200300400501',
        toAccount: '100200300400601',
        toName: 'Rosnah binti Ismail',
        amount: 100,
        frequency: 'm',
        nextOn: daysAgo(-12),
        total: 12,
        remaining: 7,
        cancelled: false,
      },
    ],
    lastFailedLogin: daysAgo(9),
  }),

  rosnah: depositor({
    userName: 'rosnah1970',
    password: 'Cekal!1970',
    picture: 'heart',
    fullName: 'Rosnah binti Ismail',
    preferredName: 'Rosnah',
    identityNumber: '700905025134',
    mobileNumber: '01155501970',
    accounts: [
      account('PA', '100200300400601', 'Rosnah binti Ismail', 23450.75, 'Tabungan'),
      account('PA', '100200300400602', 'Rosnah binti Ismail', 5),
      account('TA', '700200300400603', 'Adam bin Azman', 1500.1, 'Adam'),
      account('TA', '700200300400604', 'Sarah binti Azman', 1499.9, 'Sarah'),
    ],
    hajj: { statusCode: '90', registrationYear: '1438' },
    unreadMail: 1,
    transactions: transfers('100200300400601', '100200300400701', 'Muhammad Farid'),
  }),

  farid: depositor({
    userName: 'farid1982',
    password: 'Tabah1982',
    picture: 'house',
    fullName: 'Muhammad Farid Zulkarnain bin Tengku Abdul Kadir Jailani Al-Haj',
    preferredName: 'Farid',
    identityNumber: '820317085527',
    mobileNumber: '0135550182',
    accounts: [
      account('PA', '100200300400701', 'Muhammad Farid Zulkarnain bin Tengku Abdul Kadir', 9800),
      account('TA', '700200300400702', 'Nur Aisyah binti Muhammad Farid', 640.25, 'Aisyah'),
    ],
    hajj: { statusCode: '01', registrationYear: '1459' },
  }),

  hakim: depositor({
    userName: 'hakim2001',
    password: 'Sabar#2001',
    picture: 'flower',
    inactive: true,
    fullName: 'Hakim bin Mokhtar',
    preferredName: 'Hakim',
    identityNumber: '010630145571',
    mobileNumber: '0145550101',
    accounts: [account('PA', '100200300400801', 'Hakim bin Mokhtar', 410)],
  }),

  salmah: depositor({
    userName: 'salmah1960',
    password: 'Tenang@60',
    picture: 'ring',
    forceUpdateProfile: true,
    fullName: 'Salmah binti Haji Yaakob',
    preferredName: 'Salmah',
    identityNumber: '600411035548',
    mobileNumber: '0165550160',
    accounts: [account('PA', '100200300400901', 'Salmah binti Haji Yaakob', 78000)],
    hajj: { statusCode: '01', registrationYear: '1449' },
  }),

  yusof: depositor({
    userName: 'yusof1955',
    password: 'Amanah#55',
    picture: 'diamond',
    fullName: 'Yusof bin Saad',
    preferredName: 'Yusof',
    identityNumber: '550822115533',
    mobileNumber: null,
    accounts: [account('PA', '100200300401001', 'Yusof bin Saad', 15250.4)],
  }),

  nabila: depositor({
    fullName: 'Nabila Husna binti Rashid',
    preferredName: 'Nabila',
    identityNumber: '990109015580',
    mobileNumber: '0175550199',
    accounts: [account('PA', '100200300401101', 'Nabila Husna binti Rashid', 1300)],
    lastLogin: null,
  }),
});
