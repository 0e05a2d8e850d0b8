/*
 * Shows the new picture after a successful change. It takes the picture from the submitted record,
 * which is the server's answer to the change and not the key that the user chose.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { submitted } from '@shared/flow/submitted';
import { pageTitle } from '@shared/nav/page-title';
import { SecureImageComponent } from '@shared/secure-image.component';

/** The new picture, as the server has stored it. */
@Component({
  selector: 'kx-change-secure-image-ack',
  imports: [OutcomeComponent, SecureImageComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ title | translate }}</h1>
      <kx-outcome outcome="success">
        <p>{{ 'SECURE.MY_PROFILE.CHANGE_SECURE_IMAGE.SUCCESS' | translate }}</p>
      </kx-outcome>
      <kx-secure-image
        caption="SECURE.MY_PROFILE.CHANGE_SECURE_IMAGE.YOUR_NEW_SECURE_IMAGE"
        [image]="newSecurityImage"
      />
    </div>
  `,
})
export class ChangeSecureImageAckComponent {
  protected readonly title = 'SECURE.MY_PROFILE.CHANGE_SECURE_IMAGE.TITLE';
  /**
   * May be undefined, as the type says. It is read once, so the page needs a submission before it
   * is created, which its route's guard asks for.
   */
  protected readonly newSecurityImage = submitted<{ securityImage?: string }>().record
    .securityImage;

  constructor() {
    pageTitle(this.title);
  }
}
