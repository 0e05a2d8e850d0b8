import { EForm } from '../eform';
import { jp005 } from './jp005';
import { jp006 } from './jp006';
import { jp008 } from './jp008';
import { jp011 } from './jp011';
import { jp025 } from './jp025';
import { jp028 } from './jp028';
import { jp030 } from './jp030';
import { jp037 } from './jp037';
import { penamaanWaris } from './penamaan-waris';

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
