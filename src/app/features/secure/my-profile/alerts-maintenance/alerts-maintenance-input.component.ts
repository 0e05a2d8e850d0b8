/*
 * Lets the user edit the alerts and has the server validate them before the confirmation page. The
 * form lives in an `AlertsDraft` that this page shares with the confirmation page, so a return
 * from there finds the edits again. On a first visit `opening` loads the alerts, keeps them
 * untouched for Clear and edits a copy. `submit` stores the validated answer in the draft and only
 * then navigates, since the next route asks for it.
 */
import { Component, OnInit, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { MyProfileService } from '../my-profile.service';
import { AlertsDraft } from './alerts-draft';
import { AlertsForm } from './alerts-form';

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
  private readonly shared = inject(SharedService);

  protected readonly title = 'SECURE.MY_PROFILE.ALERTS.TITLE';
  /**
   * Gives a list with one text: an amount of 50 becomes `['MYR 50']`.
   */
  protected readonly inRinggit = (amount: string | number) => [`MYR ${amount}`];
  private readonly draft = inject(Drafts).open(AlertsDraft);
  protected readonly form = this.draft.form;
  protected readonly opening = new Opening(async (ask) => {
    // A form already in the draft means the user has come back to amend; loading again would
    // overwrite the edits.
    if (this.form()) return;
    this.draft.loaded = await ask(this.service.getUserAlertForm());
    // The form changes its rows in place, so it gets a copy; otherwise `loaded` would change with
    // it and Clear would have nothing to restore.
    this.form.set(new AlertsForm(structuredClone(this.draft.loaded)));
  });

  constructor() {
    pageTitle(this.title);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly submit = onTap(async () => {
    // Needs a loaded form: the cast only quiets the compiler, and an undefined form would throw
    // here.
    const alerts = structuredClone((this.form() as AlertsForm).userAlertModel);
    const validation = await this.service.validateUserAlert(alerts);
    // If the validation fails, the `await` throws and neither the draft, the tokens nor the route
    // changes.
    this.draft.userAlertModel = validation;
    this.otp.setActiveTokenList(validation.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_MY_PROFILE_ALERTS + RouteConstant.VALIDATION);
  });

  /**
   * Takes the marks off the controls without resetting their values, then swaps in a form made
   * from a fresh copy of `loaded`, so that Clear works any number of times.
   */
  protected clear({ control }: NgForm): void {
    control.markAsPristine();
    control.markAsUntouched();
    const { loaded } = this.draft;
    if (loaded) this.form.update((form) => form?.restored(structuredClone(loaded)));
  }
}
