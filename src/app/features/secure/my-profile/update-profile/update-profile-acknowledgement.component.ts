/*
 * Shows how a submitted update ended, with the record to read over and a receipt to download. The
 * submitted update is picked up when the component is created, and its record feeds the summary
 * inside the acknowledgement. The forced flag is read at that moment too, and it decides both the
 * texts of the table and what the receipt body carries.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Acknowledgement, Receipt } from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { bracketedReason } from '@shared/flow/outcome';
import { submitted } from '@shared/flow/submitted';
import { UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { MyProfileService } from '../my-profile.service';
import { receiptBody } from './update-profile-bodies';
import { UpdateProfileSummaryComponent } from './update-profile-summary.component';
import { modeTexts } from './update-profile-texts';

/** How the update ended. A forced one holds the depositor until his next login, so the way on is the log-out. */
@Component({
  selector: 'kx-update-profile-acknowledgement',
  imports: [AcknowledgementComponent, TranslatePipe, UpdateProfileSummaryComponent],
  template: `
    <kx-acknowledgement #ending [table]="table" [submitted]="update" [receipt]="receipt">
      <kx-update-profile-summary [record]="update.record" />
      @if (ending.outcome() === 'success') {
        <button type="button" class="secondary" (click)="logout()">
          {{ 'NAV.LOG_OUT' | translate }}
        </button>
      }
    </kx-acknowledgement>
  `,
  styles: `
    button {
      text-transform: uppercase;
    }
  `,
})
export class UpdateProfileAcknowledgementComponent {
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);

  /**
   * Field initialisers run from top to bottom. This one needs `shared`, `texts` needs this one and
   * `table` needs `texts`, so the order of the fields matters.
   */
  private readonly forceUpdateProfile = this.shared.hajjStatus().forceUpdateProfile;
  private readonly texts = modeTexts(this.forceUpdateProfile);

  protected readonly update = submitted<UpdateProfileFormModel>();
  /**
   * `rows` stays empty because the particulars come in as content, through the summary in the
   * template.
   */
  protected readonly table: Acknowledgement<UpdateProfileFormModel> = {
    result: ({ transactionStatus }) => transactionStatus,
    title: this.texts.title,
    messages: { success: this.texts.success, failed: this.texts.failed },
    reason: bracketedReason,
    rows: [],
  };
  /**
   * The body is built at the time of the download, from the record passed in, and carries labels
   * where the submit has codes.
   */
  protected readonly receipt: Receipt<UpdateProfileFormModel> = {
    download: (record) =>
      this.service.downloadUpdateProfileAck(receiptBody(record, this.forceUpdateProfile)),
    fileName: 'profile.pdf',
    isMain: true,
  };

  protected logout(): void {
    this.shared.navigate(RouteConstant.PUBLIC_LOGOUT);
  }
}
