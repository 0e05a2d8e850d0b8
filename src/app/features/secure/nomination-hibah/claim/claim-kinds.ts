/*
 * Describes a kind of claim as plain data, so that the same screens can serve both the pusaka and
 * the hibah claim. Texts, routes, API addresses and two display switches sit in one object, which
 * the components receive through the CLAIM_KIND token. A screen asks the kind for a key or an
 * address instead of checking which claim it is showing.
 */
import { InjectionToken } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TermsCode } from '@shared/flow/tnc.service';

/** All that the two kinds of claim differ in. */
export interface ClaimKind {
  /** The dictionary key of a text in this kind's family. */
  key: (name: string) => string;
  /** Key of the line that leads back to its menu. */
  back: string;
  /**
   * The menu passes it to its frame as `downtime`.
   */
  serviceCode: ServiceCode;
  /**
   * Names the terms that the second step puts before the user.
   */
  terms: TermsCode;
  receiptName: string;
  /** The user chooses the branch that sees to the claim. */
  hasBranch: boolean;
  /** His share of the savings is shown. */
  hasPercentage: boolean;
  /**
   * A Record over fixed names, so the compiler rejects a kind that leaves out a screen. The menu
   * also uses these addresses to decide where leaving needs a question.
   */
  routes: Record<
    'menu' | 'input1' | 'input2' | 'confirmation' | 'acknowledgement' | 'status',
    RouteConstant
  >;
  /**
   * Here too every name is required: a new kind has to supply all eight addresses.
   */
  api: Record<
    | 'disclaimer'
    | 'find'
    | 'validateInput1'
    | 'validateForm'
    | 'submit'
    | 'receipt'
    | 'status'
    | 'update',
    ApiConstant
  >;
}

/**
 * Has no default factory, so injecting it where no kind is provided throws an error instead of
 * silently picking one.
 */
export const CLAIM_KIND = new InjectionToken<ClaimKind>('CLAIM_KIND');

/** The pusaka claim, of a nominee. */
export const NOMINATION: ClaimKind = {
  // `key('CLAIM_APPLICATION')` gives 'SECURE.NOMINATION.CLAIM_APPLICATION'. Keep it free of
  // `this`, because the screens store the function and call it on its own.
  key: (name) => `SECURE.NOMINATION.${name}`,
  back: 'SECURE.NOMINATION.BACK_TO_NOMINATION',
  serviceCode: ServiceCode.NOMINATION,
  terms: 'termsConditions.NCA',
  receiptName: 'PusakaClaimApplicationReceipt.pdf',
  hasBranch: true,
  hasPercentage: false,
  routes: {
    menu: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION,
    input1: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_CLAIM_APPLICATION_INPUT1,
    input2: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_CLAIM_APPLICATION_INPUT2,
    confirmation:
      RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_CLAIM_APPLICATION_CONFIRMATION,
    acknowledgement:
      RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_CLAIM_APPLICATION_ACKNOWLEDGEMENT,
    status: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_NOMINATION_STATUS_CHECKING,
  },
  api: {
    disclaimer: ApiConstant.NOMINATION_RETRIEVE_DISCLAIMER,
    find: ApiConstant.NOMINATION_RETRIEVE_NOMINEE,
    validateInput1: ApiConstant.NOMINATION_VALIDATE_INPUT1,
    validateForm: ApiConstant.NOMINATION_VALIDATE_FORM,
    submit: ApiConstant.NOMINATION_UPDATE,
    receipt: ApiConstant.NOMINATION_DOWNLOAD_PDF,
    status: ApiConstant.NOMINATION_STATUS_CHECK,
    update: ApiConstant.NOMINATION_UPDATE_INFO,
  },
};

/** The claim of a hibah beneficiary. */
export const HIBAH_AMANAH: ClaimKind = {
  // The same name leads to another family here: `key('CLAIM_APPLICATION')` gives
  // 'SECURE.HIBAH_AMANAH.CLAIM_APPLICATION'. A name used by a shared screen therefore needs an
  // entry in both families. The branch labels of the second step are fixed to SECURE.NOMINATION,
  // which fits because `hasBranch` is false for this kind.
  key: (name) => `SECURE.HIBAH_AMANAH.${name}`,
  back: 'SECURE.HIBAH_AMANAH.BACK_TO_HIBAH_AMANAH',
  serviceCode: ServiceCode.HIBAH_AMANAH,
  terms: 'termsConditions.HACA',
  receiptName: 'HibahAmanahClaimApplicationReceipt.pdf',
  hasBranch: false,
  hasPercentage: true,
  routes: {
    menu: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH,
    input1: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_CLAIM_APPLICATION_INPUT1,
    input2: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_CLAIM_APPLICATION_INPUT2,
    confirmation:
      RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_CLAIM_APPLICATION_CONFIRMATION,
    acknowledgement:
      RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_CLAIM_APPLICATION_ACKNOWLEDGEMENT,
    status: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE_HIBAH_AMANAH_STATUS_CHECKING,
  },
  api: {
    disclaimer: ApiConstant.HIBAH_RETRIEVE_DISCLAIMER,
    find: ApiConstant.HIBAH_RETRIEVE_NOMINEE,
    validateInput1: ApiConstant.HIBAH_VALIDATE_INPUT1,
    validateForm: ApiConstant.HIBAH_VALIDATE_FORM,
    submit: ApiConstant.HIBAH_UPDATE,
    receipt: ApiConstant.HIBAH_DOWNLOAD_PDF,
    status: ApiConstant.HIBAH_STATUS_CHECK,
    update: ApiConstant.HIBAH_UPDATE_INFO,
  },
};
