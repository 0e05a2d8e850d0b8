/*
 * Describes a form in two sections, the depositor with his account and the representative he
 * sends. All eight fields are required, so those that need a further option, such as the limit of
 * 80 for the relationship, have to repeat `required: true` in an object of their own. Both
 * identity numbers ask for capitals. There are no choices and no hooks, so no value depends on
 * another.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  fullName,
  identityNumber,
  phoneNumber,
  relationship,
  required,
} from '../items/fields';

/**
 * `IDENTITY_NUMBER` and `PHONE_NUMBER` label fields in both sections, while the names have a key
 * each: `NAME` for the depositor and `REPRESENTATIVE_NAME` for the other.
 */
const text = textsOf('JP028');

/** A depositor sends somebody for his mini statement. */
export const jp028: EForm = {
  id: 'JP028',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP028_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP028_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP028_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP028_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP028_DOWNLOAD,
  filledFile: 'JP028_BORANG_KEBENARAN_WAKIL_PERMOHONAN_PENYATA_AKAUN.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP028_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_JP028_-_Borang_Kebenaran_Wakil_Permohonan_Penyata_Mini.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        identityNumber('depositorIdentityNumber', text('IDENTITY_NUMBER'), {
          required: true,
          capitals: true,
        }),
        fullName('depositorName', text('NAME'), required),
        accountNumber('depositorKxAccountNumber', text('KX_ACCOUNT_NUMBER'), required),
        phoneNumber('depositorPhoneNumber', text('PHONE_NUMBER'), required),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        fullName('representativeName', text('REPRESENTATIVE_NAME'), required),
        identityNumber('representativeIdentityNumber', text('IDENTITY_NUMBER'), {
          required: true,
          capitals: true,
        }),
        phoneNumber('representativePhoneNumber', text('PHONE_NUMBER'), required),
        relationship('representativeRelationship', text('RELATIONSHIP'), {
          required: true,
          max: 80,
        }),
      ],
    },
  ],
};
