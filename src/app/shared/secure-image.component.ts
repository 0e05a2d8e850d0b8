import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** A card with the user's security picture under its caption. */
@Component({
  selector: 'kx-secure-image',
  imports: [TranslatePipe],
  host: { class: 'card' },
  template: `
    <h2>{{ caption() | translate }}</h2>
    @if (image()) {
      <img
        [src]="'data:image/png;base64,' + image()"
        [alt]="'PUBLIC.REGISTRATION.SECURE_IMAGE' | translate"
        width="95"
        height="95"
      />
    }
  `,
  styles: `
    img {
      border-radius: var(--radius);
    }
  `,
})
export class SecureImageComponent {
  /** Dictionary key. */
  readonly caption = input.required<string>();
  /** Base64 of a PNG. */
  readonly image = input<string>();
}
