import { Component, input } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { AmountDirective } from './amount.directive';
import { FieldComponent } from './field.component';
import { AmountField, FormRecord } from './form-items';

/** An amount in ringgit as a row of a form. */
@Component({
  selector: 'kx-amount-field',
  imports: [AmountDirective, FieldComponent, FormsModule],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    @let field = this.field();
    <kx-field
      [label]="field.label"
      [mark]="field.required"
      [quiet]="field.quiet"
      [messages]="messages"
      [warning]="warning()"
    >
      <div class="money">
        MYR
        <input
          kxAmount
          cut
          [name]="field.name"
          [(ngModel)]="record()[field.name]"
          [required]="!!field.required"
          [disabled]="disabled()"
        />
      </div>
    </kx-field>
  `,
  styles: `
    .money {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      white-space: nowrap;
    }
  `,
})
export class AmountFieldComponent {
  readonly field = input.required<AmountField>();
  readonly record = input.required<FormRecord>();
  readonly disabled = input(false);

  protected readonly messages = { pattern: 'AMOUNT_LENGTH', required: null };

  /** An amount that the user has emptied counts as zero; one that he never typed is no amount. */
  protected warning(): string | null {
    const { name, warning } = this.field();
    const amount = this.record()[name];
    return warning && amount !== undefined && Number(amount) < warning.below ? warning.text : null;
  }
}
