/*
 * Describes a form in two sections, the guardian first and then the depositor whose account it is.
 * All seven fields are required and take the shared options unchanged, so a change to `required`
 * reaches every one of them. The account number and the relationship are asked for only with the
 * depositor, the phone number only with the guardian.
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
 * The two names have keys of their own, `GUARDIAN_NAME` and `DEPOSITOR_NAME`, but
 * `IDENTITY_NUMBER` labels a field in both sections.
 */
const text = textsOf('JP037');

/** A guardian agrees that a grown-up child takes over his account. */
export const jp037: EForm = {
  id: 'JP037',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP037_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP037_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP037_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP037_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP037_DOWNLOAD,
  filledFile: 'JP037_BORANG_PERSETUJUAN_PENJAGA_PERTUKARAN_AKAUN_KANAK_KANAK_KE_DEWASA.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP037_SAMPLE_DOWNLOAD,
  sampleFile:
    'Borang_JP037_-_Borang_Persetujuan_Penjaga_Pertukaran_Akaun_Kanak-Kanak_Ke_Dewasa.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        identityNumber('guardianIdentityNumber', text('IDENTITY_NUMBER'), required),
        fullName('guardianName', text('GUARDIAN_NAME'), required),
        phoneNumber('guardianPhoneNumber', text('PHONE_NUMBER'), required),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        identityNumber('depositorIdentityNumber', text('IDENTITY_NUMBER'), required),
        fullName('depositorName', text('DEPOSITOR_NAME'), required),
        accountNumber('depositorKxAccountNumber', text('KX_ACCOUNT_NUMBER'), required),
        relationship('depositorRelationship', text('RELATIONSHIP'), required),
      ],
    },
  ],
};
