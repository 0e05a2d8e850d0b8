import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { SessionService } from '@core/session/session.service';
import { ApiConstant } from '@core/tables/api.constant';
import { OptionModel, TrxReqResModel } from '@core/tables/models';
import { BaseService, RequestOptions } from '@core/transport/base.service';
import {
  CreditingListModel,
  DebitingListModel,
  PayTransferModel,
  RecipientTypeModel,
  TransferValidationReply,
} from './transfer.records';

/** The fund transfer's calls. */
@Injectable({ providedIn: 'root' })
export class TransferService {
  private readonly base = inject(BaseService);
  transferEventTypeList: readonly OptionModel[] = [];

  /** An account with which another screen opens the transfer, to send from; the input takes it once. */
  selectedAccountFromAccountSummary?: { accNumber?: string };
  /** A favourite with which the favourites list opens the transfer, to send to; the input takes it once. */
  selectedToAccountFromFav?: { accNumber?: string };

  constructor() {
    inject(SessionService).loginEnded.subscribe(() => this.takePresets());
  }

  /**
   * The accounts that the user was sent with, once: asked before any call, so that a refusal leaves nothing behind
   * for the next flow.
   */
  takePresets(): { from?: { accNumber?: string }; to?: { accNumber?: string } } {
    const [from, to] = [this.selectedAccountFromAccountSummary, this.selectedToAccountFromFav];
    this.selectedAccountFromAccountSummary = this.selectedToAccountFromFav = undefined;
    return { from, to };
  }

  /** Other payments take the accounts from here, and no kinds of transfer. */
  getDebitingAccountList(
    options?: RequestOptions,
    ...kinds: 'fundTransferTrxType'[]
  ): Promise<DebitingListModel> {
    return this.base.get(ApiConstant.TRANSFER_FUND_DBACC, {
      needs: ['debitingAccountList[]', ...kinds.map((kind) => `${kind}[]`)],
      ...options,
    });
  }

  getCreditingAccountList(trxType: RecipientTypeModel | undefined): Promise<CreditingListModel> {
    return this.base.post(
      ApiConstant.TRANSFER_FUND_CDACC,
      { trxType },
      { needs: ['creditingAccount'] },
    );
  }

  validateFundTransfer(sendMoney: PayTransferModel): Promise<TransferValidationReply> {
    return this.base.post(ApiConstant.TRANSFER_FUND, { sendMoney }, { needs: ['result'] });
  }

  insertFundTransfer(
    request: TrxReqResModel<PayTransferModel>,
  ): Promise<{ result?: PayTransferModel }> {
    return this.base.put(ApiConstant.TRANSFER_FUND, request);
  }

  downloadTransferAck(transfer: PayTransferModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.TRANSFER_FUND_DOWNLOAD, transfer);
  }
}
