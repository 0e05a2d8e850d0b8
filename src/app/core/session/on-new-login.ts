import { inject } from '@angular/core';
import { SessionService } from './session.service';

/**
 * A flow's records belong to one login: the next depositor on this phone sees and sends nothing of them. Call it
 * where the service that keeps them is constructed.
 */
export function onNewLogin(reset: () => void): void {
  inject(SessionService).newLogin.subscribe(reset);
}
