/*
 * Builds a new set of invented savers at each call of makeDepositors, so that changes to the
 * people of one set leave another alone. Their accounts go through account and the rest of their
 * details through person, which adds what most of them have in common. The set varies on
 * purpose-made points that other code branches on: an inactive login, a missing mobile number, a
 * person without a user name, and children's accounts beside one's own.
 */
import { type Account, type Person, daysAgo } from './world.ts';

/**
 * The order of a person's accounts matters: the ledger shows transactions that name none of them
 * with the first, which is a 'PA' account for everyone here. For a 'TA' account the last four
 * digits of the number matter too, because identityOf makes the child's identity number from them;
 * two children with the same four would share one.
 */
export const account = (
  type: Account['type'],
  number: string,
  holder: string,
  balance: number,
  nickname = '',
): Account => ({ type, number, holder, balance, nickname });

/**
 * The picked members have no default and must be given. That includes mobileNumber, so a person
 * without a phone has to say so with null. Other members of Person may be left out or may replace
 * a default.
 */
type Particulars = Pick<
  Person,
  'fullName' | 'preferredName' | 'identityNumber' | 'mobileNumber' | 'accounts'
> &
  Partial<Person>;

/**
 * The particulars are spread last, so they win over the defaults: inactive: true or lastLogin:
 * null in an entry below takes effect. The email is made from the preferred name in lower case, so
 * two people with the same preferred name need an email of their own to differ.
 */
export const person = (particulars: Particulars): Person => ({
  inactive: false,
  email: `${particulars.preferredName.toLowerCase()}@example.com`,
  lastLogin: daysAgo(2),
  lastFailedLogin: null,
  ...particulars,
});

/** The people who save with the fund, by a short name that tests call them by. All of them are made up. */
export const makeDepositors = (): Record<string, Person> => ({
  aminah: person({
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
    lastFailedLogin: daysAgo(9),
  }),

  rosnah: person({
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
  }),

  farid: person({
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
  }),

  hakim: person({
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

  salmah: person({
    userName: 'salmah1960',
    password: 'Tenang@60',
    picture: 'ring',
    fullName: 'Salmah binti Haji Yaakob',
    preferredName: 'Salmah',
    identityNumber: '600411035548',
    mobileNumber: '0165550160',
    accounts: [account('PA', '100200300400901', 'Salmah binti Haji Yaakob', 78000)],
  }),

  yusof: person({
    userName: 'yusof1955',
    password: 'Amanah#55',
    picture: 'diamond',
    fullName: 'Yusof bin Saad',
    preferredName: 'Yusof',
    identityNumber: '550822115533',
    mobileNumber: null,
    accounts: [account('PA', '100200300401001', 'Yusof bin Saad', 15250.4)],
  }),

  nabila: person({
    fullName: 'Nabila Husna binti Rashid',
    preferredName: 'Nabila',
    identityNumber: '990109015580',
    mobileNumber: '0175550199',
    accounts: [account('PA', '100200300401101', 'Nabila Husna binti Rashid', 1300)],
    lastLogin: null,
  }),
});
