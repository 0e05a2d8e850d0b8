/*
 * Draws a tick for each source and, where the source names an amount member, a field that is
 * disabled until its tick is set. Ticks and amounts are read by member name from two objects,
 * which may be the same one. While a tick is demanded and none is set, every tick field is
 * required, but only the first is given the message; one tick anywhere lifts the demand from all.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { AmountFieldComponent } from '../form/amount-field.component';
import { readMember } from '../form/members';
import { TickFieldComponent } from '../form/tick-field.component';
import { IncomeSource, isAnyChecked } from './income-sources';
import { PARTICULARS } from './particulars.records';

/** The other sources of wealth, each with its tick and its amount. Its content follows. */
@Component({
  selector: 'kx-income-sources',
  imports: [AmountFieldComponent, TickFieldComponent, TranslatePipe],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @let lacksTick = required() && !isAnyChecked(sources(), ticks());
    <p class="source">
      <span class="soft">{{ texts + '.IF_APPLICABLE' | translate }}</span>
      <b>{{ texts + '.ANNUAL_ESTIMATION_AMOUNT' | translate }}</b>
    </p>
    @for (source of sources(); track source.label) {
      @let label = texts + '.' + source.label;
      <div class="source">
        <kx-tick-field
          [label]="label"
          [record]="ticks()"
          [member]="source.tick"
          [required]="lacksTick"
          [messages]="{ required: $first ? 'TICK_ONE' : null }"
        />
        @if (source.amount; as amount) {
          <kx-amount-field
            [label]="texts + '.AMOUNT_OF' | translate: [label]"
            quiet
            [record]="record()"
            [member]="amount"
            [disabled]="!readMember(ticks(), source.tick)"
            [lowest]="lowest()"
            cut
            required
          />
        }
      </div>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    .source {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(15rem, 100%), 1fr));
      column-gap: var(--space-4);
    }

    /* Whoever is led here reads the note above them as well. */
    kx-tick-field {
      scroll-margin-top: 16rem;
    }
  `,
})
export class IncomeSourcesComponent<R extends object, T extends object> {
  /**
   * `NoInfer` leaves it to `record` and `ticks` to fix the types. A source that names a member
   * they lack is then a compile error.
   */
  readonly sources = input.required<readonly IncomeSource<NoInfer<R>, NoInfer<T>>[]>();
  /** Has the amounts. */
  readonly record = input.required<R>();
  /** Has the ticks; it may be the record. */
  readonly ticks = input.required<T>();
  /** At least one must be ticked. */
  readonly required = input(true);
  /**
   * Handed to every amount field; 0 lies below the default.
   */
  readonly lowest = input(0.01);

  protected readonly texts = PARTICULARS;
  /**
   * The template calls this and `readMember` at each check. The ticks change inside their object,
   * which a `computed` would not notice.
   */
  protected readonly isAnyChecked = isAnyChecked;
  protected readonly readMember = readMember;
}
