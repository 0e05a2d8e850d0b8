import { findAccount } from '../accounts.ts';
import {
  type Application,
  checkIdentity,
  hasAccount,
  incompleteness,
  isAdult,
} from '../applications.ts';
import { account } from '../depositors.ts';
import { dayOf, notHis } from '../ledger.ts';
import {
  type DepositorCall,
  type FirstData,
  type Operations,
  fullyLoggedIn,
  loggedIn,
} from '../operation.ts';
import { options } from '../options.ts';
import { receipt } from '../receipt.ts';
import { type Depositor, type Transaction, daysAgo } from '../world.ts';

/** A child whose account a depositor holds. */
interface Ward {
  accountNumber: string;
  identityNumber: string;
  born: string;
  email: string | null;
  /** The guardian has agreed that the account becomes the child's own. */
  isConverting?: boolean;
}

declare module '../world.ts' {
  interface Depositor {
    wards: Ward[];
  }
}

function ward(accountNumber: string, age: number, email: string | null): Ward {
  const born = dayOf(daysAgo(365 * age + 100));
  const identityNumber = `${born.replaceAll('-', '').slice(2)}10${accountNumber.slice(-4)}`;
  return { accountNumber, identityNumber, born, email };
}

export const firstData: FirstData = ({ depositors: { aminah, rosnah, farid } }, everybody) => {
  for (const depositor of everybody) depositor.wards = [];
  aminah.wards = [
    {
      accountNumber: '700200300400503',
      identityNumber: '150918100426',
      born: '2015-09-18',
      email: null,
    },
  ];
  rosnah.wards = [
    ward('700200300400603', 12, 'adam.azman@example.com'),
    ward('700200300400604', 19, 'sarah.azman@example.com'),
  ];
  farid.wards = [ward('700200300400702', 18, null)];
};

interface Guardian {
  nricNo?: string;
  relationship?: string;
}

interface ChildApplication extends Application {
  guardian1?: Guardian;
  guardian2?: Guardian;
  userTrxHist?: { refNo: string };
}

interface Conversion {
  trusteeAccNo?: string;
  trusteeName?: string;
  trusteeEmail?: string | null;
}

const asGuardian = (depositor: Depositor) => ({
  nricNo: depositor.identityNumber,
  name: depositor.fullName,
  salution: depositor.particulars.title,
  mobilePhoneNo: depositor.mobileNumber,
  housePhoneNo: depositor.particulars.housePhoneNo,
  officePhoneNo: depositor.particulars.officePhoneNo,
});

/** The child is reached where its guardian is. */
function homeOf({ depositor: { particulars, email, mobileNumber }, language }: DepositorCall) {
  const addresses = ['permanent', 'mailing'].flatMap((kind): [string, unknown][] => [
    ...[1, 2, 3].map((line): [string, unknown] => [
      `${kind}Address${line}`,
      particulars[`${kind}Address${line}`],
    ]),
    [`${kind}Postcode`, particulars[`${kind}PostCode`]],
    [`${kind}State`, particulars[`${kind}StateCode`]],
  ]);
  const state = options('STATE', language)?.find(
    ({ key }) => key === particulars.permanentStateCode,
  );
  return {
    ...Object.fromEntries(addresses),
    permanentStateDesc: state?.label,
    email,
    mobilePhoneNo: mobileNumber,
  };
}

function objection(call: DepositorCall<ChildApplication>): string | undefined {
  const { requestBody: one, text } = call;
  const guardians = [one.guardian1, ...(one.enableGuardian2 ? [one.guardian2] : [])];
  if (hasAccount(call, one.nricNo))
    return text('This child already has an account.', 'Anak ini telah memiliki akaun.');
  if (guardians.some((guardian) => !guardian?.nricNo || !guardian.relationship))
    return text("A guardian's details are not complete.", 'Butiran penjaga tidak lengkap.');
  if (guardians[1]?.nricNo === call.depositor.identityNumber)
    return text(
      'Guardian 2 cannot be the same person as Guardian 1.',
      'Penjaga 2 tidak boleh orang yang sama dengan Penjaga 1.',
    );
  return incompleteness(call, one);
}

function openAccount({ depositor, world, requestBody: one }: DepositorCall<ChildApplication>) {
  let number = 700200300490001;
  while (findAccount(world, String(number))) number++;
  const accountNumber = String(number);
  depositor.accounts.push(account('TA', accountNumber, String(one.name), 0));
  depositor.wards.push({
    accountNumber,
    identityNumber: String(one.nricNo),
    born: String(one.dob),
    email: depositor.email,
  });
}

/** The child of an application, if its account can be converted. */
function convertible(call: DepositorCall, { trusteeAccNo }: Conversion): Ward {
  const child = call.depositor.wards.find(({ accountNumber }) => accountNumber === trusteeAccNo);
  if (!child) throw notHis(call);
  if (!isAdult(child.born))
    throw call.refusal(
      400,
      'AGE',
      'The child is not yet 18 years old.',
      'Anak ini belum berumur 18 tahun.',
    );
  return child;
}

