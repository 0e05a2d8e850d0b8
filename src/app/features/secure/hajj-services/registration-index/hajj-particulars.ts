import { Row } from '@shared/flow/rows.component';
import { WIRE_RULES, withCodes, withEntries } from '@shared/particulars/coded-members';
import {
  COMPANY_ROWS,
  EMPLOYMENT_ROWS,
  IDENTITY_ROWS,
  PERSONAL_ROWS,
  spouseRows,
} from '@shared/particulars/particulars-rows';
import { isMarried, spouseRelationship } from '@shared/particulars/particulars-rules';
import {
  CodedParticulars,
  PARTICULARS,
  UpdateProfileFormModel,
} from '@shared/particulars/particulars.records';

/** The server's record for the screen, with what the spouse is to him. */
export function prepareParticulars(reply: CodedParticulars): UpdateProfileFormModel {
  const record = withEntries(reply);
  // Without a gender nothing can be derived, and what the server says holds.
  if (isMarried(record.maritalStatus) && !record.gender) return record;
  const relationship = spouseRelationship(record.gender, record.maritalStatus);
  return { ...record, relationship, relationshipDesc: relationship?.label };
}

/** The prepared record for the server's check. */
export const particularsBody = (record: UpdateProfileFormModel): CodedParticulars =>
  withCodes(record, [...WIRE_RULES, { member: 'relationship', list: 'relationshipList' }]);

/** A section has rows, or the texts of what he has declared. */
interface Section {
  heading: string;
  rows?: readonly Row<UpdateProfileFormModel>[];
  /** Dictionary keys; their texts hold markup. */
  texts?: readonly string[];
  /** Stands behind the last text. */
  ending?: string;
}

const key = (name: string): string => `${PARTICULARS}.${name}`;

const CONSENTS: Readonly<Record<string, string>> = {
  '01': key('AGREE_MARKETING_MATERIALS'),
  '02': key('DISAGREE_MARKETING_MATERIALS'),
};

const DECLARATIONS: Readonly<Record<string, string>> = {
  '01': key('SECTION_H_OPTION_1'),
  '02': key('SECTION_H_OPTION_2'),
  '03': key('SECTION_H_OPTION_3'),
};

const BUSINESS_OWNER: Row<UpdateProfileFormModel> = {
  label: key('BUSINESS_OWNER'),
  value: ({ businessOwner: answer }, text) =>
    answer === 'Yes' || answer === 'No' ? text(`COMMON.BUTTON.${answer.toUpperCase()}`) : answer,
};

/** The sections that apply to him. */
export function sectionsOf(record: UpdateProfileFormModel): Section[] {
  const sections: Section[] = [
    { heading: key('SECTION_A'), rows: [...IDENTITY_ROWS, ...PERSONAL_ROWS] },
    { heading: key('SECTION_B'), rows: EMPLOYMENT_ROWS },
    { heading: key('SECTION_C'), rows: [BUSINESS_OWNER, ...COMPANY_ROWS] },
  ];
  if (isMarried(record.maritalStatus))
    sections.push({ heading: key('SECTION_D'), rows: spouseRows('OLD_NRIC_NO') });

  const consent = CONSENTS[record.promotionalMaterials ?? ''];
  if (consent)
    sections.push({ heading: key('SECTION_F'), texts: [key('MARKETING_MATERIALS'), consent] });

  const declaration = DECLARATIONS[record.declaration ?? ''];
  if (declaration)
    sections.push({
      heading: key('SECTION_H'),
      texts: [declaration],
      ending: record.country?.label,
    });
  return sections;
}
