import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { DroppedCall } from '@core/transport/request-failure';

/**
 * Gives the question for whoever acts on a failure: whether the transport has moved the user already, or he has gone.
 * Then nothing else may lead him on. Call it where the component or service is constructed.
 */
export function askIfMoved(): (failure: unknown) => boolean {
  const router = inject(Router);
  return (failure) => failure instanceof DroppedCall || !!router.currentNavigation();
}
