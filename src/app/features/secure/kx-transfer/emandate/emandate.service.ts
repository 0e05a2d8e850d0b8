import { Injectable, inject } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';

export interface PayerBank {
  bankId: string;
  bankName: string;
}

/** Direct debit through the banks' network. */
@Injectable({ providedIn: 'root' })
export class EmandateService {
  private readonly base = inject(BaseService);

  /** The banks that a mandate may be given to, as the payments menu last loaded them. */
  bankList: readonly PayerBank[] = [];

  async loadBankList(): Promise<void> {
    const { bankAccountList } = await this.base.get<{ bankAccountList: PayerBank[] }>(
      ApiConstant.EMANDATE_BANK_LIST,
    );
    this.bankList = bankAccountList;
  }
}
