import { Type, inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';

/**
 * Opens a screen only while a service holds what it needs: a login, or the record of the step before it. Without
 * that the user gets the other screen.
 */
export const needs =
  <S>(service: Type<S>, record: (service: S) => unknown, otherwise: string): CanActivateFn =>
  () =>
    !!record(inject(service)) ||
    new RedirectCommand(inject(Router).parseUrl(otherwise), { skipLocationChange: true });