const historyOf = (
  { status, reference, at }: Transaction,
  exceptionId: string,
  exceptionMsg: string | undefined,
) => ({
  status,
  refNo: reference,
  createdOn: at,
  ...(exceptionMsg && { exceptionId, exceptionMsg }),
});

export default {
  'GET /v1/transaction/accopen/trustee/token': fullyLoggedIn(() => ({})),

  'POST /v1/transaction/accopen/trustee/step1': loggedIn<ChildApplication>((call) => ({
    ...call.requestBody,
    dob: checkIdentity(call, call.requestBody, 'child'),
    ...homeOf(call),
    guardian1: asGuardian(call.depositor),
  })),

  /** Of somebody who doesn't save with the fund, nothing is known. */
  'POST /v1/transaction/accopen/trustee/guardian': loggedIn<Guardian>((call) => {
    const found = Object.values(call.world.depositors).find(
      ({ identityNumber }) => identityNumber === call.requestBody.nricNo,
    );
    return found ? asGuardian(found) : {};
  }),

  'POST /v1/transaction/accopen/trustee/step2': loggedIn<ChildApplication>((call) => {
    const rejectedErrorMessage = objection(call);
    return rejectedErrorMessage ? { rejectedErrorMessage } : call.requestBody;
  }),

  'PUT /v1/transaction/accopen/trustee': fullyLoggedIn<ChildApplication>((call) => {
    const { requestBody: one, text } = call;
    const failure = objection(call);
    if (!failure) openAccount(call);
    const transaction = call.record({
      type: 's-trustee-acc-open',
      description: text('Opening Trustee Account', 'Pembukaan Akaun Kanak-kanak'),
      status: failure ? 'F' : 'S',
      amount: 0,
      details: { accountOpeningName: one.name },
    });
    return {
      ...one,
      transactionStatus: { status: transaction.status },
      userTrxHist: historyOf(transaction, '[VAO_0002] ', failure),
      kxAmlaSts: 1,
    };
  }),

  'POST /v1/transaction/accopen/trustee/download': loggedIn<ChildApplication>(
    ({ requestBody: one }) =>
      receipt([
        'Opening Trustee Account',
        `Reference ${one.userTrxHist?.refNo}`,
        `${String(one.salution)} ${one.name}, ${one.nricNo}`,
        `Branch ${one.registeredState} - ${one.registeredBranch}`,
      ]),
  ),

  'GET /v1/transaction/conversion-to-adult/retrieve-trustee-details': fullyLoggedIn(
    ({ depositor, world }) => ({
      depositorAccNo: depositor.accounts[0]?.number,
      depositorIcNo: depositor.identityNumber,
      records: depositor.wards.map(({ accountNumber, identityNumber, email }) => ({
        trusteeAccNo: accountNumber,
        trusteeName: findAccount(world, accountNumber)?.account.holder,
        trusteeIcNo: identityNumber,
        trusteeEmail: email,
      })),
    }),
  ),

  'POST /v1/transaction/conversion-to-adult/validate-input': fullyLoggedIn<Conversion>((call) => {
    convertible(call, call.requestBody);
    return call.requestBody;
  }),

  'GET /v1/transaction/conversion-to-adult/retrieve-disclaimer': loggedIn(() => ({
    disclaimerEn:
      'I agree that this account becomes an <b>Adult Account</b> of my child.\nOnce it is converted, I can no longer see or manage it.',
    disclaimerBm:
      'Saya bersetuju akaun ini ditukar kepada <b>Akaun Dewasa</b> milik anak saya.\nSelepas penukaran, saya tidak lagi boleh melihat atau menguruskannya.',
  })),

  /** The account stays with the guardian until the child has been to a branch. */
  'PUT /v1/transaction/conversion-to-adult/update': fullyLoggedIn<{ result: Conversion }>(
    (call) => {
      const { depositor, requestBody, text } = call;
      const { result } = requestBody;
      const child = convertible(call, result);
      const failure = child.isConverting
        ? text('Your consent has already been given.', 'Persetujuan anda telah pun diberikan.')
        : undefined;
      if (!failure) Object.assign(child, { isConverting: true, email: result.trusteeEmail });
      const transaction = call.record({
        type: 's-conversion-to-adult',
        description: text('Conversion to Adult Account', 'Penukaran kepada Akaun Dewasa'),
        status: failure ? 'F' : 'S',
        amount: 0,
        details: { accountOpeningName: result.trusteeName },
      });
      return {
        result: { ...result, depositorName: depositor.fullName, depositorEmail: depositor.email },
        userTransactionHistory: historyOf(transaction, 'CTA_0001', failure),
      };
    },
  ),

  'POST /v1/transaction/conversion-to-adult/download-pdf': loggedIn<{
    result: Conversion;
    userTransactionHistory: { refNo: string };
  }>(({ requestBody: { result, userTransactionHistory } }) =>
    receipt([
      'Conversion to Adult Account',
      `Reference ${userTransactionHistory.refNo}`,
      `${result.trusteeName}, ${result.trusteeAccNo}`,
    ]),
  ),
} satisfies Operations;
