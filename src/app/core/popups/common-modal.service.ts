import {
  Injectable,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { NavigationEnd, Router, RouterState } from '@angular/router';
import { DroppedCall } from '../transport/request-failure';
import { PageHold } from './page-hold';

/** A refusal as the server words it, or a text of our own. */
export type ErrorContent = string | { title?: string; error?: string; error_description?: string };

export interface Question {
  /** May hold markup. */
  content: string | { title?: string; body: string };
  /** Labels; without a secondary one the window has a single button. Default: yes and no. */
  buttons?: { primary: string; secondary?: string };
  /** What each button does after the window has closed. */
  callback: { primary?: () => void; secondary?: () => void };
}

export interface Popup {
  kind: 'error' | 'confirm';
  title: string;
  body: string;
  /** Texts of our own may hold markup; what a server or a person wrote is shown as it stands. */
  markup: boolean;
  buttons?: { primary: string; secondary?: string };
  callback: Question['callback'];
}

/** A popup that is not done with. It ends with its screen, and so does whoever waits for the answer. */
interface Waiting {
  popup: Popup;
  screen: RouterState;
  drop?: (reason: Error) => void;
}

/**
 * The one popup window and the loader of the app. The latest popup wins: it takes the place of the one that is
 * open, with its own texts and handlers. One that somebody waits for comes back afterwards, whatever has covered it.
 */
@Injectable({ providedIn: 'root' })
export class CommonModalService {
  /** The last popup; it keeps its texts while it fades out. */
  readonly popup = signal<Popup | null>(null);
  readonly popupIsShown = signal<Popup['kind'] | null>(null);

  private readonly waiting = signal<readonly Waiting[]>([]);
  private readonly page = inject(PageHold);
  private readonly router = inject(Router);
  private readonly loading = signal(false);
  /** A popup covers the page by itself and must stay readable, so the loader waits behind it. */
  readonly loaderIsShown = computed(
    () => (this.loading() || this.page.isHeld()) && !this.popupIsShown(),
  );
  readonly loaderWasUsed = linkedSignal<boolean, boolean>({
    source: this.loaderIsShown,
    computation: (isShown, before) => isShown || !!before?.value,
  });

  constructor() {
    effect(() => {
      const [next] = this.waiting();
      if (next && !this.popupIsShown()) untracked(() => this.show(next.popup));
    });
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.dropLeft();
    });
  }

  showErrorPopup(content: ErrorContent | null | undefined): void {
    if (!content) return;
    const own = typeof content === 'string';
    const body = own
      ? content
      : (content.error ? `[${content.error}] ` : '') + (content.error_description ?? '');
    this.show({
      kind: 'error',
      title: own ? '' : (content.title ?? ''),
      body,
      markup: own,
      buttons: { primary: 'OK' },
      callback: {},
    });
  }

  showConfirmPopup(question: Question): void {
    this.show(popupOf(question));
  }

  /** For what can't wait: an unread popup that it covers comes back afterwards. */
  interrupt(question: Question): void {
    const popup = this.popupIsShown() && this.popup();
    const isKnown = this.waiting().some((one) => one.popup === popup);
    if (popup && !isKnown && popup.callback !== question.callback) this.wait(popup);
    this.showConfirmPopup(question);
  }

  /**
   * A question or a notice that something waits for: it comes once no other popup is open, and stays until it is answered.
   * Gives whether the primary button was pressed; fails without a word when its screen is left before.
   */
  ask(question: Omit<Question, 'callback'>): Promise<boolean> {
    return new Promise((resolve, drop) => {
      const callback = { primary: () => resolve(true), secondary: () => resolve(false) };
      this.wait(popupOf({ ...question, callback }), drop);
    });
  }

  answer(button: 'primary' | 'secondary'): void {
    // A window that fades out can still be tapped.
    if (!this.popupIsShown()) return;
    const popup = this.popup();
    const callback = popup?.callback;
    this.waiting.update((list) => list.filter((one) => one.popup !== popup));
    this.popupIsShown.set(null);
    void this.page.act(() => callback?.[button]?.());
  }

  /** One switch without a count: a single `false` hides the loader, however many calls still run. */
  showLoader(shown: boolean): void {
    this.loading.set(shown);
  }

  private show(popup: Popup): void {
    this.popup.set(popup);
    this.popupIsShown.set(popup.kind);
  }

  private wait(popup: Popup, drop?: Waiting['drop']): void {
    this.waiting.update((list) => [...list, { popup, drop, screen: this.router.routerState }]);
  }

  private dropLeft(): void {
    const isLeft = ({ screen }: Waiting) => screen !== this.router.routerState;
    const left = this.waiting().filter(isLeft);
    if (!left.length) return;
    this.waiting.update((list) => list.filter((one) => !isLeft(one)));
    for (const { popup, drop } of left) {
      if (this.popup() === popup) this.popupIsShown.set(null);
      drop?.(new DroppedCall());
    }
  }
}

function popupOf({ content, buttons, callback }: Question): Popup {
  const own = typeof content === 'string';
  return {
    kind: 'confirm',
    title: own ? '' : (content.title ?? ''),
    body: own ? content : content.body,
    markup: true,
    buttons,
    callback,
  };
}
