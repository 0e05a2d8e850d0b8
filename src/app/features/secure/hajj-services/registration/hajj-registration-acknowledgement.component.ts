import { Component, inject } from '@angular/core';
import { showDateTime } from '@core/text/dates';
import { HajjServicesService } from '../hajj-services.service';
import { hijriYear } from '../hijri-year';
import {
  RegistrationEnding,
  RegistrationOutcomeComponent,
} from '../registration-index/registration-outcome.component';
import { HajjRegistrationSlipComponent } from './hajj-registration-slip.component';
import { HajjRegistrationModel } from './registration.records';

/** How the registration of the user and his companions ended. */
@Component({
  selector: 'kx-hajj-registration-acknowledgement',
  imports: [HajjRegistrationSlipComponent, RegistrationOutcomeComponent],
  template: `
    <kx-registration-outcome [ending]="ending" />
    <kx-hajj-registration-slip />
  `,
  styles: `
    /* A long list under the slip would bring a second page, and the slip again on it. */
    @media print {
      kx-registration-outcome {
        display: none;
      }
    }
  `,
})
export class HajjRegistrationAcknowledgementComponent {
  private readonly service = inject(HajjServicesService);

  protected readonly ending: RegistrationEnding<HajjRegistrationModel> = {
    title: 'SECURE.HAJJ_SERVICES.REGISTRATION',
    messages: {
      success: 'SECURE.HAJJ_SERVICES.REGISTRATION_ACK_MESSAGE',
      failed: 'SECURE.HAJJ_SERVICES.REGISTRATION_ACK_FAILED',
    },
    reference: ({ hostRefNo }) => hostRefNo,
    year: ({ allocateYear }) => hijriYear(allocateYear),
    time: ({ regDateTime }) => showDateTime(regDateTime),
    applicants: ({ entry }) => entry ?? [],
    download: (registration) => this.service.downloadHajjAckStatement(registration),
    fileName: 'hajj.pdf',
  };
}
