/*
 * Lets the user read over the validated particulars once more and sends them when the confirmation
 * box reports a TAC. The record comes out of the UpdateProfileDraft, and the forced-update flag is
 * read once, as the component is built, to choose the texts and to go into the request body. A
 * submit with a result stores the new token list and passes on a copy of the record with its
 * transaction status, while the `done` step ends the draft.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpService } from '@shared/flow/otp.service';
import { UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { MyProfileService } from '../my-profile.service';
import { submitBody } from './update-profile-bodies';
import { UpdateProfileDraft } from './update-profile-draft';
import { UpdateProfileSummaryComponent } from './update-profile-summary.component';
import { modeTexts } from './update-profile-texts';

/** The particulars as they were validated, and the TAC that confirms them. */
@Component({
  selector: 'kx-update-profile-validation',
  imports: [ConfirmationComponent, TranslatePipe, UpdateProfileSummaryComponent],
  template: `
    <kx-confirmation
      [heading]="texts.title"
      [tac]="{}"
      (confirmed)="gotoAckPage()"
      [backTo]="input"
    >
      <p>{{ texts.description | translate }}</p>
      <kx-update-profile-summary [record]="record" />
    </kx-confirmation>
  `,
})
export class UpdateProfileValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);

  /**
   * Must stand above `texts`, whose initializer already uses it.
   */
  private readonly forceUpdateProfile = this.shared.hajjStatus().forceUpdateProfile;
  protected readonly input = RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE;
  protected readonly texts = modeTexts(this.forceUpdateProfile);
  /**
   * The cast drops `undefined`: the 'validation' route is guarded by `needsRecord` on this same
   * field, so the screen relies on that guard to be opened with a record.
   */
  protected readonly record = this.drafts.of(UpdateProfileDraft)
    .updateProfileModel as UpdateProfileFormModel;

  protected readonly gotoAckPage = finalSubmit({
    send: async () => {
      const { result, activeTokenList } = await this.service.submitUpdateProfile(
        submitBody(this.record, this.otp.getAuthContextModel(), this.forceUpdateProfile),
      );
      // A reply without a result counts as no answer: the token list stays as it was, and no
      // status is made up for the acknowledgement.
      if (!result) return undefined;
      this.otp.setActiveTokenList(activeTokenList);
      // Spread into a new object, so the status does not end up in the draft's own model.
      return { ...this.record, transactionStatus: result.transactionStatus };
    },
    done: () => this.drafts.end(UpdateProfileDraft),
    unanswered: this.texts.unanswered,
    acknowledgement: this.input + RouteConstant.ACKNOWLEDGEMENT,
  });
}
