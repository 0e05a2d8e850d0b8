import { Component, OnInit, inject, signal, viewChild } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { ApplicantsComponent } from '@shared/flow/applicants.component';
import { MobileNoticeService } from '@shared/flow/mobile-notice.service';
import { OtpService } from '@shared/flow/otp.service';
import { pdfDownload } from '@shared/flow/pdf-download';
import { RefusalComponent } from '@shared/flow/refusal.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { AddApplicantComponent } from './add-applicant.component';
import { DistributionDraft, LOWEST_AMOUNT, isTooSmall } from './distribution-draft';
import { APPLICANTS, FIXED_ROWS, isLocked } from './distribution-rows';
import { Applicant } from './distribution.records';
import { DistributionService, RECEIPT_FILE } from './distribution.service';

/** The monthly deduction, and who gets how much of it. */
@Component({
  selector: 'kx-distribution-input',
  imports: [
    AddApplicantComponent,
    ApplicantsComponent,
    FORM_KIT,
    RefusalComponent,
    RowsComponent,
    TranslatePipe,
  ],
  templateUrl: './distribution-input.component.html',
  styles: `
    @use 'pieces/tappable';
  `,
})
export class DistributionInputComponent implements OnInit {
  private readonly mobileNotice = inject(MobileNoticeService);
  private readonly otp = inject(OtpService);
  private readonly service = inject(DistributionService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  private readonly form = viewChild.required(NgForm);
  private readonly refusal = viewChild.required(RefusalComponent);
  private readonly isBack = this.service.backRedirection;

  protected readonly draft = signal(new DistributionDraft({}));
  protected readonly isLoaded = signal(false);
  protected readonly applicantLimit = 20;
  protected readonly lowest = LOWEST_AMOUNT;
  protected readonly table = APPLICANTS;
  protected readonly fixedRows = FIXED_ROWS;
  protected readonly isLocked = isLocked;
  protected readonly isTooSmall = isTooSmall;

  constructor() {
    pageTitle('SECURE.DISTRIBUTION.TITLE');
    if (!this.isBack && !isOpenedByStepUp()) this.service.initSession();
    this.service.backRedirection = false;
  }

  ngOnInit(): void {
    this.mobileNotice.afterMobileNotice(() => void this.loadInit());
  }

  private async loadInit(): Promise<void> {
    await this.shared.validateDowntime(ServiceCode.DISTRIBUTION);
    if (this.shared.isMobileNoEmpty()) return;
    const { distributionValModel, draft: former } = this.service;
    const draft =
      this.isBack && distributionValModel
        ? new DistributionDraft(distributionValModel.result, former)
        : (former ?? new DistributionDraft(await this.service.init()));
    this.service.draft = draft;
    this.draft.set(draft);
    this.isLoaded.set(true);
  }

  protected changeShare(row: Applicant): void {
    this.draft().validateMinAmt(row);
    this.refusal().text.set('');
  }

  /** Next is grey although no field is wrong: the share that was too small is deleted, hidden or locked. */
  protected explain(): void {
    if (this.form().valid)
      this.refusal().show(this.translate.text('SECURE.DISTRIBUTION.CHECK_AMOUNTS'));
  }

  protected readonly confirm = submitOnce(async () => {
    const reply = await this.service.confirm(this.draft().build());
    this.service.distributionValModel = reply;
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_DISTRIBUTION + RouteConstant.VALIDATION);
  });

  protected readonly downloadLastApplied = pdfDownload(RECEIPT_FILE, () =>
    this.service.downloadLastApplied(),
  );
}
