/*
 * Thanks the user for his feedback and offers the way back to the dashboard. It reads no record
 * and makes no request: the outcome is fixed as a success in the template, so it looks the same at
 * each opening.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';

/** The fund's thanks. */
@Component({
  selector: 'kx-customer-feedback-acknowledgement',
  imports: [FormFootComponent, OutcomeComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.CUSTOMER_FEEDBACK.CUSTOMER_FEEDBACK_FORM' | translate }}</h1>
    <kx-outcome outcome="success">
      <p>{{ 'SECURE.CUSTOMER_FEEDBACK.ACK_MESSAGE' | translate }}</p>
    </kx-outcome>
    <kx-form-foot label="COMMON.BUTTON.BACK_TO_DASHBOARD" (pressed)="openDashboard()" />
  `,
})
export class CustomerFeedbackAcknowledgementComponent {
  private readonly shared = inject(SharedService);

  constructor() {
    // The same text as the heading, so the title and the screen agree.
    pageTitle('SECURE.CUSTOMER_FEEDBACK.CUSTOMER_FEEDBACK_FORM');
  }

  /**
   * Runs on the one button of the page, through the output `pressed` of its foot.
   */
  protected openDashboard(): void {
    this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  }
}
