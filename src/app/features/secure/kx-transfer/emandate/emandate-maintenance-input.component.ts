import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { PopupsService } from '@shared/popups.service';
import { EmandateConsentComponent } from './emandate-consent.component';
import { ChangeDraft, ChosenMandate } from './emandate-drafts';
import { Mode } from './emandate-modes';
import { changeRequest, presetEntries } from './emandate-requests';
import { ChangeEntries, SelectedEmandateModel } from './emandate.records';
import { EmandateService } from './emandate.service';

/** The chosen mandate with its new amount, or with the reason for its end. Neither holds before the bank has agreed. */
@Component({
  selector: 'kx-emandate-maintenance-input',
  imports: [EmandateConsentComponent, FORM_KIT, PoweredByComponent, RowsComponent, TranslatePipe],
  templateUrl: './emandate-maintenance-input.component.html',
})
export class EmandateMaintenanceInputComponent {
  private readonly emandate = inject(EmandateService);
  private readonly popups = inject(PopupsService);
  private readonly shared = inject(SharedService);

  protected readonly mode = inject(ActivatedRoute).snapshot.data['mode'] as Mode;
  private readonly drafts = inject(Drafts);
  private readonly chosen = this.drafts.of(ChosenMandate);
  protected readonly emandateModel = this.chosen.emandateModel as SelectedEmandateModel;
  protected readonly entries = (this.drafts.open(ChangeDraft).entries ??= presetEntries(
    this.emandateModel,
  ));
  protected readonly lowest = 5;

  constructor() {
    pageTitle(this.mode.title);
  }

  /** An old mandate may be below today's minimum: the user is told before he has touched its amount. */
  protected opensTooLow(): boolean {
    const { amount } = this.entries;
    return typeof amount === 'string' && Number(amount) < this.lowest;
  }

  protected proceed(): void {
    const entries = { ...this.entries };
    this.popups.ask(
      'SECURE.EMANDATE_MAINT.CONFIRMATION',
      () => void this.update(entries),
      () => this.shared.navigate(this.mode.input),
    );
  }

  private readonly update = onTap(async (entries: ChangeEntries) => {
    const { type, update, handOff } = this.mode;
    const request = changeRequest(type, this.emandateModel, entries);
    const { fpxARADRequestBO } = await this.emandate[update](request);
    // The mandate stays beside the message: who leaves the bank's pages comes back to this screen.
    this.chosen.emandateModel = { ...this.emandateModel, fpxARADRequestBO };
    this.shared.navigate(handOff);
  });
}
