/*
 * Collects the identity number and the account number, sends them to the server and keeps the
 * returned token for the steps that follow. The fields and the request work on one record of the
 * draft, so nothing has to be copied between them.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { RegistrationDraft } from './registration-draft';
import { RegistrationService } from './registration.service';

/** First step: who the depositor is. */
@Component({
  selector: 'kx-registration1',
  imports: [FORM_KIT, TranslatePipe],
  template: `
    <form #form="ngForm" class="page">
      <h1>{{ 'PUBLIC.REGISTRATION.TITLE' | translate }}</h1>
      <h2>{{ 'PUBLIC.REGISTRATION.CUSTOMER_DETAILS' | translate }}</h2>
      <section class="card">
        <kx-text-field
          label="PUBLIC.REGISTRATION.ID_NUMBER"
          [record]="regModel"
          member="idNo"
          [max]="12"
          identity
          required
        />
        <kx-text-field
          label="PUBLIC.REGISTRATION.KX_ACCOUNT_NUMBER"
          [record]="regModel"
          member="accountNo"
          kind="number"
          [exactly]="15"
          [messages]="{ minlength: 'MUST_BE_CHARS_LENGTH' }"
          required
        />
      </section>
      <kx-form-foot
        (pressed)="gotoRegistration2()"
        quiet="COMMON.BUTTON.CLEAR"
        (quietPressed)="form.resetForm()"
      />
    </form>
  `,
})
export class Registration1Component {
  private readonly registration = inject(RegistrationService);
  private readonly shared = inject(SharedService);

  /**
   * This step calls begin where the later ones call of: here the draft starts, there it is picked
   * up.
   */
  protected readonly regModel = inject(Drafts).begin(RegistrationDraft).RegDisplayModel;

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
  }

  /**
   * The token must be in the record before the navigation, because the guard of the second step
   * looks for it. If the request fails, neither line after it runs and the user stays here with
   * his input.
   */
  protected readonly gotoRegistration2 = onTap(async () => {
    const { tokenId } = await this.registration.submitRegInput(this.regModel);
    // The third step sends it again, both to request a TAC and to have it checked.
    this.regModel.tokenId = tokenId;
    this.shared.navigate(RouteConstant.PUBLIC_REGISTRATION2);
  });
}
