import { Component, computed, input, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FieldFrameComponent } from '@shared/form/field-frame.component';
import { labelOf } from '@shared/form/options';
import { JOINS_FORM, RecordField } from '@shared/form/record-field';
import { Lines } from '@shared/form/select.component';
import { ValueAccessor } from '@shared/form/value-accessor';

/** Any number of a list's entries. The record gets them in the order of ticking; a required one needs at least one. */
@Component({
  selector: 'kx-tick-list-field',
  imports: [FormsModule, FieldFrameComponent, ValueAccessor],
  viewProviders: [JOINS_FORM],
  template: `
    <kx-field-frame [field]="this" group>
      <div
        kxValue
        [name]="name"
        [ngModel]="shown()"
        (ngModelChange)="write($event)"
        [disabled]="disabled()"
        [required]="required()"
      >
        @for (item of items(); track item) {
          <label class="choice">
            <input
              type="checkbox"
              [checked]="ticked().includes(item)"
              [disabled]="disabled()"
              (change)="toggle(item)"
            />
            <span>
              @for (line of lines()(item); track $index) {
                <span [class]="$first ? '' : 'soft small'">{{ line }}{{ ' ' }}</span>
              }
            </span>
          </label>
        }
      </div>
    </kx-field-frame>
  `,
  styles: `
    span > span {
      display: block;
    }
  `,
})
export class TickListFieldComponent<R extends object, T> extends RecordField<R, readonly T[]> {
  /** Nothing while the list is on its way. */
  readonly items = input.required<readonly T[] | null | undefined>();
  /** The texts of an entry, where its `label`, `desc` or `name` won't do. */
  readonly lines = input<Lines<T>>((item) => [labelOf(item)]);

  protected readonly ticked = computed(() => (this.value() ?? []) as readonly T[]);
  protected override readonly ownMessages = signal({ required: 'AT_LEAST_ONE_CHECKBOX' });
  private readonly control = viewChild.required(ValueAccessor);

  protected toggle(item: T): void {
    const others = this.ticked().filter((other) => other !== item);
    this.control().set(this.ticked().includes(item) ? others : [...others, item]);
  }
}
