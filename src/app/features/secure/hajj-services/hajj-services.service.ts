/*
 * Gives each server call of the hajj area a typed method over `BaseService`, which does the
 * transport. The methods keep no data between calls, so a caller must hold what one step returns
 * and pass it to the next. Where a flow checks before it commits, the check is a POST and the
 * commit a PUT, often on the same address. The `needs` option tells `BaseService` which members of
 * the reply the caller depends on; calls without it leave missing members to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { ServiceCode } from '@core/tables/codes';
import { TrxReqResModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import { AccessibleService } from '@shared/flow/accessible.service';
import { CodedParticulars } from '@shared/particulars/particulars.records';
import {
  HajjAppealFormModel,
  HajjAppealInitFormModel,
  HajjAppealStatusModel,
} from './appeal/appeal.records';
import {
  HajjCourseFormModel,
  HajjCourseListModel,
  HajjCourseSearchModel,
} from './courses/courses.records';
import { DamInitModel, DamModel } from './dam/dam.records';
import {
  HajjEnquiryModel,
  HajjFlightModel,
  HajjInitModel,
  HajjOfferModel,
  HajjRegistrationStatusModel,
  HajjTaggingModel,
} from './hajj-services.records';
import {
  HajjApplicantModel,
  HajjRegistrationModel,
  HajjServicesRegisModel,
} from './registration/registration.records';
import {
  TrusteeHajjRegModel,
  TrusteeListInitModel,
  TrusteeTokenReply,
} from './trustee-registration/trustee-registration.records';

/** The calls of the hajj area. */
@Injectable({ providedIn: 'root' })
export class HajjServicesService {
  private readonly accessible = inject(AccessibleService);
  private readonly base = inject(BaseService);

  /** The gate knows all hajj screens as one service; `downtime` is the screen's own. */
  enter(downtime?: ServiceCode): Promise<boolean> {
    // Fixed here so that no caller can pass another gate. `as const` keeps the pair a tuple of a
    // code and an address instead of a loose array. A caller without a downtime code, such as the
    // mobility popup, passes `downtime` as undefined.
    const gate = [ServiceCode.HAJJ_REGISTRATION, RouteConstant.SECURE_HAJJ_SERVICES] as const;
    return this.accessible.enter({ gate, downtime });
  }

  /** Each screen reads another part of the reply. */
  getHajjInit(part: 'kxAccNo' | 'accounts[]'): Promise<HajjInitModel> {
    // `idNo` is needed by all callers, the other part only by some: `getHajjInit('accounts[]')`
    // needs ['idNo', 'accounts[]'] and makes no demand on `kxAccNo`. The ending `[]` is used for
    // members that are lists.
    return this.base.get(ApiConstant.HAJJ_SERVICES_INIT, { needs: ['idNo', part] });
  }

  downloadHajjMobilityPdf(): Promise<PdfReply> {
    return this.base.get(ApiConstant.HAJJ_MOBILITY_PDF_DOWNLOAD);
  }

  // The user's own registration

  getHajjUserProfile(): Promise<CodedParticulars> {
    // `NOT_EMPTY` takes the place of a list of names where no single member decides whether the
    // reply can be used.
    return this.base.get(ApiConstant.HAJJ_SERVICES_REGISTRATION_USER_PROFILE, { needs: NOT_EMPTY });
  }

  /** A code says that the particulars won't do. */
  validateHajjUserProfile(particulars: CodedParticulars): Promise<{ statusCode?: string }> {
    // No `needs` here: a reply without `statusCode` is the good outcome and must get through.
    return this.base.post(ApiConstant.HAJJ_SERVICES_REGISTRATION_VAL_USER_DETAILS, particulars);
  }

  addApplicant(applicant: HajjEnquiryModel): Promise<HajjApplicantModel> {
    // Sends the numbers of one applicant. Nothing is collected here, so the caller keeps the list
    // of those already added.
    return this.base.post(ApiConstant.HAJJ_SERVICES_ADD_APPLICANT, applicant, {
      needs: ['transactionStatus'],
    });
  }

  validateApplication(registration: HajjRegistrationModel): Promise<HajjServicesRegisModel> {
    // First step of the registration. The reply has the type that `submitApplication` takes, so it
    // can be carried into the second step.
    return this.base.post(ApiConstant.HAJJ_SERVICES_REGISTRATION, registration, {
      needs: ['result'],
    });
  }

