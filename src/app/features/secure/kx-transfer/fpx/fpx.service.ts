import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { RequestFailure } from '@core/transport/request-failure';
import {
  CreditingListModel,
  DebitingListModel,
  RecipientTypeModel,
} from '../transfer/transfer.records';
import {
  FpxAckDownloadReqModel,
  FpxInfoResModel,
  FpxValidateReqModel,
  FpxValidateResModel,
} from './fpx.records';

/** Paying in from another bank. */
@Injectable({ providedIn: 'root' })
export class FpxService {
  private readonly base = inject(BaseService);

  getDebitingAccountList(): Promise<DebitingListModel> {
    return this.base.get(ApiConstant.FPX_TRANSFER_FUND_DBACC, {
      needs: ['debitingAccountList[]', 'fundTransferTrxType[]'],
    });
  }

  getCreditingAccountList(trxType: RecipientTypeModel | undefined): Promise<CreditingListModel> {
    return this.base.post(
      ApiConstant.FPX_TRANSFER_FUND_CDACC,
      { trxType },
      { needs: ['creditingAccount'] },
    );
  }

  /** Validates a payment. Without a bank the reply lists the banks; with one it has the message for the network. */
  getFpxBankList(request: FpxValidateReqModel): Promise<FpxValidateResModel> {
    const needs = [request.bankId === undefined ? 'bankList' : 'fpxARADRequestBO'];
    return this.base.post(ApiConstant.FPX_VALIDATE, request, { needs });
  }

  /**
   * Any link can bring the id, so it must not lead the call, and the login's token, to another operation. The user may
   * have paid: whatever becomes of this call, the screen tells him that.
   */
  async getFpxInfo(id: string): Promise<FpxInfoResModel> {
    if (id === '.' || id === '..') throw new RequestFailure(0);
    return this.base.get(`${ApiConstant.FPX_INFO}/${encodeURIComponent(id)}`, {
      screenTells: true,
      atOnce: true,
    });
  }

  downloadAck(request: FpxAckDownloadReqModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.ACK_DOWNLOAD, request, { onlyAsks: true });
  }
}
