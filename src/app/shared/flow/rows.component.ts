import { ChangeDetectionStrategy, Component, InjectionToken, inject, input } from '@angular/core';
import { TranslateService } from '@core/text/translate.service';
import { emptyPlaceholder } from '../text/format';

export type Shown = string | number | null | undefined;
/** Gives the text of a dictionary key. */
export type Translate = TranslateService['text'];

/** A label and its value on a review, details or receipt screen. */
export interface Row<R> {
  /** Dictionary key; its text may hold markup. */
  label: string;
  /** In the place of the label: words of the user's own. */
  plainLabel?: (record: R) => Shown;
  /**
   * The value as it reads: the functions of `shared/text` write amounts and masks, `showDate` dates. Several texts
   * stand one under the other.
   */
  value: (record: R, text: Translate) => Shown | readonly Shown[];
  /** "key": the value is a dictionary key. "markup": it is meant as markup. */
  as?: 'key' | 'markup';
  /** A dash where there is no value. */
  dash?: boolean;
  /** The sum that leaves the account: as loud as the amount that it is made of. */
  isTotal?: boolean;
  when?: (record: R) => boolean;
}

/** Gives the function that makes a row with a label of one family of texts. `usual` holds for all of them. */
export const rowIn =
  <R>(family: string, usual?: Partial<Row<R>>) =>
  (label: string, value: Row<R>['value'], more?: Partial<Row<R>>): Row<R> => ({
    label: `${family}.${label}`,
    value,
    ...usual,
    ...more,
  });

/** How a table reads its record. An acknowledgement has a way of its own, which no missing member breaks. */
export const READ = new InjectionToken<<T>(reading: () => T) => T | undefined>('READ', {
  factory: () => (reading) => reading(),
});

/** The rows of a record, from a table. Without a row to show it takes no room, so it can be a card itself. */
@Component({
  selector: 'kx-rows',
  // Forms change their record in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <dl>
      @for (row of shown(); track $index) {
        <div>
          @if (row.words) {
            <dt>{{ row.words }}</dt>
          } @else {
            <dt [innerHTML]="row.label"></dt>
          }
          <dd [class.total]="row.isTotal">
            @for (value of row.values; track $index) {
              @if (row.isMarkup) {
                <span [innerHTML]="value"></span>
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
    @use 'pieces/amount';

    :host(:has(dl:empty)) {
      display: none;
    }

    dl {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      overflow-wrap: anywhere;
    }

    /* A short value stands beside its label, a long one under it. */
    dl > div {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      column-gap: var(--space-4);
    }

    dt {
      flex: 1 1 8rem;
      color: var(--ink-soft);
      font-size: var(--text-small);
    }

    /* So do several lines. */
    dd:has(span + span, br) {
      flex-basis: 100%;
    }

    dd > * {
      display: block;
    }

    .total {
      @include amount.text;
    }

    /* One that wraps can be told from the next: seven names are read over here. */
    dd:has(span + span) > span {
      padding-inline-start: var(--space-4);
      text-indent: calc(-1 * var(--space-4));
    }

    @media (width >= 768px) {
      dl > div {
        display: grid;
        grid-template-columns: 2fr 3fr;
      }

      dt {
        font-size: inherit;
      }
    }
  `,
})
export class RowsComponent<R> {
  private readonly read = inject(READ);
  private readonly translate = inject(TranslateService);
  private readonly text: Translate = (...words) => this.translate.text(...words);

  readonly rows = input.required<readonly Row<R>[]>();
  readonly record = input.required<R>();

  protected shown() {
    const { read, text } = this;
    const record = this.record();
    return this.rows()
      .filter(({ when }) => !when || read(() => when(record)))
      .map(({ label, plainLabel, value, as, dash, isTotal }) => {
        const values = ([] as Shown[])
          .concat(read(() => value(record, text)))
          .map((shown) => (dash ? emptyPlaceholder(shown) : shown))
          .map((shown) => (as === 'key' ? text(shown?.toString()) : shown));
        const words = plainLabel && read(() => plainLabel(record));
        return {
          label: this.translate.breakable(text(label)),
          words,
          isMarkup: !!as,
          isTotal,
          values,
        };
      });
  }
}
