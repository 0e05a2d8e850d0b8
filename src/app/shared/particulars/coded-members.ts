import { findOption, keyOf } from '../form/options';
import { Declaration, isUnemployed } from './particulars-rules';
import {
  CodedParticulars,
  UpdateProfileFormModel,
  UpdateProfileModel,
} from './particulars.records';

export const isEmployed = (record: UpdateProfileModel): boolean =>
  !isUnemployed(record.employmentSector);

export const isBusinessOwner = (record: UpdateProfileModel): boolean =>
  record.businessOwner === 'Yes';

/** A member that doesn't travel as a screen holds it. */
export interface WireRule {
  member: keyof UpdateProfileModel;
  /** The list of a coded member. */
  list?: keyof UpdateProfileFormModel & `${string}List`;
  /** Where the reply has the code, if not in the member itself. */
  code?: keyof UpdateProfileModel;
  /** To whom it applies; without it, to all. */
  when?: (record: UpdateProfileModel) => boolean;
}

/** What everybody who gets the particulars turns into entries, and back. */
export const WIRE_RULES: readonly WireRule[] = [
  { member: 'title', list: 'titleList' },
  { member: 'permanentState', list: 'stateList', code: 'permanentStateCode' },
  { member: 'mailingState', list: 'stateList', code: 'mailingStateCode' },
  { member: 'maritalStatus', list: 'maritalStatusList' },
  { member: 'employmentSector', list: 'employmentSectorList' },
  { member: 'employmentCode', list: 'employmentCodeList' },
  { member: 'industryCode', list: 'industryCodeList', when: isEmployed },
  { member: 'employerName', when: isEmployed },
  { member: 'serviceDuration', list: 'serviceDurationList', when: isEmployed },
  { member: 'monthlySalary', list: 'monthlySalaryList', when: isEmployed },
  { member: 'companyName', when: isBusinessOwner },
  { member: 'companyRegNo', when: isBusinessOwner },
  { member: 'annualGrossIncome', list: 'annualGrossIncomeList', when: isBusinessOwner },
];

/** A copy of the server's record for a screen: entries in the place of codes, the e-mail trimmed, the tax country found. */
export function withEntries(reply: CodedParticulars, rules = WIRE_RULES): UpdateProfileFormModel {
  const record: Record<string, unknown> = { ...reply, email: reply.email?.trim() ?? '' };
  for (const { member, list, code = member } of rules)
    if (list) record[member] = findOption<unknown>(reply[code], reply[list]);
  if (reply.declaration === Declaration.FOREIGN_TAXPAYER)
    record['country'] = findOption(reply.taxpayerCountry, reply.countryList);
  return record;
}

/** A copy for the server: keys (or labels) in the place of entries, and without what doesn't apply to the person. */
export function withCodes(
  record: UpdateProfileFormModel,
  rules = WIRE_RULES,
  write: (entry: unknown) => unknown = keyOf,
): CodedParticulars {
  const body: Record<string, unknown> = { ...record };
  for (const { member, list, when } of rules) {
    const entry = record[member];
    if (when && !when(record)) body[member] = undefined;
    else if (list) body[member] = entry ? write(entry) : undefined;
  }
  return body;
}
