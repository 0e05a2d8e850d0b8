import { DestroyRef, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { SessionService } from '@core/session/session.service';

/** What the move that opens a screen brought along. Ask while the screen is being constructed. */
export function openingInfo(): unknown {
  const router = inject(Router);
  // A screen inside a frame is constructed once the move is over.
  const navigation = router.currentNavigation() ?? router.lastSuccessfulNavigation();
  return navigation?.extras.info;
}

/**
 * The screen is opened again after the full login that a limited session was asked for, or after that was given up: its
 * flow goes on where it stopped. Ask while the screen is being constructed.
 */
export const isOpenedByStepUp = (): boolean => openingInfo() === 'step-up';

/**
 * The user comes back to an earlier step, by `navigate(INPUT, 'back')` or after a step-up login, and finds what he had
 * entered. Every other opening begins anew. Ask while the screen is being constructed.
 */
export const isResumed = (): boolean => openingInfo() === 'back' || isOpenedByStepUp();

/** What a screen held when a step-up login took its place. It may be a password, so it ends with its login. */
@Injectable({ providedIn: 'root' })
class InterruptedScreen {
  held?: unknown;

  constructor() {
    inject(SessionService).loginEnded.subscribe(() => (this.held = undefined));
  }
}

/** What this screen held before the step-up login; nothing on any other opening. */
export const heldBeforeStepUp = (): unknown =>
  isOpenedByStepUp() ? inject(InterruptedScreen).held : undefined;

/** Keeps what a screen holds while a step-up login that it asks for stands between. */
export function holdForStepUp(held: unknown): void {
  const interrupted = inject(InterruptedScreen);
  const session = inject(SessionService);
  inject(DestroyRef).onDestroy(() => {
    interrupted.held = session.authRequiredLocation.authLocation && held;
  });
}

/**
 * The entries of a screen that no service keeps: after a step-up login they are those of before. Call it where the
 * screen is constructed.
 */
export function outlivesStepUp<T extends object>(begin: () => T): T {
  const entries = (heldBeforeStepUp() as T | undefined) ?? begin();
  holdForStepUp(entries);
  return entries;
}
