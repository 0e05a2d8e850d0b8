import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { keptBeside } from '@shared/form/kept-entries';
import { AmountField, FormItem, FormRecord, OptionalBlock, SelectField } from './form-items';

/** Fills in a part of a form that is written as data. Stands inside the form's element. */
@Component({
  selector: 'kx-form-items',
  imports: [FORM_KIT, TranslatePipe],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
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
          <div class="address"><kx-form-items [items]="item.lines" [record]="record()" /></div>
        }
        @case ('date') {
          <kx-date-boxes
            [label]="item.label"
            [record]="record()"
            [member]="item.name"
            [boxes]="item.boxes"
            [invalid]="item.invalid"
            form="dd/MM/yyyy"
            required
          />
        }
        @case ('amount') {
          <kx-amount-field
            [label]="item.label"
            [record]="record()"
            [member]="item.name"
            [quiet]="item.quiet"
            [required]="item.required"
            [disabled]="disabled()"
            [messages]="{ required: item.warning?.text ?? null }"
            [warning]="warningOf(item)"
            cut
          />
        }
        @case ('select') {
          <kx-select-field
            [label]="item.label"
            [record]="record()"
            [member]="item.name"
            [required]="item.required"
            [items]="entriesOf(item)"
            identifiedBy="label"
            markup
          />
        }
        @case ('choice') {
          <kx-radio-field
            [label]="item.label"
            [record]="record()"
            [member]="item.name"
            [required]="item.required"
            [mark]="false"
          >
            @for (option of item.options; track option.code) {
              <kx-option [value]="option.code" [text]="option.text">
                @if (option.boxes; as boxes) {
                  <kx-form-items
                    [items]="boxes"
                    [record]="record()"
                    [disabled]="record()[item.name] !== option.code"
                  />
                }
              </kx-option>
            }
          </kx-radio-field>
        }
        @case ('declaration') {
          <kx-tick-field [label]="item.text" [record]="record()" [member]="item.name" required />
        }
        @case ('optional') {
          <!-- No control of the form: Clear leaves the block open. -->
          <label class="choice">
            <input type="checkbox" [checked]="record()[item.name]" (change)="toggle(item)" />
            <span [innerHTML]="item.text | translate"></span>
          </label>
          @if (record()[item.name]) {
            <kx-form-items [items]="item.items" [record]="record()" />
          }
        }
        @default {
          <kx-text-field
            [label]="item.label"
            [record]="record()"
            [member]="item.name"
            [called]="item.called"
            [asksFor]="item.asksFor"
            [quiet]="item.quiet"
            [required]="item.required"
            [disabled]="disabled()"
            [kind]="item.kind"
            [keep]="item.keep"
            [min]="item.min"
            [max]="item.max"
            [exactly]="item.exactly"
            [pattern]="item.pattern"
            [capitals]="item.capitals"
            [straightQuotes]="item.straightQuotes"
            [identity]="item.identity"
            [messages]="item.messages"
          />
        }
      }
    }
  `,
  styleUrl: './form-items.scss',
  host: { style: 'display: contents' },
})
export class FormItemsComponent {
  readonly items = input.required<readonly FormItem[]>();
  readonly record = input.required<FormRecord>();
  /** For the boxes of an option that is not chosen. */
  readonly disabled = input(false);

  protected entriesOf({ list }: SelectField): readonly { label: string }[] | undefined {
    return this.record()[list] as { label: string }[] | undefined;
  }

  /** An amount that the user has emptied counts as zero; one that he never typed is no amount. */
  protected warningOf({ name, warning }: AmountField): string | null {
    const amount = this.record()[name];
    return warning && amount !== undefined && Number(amount) < warning.below ? warning.text : null;
  }

  /** The other block about somebody goes and comes back with him, unless its own tick was used in the meantime. */
  protected toggle({ name, closes }: OptionalBlock): void {
    const record = this.record();
    const isOn = (record[name] = !record[name]);
    if (!closes) return;
    keptBeside(record).open(closes, false);
    keptBeside(record).settle(closes, isOn);
  }
}
