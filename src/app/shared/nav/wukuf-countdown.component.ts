/*
 * Shows a badge with the days left and the date in two languages, and nothing outside 1 to 90
 * days. Both values come from the parent; nothing is counted here.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** Days left to the day of wukuf; shows during the last 90. */
@Component({
  selector: 'kx-wukuf-countdown',
  imports: [TranslatePipe],
  template: `
    @let days = wukufDaysLeft() ?? 0;
    @if (days > 0 && days <= 90) {
      <div class="badge">
        <p>
          <strong>{{ days }}</strong> Wukuf {{ 'NAV.DAYS_LEFT' | translate }}
        </p>
        <hr />
        <p>{{ wukufDay().eng }}</p>
        <p>{{ wukufDay().bm }}</p>
      </div>
    }
  `,
  styles: `
    .badge {
      padding: var(--space-2) var(--space-3);
      border-radius: var(--radius-small);
      background: var(--brand-tint);
      color: var(--brand-dark);
      font-size: var(--text-small);
      line-height: 1.3;
      text-transform: uppercase;
    }

    strong {
      font-size: var(--text-title);
    }

    hr {
      margin: var(--space-1) 0;
      border: 0;
      border-top: 1px solid currentColor;
    }
  `,
})
export class WukufCountdownComponent {
  /**
   * While it is unset the template reads it as 0 and draws no badge. 90 shows one, 91 doesn't, and
   * neither does a negative number.
   */
  readonly wukufDaysLeft = input<number>();
  /** The date, written in English and in Malay. */
  readonly wukufDay = input({ eng: '', bm: '' });
}
