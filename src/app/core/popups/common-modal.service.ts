import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { NavigationEnd, Router, RouterState } from '@angular/router';
import { SessionService } from '../session/session.service';
import { PageHold } from '../taps/page-hold';
import { DroppedCall, unexpected } from '../transport/request-failure';

/** A refusal as the server words it, or a text of our own. */
export type ErrorContent = string | { title?: string; error?: string; error_description?: string };

export interface Question {
  /** May hold markup. */
  content: string | { title?: string; body: string };
  /** A last line that goes on changing. Such a popup can't wait: it lies over what is open, which comes back afterwards. */
  countdown?: string;
  /** Labels; without a secondary one it is a notice, with a single button. Default: yes and no. */
  buttons?: { primary: string; secondary?: string };
  /** What each button does after the window has closed. */
  callback: { primary?: () => void; secondary?: () => void };
}

export interface Popup extends Omit<Question, 'content'> {
  kind: 'error' | 'confirm';
  /** He must read it also when his login has ended: why it did, or what became of a submit. */
  outlivesLogin?: boolean;
  /** Markup, like the body. */
  title: string;
  body: string;
  screen: RouterState;
  /** Opens while he types, perhaps: no key that is meant for the page may answer it. */
  isUnexpected: boolean;
  /** For whoever waits for the answer. */
  drop?: (reason: Error) => void;
}

/** As markup that shows the text as it stands. */
const asMarkup = (text?: string | null): string =>
  new Option(text ?? '').innerHTML.replaceAll('\n', '<br>');

const isNotice = ({ buttons }: Popup): boolean => !!buttons && !buttons.secondary;

/**
 * The one popup window of the app, in which all popups take their turn. What a screen asks or tells ends with it; an
 * error stays until it was read, and goes with the login unless it says that it outlives that.
 */
@Injectable({ providedIn: 'root' })
export class CommonModalService {
  private readonly page = inject(PageHold);
  private readonly router = inject(Router);

  private readonly queue = signal<readonly Popup[]>([]);
  readonly popupIsShown = computed(() => this.queue()[0]?.kind ?? null);
  /** It keeps its texts while it fades out. */
  readonly popup = linkedSignal<Popup | undefined, Popup | null>({
    source: () => this.queue()[0],
    computation: (first, last) => first ?? last?.value ?? null,
  });

  constructor() {
    inject(SessionService).loginEnded.subscribe(() => this.keep((popup) => popup.outlivesLogin));
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd)
        this.keep(({ kind, screen }) => kind === 'error' || screen === this.router.routerState);
    });
  }

  /** Texts of our own may hold markup; what a server or a person wrote does not. A submit's refusal outlives the login. */
  showErrorPopup(
    content: ErrorContent | null | undefined,
    outlivesLogin = this.page.isActing('submit'),
  ): void {
    if (!content) return;
    let [title, body] = ['', content];
    if (typeof body !== 'string') {
      const code = body.error ? `[${body.error}] ` : '';
      title = asMarkup(body.title);
      // A code alone says nothing, but the Call Centre can look it up.
      body = asMarkup(code + (body.error_description || unexpected()));
    }
    const texts = { content: { title, body }, buttons: { primary: 'OK' } };
    this.add({ ...texts, callback: {} }, { kind: 'error', outlivesLogin });
  }

  showConfirmPopup(question: Question): void {
    this.add(question, { kind: 'confirm' });
  }

  /**
   * Asks a question, or tells a notice, that something waits for. Gives whether the primary button was pressed; fails
   * without a word once the screen has been left.
   */
  ask(question: Omit<Question, 'callback'>): Promise<boolean> {
    return new Promise((resolve, drop) => {
      const callback = { primary: () => resolve(true), secondary: () => resolve(false) };
      this.add({ ...question, callback }, { kind: 'confirm', drop });
    });
  }

  answer(button: 'primary' | 'secondary'): void {
    const [popup] = this.queue();
    if (!popup) return;
    // The same words are read once, whoever waits for that.
    const isRead = (one: Popup): boolean =>
      one === popup || (isNotice(one) && one.title === popup.title && one.body === popup.body);
    const read = this.queue().filter(isRead);
    this.queue.update((queue) => queue.filter((one) => !isRead(one)));
    void this.page.act(() => read.forEach(({ callback }) => callback[button]?.()));
  }

  private add(
    { content, ...question }: Question,
    how: Pick<Popup, 'kind' | 'outlivesLogin' | 'drop'>,
  ): void {
    const { title = '', body } = typeof content === 'string' ? { body: content } : content;
    const { routerState: screen } = this.router;
    // A press is being answered, or there was no key for minutes.
    const isAwaited = this.page.isActing() || event instanceof MouseEvent || !!question.countdown;
    const popup = { ...question, ...how, title, body, screen, isUnexpected: !isAwaited };
    this.queue.update((queue) =>
      popup.countdown
        ? [popup, ...queue.filter(({ callback }) => callback !== popup.callback)]
        : [...queue, popup],
    );
  }

  private keep(stays: (popup: Popup) => boolean | undefined): void {
    const gone = this.queue().filter((popup) => !stays(popup));
    if (gone.length) this.queue.update((queue) => queue.filter(stays));
    for (const { drop } of gone) drop?.(new DroppedCall());
  }
}
