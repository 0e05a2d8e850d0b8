import { Injectable, inject, signal } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import {
  ActiveTokenList,
  AuthContextModel,
  OtpResponseModel,
  TrxReqResModel,
  ValidationTokens,
} from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';

/** What a TAC is asked for. Null is sent where a transaction has no such thing. */
export interface TacDetails {
  fromAccountNo?: string | null;
  toAccountNo?: string | null;
  toAccountName?: string | null;
  amount?: number | string | null;
}

/** The TAC (a code sent to the user's mobile number) of the transaction under way. */
@Injectable({ providedIn: 'root' })
export class OtpService {
  private readonly base = inject(BaseService);

  /** From the validation reply of the transaction under way; no token type means that it needs no TAC. */
  readonly activeTokenList = signal<ActiveTokenList | undefined>(undefined);

  /** The TAC as typed and the reply of its request. Both end with the TAC block that fills them. */
  readonly otpVal = signal<string | null | undefined>(undefined);
  readonly otpResponse = signal<OtpResponseModel | undefined>(undefined);

  setActiveTokenList(activeTokenList: ActiveTokenList | undefined): void {
    this.activeTokenList.set(activeTokenList);
  }

  requestOtp(details: TacDetails = {}): Promise<OtpResponseModel> {
    const { trxType, activeTokenTypes = [] } = this.activeTokenList() ?? {};
    const { fromAccountNo, toAccountNo, toAccountName, amount } = details;
    return this.base.post(
      ApiConstant.REQUEST_OTP,
      {
        otpType: activeTokenTypes[0],
        otpInfo: [{ trxType, fromAccountNo, toAccountNo, toAccountName, amount }],
      },
      { needs: NOT_EMPTY },
    );
  }

  /** The proof that a submit carries: the typed TAC, the reply of its request, and the transaction's key fields. */
  getAuthContextModel(extra: TacDetails = {}): AuthContextModel {
    const { handleId, transactionTimestamp } = this.otpResponse() ?? {};
    return {
      authType: { otp: this.otpVal() ?? undefined, handleId, transactionTimestamp, ...extra },
      trxType: this.activeTokenList()?.trxType,
    };
  }

  /** The body of a submit: the record, the proof, and what the validation handed over for it. */
  submitBody<R>(
    result: R,
    { activeTokenList, trxToken, trxTimestamp }: ValidationTokens = {},
    extra?: TacDetails,
  ): TrxReqResModel<R> {
    const authContext = this.getAuthContextModel(extra);
    return { result, authContext, activeTokenList, trxToken, trxTimestamp };
  }
}
