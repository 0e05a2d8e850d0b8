import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { OtpComponent } from '@shared/flow/otp.component';
import { OtpService } from '@shared/flow/otp.service';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { MyProfileService } from '../my-profile.service';
import { submitBody } from './update-profile-bodies';
import { UpdateProfileSummaryComponent } from './update-profile-summary.component';
import { modeTexts } from './update-profile-texts';

const INPUT = RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE;

/** The particulars as they were validated, and the TAC that confirms them. */
@Component({
  selector: 'kx-update-profile-validation',
  imports: [
    FormFootComponent,
    FormsModule,
    OtpComponent,
    TranslatePipe,
    UpdateProfileSummaryComponent,
  ],
  template: `
    <form class="page">
      <h1>{{ texts.title | translate }}</h1>
      <p>{{ texts.description | translate }}</p>
      <kx-update-profile-summary [record]="record" />
      <kx-otp />
      <kx-form-foot
        label="COMMON.BUTTON.CONFIRM"
        quiet="COMMON.BUTTON.BACK"
        (pressed)="gotoAckPage()"
        (quietPressed)="back()"
      />
    </form>
  `,
})
export class UpdateProfileValidationComponent {
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);

  private readonly forceUpdateProfile = this.shared.hajjStatus().forceUpdateProfile;
  protected readonly texts = modeTexts(this.forceUpdateProfile);
  protected readonly record = this.service.updateProfileModel as UpdateProfileFormModel;

  constructor() {
    pageTitle(this.texts.title);
  }

  protected readonly gotoAckPage = finalSubmit({
    send: async () => {
      const { result, activeTokenList } = await this.service.submitUpdateProfile(
        submitBody(this.record, this.otp.getAuthContextModel(), this.forceUpdateProfile),
      );
      if (!result) return undefined;
      this.otp.setActiveTokenList(activeTokenList);
      return { ...this.record, transactionStatus: result.transactionStatus };
    },
    done: () => this.service.reset(),
    acknowledgement: INPUT + RouteConstant.ACKNOWLEDGEMENT,
  });

  protected back(): void {
    this.shared.navigate(INPUT);
  }
}
