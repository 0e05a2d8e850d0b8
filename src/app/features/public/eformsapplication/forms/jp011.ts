/*
 * Sets out a form in three sections: how the money is transferred, who applies, and who receives
 * it. The choice of transfer has four codes without boxes, and it opens or hides nothing in the
 * recipient's section. Everything asked of the applicant is required except the email, whereas no
 * field of the recipient is. The recipient's account number may be of either kind that its label
 * names, so it sets its own limit of 20 and passes `messages` as undefined. The bank and its
 * branch reuse the field for names, with limits of 50 and 60 and without capitals.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { RouteConstant } from '@core/tables/route.constant';
import { EForm, textsOf } from '../eform';
import {
  accountNumber,
  emailAddress,
  freeText,
  fullName,
  identityNumber,
  phoneNumber,
  required,
} from '../items/fields';

/**
 * Keys go in exactly as they are spelt where the texts are kept, mixed case included, as in
 * `KX_ACCOUNT_OR_Bank_Account_Number`; a key changed here has to change there too.
 */
const text = textsOf('JP011');

/** A depositor closes his account. */
export const jp011: EForm = {
  id: 'JP011',
  input: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP011_INPUT,
  confirmation: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP011_COMFIRMATION,
  acknowledge: RouteConstant.PUBLIC_EFORMS_APPLICATION_JP011_ACKNOWLEDGE,
  step1: ApiConstant.EFORMS_APPLICATION_JP011_STEP1,
  download: ApiConstant.EFORMS_APPLICATION_JP011_DOWNLOAD,
  filledFile: 'JP011_BORANG_PERMOHONAN_PENUTUPAN_AKAUN.pdf',
  sample: ApiConstant.EFORMS_APPLICATION_JP011_SAMPLE_DOWNLOAD,
  sampleFile: 'Borang_JP011_-_Borang_Permohonan_Penutupan_Akaun.pdf',
  sections: [
    {
      title: text('TITLE_SECTION_A'),
      items: [
        {
          kind: 'choice',
          name: 'transferMethod',
          label: text('TRANSFER_METHOD'),
          options: [
            { code: '01', text: text('TRANSFER_METHOD_01') },
            { code: '02', text: text('TRANSFER_METHOD_02') },
            { code: '03', text: text('TRANSFER_METHOD_03') },
            { code: '04', text: text('TRANSFER_METHOD_04') },
          ],
        },
      ],
    },
    {
      title: text('TITLE_SECTION_B'),
      items: [
        identityNumber('applicantIdentityNumber', text('IDENTITY_NUMBER'), {
          required: true,
          max: 12,
        }),
        fullName('applicantName', text('NAME'), required),
        accountNumber('applicantKxAccountNumber', text('KX_ACCOUNT_NUMBER'), required),
        phoneNumber('applicantPhoneNumber', text('PHONE_NUMBER'), required),
        emailAddress('applicantEmail', text('EMAIL')),
        freeText('applicantReasonToClose', text('RESON_TO_CLOSE'), {
          required: true,
          max: 30,
          straightQuotes: true,
        }),
      ],
    },
    {
      title: text('TITLE_SECTION_C'),
      items: [
        identityNumber('recipientIdentityNumber', text('IDENTITY_NUMBER'), { max: 12 }),
        fullName('recipientName', text('NAME')),
        fullName('recipientBankName', text('BANK_NAME'), { max: 50, capitals: false }),
        fullName('recipientBankBranchName', text('BANK_BRANCH_NAME'), { max: 60, capitals: false }),
        accountNumber('recipientAccountNumber', text('KX_ACCOUNT_OR_Bank_Account_Number'), {
          max: 20,
          messages: undefined,
        }),
      ],
    },
  ],
};
