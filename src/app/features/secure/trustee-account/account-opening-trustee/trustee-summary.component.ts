import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import {
  TEXTS,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';
import { childRows, guardianRows } from './trustee-rows';

/** The child and its guardians, to be read: on the review and under the outcome. */
@Component({
  selector: 'kx-trustee-summary',
  imports: [
    FormSectionComponent,
    MarketingConsentComponent,
    RowsComponent,
    TranslatePipe,
    UndertakingsComponent,
  ],
  host: { style: 'display: contents' },
  template: `
    <kx-form-section heading="{{ texts }}.SECTION_A">
      <kx-rows [rows]="childRows()" [record]="form()" />
    </kx-form-section>
    <kx-form-section heading="{{ texts }}.SECTION_E">
      @for (guardian of guardians(); track guardian.heading) {
        <h3>{{ guardian.heading | translate }}</h3>
        <kx-rows [rows]="guardian.rows" [record]="guardian.record" />
      }
    </kx-form-section>
    <kx-marketing-consent [record]="form()" member="publicity" readonly />
    <kx-undertakings terms="{{ texts }}.TNC" />
  `,
  styles: `
    @use 'pieces/subheading';
  `,
})
export class TrusteeSummaryComponent {
  readonly form = input.required<TrusteeAccountOpeningModel>();
  readonly chosen = input.required<TrusteeAccountOpeningSelectModel>();

  protected readonly texts = TEXTS;
  protected readonly childRows = computed(() => childRows(this.chosen()));
  protected readonly guardians = computed(() =>
    (this.form().enableGuardian2 ? ([1, 2] as const) : ([1] as const)).map((number) => ({
      heading: `${TEXTS}.GUARDIAN_${number}`,
      rows: guardianRows(number, this.chosen()),
      record: this.form()[`guardian${number}`] ?? {},
    })),
  );
}
