import { Injectable, effect, inject, signal, untracked } from '@angular/core';
import { NavigationEnd, Router, RouterState } from '@angular/router';
import { DroppedCall } from '../transport/request-failure';
import { CommonModalService, Question } from './common-modal.service';

interface Waiting {
  show: () => void;
  /** Tells popups apart. */
  callback: Question['callback'];
  screen: RouterState;
  /** For whoever waits for the answer. */
  drop?: (reason: Error) => void;
}

/** Popups that are not done with. Each comes once no other is open, whatever has covered it, and ends with its screen. */
@Injectable({ providedIn: 'root' })
export class WaitingPopups {
  private readonly modal = inject(CommonModalService);
  private readonly router = inject(Router);
  private readonly waiting = signal<readonly Waiting[]>([]);

  constructor() {
    effect(() => {
      const [next] = this.waiting();
      if (next && !this.modal.popupIsShown()) untracked(() => next.show());
    });
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.dropLeft();
    });
  }

  /**
   * Asks a question, or tells a notice, that something waits for. Gives whether the primary button was pressed; fails
   * without a word when the screen is left before.
   */
  ask(question: Omit<Question, 'callback'>): Promise<boolean> {
    return new Promise((resolve, drop) => {
      const answer = (isYes: boolean) => () => {
        this.forget(callback);
        resolve(isYes);
      };
      const callback = { primary: answer(true), secondary: answer(false) };
      this.add(callback, () => this.modal.showConfirmPopup({ ...question, callback }), drop);
    });
  }

  /** For what can't wait: the unread popup that it covers comes back afterwards. */
  interrupt(question: Question): void {
    const popup = this.modal.popupIsShown() && this.modal.popup();
    if (popup && popup.callback !== question.callback)
      this.add(popup.callback, () => {
        this.forget(popup.callback);
        this.modal.show(popup);
      });
    this.modal.showConfirmPopup(question);
  }

  /**
   * For an error that says less than whatever else is open: a notice that is being read stands for it, and a question is
   * answered first.
   */
  showGeneralError(text: string): void {
    const open = this.modal.popupIsShown();
    const callback = {};
    const show = () => {
      this.forget(callback);
      this.modal.showErrorPopup(text);
    };
    if (open === 'confirm') this.add(callback, show);
    else if (!open) show();
  }

  private add(callback: Waiting['callback'], show: () => void, drop?: Waiting['drop']): void {
    const { routerState: screen } = this.router;
    this.waiting.update((list) => [...list, { callback, show, screen, drop }]);
  }

  private forget(callback: Waiting['callback']): void {
    this.waiting.update((list) => list.filter((one) => one.callback !== callback));
  }

  private dropLeft(): void {
    for (const { callback, screen, drop } of this.waiting()) {
      if (screen === this.router.routerState) continue;
      this.forget(callback);
      this.modal.withdraw(callback);
      drop?.(new DroppedCall());
    }
  }
}
