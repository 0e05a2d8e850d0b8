import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { AccessibleService, AccessibleServicesModel } from '@shared/flow/accessible.service';

/** Shows and changes which services are open to the user, in the record that every service's gate goes by. */
@Injectable({ providedIn: 'root' })
export class AccessibleServicesService {
  private readonly base = inject(BaseService);
  private readonly accessible = inject(AccessibleService);

  /** The contact centre may have opened or shut some since the home screen. */
  async getAccessibleServices(): Promise<AccessibleServicesModel> {
    await this.accessible.loadUserInfo();
    return this.base.post(
      ApiConstant.ACCESSIBLE_SERVICES_GET_LIST,
      this.accessible.accessibleServicesModel,
      { needs: ['accessibleServiceList'] },
    );
  }

  /** Succeeds while the user may still change something today. */
  checkDailyUpdateLimit(record: AccessibleServicesModel): Promise<unknown> {
    return this.base.post(ApiConstant.ACCESSIBLE_SERVICES_CHECK_DAILY_UPDATE_LIMIT, record);
  }

  updateAccessibleServices(accessibleFunctions: string): Promise<AccessibleServicesModel> {
    return this.base.post(ApiConstant.ACCESSIBLE_SERVICES_DISABLE, { accessibleFunctions });
  }
}
