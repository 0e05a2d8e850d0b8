/*
 * Lays out the particulars of one record as rows for reading. The rows are built once, when the
 * module loads, as functions that take the record, so all instances can share them. The component
 * adds the record itself and hands both to its template. It works nothing out about incomes or
 * banks: it relies on a record that was settled and labelled beforehand.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { RadioFieldComponent } from '@shared/form/radio-field.component';
import { isBusinessOwner } from '@shared/particulars/coded-members';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import {
  COMPANY_ROWS,
  EMPLOYMENT_ROWS,
  IDENTITY_ROWS,
  PERSONAL_ROWS,
  incomeText,
  particularRow,
  spouseRows,
} from '@shared/particulars/particulars-rows';
import { isMarried } from '@shared/particulars/particulars-rules';
import {
  PARTICULARS,
  UpdateProfileFormModel,
  UpdateProfileModel,
} from '@shared/particulars/particulars.records';
import { TaxDeclarationComponent } from '@shared/particulars/tax-declaration.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { NAMED_INCOMES } from './update-profile-form';

/**
 * The business owner's answer is a text key such as COMMON.BUTTON.YES, so its row is marked `as:
 * 'key'`, while the other values built here are shown as they are.
 */
const ROWS = {
  personal: [
    ...IDENTITY_ROWS,
    particularRow('COUNTRY_OF_BIRTH', (one) => one.birthCountryDesc),
    ...PERSONAL_ROWS,
  ],
  banks: ([1, 2] as const).map((number) => [
    particularRow('BANK_NAME', (one) => one[`bankCodeDesc${number}`]),
    particularRow('BANK_ACC', (one) => one[`bankAccNo${number}`]),
  ]),
  employment: EMPLOYMENT_ROWS,
  income: [
    ...NAMED_INCOMES.map(({ label, amount }) =>
      particularRow(label, (one) => incomeText(one[amount])),
    ),
    {
      label: `${PARTICULARS}.OTHER_INCOME`,
      // This row acts as a heading when another income is declared, as the amounts follow in rows
      // of their own. With none declared, it shows the dash itself.
      value: (one) => (one.otherIncomeSts1 || one.otherIncomeSts2 ? '' : '-'),
    },
    ...([1, 2] as const).map((number): Row<UpdateProfileModel> => ({
      label: `${PARTICULARS}.OTHER_INCOME_SOURCE_${number}`,
      // The label is the user's own description and not a text key.
      plainLabel: (one) => one[`otherIncomeDesc${number}`],
      value: (one) => incomeText(one[`otherIncomeAmt${number}`]),
      // The status is set on settling, and only for an income with both an amount and a
      // description. An amount of 50 without a description therefore gets no row.
      when: (one) => !!one[`otherIncomeSts${number}`],
    })),
    particularRow('TOTAL', (one) => incomeText(one.totalAnnualEstimationAmount)),
  ] satisfies Row<UpdateProfileModel>[],
  business: [
    {
      ...particularRow(
        'BUSINESS_OWNER',
        (one) => `COMMON.BUTTON.${isBusinessOwner(one) ? 'YES' : 'NO'}`,
      ),
      as: 'key' as const,
    },
    ...COMPANY_ROWS,
  ],
  spouse: spouseRows('SPOUSE_OLD_MYKAD'),
};

/** The particulars to read over: on the review, and again on the acknowledgement. */
@Component({
  selector: 'kx-update-profile-summary',
  imports: [
    FormSectionComponent,
    MarketingConsentComponent,
    RadioFieldComponent,
    RowsComponent,
    TaxDeclarationComponent,
    TranslatePipe,
    UndertakingsComponent,
  ],
  host: { class: 'page' },
  templateUrl: './update-profile-summary.component.html',
  styles: `
    @use 'pieces/subheading';
  `,
})
export class UpdateProfileSummaryComponent {
  /**
   * The bank names are read from `bankCodeDesc1` and `bankCodeDesc2`, which `labelledForm` fills
   * in. A record that skipped that step would have its account numbers but might lack the names.
   */
  readonly record = input.required<UpdateProfileFormModel>();

  protected readonly texts = PARTICULARS;
  protected readonly rows = ROWS;
  protected readonly isMarried = isMarried;
}
