/*
 * Holds the rules between the server's record and the two steps of the form, as functions without
 * a component. After step 1, entriesOf makes the record to edit and flagsOf says which parts
 * apply; on submit, validationBody builds the request from both, and chosenOptions keeps the
 * choices from that body for the summary. The entries are never changed by building a body, so
 * what is dropped from the request is still there if the applicant changes his mind.
 */
import { ParticularsTransactionType } from '@core/tables/codes';
import { setOption } from '@shared/form/options';
import { asMailingAddress } from '@shared/particulars/application';
import { totalIncome } from '@shared/particulars/income-sources';
import {
  Declaration,
  isMarried,
  isUnemployed,
  spouseRelationship,
} from '@shared/particulars/particulars-rules';
import { amountOf } from '@shared/text/money';
import {
  AccountOpeningModel,
  AccountOpeningOptionModel,
  CHOSEN_MEMBERS,
  OpeningFlags,
} from './account-opening.records';

/**
 * One entry ties together a label, the flag for its tick, the amount and the status sent with it.
 * `as const` keeps the names as literal types, so they can index the flags and the record. The
 * summary lists its income rows in this order.
 */
export const INCOME_SOURCES = [
  {
    label: 'SALARY_INCOME',
    tick: 'hasSalary',
    amount: 'salaryCommissionAmt',
    status: 'salaryCommissionSts',
  },
  {
    label: 'BUSINESS_INCOME',
    tick: 'hasBusinessIncome',
    amount: 'businessIncomeAmt',
    status: 'businessIncomeSts',
  },
  {
    label: 'INHERITANCE_INCOME',
    tick: 'hasInheritanceIncome',
    amount: 'inheritanceIncomeAmt',
    status: 'inheritanceIncomeSts',
  },
  { label: 'INVESTMENT', tick: 'hasInvestment', amount: 'investmentAmt', status: 'investmentSts' },
  {
    label: 'OTHER_INCOME',
    tick: 'hasOtherIncome',
    amount: 'otherIncomeAmt',
    status: 'otherIncomeSts',
  },
] as const;

/** An applicant chooses his gender as a letter. */
const GENDERS: Partial<Record<string, string>> = { L: 'LELAKI', P: 'PEREMPUAN' };

/**
 * Sets the code and its description together: gender 'L' with marital status '01' gives '13' and
 * 'ISTERI'. A missing gender finds nothing in GENDERS and is passed on as undefined.
 */
export const populateRelationship = (record: AccountOpeningModel): void =>
  setOption(
    record,
    'relationship',
    spouseRelationship(GENDERS[record.gender ?? ''], record.maritalStatus),
  );

/** The parts of step 2 that follow from what the server knows of him already. */
export const flagsOf = (record: AccountOpeningModel): OpeningFlags => ({
  isMarried: isMarried(record.maritalStatus),
  isUnemployed: isUnemployed(record.employmentSector),
  isBusinessOwner: !!record.owner,
});

/** The record that step 2 edits: the server's, with what follows from it. */
export function entriesOf(reply: AccountOpeningModel): AccountOpeningModel {
  const entries = { ...reply };
  // A relationship that the server already knows is kept; only an empty one is worked out.
  if (!entries.relationship) populateRelationship(entries);
  return entries;
}

/** A copy for the server, with what follows from his entries and without what doesn't apply to him. */
export function validationBody(
  draft: AccountOpeningModel,
  flags: OpeningFlags,
): AccountOpeningModel {
  // Later members win, so the order matters: the copied address replaces the mailing entries, and
  // the fixed values and the total replace whatever the draft held. Spreading a false or undefined
  // flag adds nothing.
  const body: AccountOpeningModel = {
    ...draft,
    ...(flags.addMailingAddress && asMailingAddress(draft)),
    nationality: 'MYS',
    sourceOfIncome: true,
    totalAnnualEstimationAmount: String(totalIncome(INCOME_SOURCES, draft, flags)),
    otherIncomeDesc: 'Lain-lain Pendapatan',
    trxType: ParticularsTransactionType.VAO,
  };
  // The status follows the tick alone. An amount left behind without its tick is still sent, but
  // with a false status and outside the total.
  for (const { tick, status, amount } of INCOME_SOURCES) {
    body[status] = !!flags[tick];
    // The server gives them back as texts.
    body[amount] &&= amountOf(body[amount]);
  }
  // Undefined members disappear when the body is serialised. The employer's name has no
  // description beside it, so it is cleared directly; the other three go through setOption, which
  // clears both halves.
  if (flags.isUnemployed) {
    body.employerName = undefined;
    for (const member of ['industryCode', 'serviceDuration', 'monthlySalary'] as const)
      setOption(body, member, undefined);
  }
  // Null and an empty text count as no choice here too, so neither is sent.
  if (!body.annualGrossIncome) setOption(body, 'annualGrossIncome', undefined);
  if (body.declaration !== Declaration.FOREIGN_TAXPAYER)
    setOption(body, 'declarationCountry', undefined);
  return body;
}

/**
 * A member x yields x and xDesc. One that the record lacks stays as a key with undefined, so that
 * going back to step 2 clears it in the entries as well.
 */
export const chosenOptions = (record: AccountOpeningModel): AccountOpeningOptionModel =>
  Object.fromEntries(
    CHOSEN_MEMBERS.flatMap((member) => [member, `${member}Desc`] as const).map((member) => [
      member,
      record[member],
    ]),
  );
