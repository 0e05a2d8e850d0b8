import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { ActiveTokenList, AuthContextModel, OtpResponseModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';

/** Who forgot his login. */
export interface ForgotidpwrdValReq {
  idNo?: string;
  accountNo?: string;
  mobileNo?: string;
}

/** Texts of the server's own, sent back with the next call. */
export interface ForgotidpwrdTokens {
  parameter?: string;
  tokenId?: string;
}

export interface ForgotidpwrdValRes extends ForgotidpwrdTokens {
  activeTokenList?: ActiveTokenList;
}

export interface ForgotidpwrdValTacReq extends ForgotidpwrdTokens {
  authContext: AuthContextModel;
}

export interface ForgotidpwrdValTacRes {
  /** `ibsId` is the user name. */
  result: ForgotidpwrdTokens & { ibsId: string };
  trxToken?: string;
  trxTimestamp?: string;
}

export interface ForgotidpwrdResetPwrdBody extends ForgotidpwrdValTacRes {
  /** Both passwords travel encrypted. */
  result: ForgotidpwrdValTacRes['result'] & { newPassword: string; confirmPassword: string };
}

/** The calls of a depositor who recovers his login. */
@Injectable({ providedIn: 'root' })
export class ForgotidpwrdService {
  private readonly base = inject(BaseService);

  valForm(request: ForgotidpwrdValReq): Promise<ForgotidpwrdValRes> {
    return this.base.post(ApiConstant.FORGOT_DETAILS_VALIDATE, request, {
      needs: ['activeTokenList'],
    });
  }

  reqTAC(request: ForgotidpwrdTokens): Promise<OtpResponseModel> {
    return this.base.post(ApiConstant.FORGOT_DETAILS_REQUEST_TAC, request, { needs: ['handleId'] });
  }

  valTAC(request: ForgotidpwrdValTacReq): Promise<ForgotidpwrdValTacRes> {
    return this.base.post(ApiConstant.FORGOT_DETAILS_VALIDATE_TAC, request, { needs: ['result'] });
  }

  resetPassword(request: ForgotidpwrdResetPwrdBody): Promise<unknown> {
    return this.base.put(ApiConstant.FORGOT_DETAILS_RESET_PWRD, request);
  }
}
