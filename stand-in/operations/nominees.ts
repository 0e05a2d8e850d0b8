/*
 * Shows who is named on a depositor's accounts. The first operation lists the accounts, each with
 * an accRelId, and the second takes that value back in its path to find the account and its
 * nominees. Nominees are kept on the depositor by account number; nothing here changes them after
 * seeding.
 */
import { relationOf } from '../accounts.ts';
import { typeName } from '../ledger.ts';
import { type FirstData, type Operations, loggedIn } from '../operation.ts';

interface Nominee {
  name: string;
  identityNumber: string;
  relationship: [english: string, malay: string];
  /**
   * A decimal string that is passed on unchanged. The shares seeded for an account add up to 100,
   * as in 25.00 + 30.00 + 25.00 + 20.00.
   */
  percentage: string;
  /** A hibah beneficiary has a share of his own; nominees hold the rest together. */
  isBeneficiary: boolean;
}

declare module '../world.ts' {
  interface Depositor {
    /** By account number. */
    nominees: Record<string, Nominee[]>;
  }
}

const nominee = (
  name: string,
  identityNumber: string,
  relationship: Nominee['relationship'],
  percentage: string,
  isBeneficiary = false,
): Nominee => ({ name, identityNumber, relationship, percentage, isBeneficiary });

export const firstData: FirstData = ({ depositors: { aminah, rosnah } }, everybody) => {
  // An empty record for everybody lets the handler look up an account number without first testing
  // for the record.
  for (const depositor of everybody) depositor.nominees = {};
  // Mixes two hibah beneficiaries with two ordinary nominees, so this account is answered as type
  // '2'. The other seeded account has nominees only and gives '1'.
  aminah.nominees['100200300400501'] = [
    nominee('Hafiz bin Kamaruddin', '850611105243', ['Husband', 'Suami'], '25.00', true),
    nominee('Siti Mariam binti Osman', '610302106118', ['Mother', 'Ibu'], '30.00'),
    nominee('Iman binti Hafiz', '150918100426', ['Child', 'Anak'], '25.00', true),
    nominee(
      'Muhammad Amirul Hakimi bin Abdul Rahman Al-Haj',
      '910724105871',
      ['Brother', 'Adik Lelaki'],
      '20.00',
    ),
  ];
  rosnah.nominees['100200300400601'] = [
    nominee('Azman bin Daud', '680115025311', ['Husband', 'Suami'], '100.00'),
  ];
};

export default {
  'GET /v1/nominee/init': loggedIn((call) => ({
    accounts: call.depositor.accounts.map((account) => ({
      accRelId: relationOf(account),
      accTypeDesc: typeName(account, call),
      accHolderName: account.holder,
      accNumber: account.number,
    })),
  })),

  'GET /v1/nominee/:relation': loggedIn(({ depositor, path, text }) => {
    // Searches the caller's own accounts only. A relation that matches none leaves undefined,
    // which the next test treats like an account of another type than PA.
    const account = depositor.accounts.find((one) => relationOf(one) === path.relation);
    if (account?.type !== 'PA') {
      const errorMsg = text(
        'Nobody can be named on this account.',
        'Penamaan tidak boleh dibuat bagi akaun ini.',
      );
      // A failure is reported in the body with status F, not thrown as a refusal.
      return { status: { status: 'F', errorCode: 'NOMINEE', errorMsg } };
    }
    // A PA account that nobody is named on still succeeds, with an empty list and type '1'.
    const nominees = depositor.nominees[account.number] ?? [];
    // One beneficiary is enough to make the whole answer a hibah; the category of each row still
    // tells the two kinds apart.
    const hasHibah = nominees.some(({ isBeneficiary }) => isBeneficiary);
    return {
      status: { status: 'S' },
      nomineeType: hasHibah ? '2' : '1',
      nomineeTypeDesc: hasHibah ? 'Hibah Amanah' : text('Nomination', 'Penamaan'),
      nomineeList: nominees.map(
        ({ name, identityNumber, relationship, percentage, isBeneficiary }) => ({
          name,
          idNo: identityNumber,
          relationShip: text(...relationship),
          percentage,
          category: isBeneficiary ? '01' : '02',
          categoryDesc: isBeneficiary
            ? text('Hibah Beneficiary', 'Penerima Hibah')
            : text('Nominee', 'Penama'),
        }),
      ),
    };
  }),
} satisfies Operations;
