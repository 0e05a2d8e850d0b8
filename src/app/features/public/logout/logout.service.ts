import { Injectable, inject } from '@angular/core';
import { SessionService } from '@core/session/session.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';

/** A transaction of the session that has just ended. */
export interface SessionTransaction {
  /** Service code, such as "s-fpx-transaction". */
  transactionType?: string;
  /** May hold simple markup. */
  transactionDesc?: string;
  transactionDateTime?: string;
  status?: string;
  amount?: number;
  currencyCode?: string;
  beneName?: string;
  hajjAppealRefNo?: string;
  hajjAppealHostRefNo?: string;
  hajjAppealCategory?: string;
  description?: {
    refNo?: string;
    nickName?: string;
    fromAccountNo?: string;
    toAccountNo?: string;
    payee?: string;
    billAccountNo?: string;
    scheduleTrxType?: string;
    nextProcessDate?: string;
    frequency?: string;
    beneBank?: string;
    registrantNo?: string;
    damType?: string;
    accountOpeningName?: string;
    sadaqahType?: string;
    hajjOfferPostponeOption?: string;
    hajjOfferAcceptanceOption?: string;
    certNo?: string;
  };
}

export interface LogoutSummaryModel {
  logoutDateTime?: string;
  loginDuration?: string;
  transactionHistory?: SessionTransaction[];
}

@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly base = inject(BaseService);
  private readonly session = inject(SessionService);

  /** Why somebody was logged out stays to be read, whatever becomes of this call. */
  logout(): Promise<LogoutSummaryModel> {
    return this.base.delete(ApiConstant.LOGOUT, {
      login: this.session.takeToken(),
      screenTells: true,
    });
  }
}
