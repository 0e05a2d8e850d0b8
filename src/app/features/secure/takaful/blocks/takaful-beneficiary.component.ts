/*
 * Takes the beneficiary's MyKad number and has the person looked up during the first step of an
 * application. The number field works on beneIcNo of the draft itself and reports typing through
 * isBeneTyped. The find control is tied to that field and passes the request on to the step's
 * retrieveBeneficiaryInfo. Once draft.beneficiary has a record, its rows appear in the status
 * region, which stays in the page even while empty.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FindComponent } from '@shared/form/find.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { MaskedFieldComponent } from '@shared/form/masked-field.component';
import { FirstStep } from '../first-step';
import { BENEFICIARY } from './takaful-rows';

/** Finds the beneficiary by his MyKad number. What it holds stands above the field. */
@Component({
  selector: 'kx-takaful-beneficiary',
  imports: [
    FindComponent,
    FormSectionComponent,
    MaskedFieldComponent,
    RowsComponent,
    TranslatePipe,
  ],
  template: `
    @let draft = step().draft();
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_BENEFICIARY_INFORMATION">
      <div class="soft small" [innerHTML]="'SECURE.TAKAFUL.BENEFICIARY_INFO' | translate"></div>
      <ng-content />
      <kx-masked-field
        #number
        label="SECURE.TAKAFUL.MYKAD_NO"
        asksFor="SECURE.TAKAFUL.MYKAD_NO_PLACEHOLDER"
        [record]="draft"
        member="beneIcNo"
        kind="number"
        [exactly]="12"
        [hides]="6"
        [(edited)]="draft.isBeneTyped"
        required
      />
      <kx-find
        label="SECURE.TAKAFUL.FIND_BENEFICIARY"
        [found]="draft.beneficiary"
        [box]="number"
        (asked)="step().retrieveBeneficiaryInfo()"
      />
      <div role="status">
        @if (draft.beneficiary.record(); as application) {
          <kx-rows [rows]="rows" [record]="application" />
        }
      </div>
    </kx-form-section>
  `,
  styles: `
    /* Empty, it waits to announce the name, and takes no room. */
    [role='status']:empty {
      position: absolute;
    }
  `,
})
export class TakafulBeneficiaryComponent {
  /**
   * The draft, the lookup and its result all belong to the step, so this block keeps no state, and
   * whoever hosts it can read the same beneficiary there.
   */
  readonly step = input.required<FirstStep>();

  protected readonly rows = BENEFICIARY;
}
