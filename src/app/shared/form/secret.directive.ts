import { Directive, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgForm } from '@angular/forms';
import { selectAll, selectFilledIn, selectUnread } from './typed-text';

/**
 * A password or a TAC. Nobody can read it in its box, so one that was refused, or that the browser has filled in, is
 * selected: the right one takes its place. A tap selects a full one too.
 */
@Directive({
  selector: 'input[type=password][ngModel]',
  host: {
    '(input)': 'selectFilledIn(box, $event)',
    '(focus)': 'select(sent)',
    '(click)': 'select(sent, limit())',
  },
})
export class SecretDirective {
  readonly limit = input(Infinity);

  protected readonly selectFilledIn = selectFilledIn;
  protected readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  /** What the form's foot has sent. */
  protected sent?: string;

  constructor() {
    inject(NgForm, { optional: true })
      ?.ngSubmit.pipe(takeUntilDestroyed())
      .subscribe(() => (this.sent = this.box.value));
  }

  protected select(refused?: string, full = Infinity): void {
    if (this.box.value.length >= full) selectAll(this.box);
    else selectUnread(this.box, refused);
  }
}
