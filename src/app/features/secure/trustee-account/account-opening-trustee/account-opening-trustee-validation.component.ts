import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { finalSubmit } from '@shared/flow/final-submit';
import { TEXTS } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { TrusteeSummaryComponent } from './trustee-summary.component';

/** The child's application as the server accepted it. Confirm sends it back unchanged, without a TAC. */
@Component({
  selector: 'kx-account-opening-trustee-validation',
  imports: [ConfirmationComponent, TrusteeSummaryComponent],
  template: `
    <kx-confirmation [heading]="title" (confirmed)="gotoAck()" (back)="back()">
      <kx-trustee-summary [form]="form" [chosen]="formSelectModel" />
    </kx-confirmation>
  `,
})
export class AccountOpeningTrusteeValidationComponent {
  private readonly service = inject(TrusteeAccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly title = `${TEXTS}.HEADING`;
  protected readonly form = this.service.model ?? {};
  protected readonly formSelectModel = this.service.formSelectModel;

  protected readonly gotoAck = finalSubmit({
    send: () => this.service.accOpenTrusteeAck(this.form),
    acknowledgement: RouteConstant.SECURE_ACC_OPEN_TRUSTEE + RouteConstant.ACKNOWLEDGEMENT,
  });

  protected back(): void {
    this.shared.navigate(RouteConstant.SECURE_ACC_OPEN_TRUSTEE_INPUT2);
  }
}
