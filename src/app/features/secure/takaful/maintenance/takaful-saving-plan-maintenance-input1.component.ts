import { Component, OnInit, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { newestOnly } from '@shared/newest';
import { submitOnce } from '@shared/submit-once';
import { payerLinesByLabel } from '@shared/text/account-lines';
import { applicantOf, beforeTheChange, isChangeable, planOf } from '../application';
import { TakafulBeneficiaryComponent } from '../blocks/takaful-beneficiary.component';
import { CERTIFICATE, PARTICULARS } from '../blocks/takaful-rows';
import { FirstStep } from '../first-step';
import { MAINTENANCE } from '../takaful-flows';
import { TakafulRecordItemModel } from '../takaful.records';
import { TakafulService } from '../takaful.service';

/** Which plan, and its new beneficiary. */
@Component({
  selector: 'kx-takaful-saving-plan-maintenance-input1',
  imports: [FORM_KIT, RowsComponent, TakafulBeneficiaryComponent, TranslatePipe],
  templateUrl: './takaful-saving-plan-maintenance-input1.component.html',
})
export class TakafulSavingPlanMaintenanceInput1Component implements OnInit {
  private readonly service = inject(TakafulService);
  private readonly translate = inject(TranslateService);
  private readonly newest = newestOnly();

  protected readonly accountLines = payerLinesByLabel;
  protected readonly step = new FirstStep(MAINTENANCE);
  protected readonly rows = { PARTICULARS, CERTIFICATE };
  /** A number that the user has typed stands in full, also one whose lookup a step-up login cut short. */
  protected readonly isNumberShown = signal(
    this.step.entries().isBeneChanged || !this.step.entries().hasBeneficiary(),
  );
  /** The lookup of a new beneficiary carries the account of the one before. */
  private preProcessAcc = this.step.application().beneAccNo;

  protected readonly planLines = (plan: TakafulRecordItemModel) => [
    plan.takafulType,
    plan.takafulProviderName,
    `${this.translate.text('SECURE.TAKAFUL.KX_REFERENCE_NUMBER')}: ${plan.refNo ?? ''}`,
  ];

  ngOnInit(): void {
    void this.step.open();
    // A step-up login may have come between the account and its plans.
    if (!this.step.entries().takafulRecordList().length) void this.retrieveTakafulRecord();
  }

  protected async retrieveTakafulRecord(): Promise<void> {
    const entries = this.step.entries();
    const account = entries.selectedKxAcc();
    if (!account) return;
    entries.selectedTakafulRecord.set(undefined);
    entries.takafulRecordList.set([]);
    entries.hasDetails.set(false);
    const reply = await this.newest(this.service.retrieveTakafulRecord(account.accNo));
    entries.takafulRecordList.set(reply.takafulRecordList?.filter(isChangeable) ?? []);
  }

  /** Next changes the plan that was found, so no other may stand in the box above its details. */
  protected hideAnotherPlan(): void {
    const { selectedTakafulRecord, hasDetails } = this.step.entries();
    if (selectedTakafulRecord()?.refNo !== this.step.application().kxRefNo) hasDetails.set(false);
  }

  protected readonly retrieveExistingUserDetail = submitOnce(async () => {
    const entries = this.step.entries();
    const [account, plan] = [entries.selectedKxAcc(), entries.selectedTakafulRecord()];
    if (!account || !plan) return;
    this.step.asksForFind.set(false);
    entries.hasDetails.set(false);
    const isFound = await this.service.retrieveExistingUserDetail({
      ...applicantOf(account, this.service.takafulInitModel()),
      ...planOf(plan),
    });
    if (!isFound || entries.selectedTakafulRecord() !== plan) return;

    this.step.application.update(beforeTheChange);
    const { beneIcNo, beneAccNo } = this.step.application();
    this.preProcessAcc = beneAccNo;
    this.isNumberShown.set(false);
    entries.isBeneChanged = false;
    entries.beneIcNo.set(beneIcNo);
    entries.hasBeneficiary.set(true);
    entries.hasDetails.set(true);
  });

  protected readonly retrieveBeneficiaryInfo = submitOnce(async () => {
    if (await this.step.retrieveBeneficiaryInfo(this.preProcessAcc))
      this.step.entries().isBeneChanged = true;
  });
}
