import { Injectable, inject, signal } from '@angular/core';
import { ApiConstant } from '../tables/api.constant';
import { DeviceInfoModel } from '../tables/models';
import { BaseService } from '../transport/base.service';

/** Body of the public init; secrets leave the phone only encrypted. */
export interface InitRequestBody {
  hashKey: string;
  pushNotificationToken?: string;
  deviceBinded: boolean;
  deviceKey: string;
  deviceSecret?: string;
}

export interface InitResponseModel {
  isValidDevice?: boolean;
  isDeviceBinded?: boolean;
  /** Seconds without input after which a login ends. */
  sessionTimeout?: { postlogin?: number };
  passwordLength?: { minLength?: number | string; maxLength?: number | string };
}

/** The public init and what the server answered last. */
@Injectable({ providedIn: 'root' })
export class InitService {
  private readonly base = inject(BaseService);

  readonly initResModel = signal<InitResponseModel>({});

  /** Filled by the push registration. */
  deviceInfo: DeviceInfoModel = {};

  async performInit(request: InitRequestBody): Promise<InitResponseModel> {
    const reply = await this.base.post<InitResponseModel>(ApiConstant.INIT, request, {
      useSessionAuth: false,
      screenTells: true,
    });
    this.initResModel.set(reply);
    return reply;
  }

  /** Lengths that a new password may have. */
  passwordLimits(): { minLength: number; maxLength: number } {
    const { minLength, maxLength } = this.initResModel().passwordLength ?? {};
    return { minLength: Number(minLength) || 8, maxLength: Number(maxLength) || 12 };
  }
}
