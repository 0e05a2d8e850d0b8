import { Component, computed, inject, input, output } from '@angular/core';
import { NgForm } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { comesBeforeSending } from './earlier-step';
import { Field } from './field';
import { Found } from './found';

/**
 * Stands behind the boxes that ask. Until something was found for what they hold, the form's main button is "Find".
 * Outside a form it is a button of its own.
 */
@Component({
  selector: 'kx-find',
  imports: [TranslatePipe],
  template: `
    @if (!isInForm) {
      <button type="button" class="primary" (click)="ask()">{{ label() | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FindComponent {
  protected readonly isInForm = !!inject(NgForm, { optional: true });

  readonly found = input.required<Found<unknown>>();
  /** The box that asks; of several the last. */
  readonly box = input.required<Field>();
  readonly label = input('COMMON.BUTTON.FIND');
  readonly asked = output();

  constructor() {
    comesBeforeSending(
      computed(() =>
        this.found().record()
          ? undefined
          : { label: this.label(), run: () => this.ask(), isReady: this.box().isValid() },
      ),
    );
  }

  protected ask(): void {
    if (this.box().isValid()) this.asked.emit();
    else this.box().reveal();
  }
}
