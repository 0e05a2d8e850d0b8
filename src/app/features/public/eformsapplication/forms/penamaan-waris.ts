import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  addressLines,
  freeText,
  fullName,
  myKadNumber,
  phoneNumber,
  postcode,
  relationship,
  required,
} from '../items/fields';
import { FormItem, SelectField } from '../items/form-items';

const text = textsOf('PENAMAAN_WARIS');

const nominee = (number: number, differences = {}): FormItem[] => [
  fullName(`nomineeName${number}`, text('NAME'), differences),
  freeText(`nomineeNRICNo${number}`, text('ICNO'), {
    max: 20,
    keep: 'document',
    identity: true,
    ...differences,
  }),
  relationship(`nomineeRelationship${number}`, text('RELATIONSHIP'), differences),
];

const relationshipOf = (number: number): SelectField => ({
  kind: 'select',
  name: `nomineeRelationshipDropdown${number}`,
  label: text('RELATIONSHIP_DROPDOWN'),
  list: 'relationshipList',
  required: number === 1,
});

/** A depositor names who receives his savings, and how they are related. */
export const penamaanWaris: EForm = {
  id: 'PENAMAAN_WARIS',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_PENAMAAN_WARIS_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_PENAMAAN_WARIS_CONFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_PENAMAAN_WARIS_ACKNOWLEDGE,
  init: ApiConstant.EFORMS_APPLICATION_PENAMAAN_WARIS_INIT,
  step1: ApiConstant.EFORMS_APPLICATION_PENAMAAN_WARIS_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_PENAMAAN_WARIS_DOWNLOAD,
  filledFile: 'BORANG_PENAMAAN_&_PENGESAHAN_PERHUBUNGAN_WARIS.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_PENAMAAN_WARIS_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_Penamaan_-_Borang_Penamaan_&_Borang_Perhubungan_Waris.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        fullName('depositorName', text('NAME'), required),
        addressLines(
          ['depositorAddressLine1', 'depositorAddressLine2', 'depositorAddressLine3'],
          text('ADDRESS'),
          required,
        ),
        postcode('depositorPostcode', text('POSTCODE'), {
          min: 5,
          max: 6,
          messages: {
            minlength: 'AT_LEAST_DIGITS_LENGTH',
            maxlength: 'MUST_NOT_BE_MORE_THAN_DIGITS_LENGTH',
          },
        }),
        accountNumber('depositorKxAccountNo', text('KX_ACCOUNT_NUMBER'), required),
        freeText('depositorOldNRICNo', text('OLD_IC'), { min: 8, max: 9, capitals: true }),
        myKadNumber('depositorNRICNo', text('MYKAD'), required),
        {
          kind: 'date',
          name: 'depositorDateOfBirth',
          label: text('DOB'),
          boxes: ['depositorDayOfBirth', 'depositorMonthOfBirth', 'depositorYearOfBirth'],
          invalid: text('DOB_INVALID'),
        },
        phoneNumber('depositorPhoneNo', text('PHONE_NUMBER'), { required: true, max: 11 }),
        freeText('depositorEmployment', text('EMPLOYMENT'), { required: true, max: 60 }),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        { kind: 'paragraph', text: text('SECTION_B_DESC') },
        { kind: 'heading', text: text('NOMINEE1') },
        ...nominee(1, required),
        { kind: 'heading', text: text('NOMINEE2') },
        {
          kind: 'optional',
          name: 'nominee2Checked',
          text: text('NOMINEE2_DESC'),
          items: nominee(2),
          closes: 'nominee2Checked2',
        },
      ],
    },
    {
      title: text('TITLE_SECTION_C'),
      items: [
        { kind: 'paragraph', text: text('SECTION_C_DESC') },
        { kind: 'heading', text: text('NOMINEE1') },
        relationshipOf(1),
        { kind: 'heading', text: text('NOMINEE2') },
        {
          kind: 'optional',
          name: 'nominee2Checked2',
          text: text('NOMINEE2_DESC'),
          items: [relationshipOf(2)],
        },
      ],
    },
    {
      items: [
        {
          kind: 'declaration',
          name: 'declaration1Checked',
          text: text('DECLARATION_CONFIRMATION_01'),
        },
      ],
    },
  ],
};
