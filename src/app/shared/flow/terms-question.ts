import { inject } from '@angular/core';
import { CommonModalService, Question } from '@core/popups/common-modal.service';
import { TranslateService } from '@core/text/translate.service';
import { Drafts } from './drafts';
import { askIfMoved } from './is-moved';
import { Terms, TermsCode, TncService } from './tnc.service';

export interface TermsSteps {
  /** A popup that comes first: the key of its text, and its buttons unless "Yes" and "No". "No" is disagreeing. */
  first?: { text: string; buttons?: Question['buttons'] };
  /** The terms are there and about to be shown. */
  arrived?: (terms: Terms) => void;
}

class AgreedTerms {
  readonly codes = new Set<TermsCode>();
}

/**
 * Gives the function that loads terms and asks them; its answer is true for "Agree", and nothing where they could not be
 * loaded: the user has been told, and a form stays usable. Whoever has agreed is not asked again, neither when the
 * screen's opening runs anew nor after Back and a step-up login. Call it where the component is constructed.
 */
export function termsQuestion(): (
  code: TermsCode,
  steps?: TermsSteps,
) => Promise<boolean | undefined> {
  const agreed = inject(Drafts).open(AgreedTerms).codes;
  const modal = inject(CommonModalService);
  const isMoved = askIfMoved();
  const tnc = inject(TncService);
  const translate = inject(TranslateService);
  /** Several runs of an opening wait for one answer. */
  let underWay: Promise<boolean | undefined> | undefined;

  async function load(code: TermsCode): Promise<Terms | undefined> {
    try {
      return await tnc.getTnc(code);
    } catch (failure) {
      // Who is being moved, or gone, has no form to go on with.
      if (isMoved(failure)) throw failure;
      return undefined;
    }
  }

  async function ask(code: TermsCode, { first, arrived }: TermsSteps) {
    const { text, buttons } = first ?? {};
    if (text && !(await modal.ask({ content: translate.text(text), buttons }))) return false;
    const terms = await load(code);
    if (!terms) return undefined;
    arrived?.(terms);
    const agrees = await modal.ask({
      content: { title: terms.title, body: terms.content },
      buttons: { primary: 'COMMON.BUTTON.AGREE', secondary: 'COMMON.BUTTON.DISAGREE' },
    });
    if (agrees) agreed.add(code);
    return agrees;
  }

  return async (code, steps = {}) => {
    if (agreed.has(code)) return true;
    underWay ??= ask(code, steps).finally(() => (underWay = undefined));
    return underWay;
  };
}
