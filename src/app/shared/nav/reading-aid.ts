import { Injectable, afterEveryRender, inject } from '@angular/core';
import { NavigationEnd, NavigationSkipped, NavigationStart, Router } from '@angular/router';
import { PageHold } from '@core/taps/page-hold';
import { partLongWords } from '@core/text/long-words';
import { TranslateService } from '@core/text/translate.service';
import { NavService } from './nav.service';

/** From this size of the ordinary text on, in pixels, the styles make room for it. */
const LARGE_TEXT = 20;

/** A flow bears one title on all its screens. This is what its later steps add for those who listen, by address. */
const STEPS: readonly [end: RegExp, words: string, number?: string][] = [
  [/(co[nm]firm(ation)?|validation)$/, 'NAV.STEP.CHECK'],
  [/(hajj.+\/input|input2|registration2|tac-verification)$/, 'NAV.STEP.NUMBER', '2'],
  [/(input3|registration3|result-page)$/, 'NAV.STEP.NUMBER', '3'],
  [/(registration4|changepwrd-input-page)$/, 'NAV.STEP.NUMBER', '4'],
];

const HEADINGS = 'h1, h2, h3, [role=heading]';

const isShown = ({ offsetHeight }: HTMLElement): boolean => offsetHeight > 0;

/**
 * What every screen gets without asking, for those who listen to the app, use keys or need large text: its heading tells
 * the step, takes the focus and names the document; the focus is never lost with what had it; and the root carries the
 * class "large-text" when the phone's text is large.
 */
@Injectable({ providedIn: 'root' })
export class ReadingAid {
  private readonly page = inject(PageHold);
  private readonly nav = inject(NavService);
  private readonly translate = inject(TranslateService);
  private readonly appName = document.title;

  private heading?: HTMLElement;
  /** Where the user was last, and all that it lies in, from the inside out. */
  private place: HTMLElement[] = [];
  /** Stays where that was, also when it is gone. */
  private readonly spot = document.createRange();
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
    document.addEventListener('focusin', (event) => this.notePlace(event), { capture: true });
    document.addEventListener('click', focusTapped, { capture: true });
    this.followSoon();
    this.watchTextSize();
  }

  /** With the next frame: by then the windows of this redraw have opened, or closed and given the focus back. */
  private followSoon(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.followHeading());
  }

  private followHeading(): void {
    const heading = this.nameHeading();
    const name = heading?.ariaLabel ?? heading?.textContent.trim() ?? '';
    const title = name.includes(this.appName)
      ? name
      : [name, this.appName].filter(Boolean).join(' – ');
    if (document.title !== title) document.title = title;

    if (this.page.isLoading()) return;
    const isNew = heading && (heading !== this.heading || this.hasMoved);
    if (!isNew || document.querySelector('dialog[open]')) return this.catchFocus();
    if (!this.userHasGoneOn()) focusOn(heading);
    this.heading = heading;
    this.hasMoved = false;
  }

  /** Gives the heading that the user sees: the screen's own or, on a phone, the title in the bar. */
  private nameHeading(): HTMLElement | undefined {
    const title = document.querySelector<HTMLElement>('kx-nav .title');
    const own = [...document.querySelectorAll<HTMLElement>('main h1')].find(isShown);
    // An outcome is the heading on a phone too. The bar only repeats it.
    if (title) title.ariaHidden = own ? 'true' : null;
    const heading = own ?? (title && isShown(title) ? title : undefined);
    if (!heading) return undefined;
    const [, words, number = ''] = STEPS.find(([end]) => end.test(this.nav.address())) ?? [];
    const text = heading.textContent.trim();
    const name = words && text ? `${text}: ${this.translate.text(words, number)}` : null;
    if (heading.ariaLabel !== name) heading.ariaLabel = name;
    return heading;
  }

  private notePlace(event: Event): void {
    const place = event.composedPath().filter((one) => one instanceof HTMLElement);
    if (!place.length || !isShown(place[0])) return;
    this.place = place;
    this.spot.selectNode(place[0]);
  }

  /** What had the focus may be gone. Then the next row of its list has it, or else the nearest heading. */
  private catchFocus(): void {
    const [last, ...around] = this.place;
    if (document.activeElement !== document.body || !last) return;
    // A window that fades out still shows.
    if (isShown(last) && !last.closest('dialog:not([open])')) return;
    const heading = around
      .filter((one) => one.isConnected)
      .flatMap((one) => [...one.querySelectorAll<HTMLElement>(HEADINGS)])
      .find((one) => isShown(one) && !one.closest('dialog:not([open])'));
    const next = this.rowInPlace() ?? heading;
    if (next) focusOn(next);
  }

  /** The row that has come into the place of a deleted one, or the one before: its heading, or itself as a button. */
  private rowInPlace(): HTMLElement | null | undefined {
    const gone = this.place.filter((one) => !one.isConnected).at(-1)?.localName;
    const list = this.spot.startContainer as HTMLElement;
    // Only among entries is a button a row. Elsewhere something else has come in its place.
    if (!gone || (gone === 'button' && !list.matches('.entries'))) return undefined;
    const rows = [...list.querySelectorAll<HTMLElement>(`:scope > ${gone}`)].filter(isShown);
    const row = rows.find((one) => this.spot.comparePoint(one, 0) > 0) ?? rows.at(-1);
    return gone === 'button' ? row : row?.querySelector<HTMLElement>(HEADINGS);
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

/** An iPhone's buttons take no focus from a tap: no window that they open could give it back to them. */
function focusTapped({ target }: Event): void {
  const control = (target as Element).closest<HTMLElement>('a, button, input');
  const focused = document.activeElement;
  // The focus lies around it then. Enter in a box taps a button too, and stays in the box.
  if (focused !== control && focused?.contains(control))
    control?.focus({ focusVisible: false, preventScroll: true });
}

function focusOn(heading: HTMLElement): void {
  // Tab goes on finding a row that is a button.
  if (heading.tabIndex < 0) heading.tabIndex = -1;
  // The bar's title is one element for all screens; it is read out only when it gets the focus anew.
  heading.blur();
  heading.focus({ preventScroll: true });
}
