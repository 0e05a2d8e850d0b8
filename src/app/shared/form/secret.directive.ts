import { Directive, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgForm } from '@angular/forms';
import { selectAll } from './typed-text';

/**
 * A password or a TAC. One that was refused stays in its box, where nobody can read it: it is selected when the box is
 * entered or tapped, so that the right one takes its place. A tap selects a full one too.
 */
@Directive({
  selector: 'input[type=password][ngModel]',
  host: { '(focus)': 'enter()', '(click)': 'enter(limit())' },
})
export class SecretDirective {
  readonly limit = input<number | null>();

  private readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  /** What the form's foot has sent. */
  private sent?: string;

  constructor() {
    inject(NgForm, { optional: true })
      ?.ngSubmit.pipe(takeUntilDestroyed())
      .subscribe(() => (this.sent = this.box.value));
  }

  protected enter(full?: number | null): void {
    const { value } = this.box;
    if (value === this.sent || value.length === full) selectAll(this.box);
  }
}
