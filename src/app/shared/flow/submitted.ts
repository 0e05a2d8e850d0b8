import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { Drafts } from './drafts';
import { needsRecord } from './needs-record';
import { isOpenedByStepUp, openingInfo } from './step-up';

/** How a final submit ended. It travels with the move to the acknowledgement, so no service has to keep it. */
export class Submitted<R> {
  constructor(
    /** The reply's record; without an answer, the record as it was confirmed. */
    readonly record: R,
    readonly isAnswered = true,
    /** A payment as it was confirmed. */
    readonly confirmed?: R,
  ) {}
}

/** For an acknowledgement whose receipt asks for a step-up login. */
class LastSubmit {
  submit?: unknown;
}

const openedWith = (): unknown =>
  isOpenedByStepUp() ? inject(Drafts).of(LastSubmit).submit : openingInfo();

/** What the acknowledgement was opened with. Ask while the screen is being constructed. */
export const submitted = <R>(): Submitted<R> =>
  (inject(Drafts).of(LastSubmit).submit = openedWith()) as Submitted<R>;

/** An acknowledgement opens only straight after its submit; else the flow's first screen does. */
export const needsSubmit = (firstScreen: string): CanActivateFn =>
  needsRecord(() => openedWith() instanceof Submitted, firstScreen);
