import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';

/** A later step of a flow opens only with the record of the steps before it; else the flow's first screen does. */
export const needsRecord =
  (record: () => unknown, firstScreen: string): CanActivateFn =>
  () =>
    !!record() ||
    new RedirectCommand(inject(Router).parseUrl(firstScreen), { skipLocationChange: true });
