/*
 * Shows how the registration of the wards ended by handing the shared outcome component a
 * description of this kind of registration: its texts, how to read a record, and how to fetch the
 * statement. The class does not look up the record itself; the functions in the description
 * receive it as an argument.
 */
import { Component, inject } from '@angular/core';
import { HajjServicesService } from '../hajj-services.service';
import { hijriYear } from '../hijri-year';
import {
  RegistrationEnding,
  RegistrationOutcomeComponent,
} from '../registration-index/registration-outcome.component';
import { TrusteeHajjRegModel } from './trustee-registration.records';
import { wardsAsApplicants } from './wards';

/** How the registration of the wards ended. */
@Component({
  selector: 'kx-trustee-hajj-registration-acknowledgement',
  imports: [RegistrationOutcomeComponent],
  template: `<kx-registration-outcome [ending]="ending" />`,
})
export class TrusteeHajjRegistrationAcknowledgementComponent {
  private readonly service = inject(HajjServicesService);

  protected readonly ending: RegistrationEnding<TrusteeHajjRegModel> = {
    title: 'SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION',
    messages: {
      success: 'SECURE.HAJJ_SERVICES.TRUSTEE_REGISTRATION_ACK_MSG_SUCCESS',
      failed: 'SECURE.HAJJ_SERVICES.TRUSTEE_REGISTRATION_ACK_MGS_FAILED',
    },
    reference: ({ refNo }) => refNo,
    // The expected year goes through hijriYear, while the reference and the time are shown as they
    // stand in the record.
    year: ({ hajjExpectedYear }) => hijriYear(hajjExpectedYear),
    time: ({ regDateTime }) => regDateTime,
    applicants: wardsAsApplicants,
    // An arrow function, so that `this` is still the component when the outcome component calls it
    // later.
    download: (registration) => this.service.downloadTrusteeHajjAckStatement(registration),
    fileName: 'trusteehajj.pdf',
  };
}
