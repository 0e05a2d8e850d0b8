import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';

/** The fund's thanks. */
@Component({
  selector: 'kx-customer-feedback-acknowledgement',
  imports: [OutcomeComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <kx-outcome
      outcome="success"
      [heading]="'SECURE.CUSTOMER_FEEDBACK.CUSTOMER_FEEDBACK_FORM' | translate"
    >
      <p>{{ 'SECURE.CUSTOMER_FEEDBACK.ACK_MESSAGE' | translate }}</p>
    </kx-outcome>
    <button type="button" class="primary" (click)="openDashboard()">
      {{ 'COMMON.BUTTON.BACK_TO_DASHBOARD' | translate }}
    </button>
  `,
})
export class CustomerFeedbackAcknowledgementComponent {
  private readonly shared = inject(SharedService);

  protected openDashboard(): void {
    this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  }
}
