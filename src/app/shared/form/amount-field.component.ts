/*
 * Puts an amount input behind "MYR" into the common field frame. The value passes from `shown()`
 * into `ngModel` and comes back through `write`, both inherited, while `kxAmount` gets the limits
 * and the switches. `digits` and `lowest` serve twice: they're bound to the input, and they choose
 * the text of a fault, so a message follows its limit when the screen changes it.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AmountDirective } from './amount.directive';
import { FieldMessages } from './fault-texts';
import { FieldFrameComponent } from './field-frame.component';
import { JOINS_FORM, RecordField } from './record-field';

/** These texts name their limit. */
const TOO_LOW: Partial<Record<number, string>> = {
  0.01: 'PROFILE_UPDATE_AMOUNT_MIN',
  0.1: 'AMOUNT_MIN',
  1: 'DISTRIBUTION_AMOUNT_MIN',
  5: 'FPX_AMOUNT_MIN',
};

/** An amount in ringgit. The record gets a number, or null. Faults: `required`, `pattern`, `lowest`, `highest`. */
@Component({
  selector: 'kx-amount-field',
  imports: [AmountDirective, FormsModule, FieldFrameComponent],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-field-frame [field]="this">
      <span class="money" [class.large]="large()">
        MYR
        <input
          kxAmount
          [name]="name"
          [ngModel]="shown()"
          (ngModelChange)="write($event)"
          [disabled]="disabled()"
          [mandatory]="required()"
          [digits]="digits()"
          [cut]="cut()"
          [lowest]="lowest()"
          [highest]="highest()"
          [emptyIsTooLow]="emptyIsTooLow()"
        />
      </span>
    </kx-field-frame>
  `,
  styles: `
    .money {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-3);
      white-space: nowrap;
    }

    input {
      flex: 1 1 7rem;
      min-width: 0;
    }

    .large {
      font-weight: 600;

      /* Under its "MYR" where that leaves no room for nine digits. */
      input {
        flex-basis: 13.5rem;
        font-size: min(var(--text-title), 8vw);
      }
    }
  `,
})
export class AmountFieldComponent<R extends object> extends RecordField<R, number | null> {
  /**
   * A limit with a text in `TOO_LOW` brings its own message: 5 gives "FPX_AMOUNT_MIN". Any other,
   * such as 10, gives null, so a new limit needs an entry there to have a text of its own.
   */
  readonly lowest = input<number>();
  readonly highest = input<number>();
  /** Before the point. */
  readonly digits = input<7 | 9>(9);
  /** A full one takes no further key, instead of calling it a fault. */
  readonly cut = input(false, { transform: booleanAttribute });
  /**
   * As a bare attribute it is true; the string "false" turns it off.
   */
  readonly emptyIsTooLow = input(false, { transform: booleanAttribute });
  /** The amount that the whole screen is about. */
  readonly large = input(false, { transform: booleanAttribute });

  /**
   * Without `lowest` the lookup uses 0, which has no entry, and ends at null. The text for
   * `highest` is one fixed key, whatever number is bound.
   */
  protected override readonly ownMessages = computed((): FieldMessages => ({
    pattern: this.digits() === 7 ? 'AMOUNT_LENGTH_DISTRIBUTION' : 'AMOUNT_LENGTH',
    lowest: TOO_LOW[this.lowest() ?? 0] ?? null,
    highest: 'LESS_THAN_CURRENT_BALANCE',
  }));
}
