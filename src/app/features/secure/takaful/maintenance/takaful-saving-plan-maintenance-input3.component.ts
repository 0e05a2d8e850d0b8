/*
 * Shows the answers held in the draft's application and, on Next, has the server side of the
 * service validate that application before the confirmation opens. The questions are disabled, so
 * this step passes on the application as the earlier steps left it.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { TakafulQuestionsComponent } from '../blocks/takaful-questions.component';
import { TakafulDraft } from '../takaful-draft';
import { MAINTENANCE } from '../takaful-flows';
import { TakafulService } from '../takaful.service';

/** The answers that were given on joining, to read. */
@Component({
  selector: 'kx-takaful-saving-plan-maintenance-input3',
  imports: [FormFootComponent, TakafulQuestionsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.TAKAFUL.MAINTENANCE' | translate }}</h1>
    <kx-takaful-questions [questions]="model.questionList" disabled />
    <kx-form-foot [backTo]="input2" (pressed)="gotoConfirm()" />
  `,
})
export class TakafulSavingPlanMaintenanceInput3Component {
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);

  protected readonly input2 = MAINTENANCE.input2;
  protected readonly model = inject(Drafts).of(TakafulDraft).takafulRegistrationModel;

  constructor() {
    pageTitle(MAINTENANCE.title);
  }

  protected readonly gotoConfirm = onTap(async () => {
    // The wait comes before the navigation on purpose: if validation rejects, the line below isn't
    // reached and the user stays on this step. The result itself isn't used.
    await this.service.validateTakaful(this.model);
    this.shared.navigate(MAINTENANCE.confirmation);
  });
}
