import { DestroyRef, inject } from '@angular/core';
import { InitService } from '../start/init.service';
import { LoginClock } from './login-clock';

/**
 * For a screen that shows what a login has left, though none watches over it. Who comes back after an absence that ends
 * a login may be somebody else, so `clear` takes it away; but not before its owner has seen it.
 */
export function clearAfterAbsence(clear: () => void, canBeSeen = () => true): void {
  const { initResModel } = inject(InitService);
  let patience: LoginClock | undefined;
  const watch = (): void => {
    if (!document.hidden) return void (patience?.passed() && clear());
    const idlePeriod = initResModel().sessionTimeout?.postlogin;
    patience = canBeSeen() ? new LoginClock(undefined, idlePeriod) : undefined;
  };
  document.addEventListener('visibilitychange', watch);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('visibilitychange', watch));
}
