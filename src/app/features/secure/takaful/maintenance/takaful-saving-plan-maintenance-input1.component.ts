/*
 * Runs the first step of a beneficiary change: an account and a plan are chosen, the existing
 * application is fetched for the pair, and its beneficiary fills the box. `FirstStep` does what
 * both flows share and calls back to `loadPlans` while it opens. The entries live in its draft.
 */
import { Component, OnInit, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { Ask } from '@shared/newest';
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

  protected readonly accountLines = payerLinesByLabel;
  /**
   * Built in a field initializer because `FirstStep` injects services as it is constructed. The
   * arrow function puts off `loadPlans` until the opening runs.
   */
  protected readonly step = new FirstStep(MAINTENANCE, (ask) => this.loadPlans(ask));
  protected readonly rows = { PARTICULARS, CERTIFICATE };

  protected readonly planLines = (plan: TakafulRecordItemModel) => [
    plan.takafulType,
    plan.takafulProviderName,
    `${this.translate.text('SECURE.TAKAFUL.KX_REFERENCE_NUMBER')}: ${plan.refNo ?? ''}`,
  ];

  ngOnInit(): void {
    void this.step.opening.run();
  }

  protected readonly retrieveExistingUserDetail = onTap(async () => {
    const draft = this.step.draft();
    const [account, plan] = [draft.selectedKxAcc(), draft.selectedTakafulRecord()];
    if (!account || !plan) return;
    await draft.application.find(async () =>
      beforeTheChange(
        await this.service.retrieveExistingUserDetail({
          ...applicantOf(account, this.step.offer.takafulInitModel(), MAINTENANCE),
          ...planOf(plan),
        }),
      ),
    );
    draft.isBeneTyped.set(false);
    // The number goes in before the record below, because `beneficiary` is tied to the number in
    // `beneIcNo`. Starting from the plan's present beneficiary gives the box and the record the
    // same person.
    draft.beneIcNo.set(this.step.application().beneIcNo);
    draft.beneficiary.set(this.step.application());
  });

  private async loadPlans(ask: Ask): Promise<void> {
    const { selectedKxAcc, takafulRecordList } = this.step.draft();
    const account = selectedKxAcc();
    // Without an account there is nothing to ask for. Undefined means not loaded yet, whereas an
    // empty list is truthy and counts as loaded, so an account without changeable plans isn't
    // asked for again.
    if (!account || takafulRecordList()) return;
    const reply = await ask(this.service.retrieveTakafulRecord(MAINTENANCE.type, account.accNo));
    // A reply without a list leaves this undefined, so the next run asks once more.
    takafulRecordList.set(reply.takafulRecordList?.filter(isChangeable));
  }
}
