import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { ApplicantsComponent } from '@shared/flow/applicants.component';
import { OtpComponent } from '@shared/flow/otp.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { HajjApplicantModel } from '../registration/registration.records';
import { APPLICANTS } from './applicant-tables';

/** The people of a registration of either kind to read over, and its TAC. */
@Component({
  selector: 'kx-registration-review',
  imports: [ApplicantsComponent, FormFootComponent, FormsModule, OtpComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ heading() | translate }}</h1>
      <kx-applicants [table]="table" [applicants]="applicants()" />
      <kx-otp />
      @if (applicants().length) {
        <kx-form-foot
          label="COMMON.BUTTON.CONFIRM_REGISTRATION"
          quiet="COMMON.BUTTON.AMEND"
          [backTo]="backTo()"
          (pressed)="confirmed.emit()"
        />
      }
    </form>
  `,
})
export class RegistrationReviewComponent {
  /** Dictionary key. */
  readonly heading = input.required<string>();
  readonly applicants = input.required<readonly HajjApplicantModel[]>();
  /** The form, where its people are amended. */
  readonly backTo = input.required<string>();
  readonly confirmed = output();

  protected readonly table = APPLICANTS;

  constructor() {
    pageTitle(this.heading);
  }
}
