/*
 * Shows the current picture, offers others to choose from and submits the choice with a one-time
 * code. `reply` brings both the current picture and the list; until it is there, the list is empty
 * and the code's field is absent. The chosen key is written into a draft, and the server's answer
 * to the submission is handed to the acknowledgement.
 */
import { Component, OnInit, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { PictureTilesComponent } from '@shared/form/picture-tiles.component';
import { pageTitle } from '@shared/nav/page-title';
import { SecureImageComponent } from '@shared/secure-image.component';
import { SecureImageModel } from '../my-profile.records';
import { MyProfileService } from '../my-profile.service';
import { tacForm } from '../tac-form';

class PictureDraft implements SecureImageModel {
  /**
   * Undefined before a choice is made, and null after Clear, because `resetForm` without values
   * sets the controls to null. The `required` on the tiles treats both as no choice.
   */
  securityImageKey?: string | null;
}

/** Another picture for the login screen, by which the user knows that it is the fund's. */
@Component({
  selector: 'kx-change-secure-image',
  imports: [FORM_KIT, OtpComponent, PictureTilesComponent, SecureImageComponent, TranslatePipe],
  template: `
    @let newPicture = 'SECURE.MY_PROFILE.CHANGE_SECURE_IMAGE.NEW_SECURE_IMAGE';
    <form #form="ngForm" class="page">
      <h1>{{ title | translate }}</h1>
      <kx-secure-image
        caption="SECURE.MY_PROFILE.CHANGE_SECURE_IMAGE.CURRENT_SECURE_IMAGE"
        [image]="reply()?.result?.userSecurityImage"
      />
      <section class="card">
        <h2>{{ newPicture | translate }}</h2>
        <p>{{ 'PUBLIC.REGISTRATION.SECURE_IMAGE_MESSAGE' | translate }}</p>
        <kx-field [label]="newPicture" group quiet mark>
          <kx-picture-tiles
            name="secure-image-radio"
            [(ngModel)]="newSecureImage.securityImageKey"
            required
            [pictures]="reply()?.result?.securityImageList ?? []"
            [called]="newPicture"
          />
        </kx-field>
      </section>
      @if (reply()) {
        <kx-otp />
      }
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        quiet="COMMON.BUTTON.CLEAR"
        [waitsFor]="reply.opening"
        (pressed)="gotoSecureImageAck()"
        (quietPressed)="form.resetForm()"
      />
    </form>
  `,
})
export class ChangeSecureImageComponent implements OnInit {
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);

  protected readonly title = 'SECURE.MY_PROFILE.CHANGE_SECURE_IMAGE.TITLE';
  /**
   * Unlike the change of password, nothing further happens when the answer arrives; the template
   * reads it from the signal.
   */
  protected readonly reply = tacForm(() => this.service.getChangeSecureImageForm());
  /**
   * The tiles write straight into this object through `ngModel`, so `send` finds the latest choice
   * here.
   */
  protected readonly newSecureImage = inject(Drafts).open(PictureDraft);

  constructor() {
    pageTitle(this.title);
  }

  /**
   * The loading starts here; the promise isn't awaited, so the page is drawn meanwhile with
   * `reply()` still empty.
   */
  ngOnInit(): void {
    void this.reply.opening.run();
  }

  protected readonly gotoSecureImageAck = finalSubmit({
    send: async () => {
      // The key is sent as a copy of the draft, and the code is read at the moment of submitting.
      const { result } = await this.service.submitChangeSecureImageUpdate({
        authContext: this.otp.getAuthContextModel(),
        result: { ...this.newSecureImage },
      });
      // The acknowledgement takes `securityImage` from this object, so the answer has to be
      // returned and not the draft.
      return result;
    },
    acknowledgement:
      RouteConstant.SECURE_MY_PROFILE_CHANGE_SECURITY_IMAGE + RouteConstant.ACKNOWLEDGEMENT,
  });
}