  submitApplication(request: HajjServicesRegisModel): Promise<HajjServicesRegisModel> {
    // Second step, on the same address as the check: only the verb PUT tells the two apart, so
    // changing it would change the step.
    return this.base.put(ApiConstant.HAJJ_SERVICES_REGISTRATION, request, { needs: ['result'] });
  }

  downloadHajjAckStatement(registration: HajjRegistrationModel): Promise<PdfReply> {
    // Takes the bare registration, as `validateApplication` does, and not the wrapper that
    // `submitApplication` sends and returns.
    return this.base.post(ApiConstant.HAJJ_SERVICES_REGISTER_ACK_DOWNLOAD, registration);
  }

  // The registration of wards

  getProfile(): Promise<CodedParticulars> {
    return this.base.get(ApiConstant.HAJJ_SERVICES_TRUSTEE_PROFILE, { needs: NOT_EMPTY });
  }

  validateTrustee(): Promise<unknown> {
    // The reply is typed `unknown` because its content is of no use to a caller: what counts is
    // whether the promise resolves or rejects.
    return this.base.get(ApiConstant.HAJJ_SERVICES_VAL_TRUSTEE);
  }

  getTrusteeList(): Promise<TrusteeListInitModel> {
    return this.base.get(ApiConstant.HAJJ_SERVICES_TRUSTEE_LIST, {
      needs: ['trusteeAccountList[]'],
    });
  }

  getActiveTokenList(result: TrusteeHajjRegModel): Promise<TrusteeTokenReply> {
    // The caller passes the bare registration and the wrapping under `result` happens here;
    // wrapping it beforehand would nest it twice.
    return this.base.post(
      ApiConstant.HAJJ_SERVICES_TRUSTEE_GET_ACTIVETOKENLIST,
      { result },
      { needs: ['result'] },
    );
  }

  submitTrustee(
    request: TrxReqResModel<TrusteeHajjRegModel>,
  ): Promise<{ result?: TrusteeHajjRegModel }> {
    // `result` is optional in the type and not listed under `needs`, so a caller has to cope with
    // a reply that lacks it.
    return this.base.put(ApiConstant.HAJJ_SERVICES_TRUSTEE_CONFIRMATION, request);
  }

