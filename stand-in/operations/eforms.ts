/*
 * Takes the fund's paper forms online and prints them. Each entry of `forms` yields three
 * endpoints: a first step that checks the input and returns it, a download that checks it again
 * and prints it, and a sample that prints the title without any entries. Nothing is stored between
 * the steps, so the client sends the full record each time. Printing leaves out arrays and empty
 * values and turns member names into labels.
 */
import { type Call, type Operations, anyone } from '../operation.ts';
import { receipt } from '../receipt.ts';

type FormRecord = Record<string, unknown>;

/**
 * What tells one form from another; checking and printing are shared, so a new form needs only a
 * new entry in the table.
 */
interface Form {
  title: string;
  /** Members without which the form is not taken. */
  needs: string[];
}

/** The fund's paper forms, by their part of the address. */
const forms: Record<string, Form> = {
  jp005: {
    title: 'JP005 - Borang Permohonan Pengeluaran Pusaka',
    needs: [
      'depositorNRICNo',
      'depositorAccountNo',
      'depositorName',
      'depositorDateOfDeath',
      'depositorCertNumber',
      'paymentMethod',
      'declaration1Checked',
      'declaration2Checked',
    ],
  },
  jp006: {
    title: 'JP006 - Borang Akuan Waris Pengeluaran Pusaka',
    needs: ['idNo', 'accountNo', 'name', 'declarationChecked'],
  },
  jp008: {
    title: 'JP008 - Borang Pertukaran Hak Penjagaan',
    needs: ['depositorName', 'depositorKxAccountNumber', 'newGuardianName'],
  },
  jp011: {
    title: 'JP011 - Borang Permohonan Penutupan Akaun',
    needs: ['applicantName', 'applicantKxAccountNumber', 'applicantReasonToClose'],
  },
  jp025: {
    title: 'JP025 - Borang Jaminan Ganti Rugi',
    needs: ['name', 'depositorNameAccountHolder', 'accountNumber', 'transactionType'],
  },
  jp028: {
    title: 'JP028 - Borang Kebenaran Wakil Permohonan Penyata Mini',
    needs: ['depositorName', 'depositorKxAccountNumber', 'representativeName'],
  },
  jp030: {
    title: 'JP030 - Borang Kebenaran Wakil Pendeposit Uzur Luar Premis (Dalam Kenderaan)',
    needs: ['depositorName', 'kxAccountNumber', 'representativeName'],
  },
  jp037: {
    title: 'JP037 - Borang Persetujuan Penjaga Pertukaran Akaun Kanak-Kanak Ke Dewasa',
    needs: ['guardianName', 'depositorName', 'depositorKxAccountNumber'],
  },
  penamaanwaris: {
    title: 'Borang Penamaan & Borang Pengesahan Perhubungan Waris',
    needs: [
      'depositorName',
      'depositorNRICNo',
      'depositorDateOfBirth',
      'nomineeName1',
      'nomineeRelationshipDropdown1',
      'declaration1Checked',
    ],
  },
};

/**
 * The order matters: the position gives the key that the client receives, from '01' for Husband to
 * '07' for Brother or sister. Inserting an entry in the middle would shift the keys after it.
 */
const relationships: [english: string, malay: string][] = [
  ['Husband', 'Suami'],
  ['Wife', 'Isteri'],
  ['Son', 'Anak lelaki'],
  ['Daughter', 'Anak perempuan'],
  ['Father', 'Bapa'],
  ['Mother', 'Ibu'],
  ['Brother or sister', 'Adik-beradik'],
];

/** "depositorName" as it reads on paper: "Depositor Name". */
const words = (member: string): string =>
  member.replace(/(?<=[a-z])(?=[A-Z\d])/g, ' ').replace(/^./, (first) => first.toUpperCase());

/**
 * Stops at the first gap, in the order of `needs`, and names that member in the message as it is
 * labelled in print: 'nomineeName1' becomes 'Nominee Name 1'. Any falsy value counts as missing,
 * so an empty string and a declaration left at false are refused alike. Members outside `needs`
 * are passed through.
 */
function check({ needs }: Form, { requestBody, refusal }: Call<FormRecord>): FormRecord {
  const missing = needs.find((member) => !requestBody[member]);
  if (missing)
    throw refusal(
      400,
      'EFORM',
      `${words(missing)} is missing or not valid.`,
      `${words(missing)} tiada atau tidak sah.`,
    );
  return requestBody;
}

/** A tick is a cross on paper, a chosen entry its label. */
const valueText = (value: unknown): string =>
  value === true ? 'X' : ((value as { label?: string }).label ?? String(value));

/** What was filled in, line by line. */
const print = ({ title }: Form, record: FormRecord) =>
  receipt([
    title,
    '',
    ...Object.entries(record)
      .filter(([, value]) => value && !Array.isArray(value))
      .map(([member, value]) => `${words(member)}: ${valueText(value)}`),
  ]);

/**
 * The spread adds the generated endpoints to the one written out below, which exists for a single
 * form. That one echoes the request and puts `relationshipList` after it, so the list made here
 * replaces one that the client sent back.
 */
export default {
  ...Object.fromEntries(
    Object.entries(forms).flatMap(([name, form]) => {
      // The key of the table becomes part of the address, so 'jp005' is served under
      // /v1/public/eformapplication/jp005 and renaming a key moves its endpoints.
      const path = `/v1/public/eformapplication/${name}`;
      return [
        [`POST ${path}/step1`, anyone<FormRecord>((call) => check(form, call))],
        [`POST ${path}/download`, anyone<FormRecord>((call) => print(form, check(form, call)))],
        [`GET ${path}/sample/download`, anyone(() => print(form, {}))],
      ];
    }),
  ),

  'POST /v1/public/eformapplication/penamaanwaris/init': anyone<FormRecord>(
    ({ requestBody, text }) => ({
      ...requestBody,
      relationshipList: relationships.map(([english, malay], index) => ({
        key: String(index + 1).padStart(2, '0'),
        label: text(english, malay),
      })),
    }),
  ),
} satisfies Operations;
