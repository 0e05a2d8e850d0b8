/*
 * Fetches the accounts that have a chart, and then the figures of one of them. The account's
 * number and its holder's identity number from the first reply make up the second request.
 */
import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';

export interface DashboardAccountModel {
  accTypeDesc: string;
  accHolderName: string;
  accNumber: string;
  /** The holder's identity number. */
  icNo: string;
}

export interface TransactionDashboardFormModel {
  accounts?: DashboardAccountModel[];
}

export interface CategoryModel {
  /** A code of `transactionDashboardCategoryConstant`. */
  displayLabel: string;
  name: string;
  amount: number | string;
  /** Its share, as decimal text. */
  percentage: string;
}

/**
 * Each field may be missing, so readers need a fallback: no list counts as an empty one, and no
 * rate leaves a bare "%" in the legend.
 */
export interface TransactionDashboardModel {
  currentBalance?: number | string;
  statisticalDataList?: CategoryModel[];
  /** Per cent. */
  kxAKRate?: number | string;
}

/** The calls of the chart of an account. */
@Injectable({ providedIn: 'root' })
export class TransactionDashboardService {
  private readonly base = inject(BaseService);

  /**
   * The page cannot go on without the list, so the reply is required to bring it.
   */
  getTransactionDashboard(): Promise<TransactionDashboardFormModel> {
    return this.base.get(ApiConstant.TRANSACTION_DASHBOARD_INIT, { needs: ['accounts[]'] });
  }

  getSummarizedData(request: { accNo: string; icNo: string }): Promise<TransactionDashboardModel> {
    // No single field can be demanded here, as the model has none that is required.
    return this.base.post(ApiConstant.TRANSACTION_DASHBOARD_GET_SUMMARIZED_DATA, request, {
      needs: NOT_EMPTY,
    });
  }
}
