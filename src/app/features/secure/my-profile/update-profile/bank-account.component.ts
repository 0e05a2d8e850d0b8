/*
 * Serves one of the two bank accounts on the input page. The number given to it selects the
 * record's members, and the chosen bank decides which lengths apply to the account number.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { digitsPattern } from '@shared/form/patterns';
import { FormPart } from './form-part';
import { Ticks, bankLengths } from './update-profile-form';

/** One of his two accounts at a bank. The number that the fund has is held to no length. */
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
    // For number 2 these are isBank2, bankCode2 and bankAccNo2; as const keeps the names literal,
    // so they can index the typed record.
    return {
      tick: `isBank${number}`,
      bank: `bankCode${number}`,
      account: `bankAccNo${number}`,
    } as const;
  });
  protected readonly digitsPattern = digitsPattern;

  protected lengths(): number[] {
    const { bank, account } = this.members();
    const [record, { stored }] = [this.record(), this.ticks()];
    // The bank is an object and is compared by identity, so an equal copy would count as changed.
    // A change of either member brings the bank's lengths back.
    const isStored = [bank, account].every((member) => record[member] === stored[member]);
    return isStored ? [] : bankLengths(record, record[bank]?.key);
  }
}
