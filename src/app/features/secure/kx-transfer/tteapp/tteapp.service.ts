import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { TrxReqResModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { TacDetails } from '@shared/flow/otp.service';
import {
  TteappInitModel,
  TteappModel,
  TteappReqResModel,
  TteappValidationReply,
} from './tteapp.records';

/** What its screens hand to each other, with the first values. */
class TteappFlow {
  /** The application under way. */
  tteappModel?: TteappModel;
  tteappInputRes?: TteappValidationReply;
  otpInfo: TacDetails = {};
  /** Whether it goes to a registered account. */
  registered?: boolean;
}

/** The telegraphic transfer's calls. */
@Injectable({ providedIn: 'root' })
export class TteappService extends TteappFlow {
  private readonly base = inject(BaseService);

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new TteappFlow());
  }

  initTteapp(): Promise<TteappInitModel> {
    return this.base.get(ApiConstant.TTEAPP_INIT, { needs: ['accounts[]', 'bankList[]'] });
  }

  /** Validates the application. */
  getActiveTokenList(result: TteappModel): Promise<TteappValidationReply> {
    return this.base.post(
      ApiConstant.TTEAPP_GET_ACTIVETOKENLIST,
      { result },
      { needs: ['result'] },
    );
  }

  confirmTteapp(
    request: TrxReqResModel<TteappReqResModel>,
  ): Promise<{ result?: TteappReqResModel }> {
    return this.base.put(ApiConstant.TTEAPP_CONFIRMATION, request);
  }

  downloadTteappAck(request: TteappReqResModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.TTEAPP_DOWNLOAD, request);
  }
}
