/*
 * Draws two read-only fields from a single list of boxes, which is computed from the `init` input.
 * When the input changes, the values change while the fields stay in place, as they are tracked by
 * name.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FieldComponent } from '@shared/form/field.component';
import { mask } from '@shared/text/format';
import { HajjInitModel } from './hajj-services.records';

/** The user's account number and his masked identity number, in boxes that he can't change. */
@Component({
  selector: 'kx-own-numbers',
  imports: [FieldComponent, FormsModule],
  host: { class: 'page' },
  template: `
    @for (box of boxes(); track box.name) {
      <kx-field [label]="box.label" [messages]="messages">
        <input
          readonly
          required
          [name]="box.name"
          [ngModel]="box.value"
          [minlength]="box.length"
          [maxlength]="box.length"
          [disabled]="disabled()"
        />
      </kx-field>
    }
  `,
})
export class OwnNumbersComponent {
  /**
   * Required, yet it may be undefined: a parent can bind it before its data has come, and the
   * boxes then have no account number.
   */
  readonly init = input.required<HajjInitModel | undefined>();
  /** The boxes take no focus and tell no faults. */
  readonly disabled = input(false, { transform: booleanAttribute });

  /**
   * Each box has the same minimum and maximum length, so too short and too long share one message.
   */
  protected readonly messages = {
    minlength: 'MUST_BE_DIGITS_LENGTH',
    maxlength: 'MUST_BE_DIGITS_LENGTH',
  };
  /**
   * The identity number is masked before it reaches the field, so the length of 12 is measured on
   * the masked text.
   */
  protected readonly boxes = computed(() => [
    {
      name: 'account-number',
      label: 'SECURE.HAJJ_SERVICES.KX_ACCOUNT_NUMBER',
      value: this.init()?.kxAccNo,
      length: 15,
    },
    {
      name: 'nric-number',
      label: 'SECURE.HAJJ_SERVICES.NRIC_NUMBER',
      value: mask(this.init()?.idNo),
      length: 12,
    },
  ]);
}
