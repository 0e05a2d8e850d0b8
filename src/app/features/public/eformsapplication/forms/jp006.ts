/*
 * Builds a form in three sections: the depositor's account, up to four heirs, and a declaration
 * with the way of payment. The first heir's fields stand open under a heading, while the second,
 * third and fourth each sit in an optional item with a member of its own that says whether it is
 * ticked. Two small functions produce these items from the heir's number, which keeps the members
 * of the heirs apart in the one record. In the last section, code 01 opens two boxes for a
 * representative and code 02 opens none.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  freeText,
  fullName,
  myKadNumber,
  phoneNumber,
  relationship,
  required,
} from '../items/fields';
import { FormItem } from '../items/form-items';

const text = textsOf('JP006');

/**
 * The number goes into each member's name, so `kin(2)` gives `kin2Name`, `kin2IdNo`,
 * `kin2Relationship` and `kin2PhoneNo`. The phone number passes `min` as undefined instead of
 * leaving it out: when options are spread over defaults, a key that is present replaces the
 * default even if its value is undefined.
 */
const kin = (number: number): FormItem[] => [
  fullName(`kin${number}Name`, text('NAME')),
  freeText(`kin${number}IdNo`, text('KIN_ID_NO'), { max: 12, identity: true }),
  relationship(`kin${number}Relationship`, text('RELATIONSHIP')),
  phoneNumber(`kin${number}PhoneNo`, text('PHONE_NO'), { min: undefined }),
];

/**
 * Returns a heading and the optional item as a list, which the caller has to spread into the
 * section. For 3 the texts are `KIN3` and `KIN3_DESC`, the tick is `kin3Checked` and the fields
 * come from `kin(3)`.
 */
const furtherKin = (number: number): FormItem[] => [
  { kind: 'heading', text: text(`KIN${number}`) },
  {
    kind: 'optional',
    name: `kin${number}Checked`,
    text: text(`KIN${number}_DESC`),
    items: kin(number),
  },
];

/** The heirs of a depositor agree on how his savings are paid. */
export const jp006: EForm = {
  id: 'JP006',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP006_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP006_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP006_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP006_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP006_DOWNLOAD,
  filledFile: 'JP006_BORANG_AKUAN_WARIS_PENGELUARAN_PUSAKA.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP006_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_JP006_-_Borang_Akuan_Waris_Pengeluaran_Pusaka.pdf',
  sections: [
    {
      title: text('SECTION_A'),
      items: [
        myKadNumber('idNo', text('MYKAD'), {
          required: true,
          messages: { minlength: 'MUST_BE_CHARS_LENGTH' },
        }),
        freeText('oldNRICNo', text('OLD_IC'), { max: 15 }),
        accountNumber('accountNo', text('KX_ACCOUNT_NO'), required),
        fullName('name', text('NAME'), required),
      ],
    },
    {
      title: text('SECTION_B'),
      items: [
        { kind: 'paragraph', text: text('SECTION_B_DESC') },
        { kind: 'heading', text: text('KIN1') },
        ...kin(1),
        ...furtherKin(2),
        ...furtherKin(3),
        ...furtherKin(4),
      ],
    },
    {
      title: text('SECTION_C'),
      items: [
        {
          kind: 'declaration',
          name: 'declarationChecked',
          text: text('DECLARATION_CONFIRMATION'),
        },
        {
          kind: 'choice',
          name: 'paidType',
          label: text('DECLARATION_DESC'),
          options: [
            {
              code: '01',
              text: text('REPRESENTATIVE_NAME'),
              boxes: [
                fullName('representativeName', text('REPRESENTATIVE_NAME'), {
                  required: true,
                  quiet: true,
                }),
                freeText('representativeIdNo', text('REPRESENTATIVE_ID_NO'), {
                  max: 12,
                  identity: true,
                }),
              ],
            },
            { code: '02', text: text('DONATE') },
          ],
        },
      ],
    },
  ],
};
