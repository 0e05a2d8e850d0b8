/*
 * Shows projected content in a native modal dialog that follows the `open` input. The parent owns
 * that state: the component only asks through `closed`, and the window goes once the parent sets
 * `open` to false. One effect carries each change of `open` to the dialog element, after the
 * template has drawn or removed the header and the content. The dialog's own `close` event is
 * passed on only while `open` is still true, so a closing that the parent began isn't reported
 * back to it.
 */
import {
  Component,
  ElementRef,
  booleanAttribute,
  effect,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { ClosesBesideDirective } from './closes-beside.directive';
import { IconComponent } from './icon.component';

/**
 * A screen's own window over the page, which rests meanwhile. On a phone it fills the screen from below. A tap
 * beside it, the Back key and the cross ask for `closed`; the screen decides.
 */
@Component({
  selector: 'kx-layer',
  imports: [ClosesBesideDirective, IconComponent, TranslatePipe],
  template: `
    <dialog
      #dialog
      kxClosesBeside
      (cancel)="ask($event)"
      (close)="open() && closed.emit()"
      [attr.aria-label]="open() ? heading() : null"
    >
      @if (open()) {
        <header>
          @if (plain()) {
            <h2>{{ heading() }}</h2>
          } @else {
            <h2 [innerHTML]="heading()"></h2>
          }
          <button
            type="button"
            class="icon-button"
            [attr.aria-label]="'COMMON.BUTTON.CLOSE' | translate"
            (click)="closed.emit()"
          >
            <kx-icon name="close" />
          </button>
        </header>
        <div class="content page"><ng-content /></div>
      }
    </dialog>
  `,
  styles: `
    dialog {
      width: 100%;
      max-width: 36rem;
      max-height: calc(100dvh - var(--space-6));
      margin: auto auto 0;
      padding: 0;
      border-radius: var(--radius-large) var(--radius-large) 0 0;
      background: var(--paper);
      color: var(--ink);
      box-shadow: var(--shadow-high);
      overscroll-behavior: contain;
      scroll-padding-top: calc(var(--bar-height) + var(--space-4));
      translate: 0 2rem;
      opacity: 0;
      transition:
        opacity var(--duration),
        translate var(--duration);

      &[open] {
        translate: 0 0;
        opacity: 1;

        @starting-style {
          translate: 0 2rem;
          opacity: 0;
        }
      }
    }

    header {
      position: sticky;
      z-index: 2;
      top: 0;
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-2) var(--space-2) var(--space-4);
      background: inherit;
    }

    /* A window that tells an outcome. */
    :host(:is(.success, .processing, .failed, .unknown)) header {
      margin-bottom: var(--space-3);
      background: var(--tone-tint);
      color: var(--tone);
    }

    h2 {
      min-width: 0;
    }

    /* A heading in large text would leave little of the window. */
    :host-context(.large-text) header {
      position: static;
      align-items: start;
    }

    .content {
      padding: var(--space-1) var(--space-4) calc(var(--space-5) + env(safe-area-inset-bottom));

      /* Its buttons stay at the edge of the window, while the rest scrolls. */
      &:has(> .foot) {
        padding-bottom: 0;
      }
    }

    /* What a search finds must not sink under the keyboard. */
    @media (width < 768px) {
      dialog:has([type='search']) {
        height: 100%;
      }
    }

    @media (width >= 768px) {
      dialog {
        margin: auto;
        border-radius: var(--radius-large);
      }
    }
  `,
})
export class LayerComponent {
  /**
   * The parent's word on whether the window shows. Nothing in here writes it, so a parent that
   * ignores `closed` keeps its window.
   */
  readonly open = input.required<boolean>();
  /** May hold markup. */
  readonly heading = input('');
  /** The heading is somebody's words, shown as they stand. */
  readonly plain = input(false, { transform: booleanAttribute });
  /**
   * A request, not a report that the window is gone. It may come repeatedly: while `open` stays
   * true, each tap on the cross emits anew.
   */
  readonly closed = output();
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  constructor() {
    effect(() => {
      // Both signals are read here and not in the microtask, because an effect tracks only what it
      // reads while it runs. Read later, a change of `open` would no longer start it.
      const shown = this.open();
      const { nativeElement: dialog } = this.dialog();
      // Once this redraw is done, the content is there and the focus has somewhere to go.
      queueMicrotask(() => {
        // The microtask may find the dialog already in the wanted state, so the element's own
        // `open` is asked before it is touched.
        if (shown && !dialog.open) dialog.showModal();
        // Goes on only for an open dialog that must close. A first run with `open` false ends
        // here, as does one after the browser has closed the dialog itself.
        if (shown || !dialog.open) return;
        // It would open there again, in the middle of something else.
        dialog.scrollTop = 0;
        // Comes after the scroll reset, since a closed dialog isn't laid out and can't be
        // scrolled. The `close` event that follows finds `open` false, so `closed` isn't emitted
        // for it.
        dialog.close();
      });
    });
  }

  /**
   * Answers the dialog's `cancel` event, such as from the Escape key. The browser's own closing is
   * held back, so that element and `open` don't part ways; the effect closes the dialog if the
   * parent agrees.
   */
  protected ask(event: Event): void {
    event.preventDefault();
    this.closed.emit();
  }
}
