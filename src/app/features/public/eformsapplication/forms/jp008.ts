/*
 * Pairs two sections of much the same fields, first for the depositor and then for the new
 * guardian. The prefixes `depositor` and `newGuardian` keep their values apart in the record,
 * although the labels are the same. Only the two email addresses may go without the `required`
 * mark. The guardian's relationship also passes `capitals: false`, so it cannot simply take the
 * shared `required` options as its neighbours do.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  emailAddress,
  fullName,
  identityNumber,
  phoneNumber,
  relationship,
  required,
} from '../items/fields';

/**
 * The labels for identity number, name, phone number and email each serve both sections, so
 * wording meant for one person has to suit the other as well.
 */
const text = textsOf('JP008');

/** A child's account gets a new guardian. */
export const jp008: EForm = {
  id: 'JP008',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP008_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP008_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP008_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP008_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP008_DOWNLOAD,
  filledFile: 'JP008_BORANG_PERTUKARAN_HAK_PENJAGAAN.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP008_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_JP008_-_Borang_Pertukaran_Hak_Penjagaan.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        identityNumber('depositorIdentityNumber', text('IDENTITY_NUMBER'), required),
        fullName('depositorName', text('NAME'), required),
        accountNumber('depositorKxAccountNumber', text('KX_ACCOUNT_NUMBER'), required),
        phoneNumber('depositorPhoneNumber', text('PHONE_NUMBER'), required),
        emailAddress('depositorEmail', text('EMAIL')),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        identityNumber('newGuardianIdentityNumber', text('IDENTITY_NUMBER'), required),
        fullName('newGuardianName', text('NAME'), required),
        relationship('newGuardianRelationship', text('RELATIONSHIP'), {
          required: true,
          capitals: false,
        }),
        phoneNumber('newGuardianPhoneNumber', text('PHONE_NUMBER'), required),
        emailAddress('newGuardianEmail', text('EMAIL')),
      ],
    },
  ],
};
