import { inject } from '@angular/core';
import { RouteConstant as Route } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { ChosenMandate, RegistrationDraft } from '../emandate/emandate-drafts';
import { FpxDraft } from '../fpx/fpx-draft';
import { FpxArAdRequest } from '../fpx/fpx.records';
import { Layout, MANDATE, PAYMENT } from './fpx-message';

/** One way to the FPX network. Its functions may inject. */
export interface HandOff {
  formId: string;
  layout: Layout;
  /** Dictionary key. */
  title: string;
  /** The message that the server has prepared. */
  message: () => FpxArAdRequest | undefined;
  /** Runs once the message has been read. */
  taken?: () => void;
  /** Where the user is when he comes back without a result. */
  fallback: string;
}

const changeOfMandate = () => inject(Drafts).of(ChosenMandate).emandateModel?.fpxARADRequestBO;

export const HAND_OFFS = {
  payment: {
    formId: 'fpxForm',
    layout: PAYMENT,
    title: 'SECURE.TRANSFER.FPX_TITLE',
    message: () => inject(Drafts).of(FpxDraft).fpxTransferValResModel?.fpxARADRequestBO,
    taken: () => inject(Drafts).end(FpxDraft),
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_FPX_INPUT,
  },
  registration: {
    formId: 'emandateRegSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE.TITLE',
    message: () => inject(Drafts).of(RegistrationDraft).eMandateReqResp?.fpxARADRequestBO,
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_REG,
  },
  maintenance: {
    formId: 'emandateMaintSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE_MAINT.TITLE_MAINTENANCE',
    message: changeOfMandate,
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_MAINTENANCE_INPUT,
  },
  termination: {
    formId: 'emandateTerminateSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE_MAINT.TITLE_TERMINATE',
    message: changeOfMandate,
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_TERMINATION_INPUT,
  },
} satisfies Record<string, HandOff>;
