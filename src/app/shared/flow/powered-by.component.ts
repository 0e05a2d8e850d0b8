import { Component } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** The mark of the FPX network, at the foot of every screen that deals with it. */
@Component({
  selector: 'kx-powered-by',
  imports: [TranslatePipe],
  host: { class: 'soft small' },
  template: `
    {{ 'SECURE.EMANDATE.POWERED_BY' | translate }}
    <img src="./assets/img/FPX_Logo.png" alt="FPX" width="56" height="24" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: var(--space-2);
    }
  `,
})
export class PoweredByComponent {}
