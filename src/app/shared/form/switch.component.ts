/*
 * Draws a button with the `switch` role that keeps no state of its own. `on` comes down from the
 * parent and sets `aria-checked`, by which the styles also choose the track's colour and the
 * knob's place. A click sends the opposite up through `asked`, and nothing moves until the parent
 * has written it back into `on`.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';

/** An on/off switch behind the words that it holds. A tap only asks; the switch shows what `on` says. */
@Component({
  selector: 'kx-switch',
  template: `
    <button
      type="button"
      role="switch"
      [attr.aria-checked]="on()"
      [disabled]="disabled()"
      (click)="asked.emit(!on())"
    >
      <span class="words"><ng-content /></span>
      <span class="track"></span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
      width: 100%;
      min-height: 3.5rem;
      padding: var(--space-2) 0;
      border: 0;
      background: none;
      text-align: start;
    }

    .words {
      min-width: 0;
    }

    .track {
      flex: none;
      width: 52px;
      padding: 1px;
      border: 2px solid transparent;
      border-radius: 16px;
      background: var(--line-strong);
      transition: background var(--duration);

      /* A ring while it is off, full while it is on: that shows in a contrast theme too. */
      &::before {
        content: '';
        display: block;
        width: 26px;
        height: 26px;
        border: 3px solid #fff;
        border-radius: 50%;
        background: #fff;
        transition: translate var(--duration);
      }
    }

    [aria-checked='true'] .track {
      background: var(--brand);

      &::before {
        border-width: 13px;
        translate: 20px;
      }
    }

    :disabled {
      color: var(--ink-soft);

      .track {
        opacity: 0.35;
      }
    }
  `,
})
export class SwitchComponent {
  /**
   * While this is false, a tap emits true, and so does the next one as long as the parent hasn't
   * changed it.
   */
  readonly on = input.required<boolean>();
  /**
   * A bare attribute counts as true. The native button then gets no click, so `asked` stays
   * silent.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The position that the user wants. */
  readonly asked = output<boolean>();
}
