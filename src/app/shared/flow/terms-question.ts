import { DestroyRef, effect, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { CommonModalService, Question } from '@core/popups/common-modal.service';
import { TranslateService } from '@core/text/translate.service';
import { Terms, TermsCode, TncService } from './tnc.service';

export interface TermsSteps {
  /** A popup that comes first: the key of its text, and its buttons unless "Yes" and "No". "No" is disagreeing. */
  first?: { text: string; buttons?: Question['buttons'] };
  /** The terms are there and about to be shown. */
  arrived?: (terms: Terms) => void;
}

/**
 * Gives the function that loads terms and asks them; its answer is true for "Agree", and nothing where they could not be
 * loaded: the user has been told, and a form stays usable. They wait until an open popup was read, and are asked again
 * when another one has covered them. They end with their screen, and then there is no answer. Call it where the
 * component is constructed.
 */
export function termsQuestion(): (
  code: TermsCode,
  steps?: TermsSteps,
) => Promise<boolean | undefined> {
  const destroyRef = inject(DestroyRef);
  const modal = inject(CommonModalService);
  const router = inject(Router);
  const tnc = inject(TncService);
  const translate = inject(TranslateService);
  const unanswered = signal<Question | null>(null);

  effect(() => {
    const question = unanswered();
    if (question && !modal.popupIsShown()) modal.showConfirmPopup(question);
  });
  destroyRef.onDestroy(() => {
    const question = unanswered();
    if (question) modal.withdraw(question);
  });

  const ask = (content: Question['content'], buttons?: Question['buttons']) =>
    new Promise<boolean>((resolve) => {
      if (destroyRef.destroyed) return;
      const answer = (isYes: boolean) => () => {
        unanswered.set(null);
        resolve(isYes);
      };
      const callback = { primary: answer(true), secondary: answer(false) };
      unanswered.set({ content, buttons, callback });
    });

  async function load(code: TermsCode): Promise<Terms | undefined> {
    try {
      return await tnc.getTnc(code);
    } catch (failure) {
      // Who is being moved has no form to go on with.
      if (router.currentNavigation()) throw failure;
      return undefined;
    }
  }

  return async (code, { first, arrived } = {}) => {
    if (first && !(await ask(translate.text(first.text), first.buttons))) return false;
    const terms = await load(code);
    if (!terms) return undefined;
    if (!destroyRef.destroyed) arrived?.(terms);
    return ask(
      { title: terms.title, body: terms.content },
      { primary: 'COMMON.BUTTON.AGREE', secondary: 'COMMON.BUTTON.DISAGREE' },
    );
  };
}
