import { Component, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from './icon.component';

export interface RowMenuEntry<R> {
  /** Dictionary key. */
  name: string;
  choose: (record: R) => void;
}

/**
 * Three dots that open the menu of a record. A later tap, a tap elsewhere and the Back key close it: the browser does
 * that, tells screen readers and gives the focus back. The second half of a double tap does nothing.
 */
@Component({
  selector: 'kx-row-menu',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'COMMON.LABEL.ACTIONS_FOR' | translate: [called()]"
      [popoverTargetElement]="menu"
      (click)="toggle($event)"
    >
      <kx-icon name="more" />
    </button>
    <div #menu popover>
      @for (entry of entries(); track entry.name) {
        <button type="button" (click)="menu.hidePopover(); entry.choose(record())">
          {{ entry.name | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      flex: none;
      anchor-scope: --dots;
    }

    .icon-button {
      anchor-name: --dots;
      color: var(--brand);
    }

    /* Older browsers show it in the middle of the screen. */
    [popover] {
      padding: var(--space-1) 0;
      border: 1px solid var(--line);
      border-radius: var(--radius);
      background: var(--surface);
      color: inherit;
      box-shadow: var(--shadow-high);

      @supports (anchor-scope: --dots) {
        inset: auto;
        margin: 0;
        position-anchor: --dots;
        position-area: bottom span-left;
        position-try-fallbacks: flip-block;
      }

      button {
        display: block;
        width: 100%;
        min-height: 3rem;
        padding: var(--space-2) var(--space-4);
        border: 0;
        background: none;
        font-weight: 600;
        text-align: start;

        &:active {
          background: var(--brand-tint);
        }
      }
    }
  `,
})
export class RowMenuComponent<R> {
  readonly entries = input.required<readonly RowMenuEntry<R>[]>();
  readonly record = input.required<R>();
  /** The record's name, so that a screen reader tells the menus of a list apart. */
  readonly called = input.required<string>();

  /** The browser opens or closes the menu, unless this is prevented. */
  protected toggle(tap: UIEvent): void {
    if (tap.detail > 1) tap.preventDefault();
  }
}
