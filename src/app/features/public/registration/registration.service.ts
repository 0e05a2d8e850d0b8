import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import {
  ActiveTokenList,
  AuthContextModel,
  BranchesByState,
  OptionModel,
  OtpResponseModel,
  TransactionModel,
  TransactionStatusModel,
} from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';

/** The depositor as he registers; sent at the first two steps. */
export interface RegistrationModel {
  idNo?: string;
  accountNo?: string;
  /** The server's token of this registration. */
  tokenId?: string;
  mobileNo?: string;
}

export interface RegistrationAuthModel extends TransactionModel {
  authContext: AuthContextModel;
  tokenId?: string;
}

/** Reply of the TAC check. The last step sends it back as received, unknown members included. */
export interface RegistrationAuthReply {
  /** Pictures to choose from: Base64 of a PNG as label. */
  secureImageList?: OptionModel[];
}

/** What the depositor chooses for his logins. Passwords and picture travel encrypted. */
export interface LoginDetails {
  ibsUserId: string;
  ibsUserPwrd: string;
  confirmIbsUserPwrd: string;
  preferredName: string;
  /** Key of the security picture. */
  secureWordImage: string;
  termConditions: boolean;
}

export interface RegistrationFormModel extends RegistrationAuthReply, LoginDetails {
  /** Keys of the chosen options. */
  state?: string;
  registeredBranch?: string;
  /** The terms as they were shown. */
  tncContent?: string;
}

/** Reply of the last step. */
export interface CompletedRegistration {
  transactionStatus?: TransactionStatusModel;
  /** The chosen picture: Base64 of a PNG. */
  secureWordImage?: string;
  /** Daily limits: the amount in ringgit as key, its name as label. */
  trxLimitList?: OptionModel[];
  /** The services as a list in markup. */
  accessibleServiceList?: string;
}

@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly base = inject(BaseService);

  submitRegInput(request: RegistrationModel): Promise<{ tokenId: string }> {
    return this.base.post(ApiConstant.REGISTRATION_FTR_STEP_1, request, { needs: ['tokenId'] });
  }

  submitRegMobile(request: RegistrationModel): Promise<{ activeTokenList?: ActiveTokenList }> {
    return this.base.post(ApiConstant.REGISTRATION_FTR_STEP_2, request, {
      needs: ['activeTokenList'],
    });
  }

  requestOtp(tokenId: string | undefined): Promise<OtpResponseModel> {
    return this.base.post(ApiConstant.REGISTRATION_VAL_OTP, { tokenId }, { needs: ['handleId'] });
  }

  valRegInput(request: RegistrationAuthModel): Promise<RegistrationAuthReply> {
    return this.base.post(ApiConstant.REGISTRATION_AUTH_POST, request, {
      needs: ['secureImageList'],
    });
  }

  getStateList(): Promise<{ typeOptions: OptionModel[] }> {
    return this.base.get(ApiConstant.REGISTRATION_STATE_GET, { needs: ['typeOptions'] });
  }

  getRegisteredBranch(states: OptionModel[]): Promise<BranchesByState> {
    return this.base.post(ApiConstant.REGISTRATION_BRANCH_GET, states, { needs: NOT_EMPTY });
  }

  completeReg(request: RegistrationFormModel): Promise<CompletedRegistration> {
    return this.base.post(ApiConstant.REGISTRATION_FORM_POST, request);
  }
}
