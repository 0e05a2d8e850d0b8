/*
 * Turns the description of a form and its record into a read-only view. Items pass through
 * `partsOf`, which makes each a labelled row, a part the template draws itself, or nothing;
 * `parts` then joins neighbouring rows, and the template switches on the kind of part. Rows carry
 * functions that take the record instead of finished text, so `parts` depends on the items alone.
 * Disabled inputs stand in for declarations and for choices that show all their options.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { Row, RowsComponent } from '../flow/rows.component';
import { amountText, emptyPlaceholder } from '../text/format';
import {
  AmountField,
  Choice,
  Declaration,
  FormItem,
  FormRecord,
  Heading,
  Paragraph,
} from './form-items';
import { LabelledComponent } from './labelled.component';
import { TextField } from './text-field.component';

type Value = string | number | null | undefined;
type FilledRow = Row<FormRecord>;
/**
 * Either joined rows or an item handed through unchanged, which the template reads against the
 * record.
 */
type Part = { kind: 'rows'; rows: FilledRow[] } | Choice | Declaration | Heading | Paragraph;

/**
 * Makes a fresh array on each call. `parts` pushes further rows into it, so a shared one would
 * grow with every recompute.
 */
const row = (label: string, value: FilledRow['value']): Part[] => [
  { kind: 'rows', rows: [{ label, value }] },
];

/**
 * The currency stands only before a truthy value: null, an empty string and the number 0 go
 * without it, while the string '0' gets it.
 */
function fieldText(record: FormRecord, { kind, name }: TextField | AmountField): string {
  const value = record[name] as Value;
  if (kind !== 'amount') return emptyPlaceholder(value);
  return (value ? 'MYR ' : '') + emptyPlaceholder(amountText(value));
}

/** Shows a part of a form as it was filled in. */
@Component({
  selector: 'kx-filled-items',
  imports: [LabelledComponent, RowsComponent, TranslatePipe],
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
          <label class="choice">
            <input type="checkbox" [checked]="record()[part.name]" disabled />
            <span [innerHTML]="part.text | translate"></span>
          </label>
        }
        @case ('choice') {
          <kx-labelled [label]="part.label" group>
            @for (option of part.options; track option.code) {
              @let isChosen = record()[part.name] === option.code;
              <label class="choice">
                <input type="radio" [name]="part.name" [checked]="isChosen" disabled />
                <span [innerHTML]="option.text | translate"></span>
              </label>
              @if (isChosen) {
                @for (box of option.boxes; track box.name) {
                  <p class="box">
                    @if (!box.quiet) {
                      <span class="soft" [innerHTML]="box.label | translate"></span>
                    }
                    {{ textOf(box) }}
                  </p>
                }
              }
            }
          </kx-labelled>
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
      // A text, a date, a heading and another text give a list of two rows, the heading and a list
      // of one. An instruction yields no part, so the rows on either side of it still join.
      const last = parts.at(-1);
      // Neighbouring rows are one list.
      if (part.kind === 'rows' && last?.kind === 'rows') last.rows.push(...part.rows);
      else parts.push(part);
    }
    return parts;
  });

  /**
   * For the boxes of a chosen option, which the template draws itself; rows call `fieldText` with
   * the record they are given.
   */
  protected textOf(field: TextField | AmountField): string {
    return fieldText(this.record(), field);
  }

  private partsOf(item: FormItem): Part[] {
    switch (item.kind) {
      case 'heading':
      case 'declaration':
        return [item];
      case 'paragraph':
        // Instructions are left out of the filled-in view.
        return item.instruction ? [] : [item];
      case 'optional':
        // The inner items appear as if they stood outside, whether or not they were filled in.
        return item.items.flatMap((one) => this.partsOf(one));
      case 'address':
        // All lines share one row under the label of the first, so an address needs at least one
        // line; the labels of the others are not shown.
        return row(item.lines[0].label, (record) =>
          item.lines.map((line) => fieldText(record, line)),
        );
      case 'date':
        return row(item.label, (record) => {
          // The order of `boxes` has to be day, month, year. Values 5, 3 and 1990 give "5 / 3 /
          // 1990", without padding; only the year gets the placeholder when it is missing.
          const [day, month, year] = item.boxes.map((name) => record[name] as Value);
          return `${day ?? ''} / ${month ?? ''} / ${emptyPlaceholder(year)}`;
        });
      case 'select':
        // Expects the record to hold the chosen object with its label. A bare key has no `label`
        // and would show as empty.
        return row(item.label, (record) =>
          emptyPlaceholder((record[item.name] as { label?: string } | null | undefined)?.label),
        );
      case 'choice':
        // Alone, only the chosen option shows, as a row; otherwise the whole item goes to the
        // template, which lists every option.
        return item.shownAlone ? row(item.label, (record) => this.chosen(record, item)) : [item];
      default:
        // What is left must fit `fieldText`, so a new kind of item that doesn't is a type error
        // here until it has a case.
        return row(item.label, (record) => fieldText(record, item));
    }
  }

  /** The chosen option and what was filled in beside it. */
  private chosen(record: FormRecord, { name, options }: Choice): string[] {
    const option = options.find(({ code }) => code === record[name]);
    if (!option) return [];
    // An option without `boxes` is followed by a dash. One with two boxes gives three lines: its
    // own text, then both values, without the labels of the boxes.
    const values = option.boxes?.map((box) => fieldText(record, box)) ?? ['-'];
    return [this.translate.text(option.text), ...values];
  }
}
