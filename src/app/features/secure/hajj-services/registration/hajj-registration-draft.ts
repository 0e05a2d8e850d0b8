import { signal } from '@angular/core';
import { HajjEnquiryModel } from '../hajj-services.records';
import { HajjApplicantModel, HajjServicesRegisModel } from './registration.records';

/** The registration of the user and his companions, from the first of them to the confirmation. */
export class HajjRegistrationDraft {
  readonly applicantList = signal<HajjApplicantModel[]>([]);
  /** The add card is open, and this was typed in it. */
  readonly isAdding = signal(false);
  companion: HajjEnquiryModel = {};
  /** The reply of the validation, which is the body of the submit. */
  hajjServicesRegisModel?: HajjServicesRegisModel;
}
