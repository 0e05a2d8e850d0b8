import { Component, OnInit, computed, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { BranchCategory } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { submitOnce } from '@shared/submit-once';
import { payerLinesByLabel } from '@shared/text/account-lines';
import { applicantOf, guardianOf, officesIn, placeOf } from '../application';
import { TakafulBeneficiaryComponent } from '../blocks/takaful-beneficiary.component';
import { PARTICULARS } from '../blocks/takaful-rows';
import { FirstStep } from '../first-step';
import { REGISTRATION } from '../takaful-flows';
import { TakafulService } from '../takaful.service';

/** Who joins, where the plan is registered, and who benefits. */
@Component({
  selector: 'kx-takaful-saving-plan-registration-input1',
  imports: [FORM_KIT, RowsComponent, TakafulBeneficiaryComponent, TranslatePipe],
  templateUrl: './takaful-saving-plan-registration-input1.component.html',
})
export class TakafulSavingPlanRegistrationInput1Component implements OnInit {
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);

  protected readonly accountLines = payerLinesByLabel;
  protected readonly step = new FirstStep(REGISTRATION);
  protected readonly particulars = PARTICULARS;
  protected readonly stateList = this.service.stateList;
  protected readonly categories = [
    {
      code: BranchCategory.BRANCH,
      text: 'SECURE.TAKAFUL.KX_BRANCH_BOLD',
      place: { member: 'selectedBranch', label: 'SECURE.TAKAFUL.KX_BRANCH' },
      places: this.service.branchMap,
    },
    {
      code: BranchCategory.OFFICE,
      text: 'SECURE.TAKAFUL.OTHER_KX_OFFICE_BOLD',
      place: { member: 'selectedKXOffice', label: 'SECURE.TAKAFUL.KX_OFFICE' },
      places: computed(() => {
        const state = this.step.entries().selectedState();
        return state ? { [state.key]: officesIn(state, this.step.application().kxOfficeList) } : {};
      }),
    },
  ] as const;

  ngOnInit(): void {
    void this.step.open(() => this.loadPlaces());
  }

  protected readonly retrieveUserDetail = submitOnce(async () => {
    const { selectedKxAcc, hasDetails, beneIcNo } = this.step.entries();
    const [account, list] = [selectedKxAcc(), this.service.takafulInitModel()];
    if (!account) return;
    this.step.asksForFind.set(false);
    hasDetails.set(false);
    const applicant = { ...applicantOf(account, list), ...guardianOf(account, list) };
    if (!(await this.service.retrieveUserDetail(applicant))) return;
    beneIcNo.set(this.step.application().beneIcNo);
    hasDetails.set(true);
  });

  protected forgetPlace(): void {
    const { selectedState, selectedBranch, selectedKXOffice } = this.step.entries();
    for (const choice of [selectedState, selectedBranch, selectedKXOffice]) choice.set(undefined);
  }

  protected readonly retrieveBeneficiaryInfo = submitOnce(async () => {
    if (await this.step.retrieveBeneficiaryInfo(''))
      this.step.entries().beneIcNo.set(this.step.application().beneIcNo);
  });

  protected gotoInput2(): Promise<void> {
    const { entries, application } = this.step;
    return this.step.gotoInput2(placeOf(entries(), application().kxBranchCategoryCode));
  }

  /** After a failure the grey Next asks again, or the entries were in vain. */
  protected readonly askAgain = submitOnce(() => this.loadPlaces());

  /** Asks for what is not there yet. */
  private async loadPlaces(): Promise<void> {
    const { stateList, branchMap } = this.service;
    if (branchMap()) return;
    const states = stateList() ?? (await this.shared.getUserOption('STATE'));
    stateList.set(states);
    branchMap.set(await this.service.getRegisteredBranch(states));
  }
}
