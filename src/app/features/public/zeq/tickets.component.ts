/*
 * Shows two numbers side by side: the one that the parent hands in and the sample that stands for
 * the ticket being served. It keeps no state of its own.
 */
import { Component, input } from '@angular/core';
import { CURRENT_TICKET } from './samples';

/** The visitor's number beside the one that is being served. */
@Component({
  selector: 'kx-tickets',
  template: `
    <dl>
      <div>
        <dt>Your Ticket</dt>
        <dd class="own">{{ own() }}</dd>
      </div>
      <div>
        <dt>Current Ticket</dt>
        <dd>{{ current }}</dd>
      </div>
    </dl>
  `,
  styles: `
    dl {
      display: flex;
      gap: var(--space-4);
      text-align: center;
    }

    div {
      flex: 1;
      min-width: 0;
    }

    dt {
      color: var(--ink-soft);
      font-size: var(--text-small);
    }

    dd {
      font-size: var(--text-amount);
      font-weight: 700;
      line-height: 1.25;
      overflow-wrap: anywhere;
    }

    .own {
      color: var(--brand);
    }
  `,
})
export class TicketsComponent {
  /**
   * A text and not a number, because the check-in page passes on whatever was scanned. The styles
   * let it break anywhere, so a long one stays in its half.
   */
  readonly own = input.required<string>();
  protected readonly current = CURRENT_TICKET;
}
