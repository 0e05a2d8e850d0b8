import { Component, ElementRef, input, signal, viewChildren } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { DateBoxes, FormRecord } from './form-items';
import { LabelledComponent } from './labelled.component';
import { KEEP } from './patterns';
import { RestrictInputDirective } from './restrict-input.directive';

/** "DD/MM/YYYY" if there is such a day. The platform takes the years before 100 for 19xx, so they don't count. */
export function dateText(day: string, month: string, year: string): string | undefined {
  const [d, m, y] = [day, month, year].map(Number);
  const date = new Date(y, m - 1, d);
  const exists = date.getDate() === d && date.getMonth() === m - 1 && date.getFullYear() === y;
  return exists
    ? `${day.padStart(2, '0')}/${month.padStart(2, '0')}/${year.padStart(4, '0')}`
    : undefined;
}

/**
 * A date that is typed into three boxes; a full one leads to the next. An impossible date is spoken of and stops
 * nobody.
 */
@Component({
  selector: 'kx-date-boxes',
  imports: [FormsModule, LabelledComponent, RestrictInputDirective, TranslatePipe],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    @let date = this.date();
    <kx-labelled
      [label]="date.label"
      [lines]="isWrong() ? [date.invalid | translate] : []"
      mark
      group
    >
      <div class="boxes">
        @for (name of date.boxes; track name) {
          @if (!$first) {
            <span aria-hidden="true">/</span>
          }
          <input
            #box
            [id]="name"
            [name]="name"
            [(ngModel)]="record()[name]"
            required
            pattern="\\d+"
            [minlength]="$last ? 4 : null"
            [maxlength]="$last ? 4 : 2"
            [appRestrictInputTo]="digits"
            [placeholder]="['dd', 'mm', 'yyyy'][$index]"
            inputmode="numeric"
            autocomplete="off"
            (input)="read($index)"
            (change)="check()"
          />
        }
      </div>
    </kx-labelled>
  `,
  styles: `
    .boxes {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }

    input {
      flex: 2;
      min-width: 0;
      text-align: center;

      &:last-child {
        flex: 3;
      }
    }
  `,
})
export class DateBoxesComponent {
  readonly date = input.required<DateBoxes>();
  readonly record = input.required<FormRecord>();

  protected readonly digits = KEEP.digits;
  /** Known from the first time that the user has left a box. */
  protected readonly isWrong = signal<boolean | undefined>(undefined);
  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  protected read(index: number): void {
    const [day, month, year] = this.boxes().map(({ nativeElement }) => nativeElement.value);
    this.record()[this.date().name] = dateText(day, month, year);
    if (this.isWrong() !== undefined) this.check();

    const next = this.boxes()[index + 1]?.nativeElement;
    if (!next || this.boxes()[index].nativeElement.value.length < 2) return;
    if (next.value) {
      // As if the user had emptied it, or the old value would be sent unseen.
      next.value = '';
      next.dispatchEvent(new Event('input'));
    }
    next.focus();
  }

  protected check(): void {
    this.isWrong.set(!this.record()[this.date().name]);
  }
}
