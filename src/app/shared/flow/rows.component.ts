import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { emptyPlaceholder } from '../text/format';

type Shown = string | number | null | undefined;

/** A label and its value on a review, details or receipt screen. */
export interface Row<R> {
  /** Dictionary key; its text may hold markup. */
  label: string;
  /**
   * The value as it reads: the functions of `shared/text` write amounts and masks, `showDate` dates. Several texts
   * stand one under the other.
   */
  value: (record: R) => Shown | readonly Shown[];
  /** "key": the value is a dictionary key. "markup": it is meant as markup. */
  as?: 'key' | 'markup';
  /** A dash where there is no value. */
  dash?: boolean;
  when?: (record: R) => boolean;
}

/** The rows of a record, from a table. */
@Component({
  selector: 'kx-rows',
  imports: [TranslatePipe],
  template: `
    <dl>
      @for (row of shown(); track $index) {
        <div>
          <dt [innerHTML]="row.label | translate"></dt>
          <dd>
            @for (value of row.values; track $index) {
              @if (row.as) {
                <span [innerHTML]="row.as === 'key' ? ($any(value) | translate) : value"></span>
              } @else {
                <span>{{ value }}</span>
              }
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    dt {
      color: var(--ink-soft);
      font-size: var(--text-small);
    }

    dd {
      overflow-wrap: anywhere;

      > * {
        display: block;
      }
    }

    @media (width >= 768px) {
      dl > div {
        display: grid;
        grid-template-columns: 2fr 3fr;
        gap: var(--space-4);
      }

      dt {
        font-size: inherit;
      }
    }
  `,
})
export class RowsComponent<R> {
  readonly rows = input.required<readonly Row<R>[]>();
  readonly record = input.required<R>();

  protected readonly shown = computed(() => {
    const record = this.record();
    return this.rows()
      .filter(({ when }) => when?.(record) ?? true)
      .map(({ label, value, as, dash }) => {
        const values = ([] as Shown[]).concat(value(record));
        return { label, as, values: dash ? values.map((text) => emptyPlaceholder(text)) : values };
      });
  });
}
