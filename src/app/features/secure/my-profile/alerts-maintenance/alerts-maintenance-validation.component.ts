/*
 * Shows the alerts as the server validated them, asks for the one-time code and sends them off, or
 * goes back to amend them. It works on the draft that the input page filled, and its route is
 * guarded so that `userAlertModel` is there. Confirming returns the validated alerts as the record
 * for the acknowledgement and ends the draft; amending keeps the draft and carries the validated
 * values back into its form.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { UserAlertValidation } from '../my-profile.records';
import { MyProfileService } from '../my-profile.service';
import { AlertsDraft } from './alerts-draft';
import { AlertsSummaryComponent } from './alerts-summary.component';

@Component({
  selector: 'kx-alerts-maintenance-validation',
  imports: [AlertsSummaryComponent, FormFootComponent, FormsModule, OtpComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1 class="always">{{ 'SECURE.MY_PROFILE.ALERTS.TITLE_CONFIRM' | translate }}</h1>
      <kx-alerts-summary [alerts]="validation.result" />
      <kx-otp />
      <kx-form-foot
        label="COMMON.BUTTON.CONFIRM"
        quiet="COMMON.BUTTON.AMEND"
        (pressed)="confirmAlerts()"
        (quietPressed)="amend()"
      />
    </form>
  `,
})
export class AlertsMaintenanceValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);

  private readonly draft = this.drafts.of(AlertsDraft);
  /**
   * Read once, when the component is created. The cast relies on the route's guard, without which
   * `validation.result` could fail in the template.
   */
  protected readonly validation = this.draft.userAlertModel as UserAlertValidation;

  constructor() {
    pageTitle('SECURE.MY_PROFILE.ALERTS.TITLE');
  }

  protected readonly confirmAlerts = finalSubmit({
    send: async () => {
      const authContext = this.otp.getAuthContextModel();
      // The whole validation goes back to the server, not just its `result`, with the user's
      // authentication added.
      await this.service.submitUserAlert({ ...this.validation, authContext });
      return this.validation.result;
    },
    // The draft is finished with the submission, so a later visit to the input page loads the
    // alerts afresh.
    done: () => this.drafts.end(AlertsDraft),
    acknowledgement: RouteConstant.SECURE_MY_PROFILE_ALERTS + RouteConstant.ACKNOWLEDGEMENT,
  });

  /**
   * `AlertsForm.amend` matches rows by position, so the validated rows must stand in the order of
   * the form's rows. It runs before the navigation, because the input page takes the form from the
   * draft as it finds it.
   */
  protected amend(): void {
    this.draft.form()?.amend(this.validation.result);
    this.shared.navigate(RouteConstant.SECURE_MY_PROFILE_ALERTS, 'back');
  }
}
