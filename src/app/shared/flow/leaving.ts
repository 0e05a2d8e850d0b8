import { DestroyRef, inject } from '@angular/core';
import { clearAfterAbsence } from '@core/session/absence';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { PageHold } from '@core/taps/page-hold';
import { NavService } from '../nav/nav.service';
import { PopupsService } from '../popups.service';
import { Drafts } from './drafts';

/** Pages that the user doesn't leave without a question, whichever way he takes. */
export interface LeaveQuestion {
  addresses: readonly string[];
  /** Whether there is something to lose; without it, always. */
  when?: () => boolean;
  /** Dictionary key. */
  question: string;
  /** Runs on "Yes". */
  left?: () => void;
}

/** Something was typed or picked on the open page. */
export const isTouched = (): boolean => !!document.querySelector('main .ng-dirty');

/** For as long as the component lives, in whose constructor it is called. */
export function askBeforeLeaving(questions: () => readonly LeaveQuestion[]): void {
  const drafts = inject(Drafts);
  const nav = inject(NavService);
  const popups = inject(PopupsService);
  const due = (): LeaveQuestion | undefined =>
    questions().find(
      ({ addresses, when }) => addresses.includes(nav.address()) && (!when || when()),
    );

  const ask = (move: () => void): boolean => {
    const asked = due();
    if (!asked) return false;
    if (drafts.isMaybeSubmitted) {
      asked.left?.();
      return false;
    }
    popups.askToLeave(asked.question, () => {
      asked.left?.();
      move();
    });
    return true;
  };
  // In a browser Back, a reload and the tab's cross end the app. There the browser asks, in its own words.
  const hold = (end: Event): void => {
    if (due() && !drafts.isMaybeSubmitted) end.preventDefault();
  };

  nav.leaveQuestions.add(ask);
  addEventListener('beforeunload', hold);
  inject(DestroyRef).onDestroy(() => {
    nav.leaveQuestions.delete(ask);
    removeEventListener('beforeunload', hold);
  });
}

/** For a form that an accepted TAC has opened. Whoever finds it gone may take her entries for saved. */
export function closeFormAfterAbsence(): void {
  const drafts = inject(Drafts);
  const page = inject(PageHold);
  const popups = inject(PopupsService);
  const shared = inject(SharedService);
  clearAfterAbsence(() => {
    // What became of a submit is told by that.
    if (!drafts.isMaybeSubmitted && !page.isActing('submit'))
      popups.showError('FLOW.CLOSED_UNSAVED', true);
    shared.navigate(RouteConstant.PUBLIC_LOGIN);
  });
}
