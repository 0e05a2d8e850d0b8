import { Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { MaskedFieldComponent } from '@shared/form/masked-field.component';
import { FirstStep } from '../first-step';
import { BENEFICIARY } from './takaful-rows';

/** Finds the beneficiary by his MyKad number. What it holds stands above the field. */
@Component({
  selector: 'kx-takaful-beneficiary',
  imports: [FormSectionComponent, MaskedFieldComponent, RowsComponent, TranslatePipe],
  template: `
    @let entries = step().entries();
    @let application = step().application();
    @let lacksFind = step().asksForFind() && number.isValid() && !entries.hasBeneficiary();
    <kx-form-section heading="SECURE.TAKAFUL.TITLE_BENEFICIARY_INFORMATION">
      <div class="soft small" [innerHTML]="'SECURE.TAKAFUL.BENEFICIARY_INFO' | translate"></div>
      <ng-content />
      <kx-masked-field
        #number
        label="SECURE.TAKAFUL.MYKAD_NO"
        asksFor="SECURE.TAKAFUL.MYKAD_NO_PLACEHOLDER"
        [record]="entries"
        member="beneIcNo"
        kind="number"
        [exactly]="12"
        [hides]="6"
        [(edited)]="edited"
        required
        [warning]="lacksFind ? 'SECURE.TAKAFUL.PRESS_FIND' : null"
        (keydown.enter)="$event.preventDefault(); find.click()"
      />
      <button
        #find
        type="button"
        class="secondary"
        [disabled]="!number.isValid()"
        (click)="asked.emit()"
      >
        {{ 'COMMON.BUTTON.FIND' | translate }}
      </button>
      <div role="status">
        @if (application.beneName) {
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
  readonly step = input.required<FirstStep>();
  /** False while the field holds the number that the plan has: that is shown masked. */
  readonly edited = model(true);
  readonly asked = output();

  protected readonly rows = BENEFICIARY;
}
