import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** A part of a long form: a card under its heading. */
@Component({
  selector: 'kx-form-section',
  imports: [TranslatePipe],
  template: `
    @let title = heading() | translate;
    @if (title) {
      <h2>{{ title }}</h2>
    }
    <section class="card" [attr.aria-label]="title || null"><ng-content /></section>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      margin-top: var(--space-3);
    }
  `,
})
export class FormSectionComponent {
  /** Dictionary key; the last card of a form may do without. */
  readonly heading = input<string>();
}
