/*
 * Sends the donation's four requests through the shared transport and keeps nothing between them.
 * The token list that comes back for a donation goes into the body of its confirmation, and the
 * record in that reply serves for the receipt.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TrxReqResModel, ValidationTokens } from '@core/tables/models';
import { BaseService, RequestOptions } from '@core/transport/base.service';
import { SadaqahInitModel, SadaqahModel, SadaqahReqResModel } from './sadaqah.records';

/** The sadaqah's calls. */
@Injectable({ providedIn: 'root' })
export class SadaqahService {
  private readonly base = inject(BaseService);

  initSadaqah(options?: RequestOptions): Promise<SadaqahInitModel> {
    return this.base.get(ApiConstant.SADAQAH_INIT, {
      needs: ['accounts[]', 'sadaqahTypes[]'],
      ...options,
    });
  }

  getActiveTokenList(result: SadaqahModel): Promise<ValidationTokens> {
    // The donation travels under `result` here, whereas the download sends its record bare.
    return this.base.post(
      ApiConstant.SADAQAH_GET_ACTIVETOKENLIST,
      { result },
      { needs: ['activeTokenList'] },
    );
  }

  /**
   * The caller brings the body already wrapped and takes `result` out of the reply, which may lack
   * it.
   */
  confirmSadaqah(
    request: TrxReqResModel<SadaqahReqResModel>,
  ): Promise<{ result?: SadaqahReqResModel }> {
    return this.base.put(ApiConstant.SADAQAH_CONFIRMATION, request);
  }

  downloadSadaqahAck(result: SadaqahReqResModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.SADAQAH_DOWNLOAD, result);
  }
}
