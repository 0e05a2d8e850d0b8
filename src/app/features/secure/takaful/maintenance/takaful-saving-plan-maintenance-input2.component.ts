/*
 * Shows the plan chosen in the first step and leads on to the answers. The application is the one
 * that the first step left in the draft, and the route's guard asks for its `accNo` before this
 * screen opens. Next only navigates, as nothing is entered here.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { writeInfaqAmount } from '../application';
import { TakafulProductComponent } from '../blocks/takaful-product.component';
import { TakafulDraft } from '../takaful-draft';
import { MAINTENANCE } from '../takaful-flows';

/** The plan whose beneficiary changes, to read. */
@Component({
  selector: 'kx-takaful-saving-plan-maintenance-input2',
  imports: [FormFootComponent, TakafulProductComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.TAKAFUL.MAINTENANCE' | translate }}</h1>
    <kx-takaful-product [application]="model" />
    <kx-form-foot [backTo]="input1" (pressed)="gotoInput3()" />
  `,
})
export class TakafulSavingPlanMaintenanceInput2Component {
  private readonly shared = inject(SharedService);

  protected readonly input1 = MAINTENANCE.input1;
  protected readonly model = inject(Drafts).of(TakafulDraft).takafulRegistrationModel;

  constructor() {
    pageTitle(MAINTENANCE.title);
    // Done in the constructor, before the template is first drawn, because the product block reads
    // the infaq amount from this same plan object.
    writeInfaqAmount(this.model.takafulTypeModel);
  }

  protected gotoInput3(): void {
    this.shared.navigate(MAINTENANCE.input3);
  }
}
