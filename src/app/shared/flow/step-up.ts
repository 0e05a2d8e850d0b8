import { inject } from '@angular/core';
import { Router } from '@angular/router';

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
