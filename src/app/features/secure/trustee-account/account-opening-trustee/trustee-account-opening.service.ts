import { Injectable, WritableSignal, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TranslateService } from '@core/text/translate.service';
import { BaseService } from '@core/transport/base.service';
import {
  GuardianModel,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningOptionModel,
} from './trustee-account-opening.records';

/** The calls of the application for a child's account. */
@Injectable({ providedIn: 'root' })
export class TrusteeAccountOpeningService {
  private readonly base = inject(BaseService);
  private readonly translate = inject(TranslateService);
  private readonly optionModels = {
    en: signal<TrusteeAccountOpeningOptionModel>({}),
    bm: signal<TrusteeAccountOpeningOptionModel>({}),
  };

  /** The lists are nobody's own, and stay for the whole run, each for its language. */
  get formOptionModel(): WritableSignal<TrusteeAccountOpeningOptionModel> {
    return this.optionModels[this.translate.language];
  }

  /** Fails for a login that is not good enough to open an account. */
  validateToken(): Promise<unknown> {
    return this.base.get(ApiConstant.ACC_OPEN_TRUSTEE_TOKEN);
  }

  accOpenTrusteeStep1(request: TrusteeAccountOpeningModel): Promise<TrusteeAccountOpeningModel> {
    return this.base.post(ApiConstant.ACC_OPEN_TRUSTEE_STEP1, request, { needs: ['nricNo'] });
  }

  getGuardianByIC(request: Pick<GuardianModel, 'nricNo'>): Promise<GuardianModel> {
    return this.base.post(ApiConstant.ACC_OPEN_TRUSTEE_GUARDIAN, request);
  }

  accOpenTrusteeStep2(request: TrusteeAccountOpeningModel): Promise<TrusteeAccountOpeningModel> {
    return this.base.post(ApiConstant.ACC_OPEN_TRUSTEE_STEP2, request);
  }

  accOpenTrusteeAck(request: TrusteeAccountOpeningModel): Promise<TrusteeAccountOpeningModel> {
    return this.base.put(ApiConstant.ACC_OPEN_TRUSTEE_ACK, request);
  }

  accOpenTrusteeDownload(request: TrusteeAccountOpeningModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.ACC_OPEN_TRUSTEE_DOWNLOAD, request);
  }
}
