import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { Language, TranslateService } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';

interface BankOption extends OptionModel {
  disabled: boolean;
}

/** The banks under their heading. The network marks in its name a bank that can't be reached now. */
function bankOptions(banks: readonly OptionModel[], language: Language): BankOption[] {
  const [heading, offline] =
    language === 'en' ? ['Retail Banking:', 'Offline'] : ['Perbankan Runcit:', 'Di luar talian'];
  return [
    { key: heading, label: heading, disabled: true },
    ...banks.map(({ key, label }) => ({
      key,
      label: label.replace('Offline', offline),
      disabled: label.includes('Offline'),
    })),
  ];
}

/** The bank that pays through the FPX network. */
@Component({
  selector: 'kx-bank-field',
  imports: [FORM_KIT],
  // The screen empties the choice in its record.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <kx-select-field
      label="SECURE.TRANSFER.BANK"
      [record]="record()"
      member="bank"
      [items]="options()"
      required
    />
  `,
})
export class BankFieldComponent {
  private readonly language = inject(TranslateService).language;

  /** Nothing while they are on their way. */
  readonly banks = input.required<readonly OptionModel[] | undefined>();
  readonly record = input.required<{ bank?: OptionModel | null }>();

  protected readonly options = computed(() => {
    const banks = this.banks();
    return banks && bankOptions(banks, this.language);
  });
}
