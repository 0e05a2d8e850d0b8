/*
 * Changes the password, with the old one, the new one twice and a one-time code. `reply` loads the
 * form, and its answer says whether the password has expired; that one flag sets the title, takes
 * the way back away and tells the acknowledgement to end the login. What is typed is kept in a
 * `PasswordDraft`, which ends when the submission is done.
 */
import { Component, OnInit, computed, inject, viewChild } from '@angular/core';
import { NgForm, Validators } from '@angular/forms';
import { encryptValues } from '@core/session/encryption';
import { InitService } from '@core/start/init.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { PasswordPairComponent } from '@shared/form/password-pair.component';
import { SecretDirective } from '@shared/form/secret.directive';
import { RuleDirective } from '@shared/form/validators';
import { NavService } from '@shared/nav/nav.service';
import { pageTitle } from '@shared/nav/page-title';
import { PasswordModel } from '../my-profile.records';
import { MyProfileService } from '../my-profile.service';
import { tacForm } from '../tac-form';

const TEXTS = 'SECURE.MY_PROFILE.CHANGE_PASSWORD';

/**
 * The class is also the key under which the draft is opened and ended.
 */
class PasswordDraft implements PasswordModel {
  oldPassword = '';
  newPassword = '';
  confirmPassword = '';
}

/** A new password. Once the old one has expired, the only other way out of this page is the log-out. */
@Component({
  selector: 'kx-change-password',
  imports: [
    FORM_KIT,
    OtpComponent,
    PasswordPairComponent,
    RuleDirective,
    SecretDirective,
    TranslatePipe,
  ],
  templateUrl: './change-password.component.html',
})
export class ChangePasswordComponent implements OnInit {
  private readonly nav = inject(NavService);
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  /**
   * Can be read only once the view exists; `clear` does so on the user's tap.
   */
  private readonly form = viewChild.required(NgForm);

  protected readonly limits = inject(InitService).passwordLimits();
  /**
   * Uses `limits`, so it has to stay below it.
   */
  protected readonly notTooLong = Validators.maxLength(this.limits.maxLength);
  /**
   * `clear` finds the control by this name, so the name has to match the one in the form.
   */
  protected readonly password = { name: 'newPassword', label: `${TEXTS}.NEW_PASSWORD` };
  protected readonly confirmation = { name: 'confirmPassword', label: `${TEXTS}.CONFIRM_PASSWORD` };
  private readonly drafts = inject(Drafts);
  protected readonly passwordModel = this.drafts.open(PasswordDraft);

  /**
   * The second function receives the answer and acts only if the password has expired.
   */
  protected readonly reply = tacForm(
    () => this.service.getChangePasswordForm(),
    ({ result }) => result.passwordExpired && this.takeWayBackAway(),
  );
  /**
   * False until the answer has arrived, so the page starts with the ordinary title.
   */
  private readonly forceChangePassword = computed(() => !!this.reply()?.result.passwordExpired);
  protected readonly title = computed(
    () => `${TEXTS}.${this.forceChangePassword() ? 'FORCE_CHANGE_PASSWORD' : 'TITLE'}`,
  );

  constructor() {
    // The signal itself is passed, not its value, because the title may change once the answer is
    // in.
    pageTitle(this.title);
  }

  ngOnInit(): void {
    void this.reply.opening.run();
  }

  protected readonly gotoPasswordAckPage = finalSubmit({
    send: async () => {
      // Read when the user submits, so the request carries the latest input. Each of the three
      // values is encrypted by itself.
      const { oldPassword, newPassword, confirmPassword } = this.passwordModel;
      await this.service.submitPasswordUpdate({
        result: {
          oldPassword: encryptValues(oldPassword),
          newPassword: encryptValues(newPassword),
          confirmPassword: encryptValues(confirmPassword),
        },
        authContext: this.otp.getAuthContextModel(),
      });
      // Becomes the record of the acknowledgement, which has no other way to learn that the change
      // was forced.
      return { forceChangePassword: this.forceChangePassword() };
    },
    unanswered: `${TEXTS}.UNANSWERED`,
    // Drops the typed passwords with the draft.
    done: () => this.drafts.end(PasswordDraft),
    acknowledgement:
      RouteConstant.SECURE_MY_PROFILE_CHANGE_PASSWORD + RouteConstant.ACKNOWLEDGEMENT,
  });

  /** The TAC stays. */
  protected clear(): void {
    // Resets the three controls by name, since a reset of the whole form would reach further than
    // the passwords. The old password's control is called `currentPassword`, unlike its field
    // `oldPassword` in the model; a name without a control would throw here.
    for (const name of ['currentPassword', this.password.name, this.confirmation.name])
      this.form().controls[name].reset();
  }

  /**
   * Runs only for an expired password, from the callback of `reply`.
   */
  private takeWayBackAway(): void {
    this.nav.look.set('focused');
    this.service.disableGoBack.next(true);
  }
}
