/*
 * Describes a form purely as data: its addresses, its files and four sections, covering the
 * depositor, the applicant, the payment method and the declarations. The name of each item is the
 * key of its value in the record that the screens share, so names have to be unique within the
 * form and a renamed item reads and writes another member. That is why the two people have
 * prefixes, as in `depositorName` and `applicantName`. The applicant's fields carry no `required`,
 * whereas the depositor's MyKad, account, name and certificate number do. The date of death is one
 * item spread over three boxes.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  addressLines,
  emailAddress,
  freeText,
  fullName,
  myKadNumber,
  phoneNumber,
  postcode,
  relationship,
  required,
} from '../items/fields';

/**
 * Bound once to this form, so the items below give only the last part of a key. Both people share
 * keys such as `MYKAD` and `NAME`, and a changed text shows in both sections.
 */
const text = textsOf('JP005');

/**
 * Shared by the old card numbers of depositor and applicant, so a new limit here changes both
 * fields. It has no `required`, and the limits of 6 and 15 differ from the form for heirs, which
 * sets only the 15.
 */
const oldCard = { min: 6, max: 15, capitals: true };

/** An heir asks for the savings of a depositor who has died. */
export const jp005: EForm = {
  id: 'JP005',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP005_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP005_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP005_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP005_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP005_DOWNLOAD,
  filledFile: 'JP005_BORANG_PERMOHONAN_PENGELUARAN_PUSAKA.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP005_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_JP005_-_Borang_Permohonan_Pusaka.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        myKadNumber('depositorNRICNo', text('MYKAD'), required),
        freeText('depositorOldNRICNo', text('OLD_IC'), oldCard),
        accountNumber('depositorAccountNo', text('KX_ACCOUNT_NUMBER'), required),
        fullName('depositorName', text('NAME'), required),
        {
          kind: 'date',
          name: 'depositorDateOfDeath',
          label: text('DOD'),
          boxes: ['depositorDayOfDeath', 'depositorMonthOfDeath', 'depositorYearOfDeath'],
          invalid: text('DOD_INVALID'),
        },
        freeText('depositorCertNumber', text('Death_Certificate_Number'), {
          required: true,
          max: 30,
          capitals: true,
        }),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        myKadNumber('applicantNRICNo', text('MYKAD')),
        freeText('applicantOldNRICNo', text('OLD_IC'), oldCard),
        accountNumber('applicantAccountNo', text('KX_ACCOUNT_NUMBER')),
        relationship('applicantRelationship', text('RELATIONSHIP_WITH_DECEASED')),
        fullName('applicantName', text('NAME')),
        addressLines(
          ['applicantAddressLine1', 'applicantAddressLine2', 'applicantAddressLine3'],
          text('ADDRESS'),
        ),
        postcode('applicantPostcode', text('POSTCODE')),
        emailAddress('applicantEmail', text('EMAIL')),
        phoneNumber('applicantPhoneNo', text('PHONE_NUMBER'), { max: 11 }),
      ],
    },
    {
      title: text('TITLE_SECTION_C'),
      items: [
        {
          kind: 'choice',
          name: 'paymentMethod',
          label: text('PAYMENT_METHOD'),
          required: true,
          options: [
            { code: '01', text: text('PAYMENT_METHOD_01') },
            { code: '02', text: text('PAYMENT_METHOD_02') },
            { code: '03', text: text('PAYMENT_METHOD_03') },
          ],
        },
      ],
    },
    {
      title: text('TITLE_SECTION_D'),
      items: [
        { kind: 'paragraph', text: text('DECLARATION_CONFIRMATION'), instruction: true },
        {
          kind: 'declaration',
          name: 'declaration1Checked',
          text: text('DECLARATION_CONFIRMATION_01'),
        },
        {
          kind: 'declaration',
          name: 'declaration2Checked',
          text: text('DECLARATION_CONFIRMATION_02'),
        },
      ],
    },
  ],
};
