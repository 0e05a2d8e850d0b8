/*
 * Splits a depositor's salary deduction over several accounts. A new split is posted first, which
 * checks it and answers with the completed record through `validated`; the PUT then takes it from
 * `confirmed`, stores it on the depositor and records a transaction. Shares are held as account
 * number and amount only, and `row` looks up the name, identity number and status each time a
 * record is built. The letters are printed either from the request or from the stored split.
 */
import { findAccount } from '../accounts.ts';
import { dayOf } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { receipt } from '../receipt.ts';
import { type Submit, confirmed, validated } from '../tac.ts';
import type { Depositor } from '../world.ts';

interface Share {
  accNo: string;
  amount: number;
}

interface Distribution {
  totalAmount: number;
  kxEmployerName: string;
  kxAdminName: string;
  kxAdminEmail: string;
  /** His own share first. */
  applicants: Share[];
}

declare module '../world.ts' {
  interface Depositor {
    distribution: Distribution;
  }
}

/**
 * Everybody starts with a total of zero and one share of zero on his own first account, which
 * keeps his own share in front.
 */
export const firstData: FirstData = ({ depositors: { aminah, farid, hakim } }, everybody) => {
  const share = ({ accounts }: Depositor, amount: number) => ({
    accNo: accounts[0].number,
    amount,
  });
  for (const depositor of everybody)
    depositor.distribution = {
      totalAmount: 0,
      kxEmployerName: 'Syarikat Perkapalan dan Logistik Seri Melati Sdn. Bhd.',
      kxAdminName: '',
      kxAdminEmail: 'payroll@serimelati.example',
      applicants: [share(depositor, 0)],
    };
  // Overwrites just these members, so the employer and the e-mail address set above remain. The
  // shares add up to the total: 1200.50 + 250 + 50 = 1500.50.
  Object.assign(aminah.distribution, {
    totalAmount: 1500.5,
    kxAdminName: 'SM-20417',
    applicants: [share(aminah, 1200.5), share(farid, 250), share(hakim, 50)],
  });
};

/** A share with what the fund knows of its account. */
function row({ world, text, refusal }: DepositorCall, { accNo, amount }: Share) {
  // An unknown account ends the whole request, so a record is not built with a gap in it. The
  // status is that of the account's owner, not of the account.
  const found = findAccount(world, accNo);
  if (!found) throw refusal(400, 'ACCOUNT', 'There is no such account.', 'Akaun ini tidak wujud.');
  const { account, owner } = found;
  const status = owner.inactive
    ? { key: 'I', label: text('Inactive', 'Tidak Aktif') }
    : { key: 'A', label: text('Active', 'Aktif') };
  return { name: account.holder, idNo: owner.identityNumber, accNo, amount, status };
}

/** The record as it travels, from next month on. */
function record(call: DepositorCall, distribution: Distribution) {
  // `month` counts from 1 but `Date.UTC` counts from 0, so passing it unchanged already means next
  // month. December rolls over: 2030 and 12 give 2031-01, which is sent as 01/2031.
  const [year, month] = dayOf(Date.now()).split('-').map(Number);
  const [nextYear, nextMonth] = new Date(Date.UTC(year, month)).toISOString().split('-');
  const { totalAmount, kxAdminName, kxAdminEmail, applicants } = distribution;
  // Account, identity number and employer come from the depositor's stored data; only the other
  // members are taken from the distribution passed in.
  return {
    accNo: call.depositor.accounts[0].number,
    idNo: call.depositor.identityNumber,
    effMonth: `${nextMonth}/${nextYear}`,
    kxEmployerName: call.depositor.distribution.kxEmployerName,
    totalAmount,
    kxAdminName,
    kxAdminEmail,
    applicants: applicants.map((share) => row(call, share)),
  };
}

/**
 * Amounts are printed with two decimals, so 1200.5 reads MYR 1200.50.
 */
const letter = ({ totalAmount, kxEmployerName, applicants }: Distribution) =>
  receipt([
    'Distribution of Salary Deduction',
    kxEmployerName,
    ...applicants.map(({ accNo, amount }) => `${accNo}: MYR ${amount.toFixed(2)}`),
    `Total MYR ${totalAmount.toFixed(2)}`,
  ]);

/**
 * Whole sen can be added and compared exactly, which fractions of a ringgit cannot: 0.1 + 0.2 is
 * not equal to 0.3, but 10 + 20 is 30.
 */
const inSen = (amount: number): number => Math.round(amount * 100);

export default {
  'GET /v1/transaction/distribution': loggedIn((call) => record(call, call.depositor.distribution)),

  'POST /v1/transaction/distribution/applicant': loggedIn<Share & { idNo: string }>((call) => {
    // `row` has already refused an unknown account here, so what is left to test is whether the
    // identity number entered belongs to its owner.
    const applicant = row(call, call.requestBody);
    if (applicant.idNo !== call.requestBody.idNo)
      throw call.refusal(
        400,
        'MYKAD',
        'The MyKad number does not match the account.',
        'No. MyKad tidak sepadan dengan akaun.',
      );
    return applicant;
  }),

  'POST /v1/transaction/distribution': fullyLoggedIn<Distribution>((call) => {
    const { totalAmount, applicants } = call.requestBody;
    // A set drops repeated account numbers, so it is smaller than the list exactly when one occurs
    // twice.
    if (new Set(applicants.map(({ accNo }) => accNo)).size < applicants.length)
      throw call.refusal(
        400,
        'ACCOUNT',
        'An account is listed twice.',
        'Ada akaun yang disenaraikan dua kali.',
      );
    if (applicants.reduce((sum, { amount }) => sum + inSen(amount), 0) !== inSen(totalAmount))
      throw call.refusal(
        400,
        'TOTAL',
        "The applicants' amounts must add up to the salary deduction.",
        'Jumlah amaun pemohon mestilah sama dengan amaun potongan gaji.',
      );
    return validated(call, 'DISTRIBUTION', record(call, call.requestBody));
  }),

  'PUT /v1/transaction/distribution': fullyLoggedIn<Submit<Distribution>>((call) => {
    // This stands before the assignment so that the stored split stays as it was if the call is
    // refused here.
    const distribution = confirmed(call);
    call.depositor.distribution = distribution;
    const { status, reference, at } = call.record({
      type: 's-distribution',
      description: call.text('Distribution of Salary Deduction', 'Agihan Potongan Gaji'),
      status: 'S',
      amount: distribution.totalAmount,
    });
    return { result: { ...distribution, trxStatus: { status, refNo: reference, dateTime: at } } };
  }),

  'POST /v1/transaction/distribution/download': loggedIn<Distribution>(({ requestBody }) =>
    letter(requestBody),
  ),

  'GET /v1/transaction/distribution/downloadLastApplied': loggedIn(({ depositor }) =>
    letter(depositor.distribution),
  ),
} satisfies Operations;
