import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FORM_KIT } from '@shared/form/form-kit';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { digitsPattern } from '@shared/form/patterns';
import { FormPart } from './form-part';
import { Ticks, bankLengths } from './update-profile-form';

/** One of his two accounts at a bank. A stored number is held to no length until a bank is chosen. */
@Component({
  selector: 'kx-bank-account',
  imports: [FORM_KIT, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './bank-account.component.html',
  styles: `
    @use 'pieces/subheading';
  `,
})
export class BankAccountComponent extends FormPart {
  readonly ticks = input.required<Ticks>();
  readonly number = input.required<1 | 2>();

  protected readonly members = computed(() => {
    const number = this.number();
    return {
      tick: `isBank${number}`,
      bank: `bankCode${number}`,
      name: `bankCodeDesc${number}`,
      account: `bankAccNo${number}`,
      chosen: `isBankChosen${number}`,
    } as const;
  });
  protected readonly digitsPattern = digitsPattern;

  protected lengths(): number[] {
    const { bank, chosen } = this.members();
    return this.ticks()[chosen] ? bankLengths(this.record(), this.record()[bank]?.key) : [];
  }

  protected toggleBank(): void {
    const { bank, name, account } = this.members();
    for (const member of [bank, name, account]) this.record()[member] = undefined;
  }

  protected toggleAccLength(bank: OptionModel | null, former?: OptionModel | null): void {
    if (bank?.key !== former?.key) this.record()[this.members().account] = undefined;
    this.ticks()[this.members().chosen] = true;
  }
}
