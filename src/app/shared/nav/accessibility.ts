import { Injectable, afterEveryRender, inject } from '@angular/core';
import { NavigationEnd, NavigationSkipped, NavigationStart, Router } from '@angular/router';
import { CommonModalService } from '@core/popups/common-modal.service';
import { partLongWords } from '@core/text/long-words';
import { TranslateService } from '@core/text/translate.service';

/** From this size of the ordinary text on, in pixels, the styles make room for it. */
const LARGE_TEXT = 20;

/** The heading that the user sees: the screen's own or, on a phone, the title in the bar. */
const shownHeading = (): HTMLElement | undefined =>
  ['main h1', 'kx-nav .title']
    .flatMap((selector) => [...document.querySelectorAll<HTMLElement>(selector)])
    .find((heading) => heading.offsetHeight > 0);

/**
 * What every screen gets without asking, for those who listen to the app, use keys or need large text: its heading
 * takes the focus and names the document, and the root carries the class "large-text" when the phone's text is large.
 */
@Injectable({ providedIn: 'root' })
export class Accessibility {
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);
  private readonly appName = document.title;

  private heading?: HTMLElement;
  /** Where the focus was when the last move began. */
  private origin: Element | null = null;
  /** A move has ended, and the user has not been led to the new screen yet. */
  private hasMoved = false;
  private frame = 0;

  constructor() {
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationStart) this.origin = document.activeElement;
      if (event instanceof NavigationEnd || event instanceof NavigationSkipped)
        this.hasMoved = true;
    });
    // Not only after a move: a heading may come with a reply, or wait behind the loader or a window.
    afterEveryRender(() => this.followSoon());
    document.addEventListener('close', () => this.followSoon(), { capture: true });
    this.followSoon();
    this.watchTextSize();
  }

  /** With the next frame: by then the windows of this redraw have opened, or closed and given the focus back. */
  private followSoon(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.followHeading());
  }

  private followHeading(): void {
    const heading = shownHeading();
    const name = heading?.textContent.trim() ?? '';
    const title = name.includes(this.appName)
      ? name
      : [name, this.appName].filter(Boolean).join(' – ');
    if (document.title !== title) document.title = title;

    if (!heading || (heading === this.heading && !this.hasMoved)) return;
    if (this.modal.loaderIsShown() || document.querySelector('dialog[open]')) return;
    if (!this.userHasGoneOn()) {
      heading.tabIndex = -1;
      // The bar's title is one element for all screens; it is read out only when it gets the focus anew.
      heading.blur();
      heading.focus({ preventScroll: true });
    }
    this.heading = heading;
    this.hasMoved = false;
  }

  /** The user, or the screen for him, has put the focus somewhere since: it stays there. */
  private userHasGoneOn(): boolean {
    const focused = document.activeElement;
    if (!focused || focused === document.body || focused === this.heading) return false;
    return !this.hasMoved || (focused !== this.origin && !!focused.closest('main'));
  }

  /** No media query tells the phone's text size, but a box as wide as a letter changes with it. */
  private watchTextSize(): void {
    const root = document.documentElement;
    const letter = document.body.appendChild(document.createElement('div'));
    letter.style.cssText = 'position: absolute; top: 0; width: 1rem';
    new ResizeObserver(() => {
      const isLarge = parseFloat(getComputedStyle(root).fontSize) >= LARGE_TEXT;
      root.classList.toggle('large-text', isLarge);
      this.translate.partWords.set(isLarge ? partLongWords : null);
    }).observe(letter);
  }
}
