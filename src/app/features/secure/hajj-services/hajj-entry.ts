import { inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { AccessibleService } from '@shared/flow/accessible.service';

/**
 * Gives the first step of a hajj screen: the gate, which knows all of them as one service, and then the question
 * whether the screen's own service is down. Call it where the component is constructed.
 */
export function hajjEntry(downtime?: ServiceCode): () => Promise<void> {
  const accessible = inject(AccessibleService);
  const shared = inject(SharedService);

  return async () => {
    await accessible.enter(ServiceCode.HAJJ_REGISTRATION, RouteConstant.SECURE_HAJJ_SERVICES);
    // A service that is down is the transport's matter; nothing here waits for the answer.
    if (downtime) void shared.validateDowntime(downtime);
  };
}
