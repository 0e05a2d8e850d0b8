/*
 * Gathers login name, password, picture and branch, and completes the registration. On opening,
 * the branches and the terms are loaded side by side, while the pictures come from the reply of
 * the TAC check. The final request joins that reply with the input; its answer goes into the draft
 * for the acknowledgement screen.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { encryptValues } from '@core/session/encryption';
import { scrollToTop } from '@core/shared.service';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { closeFormAfterAbsence } from '@shared/flow/leaving';
import { outcomeOf } from '@shared/flow/outcome';
import { TncService } from '@shared/flow/tnc.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { PasswordPairComponent } from '@shared/form/password-pair.component';
import { PictureTilesComponent } from '@shared/form/picture-tiles.component';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { RegistrationDraft } from './registration-draft';
import { LoginDetails, RegistrationFormModel, RegistrationService } from './registration.service';

/** Last step: how the depositor will log in. */
@Component({
  selector: 'kx-registration4',
  imports: [FORM_KIT, PasswordPairComponent, PictureTilesComponent, TranslatePipe],
  templateUrl: './registration4.component.html',
  styles: `
    @use 'pieces/terms';

    .terms {
      white-space: pre-line;
    }
  `,
})
export class Registration4Component implements OnInit {
  private readonly drafts = inject(Drafts);
  private readonly popups = inject(PopupsService);
  private readonly registration = inject(RegistrationService);
  private readonly tnc = inject(TncService);

  /**
   * Sent back whole with the last request, so it must not be trimmed to the pictures.
   */
  private readonly authRegModel = this.drafts.of(RegistrationDraft).authRegModel;
  /** Lives and ends with this screen, since it holds the password in clear. */
  protected readonly login: LoginDetails = {
    ibsUserId: '',
    ibsUserPwrd: '',
    confirmIbsUserPwrd: '',
    preferredName: '',
    secureWordImage: '',
    termConditions: false,
  };
  /**
   * This name and that of the confirmation are members of the login record and must change
   * together with it.
   */
  protected readonly password = { name: 'ibsUserPwrd', label: 'PUBLIC.REGISTRATION.PASSWORD' };
  protected readonly confirmation = {
    name: 'confirmIbsUserPwrd',
    label: 'PUBLIC.REGISTRATION.CONFIRM_PASSWORD',
  };
  protected readonly place: Pick<RegistrationFormModel, 'state' | 'registeredBranch'> = {};

  /**
   * Undefined means not loaded yet, here as for the branches and the terms; the loaders below go
   * by that.
   */
  protected readonly states = signal<OptionModel[] | undefined>(undefined);
  protected readonly branches = signal<BranchesByState | undefined>(undefined);
  protected readonly pictures = this.authRegModel?.secureImageList ?? [];
  protected readonly terms = signal<string | undefined>(undefined);
  /**
   * Both loaders skip what they already have, so another run asks only for what is missing.
   */
  protected readonly opening = new Opening((ask) =>
    Promise.all([this.loadBranches(ask), this.loadTerms(ask)]),
  );

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
    closeFormAfterAbsence();
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected clearFields(form: NgForm): void {
    form.resetForm();
    scrollToTop();
  }

  protected readonly gotoRegistrationAck = finalSubmit({
    send: async () => {
      // The order of the spreads counts. The login record brings both passwords and the picture
      // key in clear, and the encrypted values after it replace them; placed before it, they would
      // be overwritten by the clear ones.
      const reply = await this.registration.completeReg({
        ...this.authRegModel,
        ...this.login,
        ibsUserPwrd: encryptValues(this.login.ibsUserPwrd),
        confirmIbsUserPwrd: encryptValues(this.login.confirmIbsUserPwrd),
        secureWordImage: encryptValues(this.login.secureWordImage),
        ...this.place,
        tncContent: this.terms(),
      });
      // A reply can arrive and still be a refusal. The reason is shown first, and the throw then
      // keeps the refusal from being returned as a completed registration.
      if (outcomeOf(reply.transactionStatus?.status) === 'failed') {
        this.popups.showRefusal(reply.transactionStatus);
        throw new RequestFailure(0);
      }
      // Who is registered gets the picture that he has chosen.
      return reply.secureWordImage ? reply : undefined;
    },
    unanswered: 'PUBLIC.REGISTRATION.UNANSWERED',
    done: (reply) => {
      // The acknowledgement's guard and screen both read the reply from the draft.
      this.drafts.begin(RegistrationDraft).completedReg = reply;
    },
    acknowledgement: RouteConstant.PUBLIC_REGISTRATION_ACK,
  });

  private async loadBranches(ask: Ask): Promise<void> {
    // The branches come last, so once they are here the states are too.
    if (this.branches()) return;
    // If only the second request failed before, the states are still held and aren't fetched
    // again.
    const states = this.states() ?? (await ask(this.registration.getStateList())).typeOptions;
    this.states.set(states);
    this.branches.set(await ask(this.registration.getRegisteredBranch(states)));
  }

  /** Where they can't be loaded the form stays usable. */
  private async loadTerms(ask: Ask): Promise<void> {
    if (this.terms()) return;
    // A failure becomes undefined here, as a rejection would make the whole opening fail along
    // with the branches. The terms then remain unset, and the next run tries them again.
    const terms = await ask(this.tnc.getTnc('termsConditions.FTR').catch(() => undefined));
    this.terms.set(terms?.content);
  }
}
