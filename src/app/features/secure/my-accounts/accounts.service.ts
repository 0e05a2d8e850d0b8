/*
 * Sends the calls for accounts, transactions, statements, favourites and scheduled transfers
 * through `BaseService` and hands back its promises. Nothing is kept here, so each use of a method
 * is a new request. Most calls name in `needs` the members of the reply that they count on, and
 * callers such as the history read those without a check of their own.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TransactionStatusModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import {
  AccountDetailsModel,
  AccountSummaryModel,
  AccountTransactionHistoryDetailsResModel,
  AccountTransactionHistoryListModel,
  AccountTransactionHistoryReqModel,
  FavouriteListModel,
  FavouriteListReqModel,
  SiTxnReqResModel,
  SiTxnRequestModel,
  StatementDetailsModel,
  StatementMonthModel,
  StatementRequestModel,
  TransactionHistoryFormModel,
} from './accounts.records';

/** The accounts' calls. */
@Injectable({ providedIn: 'root' })
export class AccountsService {
  private readonly base = inject(BaseService);

  getAccountsSummary(): Promise<AccountSummaryModel> {
    // The one GET without `needs`: `groups` is optional, and `accountSections` copes with a reply
    // that lacks it.
    return this.base.get(ApiConstant.ACCOUNT_SUMMARY);
  }

  getAccountDetails(accRelId: string, accType: string): Promise<AccountDetailsModel> {
    // The identifier is part of the path and has to be encoded: "a/b" becomes "a%2Fb" and remains
    // one segment.
    return this.base.get(`${ApiConstant.ACCOUNT_DETAILS}/${encodeURIComponent(accRelId)}`, {
      params: { t: accType },
      needs: ['accNumber'],
    });
  }

  getTransactionHistoryForm(): Promise<TransactionHistoryFormModel> {
    // The periods are not listed as needed, since they are optional in the record; whoever reads
    // them must allow for their absence.
    return this.base.get(ApiConstant.MY_PROFILE_TRANSACTION_HISTORY_FORM, {
      needs: ['transStatus[]'],
    });
  }

  getTransactionHistoryList(
    request: AccountTransactionHistoryReqModel,
    screenTells = false,
  ): Promise<AccountTransactionHistoryListModel> {
    // The history sets `screenTells` when it fetches the list again after a stop or a refusal.
    // After a stop it shows a message of its own if that list gets lost.
    return this.base.post(ApiConstant.MY_PROFILE_TRANSACTION_HISTORY_SEARCH, request, {
      needs: ['listTransactionHistory[]'],
      screenTells,
    });
  }

  getTransactionHistoryDetails(
    transactionId: string,
  ): Promise<AccountTransactionHistoryDetailsResModel> {
    return this.base.get(
      `${ApiConstant.MY_PROFILE_TRANSACTION_HISTORY_DETAILS}/${encodeURIComponent(transactionId)}`,
      { needs: ['transactionHistory'] },
    );
  }

  downloadTransactionHistoryDetail(
    request: AccountTransactionHistoryDetailsResModel,
  ): Promise<PdfReply> {
    // The body is the whole record, not its identifier, so the details must have been fetched
    // before.
    return this.base.post(ApiConstant.MY_PROFILE_TRANSACTION_HISTORY_DOWNLOAD, request);
  }

  getStatementList(request: StatementRequestModel): Promise<{ monthList?: StatementMonthModel[] }> {
    // No member is named as needed here, and `monthList` is optional: callers must be ready for a
    // reply without it.
    return this.base.post(ApiConstant.E_STATEMENT_SEARCH, request, { needs: NOT_EMPTY });
  }

  getStatementDetails(request: StatementRequestModel): Promise<StatementDetailsModel> {
    return this.base.post(ApiConstant.E_STATEMENT_HISTORY, request, { needs: NOT_EMPTY });
  }

  downloadStatement(request: StatementRequestModel): Promise<{ pdfInBase64?: string }> {
    return this.base.post(ApiConstant.E_STATEMENT_DOWNLOAD, request, { needs: ['pdfInBase64'] });
  }

  /** Asks for the words that refuse a month. */
  validateMonth(request: TransactionStatusModel): Promise<TransactionStatusModel> {
    return this.base.post(ApiConstant.E_STATEMENT_VALIDATE_MONTH, request, { needs: ['errorMsg'] });
  }

  getFavoriteAccountList(request: FavouriteListReqModel): Promise<FavouriteListModel> {
    return this.base.post(ApiConstant.FAVOURITE_LIST, request, {
      needs: ['listFavouriteAccount[]'],
    });
  }

  getSiTxnDetails(request: SiTxnRequestModel): Promise<SiTxnReqResModel> {
    // Has to come before either way of stopping, because those send this reply back whole.
    return this.base.post(ApiConstant.MY_PROFILE_SCHEDULED_TRANSACTION_STOP_DETAILS, request, {
      needs: ['result'],
    });
  }

  stopSingleSi(details: SiTxnReqResModel): Promise<unknown> {
    // The reply is typed as unknown, so callers can rely only on the call having succeeded.
    return this.base.put(ApiConstant.MY_PROFILE_SCHEDULED_TRANSACTION_STOP_SINGLE_TXN, details);
  }

  stopAllSi(details: SiTxnReqResModel): Promise<unknown> {
    return this.base.put(ApiConstant.MY_PROFILE_SCHEDULED_TRANSACTION_STOP_ALL_TXN, details);
  }
}
