import {
  EmploymentStatusCode,
  MaritalStatusCode,
  SpouseRelationshipCode,
} from '@core/tables/codes';
import { OptionModel } from '@core/tables/models';
import { keyOf } from '../form/options';
import { ParticularsLists, Profession } from './particulars.records';

/** An entry of a list, or its key. */
export type Chosen = OptionModel | string | null | undefined;

/** The answers of the FATCA and CRS declaration. */
export const Declaration = { US_PERSON: '01', FOREIGN_TAXPAYER: '02', NEITHER: '03' } as const;

export const isUnemployed = (sector: Chosen): boolean =>
  keyOf(sector) === EmploymentStatusCode.UNEMPLOYED;

export const isMarried = (status: Chosen): boolean => keyOf(status) === MaritalStatusCode.KAHWIN;

/** "Others" is never offered. */
export const offeredSectors = (lists?: ParticularsLists): OptionModel[] =>
  (lists?.employmentSectorList ?? []).filter(
    (sector) => keyOf(sector) !== EmploymentStatusCode.OTHERS,
  );

/** The unemployed have professions of their own; all other sectors share the rest. */
export const professionsOf = (
  lists: ParticularsLists | undefined,
  unemployed: boolean,
): Profession[] =>
  (lists?.employmentCodeList ?? []).filter(
    ({ sectorCode }) => isUnemployed(sectorCode) === unemployed,
  );

/** Nobody is a foreign taxpayer of Malaysia. */
export const taxCountries = (lists?: ParticularsLists): OptionModel[] =>
  Array.isArray(lists?.countryList) ? lists.countryList.filter(({ key }) => key !== 'MYS') : [];

const WIFE = { key: SpouseRelationshipCode.ISTERI, label: 'ISTERI' };
const HUSBAND = { key: SpouseRelationshipCode.SUAMI, label: 'SUAMI' };

/** A depositor's gender is stored as a word. */
const MALE = ['LELAKI', 'MALE'];
const FEMALE = ['PEREMPUAN', 'FEMALE'];

/** What the spouse is to a person; nothing for one who is not married, or of a gender that we can't read. */
export function spouseRelationship(gender: Chosen, status: Chosen): OptionModel | undefined {
  if (!isMarried(status)) return undefined;
  const key = String(keyOf(gender));
  if (MALE.includes(key)) return WIFE;
  return FEMALE.includes(key) ? HUSBAND : undefined;
}
