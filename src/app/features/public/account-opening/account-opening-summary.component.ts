/*
 * Lays out the whole application for reading, both on the review and under the outcome. The record
 * supplies the values, while the answers decide which parts appear and supply the tax country.
 * Both are signal inputs, so the derived rows and the tax declaration follow when either changes.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { TaxDeclarationComponent } from '@shared/particulars/tax-declaration.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { SUMMARY_ROWS, TAX_ANSWERS } from './account-opening-rows';
import { AccountOpeningModel, Answers, TEXTS } from './account-opening.records';

/** The whole application, to be read: on the review and under the outcome. */
@Component({
  selector: 'kx-account-opening-summary',
  imports: [
    FormSectionComponent,
    MarketingConsentComponent,
    RowsComponent,
    TaxDeclarationComponent,
    TranslatePipe,
    UndertakingsComponent,
  ],
  host: { style: 'display: contents' },
  template: `
    @let record = this.record();
    @let flags = answers()?.flags;
    <kx-form-section heading="{{ texts }}.SECTION_A">
      <kx-rows [rows]="rows.personal" [record]="record" />
    </kx-form-section>
    <kx-form-section heading="{{ texts }}.SECTION_B">
      <kx-rows [rows]="employmentRows()" [record]="record" />
      <h3>{{ texts + '.SOURCE_OF_INCOME' | translate }}</h3>
      <kx-rows [rows]="rows.income" [record]="record" />
    </kx-form-section>
    <kx-form-section heading="{{ texts }}.SECTION_C">
      <kx-rows [rows]="rows.business" [record]="record" />
    </kx-form-section>
    @if (flags?.isMarried) {
      <kx-form-section heading="{{ texts }}.SECTION_D">
        <kx-rows [rows]="rows.spouse" [record]="record" />
      </kx-form-section>
    }
    <kx-marketing-consent [record]="record" member="publicity" readonly />
    <kx-undertakings terms="SECURE.ACC_OPEN_TRUSTEE.TNC" />
    <kx-tax-declaration
      [record]="taxDeclaration()"
      country="country"
      [countries]="[]"
      [answers]="taxAnswers"
      readonly
    />
  `,
})
export class AccountOpeningSummaryComponent {
  readonly record = input.required<AccountOpeningModel>();
  /**
   * Has to be bound, but may be undefined. Then the spouse section is left out, the employer rows
   * are shown and the tax country is empty.
   */
  readonly answers = input.required<Answers | undefined>();

  /**
   * A template reaches only members of its class, so the shared constants are repeated here.
   */
  protected readonly texts = TEXTS;
  protected readonly rows = SUMMARY_ROWS;
  protected readonly taxAnswers = TAX_ANSWERS;
  /**
   * Someone unemployed sees the two rows of his profession; anyone else sees those and the four
   * about the employer, six in all.
   */
  protected readonly employmentRows = computed(() => [
    ...SUMMARY_ROWS.profession,
    ...(this.answers()?.flags.isUnemployed ? [] : SUMMARY_ROWS.employer),
  ]);
  /**
   * The declaration and the tax number come from the record, but the country comes from the
   * choices kept at step 2, where its code and description are held together.
   */
  protected readonly taxDeclaration = computed(() => {
    const { declaration, taxIdentificationNo } = this.record();
    const { declarationCountry: key, declarationCountryDesc: label } =
      this.answers()?.accOptionModel ?? {};
    // The country is dropped from the request unless he declares himself a foreign taxpayer, so
    // without a key it stays undefined instead of becoming an option with no label.
    return { declaration, taxIdentificationNo, country: key ? { key, label } : undefined };
  });
}
