import { DestroyRef, Injectable, inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { onNewLogin } from '@core/session/on-new-login';
import { SessionService } from '@core/session/session.service';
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

/** Keeps it only while the step-up login that the receipt asks for stands between. */
@Injectable({ providedIn: 'root' })
class InterruptedAcknowledgement {
  submit?: unknown;

  constructor() {
    onNewLogin(() => (this.submit = undefined));
  }
}

const openedWith = (): unknown =>
  isOpenedByStepUp() ? inject(InterruptedAcknowledgement).submit : openingInfo();

/** What the acknowledgement was opened with. Ask while the screen is being constructed. */
export function submitted<R>(): Submitted<R> {
  const interrupted = inject(InterruptedAcknowledgement);
  const session = inject(SessionService);
  const submit = openedWith() as Submitted<R>;
  inject(DestroyRef).onDestroy(() => {
    interrupted.submit = session.authRequiredLocation.authLocation && submit;
  });
  return submit;
}

/** An acknowledgement opens only straight after its submit; else the flow's first screen does. */
export const needsSubmit = (firstScreen: string): CanActivateFn =>
  needsRecord(() => openedWith() instanceof Submitted, firstScreen);
