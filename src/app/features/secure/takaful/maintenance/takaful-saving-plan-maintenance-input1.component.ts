import { Component, OnInit, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { newestOnly } from '@shared/newest';
import { onTap } from '@shared/on-tap';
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
  protected readonly step = new FirstStep(MAINTENANCE, () => this.loadPlans());
  protected readonly rows = { PARTICULARS, CERTIFICATE };

  protected readonly planLines = (plan: TakafulRecordItemModel) => [
    plan.takafulType,
    plan.takafulProviderName,
    `${this.translate.text('SECURE.TAKAFUL.KX_REFERENCE_NUMBER')}: ${plan.refNo ?? ''}`,
  ];

  ngOnInit(): void {
    void this.step.opening.run();
  }

  /** The plans belong to the account. */
  protected changeAccount(): void {
    const { selectedTakafulRecord, takafulRecordList } = this.step.entries();
    selectedTakafulRecord.set(undefined);
    takafulRecordList.set(undefined);
    void this.step.opening.run();
  }

  protected readonly retrieveExistingUserDetail = onTap(async () => {
    const entries = this.step.entries();
    const [account, plan] = [entries.selectedKxAcc(), entries.selectedTakafulRecord()];
    if (!account || !plan) return;
    await entries.application.find(async () =>
      beforeTheChange(
        await this.service.retrieveExistingUserDetail({
          ...applicantOf(account, this.service.takafulInitModel()),
          ...planOf(plan),
        }),
      ),
    );
    entries.isBeneTyped.set(false);
    entries.beneIcNo.set(this.step.application().beneIcNo);
    entries.beneficiary.set(this.step.application());
  });

  private async loadPlans(): Promise<void> {
    const { selectedKxAcc, takafulRecordList } = this.step.entries();
    const account = selectedKxAcc();
    if (!account || takafulRecordList()) return;
    const reply = await this.newest(this.service.retrieveTakafulRecord(account.accNo));
    takafulRecordList.set(reply.takafulRecordList?.filter(isChangeable));
  }
}
