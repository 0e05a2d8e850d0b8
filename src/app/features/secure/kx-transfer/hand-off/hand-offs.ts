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
  /** The form behind it, for a user who comes back without a result. */
  fallback: string;
  /** What is true as long as no result is known: he has been at his bank. Dictionary key. */
  untold: string;
}

const changeOfMandate = () => inject(Drafts).of(ChosenMandate).emandateModel?.fpxARADRequestBO;

export const HAND_OFFS = {
  payment: {
    formId: 'fpxForm',
    layout: PAYMENT,
    title: 'SECURE.TRANSFER.FPX_TITLE',
    message: () => inject(Drafts).of(FpxDraft).fpxTransferValResModel?.fpxARADRequestBO,
    // A reference number goes to the network once. The form asks for a new one.
    taken: () => (inject(Drafts).of(FpxDraft).fpxTransferValResModel = undefined),
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_FPX_INPUT,
    untold: 'FLOW.MAYBE_PAID',
  },
  registration: {
    formId: 'emandateRegSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE.TITLE',
    message: () => inject(Drafts).of(RegistrationDraft).eMandateReqResp?.fpxARADRequestBO,
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_REG,
    // One that his bank is still considering stands nowhere in the app.
    untold: 'FLOW.MAYBE_RECEIVED',
  },
  maintenance: {
    formId: 'emandateMaintSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE_MAINT.TITLE_MAINTENANCE',
    message: changeOfMandate,
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_MAINTENANCE_INPUT,
    untold: 'SECURE.EMANDATE.MAYBE_CARRIED_OUT',
  },
  termination: {
    formId: 'emandateTerminateSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE_MAINT.TITLE_TERMINATE',
    message: changeOfMandate,
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_EMANDATE_TERMINATION_INPUT,
    untold: 'SECURE.EMANDATE.MAYBE_CARRIED_OUT',
  },
} satisfies Record<string, HandOff>;
