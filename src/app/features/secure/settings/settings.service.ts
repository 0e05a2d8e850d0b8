/*
 * Carries the settings' calls to the server: turning biometrics on and off, and listing, checking
 * and unbinding phones. Each method hands its request to BaseService unchanged and returns the
 * promise as it is, so a rejection reaches the caller. Only the listing declares what its reply
 * must be, and only the check of the maximum turns the loader off.
 */
import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { DeviceInfoModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { A_LIST } from '@core/transport/reply';

export interface DeviceKeyModel {
  /** The phone's own identifier. */
  deviceKey: string;
  /** Encrypted. */
  deviceSecret: string;
}

/** A phone that gets the user's messages. */
export interface UserDeviceBindingModel extends DeviceInfoModel {
  createdOn?: string | number;
  /**
   * Where this is null or missing, the listing shows createdOn instead.
   */
  modifiedOn?: string | number | null;
}

@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly base = inject(BaseService);

  activateBiometric(request: DeviceKeyModel): Promise<unknown> {
    return this.base.post(ApiConstant.ACTIVATE_BIOMETRIC, request);
  }

  deActivateBiometric(request: DeviceKeyModel): Promise<unknown> {
    return this.base.post(ApiConstant.DEACTIVATE_BIOMETRIC, request);
  }

  retrieveDeviceListing(): Promise<UserDeviceBindingModel[]> {
    return this.base.get(ApiConstant.RETRIEVE_DEVICE_LISTING, { needs: A_LIST });
  }

  validateMaxDeviceAllowed(): Promise<unknown> {
    return this.base.get(ApiConstant.VAL_MAX_DEVICE_ALLOWED, { showLoader: false });
  }

  unbindDevice(request: UserDeviceBindingModel): Promise<unknown> {
    return this.base.post(ApiConstant.UNBIND_DEVICE, request);
  }
}
