import {
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { holdKeys } from '../taps/hold-keys';
import { PageHold } from '../taps/page-hold';
import { TranslatePipe } from '../text/translate.service';
import { CommonModalService } from './common-modal.service';

/**
 * Covers the page while a call runs. Only what the user has started keeps his taps and keys from it: what a screen loads
 * by itself holds nobody up. It lies above the page's own windows, so it must join their layer each time.
 */
@Component({
  selector: 'kx-loader',
  imports: [TranslatePipe],
  template: `
    <div #cover class="loader-bg" popover="manual" role="status">
      <img
        src="assets/img/emblem.svg"
        [alt]="isShown() ? ('COMMON.LABEL.PLEASE_WAIT' | translate) : ''"
        width="100"
        height="100"
        loading="lazy"
      />
    </div>
  `,
  styles: `
    .loader-bg {
      width: 100vw;
      height: 100dvh;
      border: 0;
      padding: 0;
      background: rgb(255 255 255 / 75%);
      place-items: center;
      /* It only shows: taps and keys are kept from the page elsewhere. */
      pointer-events: none;
      opacity: 0;
      transition:
        opacity var(--duration-slow),
        overlay var(--duration-slow) allow-discrete,
        display var(--duration-slow) allow-discrete;

      &:popover-open {
        display: grid;
        opacity: 1;
        transition-duration: 0.1s;

        @starting-style {
          opacity: 0;
        }
      }
    }

    img {
      animation: pulse 1s infinite;
    }

    @keyframes pulse {
      25% {
        scale: 1.25;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      img {
        animation: none;
      }
    }
  `,
})
export class LoaderComponent {
  private readonly modal = inject(CommonModalService);
  private readonly page = inject(PageHold);
  /** A popup covers the page by itself and must stay readable, so the loader waits behind it. */
  protected readonly isShown = computed(() => this.page.isLoading() && !this.modal.popupIsShown());
  private readonly cover = viewChild.required<ElementRef<HTMLElement>>('cover');

  constructor() {
    effect((onCleanup) => {
      if (!this.isShown()) return;
      const cover = this.cover().nativeElement;
      cover.showPopover();
      onCleanup(() => cover.hidePopover());
    });
    effect((onCleanup) => {
      if (!this.isShown() || !this.page.isHeld()) return;
      const release = untracked(holdKeys);
      const cover = this.cover().nativeElement;
      // Shown anew, it lies above a window that has opened before, or opens now: no tap counts there either.
      const rise = (): void => {
        cover.hidePopover();
        cover.showPopover();
      };
      rise();
      const windows = new MutationObserver(rise);
      windows.observe(document, { subtree: true, attributeFilter: ['open'] });
      onCleanup(() => {
        windows.disconnect();
        release();
      });
    });
  }
}
