/*
 * Carries a visitor's application for an account to the server, one call per method, through the
 * shared BaseService. It keeps no record between calls, so the caller hands in the application
 * whenever one is to be sent. Four of the calls also name what their reply needs.
 */
import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { NOT_EMPTY } from '@core/transport/reply';
import {
  AccountOpeningModel,
  AccountOpeningSelectModel,
  CaptchaModel,
} from './account-opening.records';

/** The calls of a visitor's application. */
@Injectable({ providedIn: 'root' })
export class AccountOpeningService {
  private readonly base = inject(BaseService);

  genCaptcha(): Promise<CaptchaModel> {
    return this.base.get(ApiConstant.GEN_CAPTCHA, { needs: ['captchaImg'] });
  }

  primaryAccOpenStep1(request: AccountOpeningModel): Promise<AccountOpeningModel> {
    return this.base.post(ApiConstant.PRIMARY_ACC_OPEN_STEP1, request, { needs: ['nricNo'] });
  }

  getData(): Promise<AccountOpeningSelectModel> {
    return this.base.get(ApiConstant.PRIMARY_ACC_OPEN_STEP2, { needs: ['stateList'] });
  }

  /**
   * `states` is itself the request body, not wrapped in an object, and `NOT_EMPTY` stands where
   * other calls list member names.
   */
  getRegisteredBranch(states: readonly OptionModel[] | undefined): Promise<BranchesByState> {
    return this.base.post(ApiConstant.PRIMARY_ACC_OPEN_BRANCH, states, { needs: NOT_EMPTY });
  }

  /**
   * No `needs` is given here, so a caller shouldn't count on finding a particular member in the
   * reply.
   */
  primaryAccOpenValidate(request: AccountOpeningModel): Promise<AccountOpeningModel> {
    return this.base.post(ApiConstant.PRIMARY_ACC_OPEN_VALIDATION, request);
  }

  primaryAccOpenSubmit(request: AccountOpeningModel): Promise<AccountOpeningModel> {
    return this.base.post(ApiConstant.PRIMARY_ACC_OPEN_ACKNOWLEDGMENT, request);
  }

  downloadPdf(request: AccountOpeningModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.PRIMARY_ACC_OPEN_DOWNLOAD, request);
  }
}
