import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { QurbanInitModel, QurbanModel, QurbanReqResModel } from './qurban.records';

/** What its screens hand to each other, with the first values. */
class QurbanFlow {
  /** The order as it was sent for validation, for the way back to the input. */
  sentOrder?: QurbanModel;
  /** The order as the server has validated and priced it. */
  qurbanModel?: QurbanModel;
}

/** The qurban's calls. */
@Injectable({ providedIn: 'root' })
export class QurbanService extends QurbanFlow {
  private readonly base = inject(BaseService);
  /** The title of the input, for the screens after it. */
  qurbanTitle = '';

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new QurbanFlow());
  }

  initQurban(): Promise<QurbanInitModel> {
    return this.base.get(ApiConstant.QURBAN_INIT, { needs: ['accounts[]', 'qurbanTypes[]'] });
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
