/*
 * Serves the section on work and other income, with the record taken from FormPart and shared
 * components for the larger pieces. The first two other incomes are described as pairs of member
 * names, by which the record can be read and written, while the third is turned into finished
 * texts.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { EmploymentComponent } from '@shared/particulars/employment.component';
import { IncomeSourcesComponent } from '@shared/particulars/income-sources.component';
import { emptyPlaceholder } from '@shared/text/format';
import { FormPart } from './form-part';
import { INCOME_SOURCES, Ticks } from './update-profile-form';

/** Section B: his work, and his other sources of wealth. */
@Component({
  selector: 'kx-employment-section',
  imports: [FORM_KIT, EmploymentComponent, IncomeSourcesComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './employment-section.component.html',
  styles: `
    .other {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(15rem, 100%), 1fr));
      gap: var(--space-2) var(--space-4);
      overflow-wrap: anywhere;
    }
  `,
})
export class EmploymentSectionComponent extends FormPart {
  readonly ticks = input.required<Ticks>();

  protected readonly sources = INCOME_SOURCES;

  /** The first other income is required; of the second, each half as soon as there is the other. */
  protected readonly otherIncomes = [
    { label: 'OTHER_INCOME_SOURCE_1', source: 'otherIncomeDesc1', amount: 'otherIncomeAmt1' },
    { label: 'OTHER_INCOME_SOURCE_2', source: 'otherIncomeDesc2', amount: 'otherIncomeAmt2' },
  ] as const;

  /**
   * Gives two texts, the source and then the amount. If the amount comes out as 250, its text is
   * "MYR 250"; a falsy one gives a dash, so the currency does not stand without a number.
   */
  protected thirdIncome(): string[] {
    const { otherIncomeDesc3, otherIncomeAmt3 } = this.record();
    const amount = emptyPlaceholder(otherIncomeAmt3, '');
    return [emptyPlaceholder(otherIncomeDesc3), amount ? `MYR ${amount}` : '-'];
  }
}
