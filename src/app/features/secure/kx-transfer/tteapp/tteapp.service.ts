import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TrxReqResModel } from '@core/tables/models';
import { BaseService, RequestOptions } from '@core/transport/base.service';
import {
  TteappInitModel,
  TteappModel,
  TteappReqResModel,
  TteappValidationReply,
} from './tteapp.records';

/** The telegraphic transfer's calls. */
@Injectable({ providedIn: 'root' })
export class TteappService {
  private readonly base = inject(BaseService);

  initTteapp(options?: RequestOptions): Promise<TteappInitModel> {
    return this.base.get(ApiConstant.TTEAPP_INIT, {
      needs: ['accounts[]', 'bankList[]'],
      ...options,
    });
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
