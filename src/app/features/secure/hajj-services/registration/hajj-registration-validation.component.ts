import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService } from '@shared/flow/otp.service';
import { HajjServicesService } from '../hajj-services.service';
import { RegistrationReviewComponent } from '../registration-index/registration-review.component';
import { HajjRegistrationDraft } from './hajj-registration-draft';

/** Registers the user and his companions. */
@Component({
  selector: 'kx-hajj-registration-validation',
  imports: [RegistrationReviewComponent],
  template: `
    <kx-registration-review
      heading="SECURE.HAJJ_SERVICES.REGISTRATION"
      [applicants]="applicantList"
      [backTo]="input"
      (confirmed)="confirmRegistration()"
    />
  `,
})
export class HajjRegistrationValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(HajjServicesService);

  private readonly validation = this.drafts.of(HajjRegistrationDraft).hajjServicesRegisModel;
  protected readonly input = RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION_INPUT;
  protected readonly applicantList = this.validation?.result?.entry ?? [];

  protected readonly confirmRegistration = finalSubmit({
    send: async () => {
      const authContext = this.otp.getAuthContextModel();
      return (await this.service.submitApplication({ ...this.validation, authContext })).result;
    },
    done: () => this.drafts.end(HajjRegistrationDraft),
    acknowledgement:
      RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION + RouteConstant.ACKNOWLEDGEMENT,
  });
}