  downloadTrusteeHajjAckStatement(registration: TrusteeHajjRegModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_TRUSTEE_ACK_DOWNLOAD, registration);
  }

  // Status, offer and flights

  retrieveRegistrationStatus(enquiry: HajjEnquiryModel): Promise<HajjRegistrationStatusModel> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_REGISTRATION_STATUS, enquiry, {
      needs: NOT_EMPTY,
    });
  }

  downloadCheckStatus(status: HajjRegistrationStatusModel): Promise<PdfReply> {
    // Expects the whole status object from `retrieveRegistrationStatus`, so a screen should keep
    // it unchanged until the download.
    return this.base.post(ApiConstant.HAJJ_SERVICES_REGISTRATION_STATUS_DOWNLOAD, status);
  }

  retrieveHajjOffer(enquiry: HajjEnquiryModel): Promise<HajjOfferModel> {
    // Unlike the status and flight enquiries this one sets no `needs`: having no offer is an
    // ordinary answer, recognised by the missing years, and not a failed call.
    return this.base.post(ApiConstant.HAJJ_SERVICES_OFFER, enquiry);
  }

  checkHajjTaggingOffer(tagging: HajjTaggingModel): Promise<HajjTaggingModel> {
    // The request and the reply share one model. Its `tag` may come as a number or a string, so
    // convert it before comparing: 1 and '1' mean the same.
    return this.base.post(ApiConstant.HAJJ_SERVICES_TAGGING_STATUS_OFFER, tagging);
  }

  performHajjTaggingOffer(tagging: HajjTaggingModel): Promise<HajjTaggingModel> {
    // Records the download, where `checkHajjTaggingOffer` only asks about it.
    return this.base.post(ApiConstant.HAJJ_SERVICES_PERFORM_TAGGING_OFFER, tagging);
  }

  retrieveHajjFlight(enquiry: HajjEnquiryModel): Promise<HajjFlightModel> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_FLIGHT, enquiry, { needs: NOT_EMPTY });
  }

  checkHajjTaggingFlight(tagging: HajjTaggingModel): Promise<HajjTaggingModel> {
    // The flight letter has its own pair of tagging addresses, so a note made for the offer letter
    // doesn't go through these calls.
    return this.base.post(ApiConstant.HAJJ_SERVICES_TAGGING_STATUS_FLIGHT, tagging);
  }

  performHajjTaggingFlight(tagging: HajjTaggingModel): Promise<HajjTaggingModel> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_PERFORM_TAGGING_FLIGHT, tagging);
  }

  // Courses

  /** "A": all lists. "S": the states of a course type, by its label. "D": the districts of a state, by its key. */
  getHajjForm(k: 'A' | 'S' | 'D', v: string): Promise<HajjCourseFormModel> {
    // A state need have no districts.
    const needs = { A: ['courseTypeList[]'], S: ['stateList[]'], D: [] }[k];
    // `k` picks both the query and the demand on the reply: ('S', label) needs `stateList[]`,
    // while 'D' has an empty list and so accepts a reply without districts.
    return this.base.get(ApiConstant.HAJJ_SERVICES_FORM, { params: { k, v }, needs });
  }

  retrieveHajjCourseList(search: HajjCourseSearchModel): Promise<HajjCourseListModel> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_COURSE, search, { needs: NOT_EMPTY });
  }

  downloadHajjCourse(address: string): Promise<Blob> {
    // The address comes from the caller instead of `ApiConstant`, and the result is a `Blob`, not
    // the `PdfReply` of the other downloads.
    return this.base.getResource(address, 'application/pdf');
  }

  // The appeal

  getHajjAppealUserInfo(): Promise<{ status?: string }> {
    return this.base.get(ApiConstant.HAJJ_SERVICES_APPEAL_GET_USER_INFO, { needs: ['status'] });
  }

  getHajjAppealFormData(): Promise<HajjAppealInitFormModel> {
    // The appeal uses one address for three steps: this GET fetches the lists of the form, a POST
    // checks the input and a PUT submits it.
    return this.base.get(ApiConstant.HAJJ_SERVICES_APPEAL_APPLY, { needs: ['categoryList[]'] });
  }

  validateHajjAppealFormInput(appeal: HajjAppealFormModel): Promise<HajjAppealFormModel> {
    // The checked appeal comes back in the same type, ready for `submitHajjAppealForm`; its
    // category code must be in it.
    return this.base.post(ApiConstant.HAJJ_SERVICES_APPEAL_APPLY, appeal, {
      needs: ['hajjAppealCategoryCode'],
    });
  }

  submitHajjAppealForm(appeal: HajjAppealFormModel): Promise<HajjAppealFormModel> {
    return this.base.put(ApiConstant.HAJJ_SERVICES_APPEAL_APPLY, appeal);
  }

  downloadHajjAppealAck(appeal: HajjAppealFormModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_APPEAL_ACK_DOWNLOAD, appeal);
  }

  checkHajjAppealStatus(year: string): Promise<HajjAppealStatusModel> {
    // The year becomes a path segment, so it is encoded: '1445/1446' turns into '1445%2F1446' and
    // stays one segment instead of two.
    return this.base.get(
      `${ApiConstant.HAJJ_SERVICES_APPEAL_CHECK_STATUS}/${encodeURIComponent(year)}`,
      { needs: NOT_EMPTY },
    );
  }

  downloadHajjAppealStatus(): Promise<PdfReply> {
    return this.base.get(ApiConstant.HAJJ_SERVICES_APPEAL_CHECK_STATUS_DOWNLOAD);
  }

  // Dam

  getDamInit(): Promise<DamInitModel> {
    return this.base.get(ApiConstant.HAJJ_SERVICES_DAM, { needs: ['damTypeList[]'] });
  }

  validateDamInput(dam: DamModel): Promise<DamModel> {
    // The reply has to bring `amountRM`. It is again a `DamModel`, the type that
    // `insertDamTransaction` takes.
    return this.base.post(ApiConstant.HAJJ_SERVICES_DAM_VALIDATION, dam, { needs: ['amountRM'] });
  }

  insertDamTransaction(dam: DamModel): Promise<DamModel> {
    // Commits with PUT, but on an address of its own, unlike the registration and the appeal. It
    // is the one call here that sets `flat`.
    return this.base.put(ApiConstant.HAJJ_SERVICES_DAM_ACK, dam, { flat: true });
  }

  downloadHajjDamAck(dam: DamModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.HAJJ_SERVICES_DAM_ACK_DOWNLOAD, dam);
  }
}
