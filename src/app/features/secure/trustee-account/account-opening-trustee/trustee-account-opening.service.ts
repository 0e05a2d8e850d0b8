import { Injectable, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { Found } from '@shared/form/found';
import {
  GuardianModel,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningOptionModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';

/** What its screens hand to each other, with the first values. */
class OpeningFlow {
  /** What the first step holds, also while a step-up login stands between. */
  identity: TrusteeAccountOpeningModel = {};
  /** The application as the server last returned it. Step 2 edits it in place, so it outlives a step-up login. */
  model?: TrusteeAccountOpeningModel;
  formSelectModel: TrusteeAccountOpeningSelectModel = {};
  /** The server has accepted the two as they stand. */
  isValidated = false;
  /** The mailing address is the permanent one. */
  addTrusteeMailingAddress = false;
  readonly guardian2No = signal<string | null | undefined>(undefined);
  /** What was found for that number, or typed where nothing is known of him. */
  readonly guardian2 = new Found<GuardianModel>(this.guardian2No);
  /** The second guardian's number was typed, and shows as it is. */
  isGuardian2PhoneNoChange = false;
}

/** The calls of the application for a child's account. */
@Injectable({ providedIn: 'root' })
export class TrusteeAccountOpeningService extends OpeningFlow {
  private readonly base = inject(BaseService);
  /** The lists are nobody's own, and stay for the whole run. */
  readonly formOptionModel = signal<TrusteeAccountOpeningOptionModel>({});

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new OpeningFlow());
  }

  /** The application as the server has returned it. */
  setModel(model: TrusteeAccountOpeningModel): void {
    this.model = model;
    if (!model.guardian2?.nricNo) return;
    this.guardian2No.set(model.guardian2.nricNo);
    this.guardian2.set(model.guardian2);
  }

  /** Fails for a login that is not good enough to open an account. */
  validateToken(): Promise<unknown> {
    return this.base.get(ApiConstant.ACC_OPEN_TRUSTEE_TOKEN);
  }

  accOpenTrusteeStep1(request: TrusteeAccountOpeningModel): Promise<TrusteeAccountOpeningModel> {
    return this.base.post(ApiConstant.ACC_OPEN_TRUSTEE_STEP1, request, { needs: ['nricNo'] });
  }

  getGuardianByIC(request: Pick<GuardianModel, 'nricNo'>): Promise<GuardianModel | null> {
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
