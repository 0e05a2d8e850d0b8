/*
 * Shows the alerts that were just submitted, under a message of success, and leads back to the
 * profile. The alerts come from the submitted record and not from the draft, since the
 * confirmation page ends the draft once the submission is done.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { submitted } from '@shared/flow/submitted';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { UserAlertModel } from '../my-profile.records';
import { AlertsSummaryComponent } from './alerts-summary.component';

@Component({
  selector: 'kx-alerts-maintenance-acknowledgement',
  imports: [AlertsSummaryComponent, FormFootComponent, OutcomeComponent, TranslatePipe],
  template: `
    <div class="page">
      <kx-outcome outcome="success" words="SECURE.MY_PROFILE.ALERTS.TITLE_SUCCESSFUL" isHeading>
        <p>{{ 'SECURE.MY_PROFILE.ALERTS.SUCCESS' | translate }}</p>
      </kx-outcome>
      <kx-alerts-summary [alerts]="alerts" />
      <kx-form-foot label="SECURE.MY_PROFILE.ALERTS.DONE" (pressed)="done()" />
    </div>
  `,
})
export class AlertsMaintenanceAcknowledgementComponent {
  private readonly shared = inject(SharedService);

  /**
   * The type argument must match what `send` on the confirmation page returns, which is the
   * `result` of the validation.
   */
  protected readonly alerts = submitted<UserAlertModel>().record;

  constructor() {
    pageTitle('SECURE.MY_PROFILE.ALERTS.TITLE');
  }

  /**
   * The foot's only button calls this; nothing is sent any more.
   */
  protected done(): void {
    this.shared.navigate(RouteConstant.SECURE_MY_PROFILE);
  }
}
