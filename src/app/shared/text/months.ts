import { Language } from '@core/text/translate.service';

/** January first. Not in the dictionaries: statements are found by these very words in the server's texts. */
export const MONTH_NAMES: Readonly<Record<Language, readonly string[]>> = {
  en: 'January February March April May June July August September October November December'.split(
    ' ',
  ),
  bm: 'Januari Februari Mac April Mei Jun Julai Ogos September Oktober November Disember'.split(
    ' ',
  ),
};
