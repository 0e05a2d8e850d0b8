/*
 * Holds two constant records that tell the shared membership screens which transaction type,
 * service code, operations, routes, texts and receipt name to use. Both are checked against one
 * interface with satisfies, so a missing required entry fails compilation while each constant
 * keeps its own narrower type. The route paths come from one helper, and the row builders read
 * isMember from whichever record they are handed.
 */
import { ApiConstant } from '@core/tables/api.constant';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TermsCode } from '@shared/flow/tnc.service';

/** All in which a registration and a maintenance differ. The same three screens serve both. */
export interface MembershipFlow {
  transactionType: string;
  serviceCode: ServiceCode;
  /**
   * The registration uses one constant for validate and insert, so the constant alone doesn't tell
   * the step; the maintenance has one for each.
   */
  operations: Record<'form' | 'validate' | 'insert' | 'download', ApiConstant>;
  routes: Record<'input' | 'validation' | 'acknowledgement', string>;
  /** Dictionary keys. */
  texts: Record<'schoolTitle' | 'studyTitle' | 'leave' | 'success' | 'failed', string>;
  receipt: string;
  /**
   * Absent for a maintenance, so a reader must cope with undefined.
   */
  terms?: TermsCode;
  /** He has a membership number; as a student he finds his studies filled in, and keeps his branch. */
  isMember: boolean;
}

/**
 * Joins the two parts as they are and adds no slash. An empty input, as the maintenance passes,
 * makes the landing itself the input route.
 */
const routes = (landing: string, input: string): MembershipFlow['routes'] => ({
  input: landing + input,
  validation: landing + RouteConstant.VALIDATION,
  acknowledgement: landing + RouteConstant.ACKNOWLEDGEMENT,
});

export const REGISTRATION = {
  transactionType: '1',
  serviceCode: ServiceCode.KELAB_NOBI_REGISTRATION,
  operations: {
    form: ApiConstant.KELAB_NOBI_FORM,
    validate: ApiConstant.KELAB_NOBI,
    insert: ApiConstant.KELAB_NOBI,
    download: ApiConstant.KELAB_NOBI_REG_DOWNLOAD,
  },
  routes: routes(RouteConstant.SECURE_KELAB_NOBI_REGISTRATION, RouteConstant.INPUT),
  texts: {
    schoolTitle: 'SECURE.KELAB_NOBI.NOBI_REGISTRATION',
    studyTitle: 'SECURE.KELAB_NOBI.NOBI_U_REGISTRATION',
    leave: 'SECURE.KELAB_NOBI.CONFIRMATION_MESSAGE',
    success: 'SECURE.KELAB_NOBI.ACK_MESSAGE',
    failed: 'SECURE.KELAB_NOBI.REGISTRATION_FAILED',
  },
  receipt: 'KelabNobi@URegistrationReceipt.pdf',
  terms: 'termsConditions.KXR',
  isMember: false,
} satisfies MembershipFlow;

export const MAINTENANCE = {
  transactionType: '2',
  serviceCode: ServiceCode.KELAB_NOBI_MAINTENANCE,
  operations: {
    form: ApiConstant.KELAB_NOBI_MAINTENANCE_FORM,
    validate: ApiConstant.KELAB_NOBI_MAINTENANCE_VALIDATE,
    insert: ApiConstant.KELAB_NOBI_MAINTENANCE_INSERT,
    download: ApiConstant.KELAB_NOBI_MAINTENANCE_DOWNLOAD,
  },
  routes: routes(RouteConstant.SECURE_KELAB_NOBI_MAINTENANCE, ''),
  texts: {
    schoolTitle: 'SECURE.KELAB_NOBI.NOBI_MAINTENANCE',
    studyTitle: 'SECURE.KELAB_NOBI.NOBI_U_MAINTENANCE',
    leave: 'SECURE.KELAB_NOBI.CONFIRMATION_MESSAGE_MAINTENANCE',
    success: 'SECURE.KELAB_NOBI.ACK_MESSAGE_MAINTENANCE',
    failed: 'SECURE.KELAB_NOBI.MAINTENANCE_FAILED',
  },
  receipt: 'KelabNobi@UMaintenanceReceipt.pdf',
  isMember: true,
} satisfies MembershipFlow;
