/*
 * Sends the qurban's four requests through the shared transport and holds no state. An order goes
 * to the validation, the confirmation then carries it inside a larger body, and the reply to that
 * is what the receipt is made from.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService, RequestOptions } from '@core/transport/base.service';
import { QurbanInitModel, QurbanModel, QurbanReqResModel } from './qurban.records';

/** The qurban's calls. */
@Injectable({ providedIn: 'root' })
export class QurbanService {
  private readonly base = inject(BaseService);

  initQurban(options?: RequestOptions): Promise<QurbanInitModel> {
    // `options` is spread last, so a caller that passes its own `needs` replaces the list given
    // here.
    return this.base.get(ApiConstant.QURBAN_INIT, {
      needs: ['accounts[]', 'qurbanTypes[]'],
      ...options,
    });
  }

  validateQurban(order: QurbanModel): Promise<QurbanModel> {
    return this.base.post(ApiConstant.QURBAN_VALIDATE, order, {
      needs: ['fromAccount', 'qurbanType', 'qurbanTrxNames', 'totalAmountRM'],
    });
  }

  confirmQurban(request: QurbanReqResModel): Promise<QurbanReqResModel> {
    return this.base.put(ApiConstant.QURBAN_CONFIRMATION, request);
  }

  downloadQurbanAck(reply: QurbanReqResModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.QURBAN_DOWNLOAD, reply);
  }
}
