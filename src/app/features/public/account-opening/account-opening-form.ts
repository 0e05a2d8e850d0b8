import { ParticularsTransactionType } from '@core/tables/codes';
import { setOption } from '@shared/form/options';
import { asMailingAddress } from '@shared/particulars/application';
import { IncomeSource, totalIncome } from '@shared/particulars/income-sources';
import { Declaration } from '@shared/particulars/particulars-rules';
import {
  AccountOpeningModel,
  AccountOpeningOptionModel,
  CHOSEN_MEMBERS,
  Income,
  OpeningFlags,
} from './account-opening.records';

type Source = IncomeSource<AccountOpeningModel, OpeningFlags>;

const source = (label: Source['label'], tick: Source['tick'], income: Income) =>
  ({ label, tick, amount: `${income}Amt`, status: `${income}Sts` }) as const;

export const INCOME_SOURCES = [
  source('SALARY_INCOME', 'hasSalary', 'salaryCommission'),
  source('BUSINESS_INCOME', 'hasBusinessIncome', 'businessIncome'),
  source('INHERITANCE_INCOME', 'hasInheritanceIncome', 'inheritanceIncome'),
  source('INVESTMENT', 'hasInvestment', 'investment'),
  source('OTHER_INCOME', 'hasOtherIncome', 'otherIncome'),
];

/** The record that step 2 edits: the server's, with what he chose before. The branch is chosen anew. */
export function draftOf(
  model: AccountOpeningModel | undefined,
  chosen: AccountOpeningOptionModel | undefined,
): AccountOpeningModel {
  const draft = { ...model, ...chosen, totalAnnualEstimationAmount: null };
  setOption(draft, 'registeredBranch', undefined);
  return draft;
}

/** A copy for the server, with what follows from his entries and without what doesn't apply to him. */
export function validationBody(
  draft: AccountOpeningModel,
  flags: OpeningFlags,
): AccountOpeningModel {
  const body: AccountOpeningModel = {
    ...draft,
    ...(flags.addMailingAddress && asMailingAddress(draft)),
    nationality: 'MYS',
    sourceOfIncome: true,
    totalAnnualEstimationAmount: String(totalIncome(INCOME_SOURCES, draft, flags)),
    otherIncomeDesc: 'Lain-lain Pendapatan',
    trxType: ParticularsTransactionType.VAO,
  };
  for (const { tick, status } of INCOME_SOURCES) body[status] = !!flags[tick];
  if (flags.isUnemployed) {
    body.employerName = undefined;
    for (const member of ['industryCode', 'serviceDuration', 'monthlySalary'] as const)
      setOption(body, member, undefined);
  }
  if (!body.annualGrossIncome) setOption(body, 'annualGrossIncome', undefined);
  if (body.declaration !== Declaration.FOREIGN_TAXPAYER)
    setOption(body, 'declarationCountry', undefined);
  return body;
}

export const chosenOptions = (record: AccountOpeningModel): AccountOpeningOptionModel =>
  Object.fromEntries(
    CHOSEN_MEMBERS.flatMap((member) => [member, `${member}Desc`] as const).map((member) => [
      member,
      record[member],
    ]),
  );
