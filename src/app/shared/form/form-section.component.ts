import { Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { TakeFocusDirective } from '../take-focus.directive';
import { HintComponent } from './hint.component';

/** A part of a long form: a card under its heading. */
@Component({
  selector: 'kx-form-section',
  imports: [HintComponent, TakeFocusDirective, TranslatePipe],
  template: `
    @let title = heading() | translate;
    @if (heading(); as key) {
      <header>
        <h2 [kxTakeFocus]="takesFocus()">
          {{ title }}
          @if (mark()) {
            <span class="fault" aria-hidden="true">*</span>
          }
        </h2>
        @if (hint(); as hint) {
          <kx-hint [text]="hint" [about]="key" />
        }
      </header>
    }
    <section class="card" [attr.aria-label]="title || null"><ng-content /></section>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-top: var(--space-3);
    }

    h2 {
      min-width: 0;
    }
  `,
})
export class FormSectionComponent {
  /** Dictionary key; the last card of a form may do without. */
  readonly heading = input<string>();
  readonly mark = input(false, { transform: booleanAttribute });
  /** Key of an explanation behind a "?" beside the heading. */
  readonly hint = input<string>();
  /** Its heading comes with what a button has found, and tells it. */
  readonly takesFocus = input(false, { transform: booleanAttribute });
}
