import { Injectable, inject, signal } from '@angular/core';
import { unexpected } from '../transport/request-failure';
import { PageHold } from './page-hold';

/** A refusal as the server words it, or a text of our own. */
export type ErrorContent = string | { title?: string; error?: string; error_description?: string };

export interface Question {
  /** May hold markup. */
  content: string | { title?: string; body: string };
  /** A last line that goes on changing. */
  countdown?: string;
  /** Labels; without a secondary one the window has a single button. Default: yes and no. */
  buttons?: { primary: string; secondary?: string };
  /** What each button does after the window has closed. */
  callback: { primary?: () => void; secondary?: () => void };
}

export interface Popup {
  kind: 'error' | 'confirm';
  /** Markup, like the body. */
  title?: string;
  body: string;
  countdown?: string;
  buttons?: { primary: string; secondary?: string };
  callback: Question['callback'];
}

/** As markup that shows the text as it stands. */
const asMarkup = (text?: string | null): string =>
  new Option(text ?? '').innerHTML.replaceAll('\n', '<br>');

/**
 * The one popup window of the app. The latest popup wins: it takes the place of the one that is
 * open, with its own texts and handlers. What something waits for is asked by `WaitingPopups`.
 */
@Injectable({ providedIn: 'root' })
export class CommonModalService {
  /** The last popup; it keeps its texts while it fades out. */
  readonly popup = signal<Popup | null>(null);
  readonly popupIsShown = signal<Popup['kind'] | null>(null);

  private readonly page = inject(PageHold);

  /** Texts of our own may hold markup; what a server or a person wrote does not. */
  showErrorPopup(content: ErrorContent | null | undefined): void {
    if (!content) return;
    let [title, body] = ['', content];
    if (typeof body !== 'string') {
      const code = body.error ? `[${body.error}] ` : '';
      title = asMarkup(body.title);
      // A code alone says nothing, but the Call Centre can look it up.
      body = asMarkup(code + (body.error_description || unexpected()));
    }
    this.show({ kind: 'error', title, body, buttons: { primary: 'OK' }, callback: {} });
  }

  showConfirmPopup(question: Question): void {
    const { content } = question;
    const texts = typeof content === 'string' ? { body: content } : content;
    this.show({ ...question, ...texts, kind: 'confirm' });
  }

  answer(button: 'primary' | 'secondary'): void {
    // A window that fades out can still be tapped.
    if (!this.popupIsShown()) return;
    const callback = this.popup()?.callback;
    this.popupIsShown.set(null);
    void this.page.act(() => callback?.[button]?.());
  }

  /** Closes a question that nobody waits for any more, unless another popup has taken its place. */
  withdraw(callback: Question['callback']): void {
    if (this.popup()?.callback === callback) this.popupIsShown.set(null);
  }

  /** For a popup that was covered before it was read. */
  show(popup: Popup): void {
    this.popup.set(popup);
    this.popupIsShown.set(popup.kind);
  }
}
