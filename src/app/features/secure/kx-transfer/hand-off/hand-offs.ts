import { inject } from '@angular/core';
import { RouteConstant as Route } from '@core/tables/route.constant';
import { EmandateService } from '../emandate/emandate.service';
import { FpxArAdRequest } from '../fpx/fpx.records';
import { FpxService } from '../fpx/fpx.service';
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

const changeOfMandate = () => inject(EmandateService).emandateModel?.fpxARADRequestBO;

export const HAND_OFFS = {
  payment: {
    formId: 'fpxForm',
    layout: PAYMENT,
    title: 'SECURE.TRANSFER.FPX_TITLE',
    message: () => inject(FpxService).fpxTransferValResModel?.fpxARADRequestBO,
    taken: () => inject(FpxService).initSession(),
    fallback: Route.SECURE_KXTRANSFER + Route.SECURE_TRANSFER_FPX_INPUT,
  },
  registration: {
    formId: 'emandateRegSubmitForm',
    layout: MANDATE,
    title: 'SECURE.EMANDATE.TITLE',
    message: () => inject(EmandateService).eMandateReqResp?.fpxARADRequestBO,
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
