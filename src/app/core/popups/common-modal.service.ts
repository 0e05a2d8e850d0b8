import { Injectable, computed, signal } from '@angular/core';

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

/**
 * The one popup window and the loader of the app. The latest popup wins: it takes the place of the one that is
 * open, with its own texts and handlers.
 */
@Injectable({ providedIn: 'root' })
export class CommonModalService {
  /** The last popup; it keeps its texts while it fades out. */
  readonly popup = signal<Popup | null>(null);
  readonly popupIsShown = signal<Popup['kind'] | null>(null);

  private readonly loading = signal(false);
  /** How many things hold the page: calls that the user has started, and a move. */
  private readonly holds = signal(0);
  readonly loaderWasUsed = signal(false);
  /** A popup covers the page by itself and must stay readable, so the loader waits behind it. */
  readonly loaderIsShown = computed(
    () => (this.loading() || this.holds() > 0) && !this.popupIsShown(),
  );

  private readonly actions = new Set<object>();
  private waiting: (() => void)[] = [];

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

  showConfirmPopup({ content, buttons, callback }: Question): void {
    const own = typeof content === 'string';
    this.show({
      kind: 'confirm',
      title: own ? '' : (content.title ?? ''),
      body: own ? content : content.body,
      markup: true,
      buttons,
      callback,
    });
  }

  answer(button: 'primary' | 'secondary'): void {
    // A window that fades out can still be tapped.
    if (!this.popupIsShown()) return;
    const callback = this.popup()?.callback;
    this.popupIsShown.set(null);
    void this.act(() => callback?.[button]?.());
  }

  /** Closes a question that nobody waits for any more, unless another popup has taken its place. */
  withdraw({ callback }: Question): void {
    if (this.popup()?.callback === callback) this.popupIsShown.set(null);
  }

  /** Runs what a tap has asked for. The calls that it makes until its end hold the page. */
  async act<T>(run: () => T | Promise<T>): Promise<T> {
    this.actions.add(run);
    try {
      return await run();
    } finally {
      this.actions.delete(run);
    }
  }

  isActing(): boolean {
    return this.actions.size > 0;
  }

  /** A move has ended. What was begun before it may wait for ever, for a question that went with its screen. */
  forgetActions(): void {
    this.actions.clear();
  }

  /** Keeps the loader up, whatever other calls end meanwhile, until the function that it gives is called. */
  hold(): () => void {
    this.holds.update((count) => count + 1);
    this.loaderWasUsed.set(true);
    let isHeld = true;
    return () => {
      if (!isHeld) return;
      isHeld = false;
      this.holds.update((count) => count - 1);
      // What follows an answer, such as the move to the next screen, begins before anybody else has his turn.
      setTimeout(() => {
        if (this.holds()) return;
        for (const goOn of this.waiting.splice(0)) goOn();
      });
    };
  }

  /** Resolves once nothing holds the page. */
  async whenFree(): Promise<void> {
    while (this.holds()) await new Promise<void>((resolve) => this.waiting.push(resolve));
  }

  /** One switch without a count: a single `false` hides the loader, however many calls still run. */
  showLoader(shown: boolean): void {
    this.loading.set(shown);
    if (shown) this.loaderWasUsed.set(true);
  }

  /** Also for a popup that was covered before it was read. */
  show(popup: Popup): void {
    this.popup.set(popup);
    this.popupIsShown.set(popup.kind);
  }
}
