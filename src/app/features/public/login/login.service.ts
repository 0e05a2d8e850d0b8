import { Injectable, inject } from '@angular/core';
import { OauthSession } from '@core/session/session.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';

export enum LoginGrantType {
  IBS_CREDENTIAL = 'ibs_credential',
  TOUCH_ID = 'touchid_login',
}

export interface SecureWordRequestBody {
  grant_type: LoginGrantType;
  /** Encrypted. */
  username: string;
}

export interface SecureWordResponseModel {
  /** Identifies this login; the password call carries it. */
  authId: string;
  /** The security picture: a PNG as Base64 text. */
  secureWordImg: string;
}

/** A password login carries the first two members, a biometric one the last two; all but `authId` encrypted. */
export interface LoginRequestBody {
  grant_type: LoginGrantType;
  authId?: string;
  password?: string;
  deviceKey?: string;
  deviceSecret?: string;
}

@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly base = inject(BaseService);

  performSecureWord(request: SecureWordRequestBody): Promise<SecureWordResponseModel> {
    return this.base.post(ApiConstant.SECURE_WORD, request, {
      needs: ['authId', 'secureWordImg'],
      onlyAsks: true,
    });
  }

  /** A password goes out with the app's own credential, also when a limited session steps up. */
  performLogin(request: LoginRequestBody): Promise<Partial<OauthSession>> {
    return this.base.post(ApiConstant.LOGIN, request, { useSessionAuth: !request.password });
  }
}
