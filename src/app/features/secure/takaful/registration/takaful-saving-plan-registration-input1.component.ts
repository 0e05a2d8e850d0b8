/*
 * Runs the first step of joining: it loads the states and branches, fetches the applicant's
 * details for the chosen account, and offers the places where the plan can be registered.
 * `FirstStep` holds the draft and calls `loadPlaces` while it opens. The places depend on the
 * chosen state and, for offices, on the fetched application too.
 */
import { Component, OnInit, computed, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { BranchCategory } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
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
  protected readonly step = new FirstStep(REGISTRATION, (ask) => this.loadPlaces(ask));
  protected readonly particulars = PARTICULARS;
  protected readonly placeOf = placeOf;
  protected readonly categories = [
    {
      code: BranchCategory.BRANCH,
      text: 'SECURE.TAKAFUL.KX_BRANCH_BOLD',
      place: { member: 'selectedBranch', label: 'SECURE.TAKAFUL.KX_BRANCH' },
      places: this.step.offer.branchMap,
    },
    {
      code: BranchCategory.OFFICE,
      text: 'SECURE.TAKAFUL.OTHER_KX_OFFICE_BOLD',
      place: { member: 'selectedKXOffice', label: 'SECURE.TAKAFUL.KX_OFFICE' },
      places: computed(() => {
        const state = this.step.draft().selectedState();
        // Yields a map from state key to places, for the chosen state alone: a state with key "X"
        // gives `{ X: [its offices] }`, and no state gives an empty map. It is computed anew when
        // the state or the application changes.
        return state ? { [state.key]: officesIn(state, this.step.application().kxOfficeList) } : {};
      }),
    },
  ] as const;

  ngOnInit(): void {
    void this.step.opening.run();
  }

  protected readonly retrieveUserDetail = onTap(async () => {
    const { application, beneIcNo, selectedKxAcc } = this.step.draft();
    const [account, list] = [selectedKxAcc(), this.step.offer.takafulInitModel()];
    if (!account) return;
    await application.find(() =>
      this.service.retrieveUserDetail({
        ...applicantOf(account, list, REGISTRATION),
        ...guardianOf(account, list),
      }),
    );
    // Read after the search has ended, so it is the new application's number. If none was found,
    // `application()` is an empty object and the box is cleared.
    beneIcNo.set(this.step.application().beneIcNo);
  });

  private async loadPlaces(ask: Ask): Promise<void> {
    const { stateList, branchMap } = this.step.offer;
    // The branches are stored last, so their presence means that the states are there as well. If
    // only the branches failed to load, the next run reuses the stored states and asks for the
    // branches alone.
    if (branchMap()) return;
    const states = stateList() ?? (await ask(this.shared.getUserOption('STATE')));
    stateList.set(states);
    const branches = await ask(this.service.getRegisteredBranch(states));
    // An empty map is truthy and would pass the check above as loaded, so it is refused before it
    // can be stored.
    if (!Object.keys(branches).length) throw new Error('The reply holds no branches.');
    branchMap.set(branches);
  }
}
