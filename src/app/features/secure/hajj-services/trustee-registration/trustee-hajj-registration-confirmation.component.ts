/*
 * Shows the ticked wards for a last look and submits them. All it works on is the validation reply
 * that the input step left in the draft: its result gives both the applicants on screen and the
 * body to send, and its tokens go along with that body. The input step must therefore have run
 * first, which the route's guard checks.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService } from '@shared/flow/otp.service';
import { HajjServicesService } from '../hajj-services.service';
import { RegistrationReviewComponent } from '../registration-index/registration-review.component';
import { TrusteeRegistrationDraft } from './trustee-registration-draft';
import { TrusteeTokenReply } from './trustee-registration.records';
import { wardsAsApplicants } from './wards';

/** Registers the wards who were ticked. */
@Component({
  selector: 'kx-trustee-hajj-registration-confirmation',
  imports: [RegistrationReviewComponent],
  template: `
    <kx-registration-review
      heading="SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION"
      [applicants]="trusteeList"
      [backTo]="input"
      (confirmed)="confirmRegistration()"
    />
  `,
})
export class TrusteeHajjRegistrationConfirmationComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(HajjServicesService);

  /**
   * Read once, when the component is constructed. The cast drops the undefined that the draft
   * allows; without a reply, reading `result` for the list below would throw.
   */
  private readonly validation = this.drafts.of(TrusteeRegistrationDraft)
    .trusteeHajjInputRes as TrusteeTokenReply;
  protected readonly input = RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION_INPUT;
  protected readonly trusteeList = wardsAsApplicants(this.validation.result);

  protected readonly confirmRegistration = finalSubmit({
    send: async () => {
      // The record sent is the validated one from the reply, not the ticks as they stand in the
      // draft.
      const body = this.otp.submitBody(this.validation.result, this.validation);
      return (await this.service.submitTrustee(body)).result;
    },
    // Ends the whole draft, ticks and validation reply together, as both belong to the
    // registration just sent.
    done: () => this.drafts.end(TrusteeRegistrationDraft),
    acknowledgement: RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION_ACKNOWLEDGEMENT,
  });
}
