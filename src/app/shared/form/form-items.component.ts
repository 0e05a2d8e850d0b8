/*
 * Renders a form from an array of items: each item's `kind` picks a control, and all controls get
 * the same record. Text, date, amount, select and declaration entries work on that object
 * directly, while a choice or an optional block can put a new object in its place through the
 * two-way `record`. An optional block nests this same component and passes `record` on two-way, so
 * a replacement made deep inside climbs to the outermost parent. The surrounding `NgForm` is
 * provided again as the `ControlContainer`, which lets the controls in this template register with
 * it.
 */
import { Component, input, model } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { AmountFieldComponent } from './amount-field.component';
import { ChoiceComponent } from './choice.component';
import { DateBoxesComponent } from './date-boxes.component';
import { FieldComponent } from './field.component';
import { FormItem, FormRecord, OptionalBlock, SelectField, emptied } from './form-items';
import { SelectComponent } from './select.component';
import { TextFieldComponent } from './text-field.component';

/**
 * The one property that is read here from an entry of a select's list.
 */
interface Entry {
  label: string;
}

/** Fills in a part of a form that is written as data. Stands inside the form's element. */
@Component({
  selector: 'kx-form-items',
  imports: [
    AmountFieldComponent,
    ChoiceComponent,
    DateBoxesComponent,
    FieldComponent,
    FormsModule,
    SelectComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    @for (item of items(); track $index) {
      @switch (item.kind) {
        @case ('heading') {
          <h3 [innerHTML]="item.text | translate"></h3>
        }
        @case ('paragraph') {
          <p [innerHTML]="item.text | translate"></p>
        }
        @case ('address') {
          <div class="address">
            @for (line of item.lines; track line.name) {
              <kx-text-field [field]="line" [record]="record()" />
            }
          </div>
        }
        @case ('date') {
          <kx-date-boxes [date]="item" [record]="record()" />
        }
        @case ('amount') {
          <kx-amount-field [field]="item" [record]="record()" />
        }
        @case ('select') {
          <kx-field [label]="item.label" [mark]="item.required">
            <kx-select
              [name]="item.name"
              [(ngModel)]="record()[item.name]"
              [required]="!!item.required"
              [items]="entriesOf(item)"
              [called]="item.label"
              [same]="labelOf"
              markup
            />
          </kx-field>
        }
        @case ('choice') {
          <kx-choice [choice]="item" [(record)]="record" />
        }
        @case ('declaration') {
          <label class="choice">
            <input type="checkbox" [name]="item.name" [(ngModel)]="record()[item.name]" required />
            <span [innerHTML]="item.text | translate"></span>
          </label>
        }
        @case ('optional') {
          <label class="choice">
            <input type="checkbox" [checked]="record()[item.name]" (change)="toggle(item)" />
            <span [innerHTML]="item.text | translate"></span>
          </label>
          @if (record()[item.name]) {
            <kx-form-items [items]="item.items" [(record)]="record" />
          }
        }
        @default {
          <kx-text-field [field]="item" [record]="record()" />
        }
      }
    }
  `,
  styleUrl: './form-items.scss',
  host: { style: 'display: contents' },
})
export class FormItemsComponent {
  /**
   * Rows are tracked by position, so an item that moves to another index is drawn by the view
   * already standing there.
   */
  readonly items = input.required<readonly FormItem[]>();
  /**
   * `update()` tells the parent of a new object. A member written by `ngModel` changes the object
   * in place and emits nothing.
   */
  readonly record = model.required<FormRecord>();

  /**
   * A property and not a method, because the template hands over the function itself. Entries with
   * equal labels give equal results.
   */
  protected readonly labelOf = (entry: Entry): string => entry.label;

  /**
   * The choices lie in the record too, under the member that `list` names. While that member is
   * missing the select gets an empty list.
   */
  protected entriesOf({ list }: SelectField): readonly Entry[] {
    return (this.record()[list] as Entry[] | undefined) ?? [];
  }

  /**
   * Ticking only sets the flag. Unticking also passes the record through `emptied` for the items
   * of the block.
   */
  protected toggle({ name, items }: OptionalBlock): void {
    // The signal needs a new object to notice the change. The flag is written after the spread, so
    // it wins over what the spread brings.
    this.record.update((record) =>
      record[name] ? { ...emptied(record, items), [name]: false } : { ...record, [name]: true },
    );
  }
}
