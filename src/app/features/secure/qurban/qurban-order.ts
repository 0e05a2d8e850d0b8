import { HajjStatusModel } from '@core/tables/models';
import { QurbanModel, QurbanTrxNameModel, QurbanTypeModel } from './qurban.records';

export type Season = Pick<QurbanModel, 'hajjSeason' | 'hijriYear' | 'masihiYear'>;

/** The current hajj season; it has both years or none. */
export function seasonOf({ currHijriYear, currModernYear }: HajjStatusModel): Season {
  if (!currHijriYear || !currModernYear) return { hajjSeason: '' };
  return {
    hajjSeason: `${currHijriYear}H / ${currModernYear}M`,
    hijriYear: currHijriYear,
    masihiYear: currModernYear,
  };
}

const isByName = ({ qurbanByCode }: QurbanTypeModel): boolean => Number(qurbanByCode) === 1;

/** The numbers of names that the user chooses from; nothing for a type that fixes the number. */
export const quantityOptions = (type: QurbanTypeModel): number[] | undefined =>
  isByName(type) && type.allowChoose
    ? Array.from({ length: type.noOfName ?? 0 }, (_, index) => index + 1)
    : undefined;

export const emptyNames = (count = 0): QurbanTrxNameModel[] =>
  Array.from({ length: count }, () => ({}));

/** The quantity and the names with which a type begins. */
export function unitsOf(
  type: QurbanTypeModel | null,
): Pick<Partial<QurbanModel>, 'quantity' | 'qurbanTrxNames'> {
  if (!type || quantityOptions(type)) return { quantity: undefined, qurbanTrxNames: [] };
  return {
    quantity: isByName(type) ? type.noOfName : 1,
    qurbanTrxNames: emptyNames(type.noOfName),
  };
}
