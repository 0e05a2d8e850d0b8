import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { onNewLogin } from '@core/session/on-new-login';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { ServiceCode } from '@core/tables/codes';
import { BaseService } from '@core/transport/base.service';
import { DroppedCall } from '@core/transport/request-failure';

export interface AccessibleServicesModel {
  /** The user's access list as JSON text; sent back as received. */
  accessibleFunctions?: string;
  /** The open and the restricted services, as lists in markup. */
  accessibleServiceList?: string;
  notAccessibleServiceList?: string;
  isUpdateAvailable?: boolean;
}

/** The services that are open to the user, and the gate that every payment and hajj service asks on entry. */
@Injectable({ providedIn: 'root' })
export class AccessibleService {
  private readonly base = inject(BaseService);
  private readonly router = inject(Router);
  private readonly shared = inject(SharedService);

  /** Filled by the dashboard. */
  accessibleServicesModel: AccessibleServicesModel = {};

  constructor() {
    onNewLogin(() => (this.accessibleServicesModel = {}));
  }

  /** Succeeds when the service is open. */
  validateGeneralAccessibleService(serviceId: ServiceCode): Promise<unknown> {
    const { accessibleFunctions } = this.accessibleServicesModel;
    return this.base.post(ApiConstant.ACCESSIBLE_SERVICES_VALIDATE, {
      accessibleFunctions,
      serviceId,
    });
  }

  /**
   * Lets the screen go on when its service is open. Any failure leads to the fallback, unless the transport is moving
   * the user already; the screen's own loading then never runs.
   */
  async enter(serviceId: ServiceCode, fallback: string): Promise<void> {
    try {
      await this.validateGeneralAccessibleService(serviceId);
    } catch (failure) {
      const isMoved = failure instanceof DroppedCall || this.router.currentNavigation();
      if (!isMoved) this.shared.navigate(fallback);
      throw failure;
    }
  }
}
