/*
 * Describes a form in two sections, the depositor with his account and the withdrawal with the
 * representative who makes it. The method decides whether there is an amount: code 01 opens a
 * required box that warns below 10, and code 02 opens none. One function serves as both hooks and
 * brings the amount in the record into line with the method. None of the identity numbers is
 * marked `required`, for either person, so the form as described here does not insist on one.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  fullName,
  identityNumber,
  myKadNumber,
  phoneNumber,
  relationship,
  required,
} from '../items/fields';
import { FormRecord } from '../items/form-items';

const text = textsOf('JP030');

/** Only a withdrawal of a part has an amount. */
function dropAmount(record: FormRecord): void {
  // The test is for anything other than 01, so a record without a method loses its amount too.
  // With 01 an amount of 50 stays; with 02 or no method it becomes undefined. A new method that
  // has an amount must be let through here as well. The record is changed in place and a second
  // call alters nothing more, which lets `opened` and `cleared` share the function.
  if (record.depositorMethod !== '01') record.depositorAmount = undefined;
}

/** A depositor who is too ill to leave the car at the branch sends somebody in. */
export const jp030: EForm = {
  id: 'JP030',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP030_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP030_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP030_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP030_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP030_DOWNLOAD,
  filledFile: 'JP030_BORANG_KEBENARAN_WAKIL_PENDEPOSIT_UZUR_LUAR_PREMIS_(DALAM_KERETA).pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP030_SAMPLE_DOWNLOAD,
  sampleFile:
    'Borang_JP030_-_Borang_Kebenaran_Wakil_Pendeposit_Uzur_Luar_Premis_(Dalam_Kereta).pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        myKadNumber('nricNo', text('MYKAD')),
        identityNumber('armyPoliceId', text('ARMYORPOLICEID'), { capitals: true }),
        identityNumber('oldNRICNo', text('OLD_IC'), { capitals: true }),
        fullName('depositorName', text('NAME'), required),
        accountNumber('kxAccountNumber', text('KX_ACCOUNT_NUMBER'), required),
        phoneNumber('depositorPhoneNumber', text('PHONE_NUMBER'), required),
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        { kind: 'paragraph', text: text('DEPOSITOR_METHOD') },
        {
          kind: 'choice',
          name: 'depositorMethod',
          label: text('DEPOSITOR_METHOD_MESSAGE'),
          options: [
            {
              code: '01',
              text: text('DEPOSITOR_METHOD_01'),
              boxes: [
                {
                  kind: 'amount',
                  name: 'depositorAmount',
                  label: text('DEPOSITOR_METHOD_01'),
                  quiet: true,
                  required: true,
                  warning: { below: 10, text: text('DEPOSITOR_METHOD_01_ERROR') },
                },
              ],
            },
            { code: '02', text: text('DEPOSITOR_METHOD_02') },
          ],
        },
        fullName('representativeName', text('REPRESENTATIVE_NAME'), required),
        myKadNumber('representativeNricNo', text('MYKAD')),
        identityNumber('oldIcArmyPoliceId', text('OLDNRICORPOLICEIDORARMYID'), {
          max: 12,
          capitals: true,
        }),
        phoneNumber('representativePhoneNumber', text('PHONE_NUMBER'), {
          required: true,
          min: undefined,
        }),
        relationship('representativeRelationship', text('RELATIONSHIP'), {
          required: true,
          max: 80,
        }),
      ],
    },
  ],
  opened: dropAmount,
  cleared: dropAmount,
};
