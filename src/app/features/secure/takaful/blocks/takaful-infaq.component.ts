import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RadioFieldComponent } from '@shared/form/radio-field.component';
import { TakafulRegistrationModel } from '../takaful.records';

/** Whether a part of the sum covered goes to charity: to choose, or as it was chosen. */
@Component({
  selector: 'kx-takaful-infaq',
  imports: [RadioFieldComponent, TranslatePipe],
  // The application changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <kx-radio-field
      label="SECURE.TAKAFUL.OPT_TO_INFAQ"
      [record]="application()"
      member="infaqOptFlag"
      [yesNo]="['Y', 'N']"
      [required]="!disabled()"
      [disabled]="disabled()"
    >
      <p>{{ amount() }} {{ 'SECURE.TAKAFUL.SUM_COVERED_REMARK' | translate }}</p>
    </kx-radio-field>
  `,
  styles: `
    p {
      flex-basis: 100%;
    }
  `,
})
export class TakafulInfaqComponent {
  readonly application = input.required<TakafulRegistrationModel>();
  readonly amount = input.required<string | undefined>();
  readonly disabled = input(false, { transform: booleanAttribute });
}
