import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** The card that opens and closes the fields that few need. They leave the form while it is closed: wrap them in `@if`. */
@Component({
  selector: 'kx-optional-details',
  imports: [TranslatePipe],
  host: { class: 'card' },
  template: `
    <button type="button" class="link" [attr.aria-expanded]="open()" (click)="open.set(!open())">
      {{ label() | translate }}
    </button>
    <ng-content />
  `,
  styles: `
    :host:has(> :only-child) {
      padding-block: var(--space-1);
    }

    button {
      padding: 0;
      align-self: flex-start;
    }
  `,
})
export class OptionalDetailsComponent {
  readonly label = input.required<string>();
  readonly open = model.required<boolean>();
}
