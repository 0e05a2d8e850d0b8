import { CanActivateFn } from '@angular/router';
import { needsRecord } from './needs-record';
import { openingInfo } from './step-up';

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

/** What the acknowledgement was opened with. Ask while the screen is being constructed. */
export const submitted = <R>(): Submitted<R> => openingInfo() as Submitted<R>;

/** An acknowledgement opens only straight after its submit; else the flow's first screen does. */
export const needsSubmit = (firstScreen: string): CanActivateFn =>
  needsRecord(() => openingInfo() instanceof Submitted, firstScreen);
