import { Injectable, inject, signal } from '@angular/core';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { FpxReply } from '../fpx/fpx.records';
import { CreditingListModel } from '../transfer/transfer.records';
import {
  EmandateMaintenanceListModel,
  EmandateMaintenanceRequestModel,
  EmandateRecord,
  EmandateReqRespModel,
  EmandateUserModel,
  PayerBank,
} from './emandate.records';

const HAS_MESSAGE = { needs: ['fpxARADRequestBO'] };

/** Direct debit through the banks' network. */
@Injectable({ providedIn: 'root' })
export class EmandateService {
  private readonly base = inject(BaseService);

  /** The banks that a mandate may be given to, as the payments menu last loaded them. */
  readonly bankList = signal<readonly PayerBank[] | undefined>(undefined);
  async loadBankList(): Promise<void> {
    this.bankList.set((await this.getBankList()).bankAccountList ?? []);
  }

  getBankList(): Promise<{ bankAccountList?: PayerBank[] }> {
    return this.base.get(ApiConstant.EMANDATE_BANK_LIST, { needs: ['bankAccountList[]'] });
  }

  getUserInfor(): Promise<EmandateUserModel> {
    return this.base.get(ApiConstant.EMANDATE_USER_INFOR, { needs: ['trxTypeList[]'] });
  }

  getCreditingAccountList(trxType: unknown): Promise<CreditingListModel> {
    return this.base.post(
      ApiConstant.EMANDATE_FUND_CDACC,
      { trxType },
      { needs: ['creditingAccount'] },
    );
  }

  validateInputData(eMandate: EmandateReqRespModel): Promise<FpxReply> {
    return this.base.post(ApiConstant.EMANDATE_VALIDATE_INPUT_DATA, { eMandate }, HAS_MESSAGE);
  }

  getEmandateRecList(): Promise<EmandateMaintenanceListModel> {
    return this.base.get(ApiConstant.EMANDATE_MAINTENANCE_INIT);
  }

  checkEmandateValidity(mandate: EmandateRecord): Promise<{ validity?: boolean }> {
    return this.base.post(ApiConstant.EMANDATE_CHECK_VALIDITY, mandate, { needs: ['validity'] });
  }

  emandateMaintenanceUpdate(emandateDetails: EmandateMaintenanceRequestModel): Promise<FpxReply> {
    return this.base.post(
      ApiConstant.EMANDATE_MAINTENANCE_UPDATE,
      { emandateDetails },
      HAS_MESSAGE,
    );
  }

  emandateTerminationUpdate(emandateDetails: EmandateMaintenanceRequestModel): Promise<FpxReply> {
    return this.base.post(
      ApiConstant.EMANDATE_TERMINATION_UPDATE,
      { emandateDetails },
      HAS_MESSAGE,
    );
  }
}
