import { inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * The screen is opened again after the full login that a limited session was asked for: its flow goes on where it
 * stopped. Ask while the screen is being constructed.
 */
export function isOpenedByStepUp(): boolean {
  const router = inject(Router);
  // A screen inside a frame is constructed once the move is over.
  const navigation = router.currentNavigation() ?? router.lastSuccessfulNavigation();
  return navigation?.extras.info === 'step-up';
}
