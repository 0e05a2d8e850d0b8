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

/** The public init of this run and what the server answered. */
@Injectable({ providedIn: 'root' })
export class InitService {
  private readonly base = inject(BaseService);
  private answered!: (success: boolean) => void;

  /** Resolves once per run: true after a successful init, false after a failed one. Never, when none was sent. */
  readonly initEvent = new Promise<boolean>((resolve) => (this.answered = resolve));
  readonly initResModel = signal<InitResponseModel>({});

  /** Filled by the push registration. */
  deviceInfo: DeviceInfoModel = {};

  async performInit(request: InitRequestBody): Promise<InitResponseModel> {
    try {
      const reply = await this.base.post<InitResponseModel>(ApiConstant.INIT, request);
      this.initResModel.set(reply);
      this.answered(true);
      return reply;
    } catch (error) {
      this.answered(false);
      throw error;
    }
  }

  /** Lengths that a new password may have. */
  passwordLimits(): { minLength: number; maxLength: number } {
    const { minLength, maxLength } = this.initResModel().passwordLength ?? {};
    return { minLength: Number(minLength) || 8, maxLength: Number(maxLength) || 12 };
  }
}
