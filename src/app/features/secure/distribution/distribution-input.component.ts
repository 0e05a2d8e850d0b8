import { Component, OnInit, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { ApplicantsComponent } from '@shared/flow/applicants.component';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { pdfDownload } from '@shared/flow/pdf-download';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { AddApplicantComponent } from './add-applicant.component';
import { DistributionDraft, LOWEST_AMOUNT, isTooSmall } from './distribution-draft';
import { APPLICANTS, FIXED_ROWS, isLocked } from './distribution-rows';
import { DistributionService, RECEIPT_FILE } from './distribution.service';

/** The monthly deduction, and who gets how much of it. */
@Component({
  selector: 'kx-distribution-input',
  imports: [AddApplicantComponent, ApplicantsComponent, FORM_KIT, RowsComponent, TranslatePipe],
  templateUrl: './distribution-input.component.html',
  styles: `
    @use 'pieces/tappable';
  `,
})
export class DistributionInputComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly otp = inject(OtpService);
  private readonly service = inject(DistributionService);
  private readonly shared = inject(SharedService);

  protected readonly draft = inject(Drafts).open(DistributionDraft);
  protected readonly opening = new Opening(async (ask) => {
    await ask(this.shared.validateDowntime(ServiceCode.DISTRIBUTION));
    if (this.draft.model.accNo || this.shared.isMobileNoEmpty()) return;
    this.draft.load(await ask(this.service.init()));
  });
  protected readonly applicantLimit = 20;
  protected readonly lowest = LOWEST_AMOUNT;
  protected readonly table = APPLICANTS;
  protected readonly fixedRows = FIXED_ROWS;
  protected readonly isLocked = isLocked;
  protected readonly isTooSmall = isTooSmall;

  constructor() {
    pageTitle('SECURE.DISTRIBUTION.TITLE');
  }

  ngOnInit(): void {
    void this.accessible.enter({ needsMobileNumber: 'notice' }).then(() => this.opening.run());
  }

  protected readonly confirm = onTap(async () => {
    const reply = await this.service.confirm(this.draft.build());
    this.draft.confirm(reply);
    this.otp.setActiveTokenList(reply.activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_DISTRIBUTION + RouteConstant.VALIDATION);
  });

  protected readonly downloadLastApplied = pdfDownload(RECEIPT_FILE, () =>
    this.service.downloadLastApplied(),
  );
}
