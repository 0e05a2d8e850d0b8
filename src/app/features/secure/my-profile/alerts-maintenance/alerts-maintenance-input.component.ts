import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { UserAlertModel } from '../my-profile.records';
import { MyProfileService } from '../my-profile.service';
import { SessionItemsService } from '../session-items.service';
import { AlertsForm } from './alerts-form';

/** The session item with the alerts as they were loaded. */
const LOADED = 'userAlertModel';

/** Which e-mails the fund sends the user. */
@Component({
  selector: 'kx-alerts-maintenance-input',
  imports: [FORM_KIT, TranslatePipe],
  templateUrl: './alerts-maintenance-input.component.html',
  styles: `
    .email {
      display: block;
      overflow-wrap: anywhere;
    }

    .alert {
      display: grid;
      gap: var(--space-2);
      padding: var(--space-3);
      border: 1px solid var(--line);
      border-radius: var(--radius);

      &.on {
        background: var(--brand-tint);
      }
    }

    .pair {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-6);
    }
  `,
})
export class AlertsMaintenanceInputComponent implements OnInit {
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  private readonly sessionItems = inject(SessionItemsService);
  private readonly shared = inject(SharedService);

  protected readonly title = 'SECURE.MY_PROFILE.ALERTS.TITLE';
  protected readonly inRinggit = (amount: string | number) => [`MYR ${amount}`];
  protected readonly form = signal<AlertsForm | undefined>(undefined);

  constructor() {
    pageTitle(this.title);
  }

  ngOnInit(): void {
    const { editedAlerts, userAlertModel } = this.service;
    if (editedAlerts) this.form.set(new AlertsForm(structuredClone(editedAlerts)));
    else if (userAlertModel)
      this.form.set(new AlertsForm(structuredClone(userAlertModel.result), true));
    else void this.load();
  }

  protected readonly submit = submitOnce(async () => {
    const alerts = structuredClone((this.form() as AlertsForm).userAlertModel);
    this.service.editedAlerts = alerts;
    const validation = await this.service.validateUserAlert(alerts);
    this.service.editedAlerts = undefined;
    this.service.userAlertModel = validation;
    this.otp.setActiveTokenList(validation.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_MY_PROFILE_ALERTS + RouteConstant.VALIDATION);
  });

  protected clear({ control }: NgForm): void {
    control.markAsPristine();
    control.markAsUntouched();
    this.form.update((form) =>
      form?.restored(this.sessionItems.getSessionItem(LOADED) as UserAlertModel),
    );
  }

  private async load(): Promise<void> {
    const alerts = await this.service.getUserAlertForm();
    this.sessionItems.setSessionItem(LOADED, alerts);
    this.form.set(new AlertsForm(alerts));
  }
}
