import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** A sentence that ends in a link to a page of the fund. */
@Component({
  selector: 'kx-more-info',
  imports: [TranslatePipe],
  template: `
    <p class="soft small">
      <span [innerHTML]="text() | translate"></span>
      <a [href]="address() | translate">{{ text() + '_HERE' | translate }}</a>
    </p>
  `,
})
export class MoreInfoComponent {
  /** Key of the sentence; that of the link's word has "_HERE" behind it. */
  readonly text = input.required<string>();
  /** Key of the page's address. */
  readonly address = input.required<string>();
}
