import { HajjStatusModel } from '@core/tables/models';
import { TranslateService } from '@core/text/translate.service';
import { QurbanModel, QurbanTrxNameModel, QurbanTypeModel } from './qurban.records';

export type Season = Pick<QurbanModel, 'hajjSeason' | 'hijriYear' | 'masihiYear'>;
/** How many are ordered, and in whose names. */
export type Units = Partial<Pick<QurbanModel, 'quantity' | 'qurbanTrxNames'>>;

/** The heading of all three screens. It has no year until that is known. */
export const qurbanTitle = (translate: TranslateService, order?: Partial<Season>): string =>
  translate.text('SECURE.QURBAN.TITLE') + (order?.hijriYear ? `${order.hijriYear}H` : '');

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
export const quantityOptions = (type?: QurbanTypeModel | null): number[] | undefined =>
  type?.allowChoose && isByName(type)
    ? Array.from({ length: type.noOfName ?? 0 }, (_, index) => index + 1)
    : undefined;

export const emptyNames = (count = 0): QurbanTrxNameModel[] =>
  Array.from({ length: count }, () => ({}));

/** With what a type begins. */
export const unitsOf = (type: QurbanTypeModel): Units =>
  quantityOptions(type)
    ? {}
    : {
        quantity: isByName(type) ? type.noOfName : 1,
        qurbanTrxNames: emptyNames(type.noOfName),
      };
