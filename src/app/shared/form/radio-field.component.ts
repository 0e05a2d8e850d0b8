import {
  Component,
  booleanAttribute,
  computed,
  forwardRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { FieldFrameComponent } from './field-frame.component';
import { JOINS_FORM, RecordField } from './record-field';
import { ValueAccessor } from './value-accessor';

/** One of a `kx-radio-field`'s options. What it holds stands under its words. */
@Component({
  selector: 'kx-option',
  imports: [TranslatePipe],
  template: `
    <label class="choice">
      <input
        type="radio"
        [name]="field.name"
        [checked]="isChosen()"
        [disabled]="field.disabled()"
        (click)="field.choose(value())"
      />
      @if (text()) {
        <span [innerHTML]="text() | translate"></span>
      } @else {
        <ng-content select="[words]" />
      }
    </label>
    <div class="under"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
    }

    .under:not(:empty) {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      margin: 0 0 var(--space-3) min(1.375rem + var(--space-3), 10vw);
    }

    .choice:has(:disabled) {
      color: var(--ink-soft);
      cursor: default;

      &:has(:checked) {
        color: var(--ink);
        font-weight: 600;
      }
    }
  `,
})
export class OptionComponent {
  protected readonly field = inject<RadioFieldComponent<object>>(
    forwardRef(() => RadioFieldComponent),
  );

  /** What the record gets: a code, true, "true", "Yes", anything. */
  readonly value = input.required<unknown>();
  /** Dictionary key; its text may hold markup. Words of the server are content instead: `<span words>`. */
  readonly text = input<string>();

  readonly isChosen = computed(() => this.field.chosen() === this.value());
}

/**
 * One of a few options: the `kx-option`s inside it, or Yes and No. A tap on what is chosen already changes nothing.
 * Disabled, it shows a choice that was made.
 */
@Component({
  selector: 'kx-radio-field',
  imports: [FormsModule, FieldFrameComponent, OptionComponent, ValueAccessor],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-field-frame [field]="this" group>
      <div
        kxValue
        [class.row]="yesNo() || inRow()"
        [name]="name"
        [ngModel]="shown()"
        (ngModelChange)="write($event)"
        [disabled]="disabled()"
        [required]="required()"
      >
        <ng-content />
        @if (yesNo(); as values) {
          <kx-option [value]="values[0]" text="COMMON.BUTTON.YES" />
          <kx-option [value]="values[1]" text="COMMON.BUTTON.NO" />
        }
      </div>
    </kx-field-frame>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-6);
    }
  `,
})
export class RadioFieldComponent<R extends object> extends RecordField<R, unknown> {
  /** Offers Yes and No: with true and false, or with the two values given. */
  readonly yesNo = input(undefined, {
    transform: (values: '' | readonly [yes: unknown, no: unknown]) => values || [true, false],
  });
  /** Short options stand side by side. */
  readonly inRow = input(false, { transform: booleanAttribute });

  readonly chosen = this.value;
  protected override readonly ownMessages = signal({ required: 'CHOOSE_ONE' });
  private readonly control = viewChild.required(ValueAccessor);

  choose(value: unknown): void {
    if (value !== this.chosen()) this.control().set(value);
  }
}
