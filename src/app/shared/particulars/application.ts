/** What the applications for an account, one's own and a child's, have in common. */
import { TransactionStatusModel, UserTransactionHistoryModel } from '@core/tables/models';
import { Row } from '../flow/rows.component';
import { DateParts } from '../form/date-boxes.component';
import { addressRows } from './particulars-rows';
import { PARTICULARS } from './particulars.records';

type Text = string | null;

/** Members with a code, each with its label in member + "Desc". */
export type Coded<Member extends string> = Partial<Record<Member | `${Member}Desc`, Text>>;

export interface ApplicantIdentity {
  name?: Text;
  /** yyyy-MM-dd; absent while the boxes hold no real day. */
  dobStr?: Text;
  birthCertificateNo?: Text;
  nricNo?: Text;
  /** "true" or "false", as is `citizen`. */
  muslim?: Text;
  citizen?: Text;
}

type AddressKind = 'permanent' | 'mailing';
type Addresses = Partial<Record<`${AddressKind}${`Address${1 | 2 | 3}` | 'Postcode'}`, Text>> &
  Coded<`${AddressKind}State`>;

type Choices = Coded<
  | 'birthCountry'
  | 'salution'
  | 'gender'
  | 'registeredState'
  | 'registeredBranch'
  | 'declarationCountry'
>;

/** The body of every call of an opening. Each reply takes its place. */
export interface Application extends ApplicantIdentity, Addresses, Choices {
  dob?: string | number | null;
  motherName?: Text;
  email?: Text;
  mobilePhoneNo?: Text;
  housePhoneNo?: Text;
  officePhoneNo?: Text;
  nationality?: Text;
  /** "01" agrees, "02" declines. */
  publicity?: Text;
  acknowledgement?: Text;
  declaration?: Text;
  taxIdentificationNo?: Text;
  trxType?: Text;

  rejectedErrorMessage?: Text;
  transactionStatus?: TransactionStatusModel | null;
  userTrxHist?: UserTransactionHistoryModel | null;
  kxAmlaSts?: string | number | null;
}

/** The mailing members of one whose letters go to this permanent address. */
export const asMailingAddress = (address: Addresses): Addresses => ({
  mailingAddress1: address.permanentAddress1,
  mailingAddress2: address.permanentAddress2,
  mailingAddress3: address.permanentAddress3,
  mailingPostcode: address.permanentPostcode,
  mailingState: address.permanentState,
  mailingStateDesc: address.permanentStateDesc,
});

export const applicationAddressRows = (kind: AddressKind): Row<Application>[] =>
  addressRows<Application>(`${PARTICULARS}.${kind.toUpperCase()}_ADDRESS`, (one) => ({
    lines: [one[`${kind}Address1`], one[`${kind}Address2`], one[`${kind}Address3`]],
    postcode: one[`${kind}Postcode`],
    state: one[`${kind}StateDesc`],
  }));

/** An identity number begins with the day of birth: yymmdd. */
export const beginsWithBirthDate = (number: string, [day, month, year]: DateParts): boolean =>
  number.startsWith(
    [Number(year) % 100, month, day].map((part) => String(part).padStart(2, '0')).join(''),
  );

/** The fund looks at the applicant first, and then writes to him. */
export const isUnderScreening = ({ kxAmlaSts }: Application): boolean => String(kxAmlaSts) === '2';

/** A reply to the validation that is neither a refusal nor an application must not reach the review. */
export function checkedReply<A extends Application>(reply: A): A {
  if (reply.rejectedErrorMessage || reply.nricNo) return reply;
  throw new Error('The reply holds no application.');
}
