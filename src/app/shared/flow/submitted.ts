import { CanActivateFn } from '@angular/router';
import { needsRecord } from './needs-record';
import { heldBeforeStepUp, holdForStepUp, isOpenedByStepUp, openingInfo } from './step-up';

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

const openedWith = (): unknown => (isOpenedByStepUp() ? heldBeforeStepUp() : openingInfo());

/** What the acknowledgement was opened with. Ask while the screen is being constructed. */
export function submitted<R>(): Submitted<R> {
  const submit = openedWith() as Submitted<R>;
  holdForStepUp(submit);
  return submit;
}

/** An acknowledgement opens only straight after its submit; else the flow's first screen does. */
export const needsSubmit = (firstScreen: string): CanActivateFn =>
  needsRecord(() => openedWith() instanceof Submitted, firstScreen);
