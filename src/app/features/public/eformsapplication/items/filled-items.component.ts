import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { OptionComponent, RadioFieldComponent } from '@shared/form/radio-field.component';
import { TickFieldComponent } from '@shared/form/tick-field.component';
import { amountText, emptyPlaceholder } from '@shared/text/format';
import {
  AmountField,
  Choice,
  Declaration,
  FormItem,
  FormRecord,
  Heading,
  Paragraph,
  TextField,
} from './form-items';

type Value = string | number | null | undefined;
type FilledRow = Row<FormRecord>;
type Part = { kind: 'rows'; rows: FilledRow[] } | Choice | Declaration | Heading | Paragraph;

const row = (label: string, value: FilledRow['value']): Part[] => [
  { kind: 'rows', rows: [{ label, value }] },
];

function fieldText(record: FormRecord, { kind, name }: TextField | AmountField): string {
  const value = record[name] as Value;
  if (kind !== 'amount') return emptyPlaceholder(value);
  return (value ? 'MYR ' : '') + emptyPlaceholder(amountText(value));
}

/** Shows a part of a form as it was filled in. */
@Component({
  selector: 'kx-filled-items',
  imports: [OptionComponent, RadioFieldComponent, RowsComponent, TickFieldComponent, TranslatePipe],
  template: `
    @for (part of parts(); track $index) {
      @switch (part.kind) {
        @case ('rows') {
          <kx-rows [rows]="part.rows" [record]="record()" />
        }
        @case ('heading') {
          <h3 [innerHTML]="part.text | translate"></h3>
        }
        @case ('paragraph') {
          <p [innerHTML]="part.text | translate"></p>
        }
        @case ('declaration') {
          <kx-tick-field [label]="part.text" [record]="record()" [member]="part.name" disabled />
        }
        @case ('choice') {
          <kx-radio-field [label]="part.label" [record]="record()" [member]="part.name" disabled>
            @for (option of part.options; track option.code) {
              <kx-option [value]="option.code" [text]="option.text">
                @for (box of option.boxes; track box.name) {
                  <div>
                    @if (!box.quiet) {
                      <p class="soft" [innerHTML]="box.label | translate"></p>
                    }
                    <!-- Looks like the disabled box, but shows a long name whole. -->
                    <p class="control still" [class.soft]="!record()[box.name]">
                      {{ textOf(box) }}
                    </p>
                  </div>
                }
              </kx-option>
            }
          </kx-radio-field>
        }
      }
    }
  `,
  styleUrl: './form-items.scss',
  host: { style: 'display: contents' },
})
export class FilledItemsComponent {
  private readonly translate = inject(TranslateService);

  readonly items = input.required<readonly FormItem[]>();
  readonly record = input.required<FormRecord>();

  protected readonly parts = computed(() => {
    const parts: Part[] = [];
    for (const part of this.items().flatMap((item) => this.partsOf(item))) {
      const last = parts.at(-1);
      // Neighbouring rows are one list.
      if (part.kind === 'rows' && last?.kind === 'rows') last.rows.push(...part.rows);
      else parts.push(part);
    }
    return parts;
  });

  /** What a box holds; an empty one shows its placeholder. */
  protected textOf(box: TextField | AmountField): string {
    if (this.record()[box.name]) return fieldText(this.record(), box);
    if (box.kind === 'amount') return 'MYR 0.00';
    return this.translate.text('COMMON.PLACEHOLDER.PLEASE_ENTER', box.called ?? box.label);
  }

  private partsOf(item: FormItem): Part[] {
    switch (item.kind) {
      case 'heading':
      case 'declaration':
        return [item];
      case 'paragraph':
        return item.instruction ? [] : [item];
      case 'optional':
        return item.items.flatMap((one) => this.partsOf(one));
      case 'address':
        return row(item.lines[0].label, (record) =>
          item.lines.map((line) => fieldText(record, line)),
        );
      case 'date':
        return row(item.label, (record) => {
          const [day, month, year] = item.boxes.map((name) => record[name] as Value);
          return `${day ?? ''} / ${month ?? ''} / ${emptyPlaceholder(year)}`;
        });
      case 'select':
        return row(item.label, (record) =>
          emptyPlaceholder((record[item.name] as { label?: string } | null | undefined)?.label),
        );
      case 'choice':
        return item.shownAlone ? row(item.label, (record) => this.chosen(record, item)) : [item];
      default:
        return row(item.label, (record) => fieldText(record, item));
    }
  }

  /** The chosen option and what was filled in beside it. */
  private chosen(record: FormRecord, { name, options }: Choice): string[] {
    const option = options.find(({ code }) => code === record[name]);
    if (!option) return [];
    const values = option.boxes?.map((box) => fieldText(record, box)) ?? ['-'];
    return [this.translate.text(option.text), ...values];
  }
}
