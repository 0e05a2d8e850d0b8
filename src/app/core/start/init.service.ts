import { Injectable, signal } from '@angular/core';
import { DeviceInfoModel } from '../tables/models';

export interface InitResponseModel {
  isValidDevice?: boolean;
  isDeviceBinded?: boolean;
  /** Seconds without input after which a login ends. */
  sessionTimeout?: { postlogin?: number };
  passwordLength?: { minLength?: number | string; maxLength?: number | string };
}

/** What the server has answered to the last public init. */
@Injectable({ providedIn: 'root' })
export class InitService {
  readonly initResModel = signal<InitResponseModel>({});

  /** Filled by the push registration. */
  deviceInfo: DeviceInfoModel = {};

  /** Lengths that a new password may have. */
  passwordLimits(): { minLength: number; maxLength: number } {
    const { minLength, maxLength } = this.initResModel().passwordLength ?? {};
    return { minLength: Number(minLength) || 8, maxLength: Number(maxLength) || 12 };
  }
}
