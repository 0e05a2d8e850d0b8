import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { TEXTS } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { TrusteeSummaryComponent } from './trustee-summary.component';

/** The child's application as the server accepted it. Confirm sends it back unchanged, without a TAC. */
@Component({
  selector: 'kx-account-opening-trustee-validation',
  imports: [FormFootComponent, TranslatePipe, TrusteeSummaryComponent],
  host: { class: 'page' },
  template: `
    <h1>{{ title | translate }}</h1>
    <kx-trustee-summary [form]="form" [chosen]="formSelectModel" />
    <kx-form-foot
      label="COMMON.BUTTON.CONFIRM"
      (pressed)="gotoAck()"
      quiet="COMMON.BUTTON.BACK"
      (quietPressed)="back()"
    />
  `,
})
export class AccountOpeningTrusteeValidationComponent {
  private readonly service = inject(TrusteeAccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly title = `${TEXTS}.HEADING`;
  protected readonly form = this.service.model ?? {};
  protected readonly formSelectModel = this.service.formSelectModel;

  constructor() {
    pageTitle(this.title);
  }

  protected readonly gotoAck = finalSubmit({
    send: () => this.service.accOpenTrusteeAck(this.form),
    acknowledgement: RouteConstant.SECURE_ACC_OPEN_TRUSTEE + RouteConstant.ACKNOWLEDGEMENT,
  });

  protected back(): void {
    this.shared.navigate(RouteConstant.SECURE_ACC_OPEN_TRUSTEE_INPUT2);
  }
}
