import { EForm } from './eform';
import { jp005 } from './forms/jp005';
import { jp006 } from './forms/jp006';
import { jp008 } from './forms/jp008';
import { jp011 } from './forms/jp011';
import { jp025 } from './forms/jp025';
import { jp028 } from './forms/jp028';
import { jp030 } from './forms/jp030';
import { jp037 } from './forms/jp037';
import { penamaanWaris } from './forms/penamaan-waris';

/** In the order of the menu. */
export const eforms: readonly EForm[] = [
  jp005,
  jp006,
  jp008,
  jp011,
  jp025,
  jp028,
  jp030,
  jp037,
  penamaanWaris,
];
