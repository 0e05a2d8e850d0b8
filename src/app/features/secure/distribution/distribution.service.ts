import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { TrxReqResModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { DistributionDraft } from './distribution-draft';
import { Applicant, DistributionApplicantModel, DistributionModel } from './distribution.records';

export const RECEIPT_FILE = 'AGIHAN_POTONGAN_GAJI.pdf';

/** What its screens hand to each other, with the first values. */
class DistributionFlow {
  /** What the input is working on; a step-up login comes back to it. */
  draft?: DistributionDraft;
  /** The reply of the validation: the record to confirm, and the tokens for its submit. */
  distributionValModel?: TrxReqResModel<DistributionModel>;
}

/** The calls of the salary deduction's distribution. */
@Injectable({ providedIn: 'root' })
export class DistributionService extends DistributionFlow {
  private readonly base = inject(BaseService);

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new DistributionFlow());
  }

  init(): Promise<DistributionModel> {
    return this.base.get(ApiConstant.DISTRIBUTION, { needs: ['accNo'] });
  }

  addApplicant(request: DistributionApplicantModel): Promise<Applicant> {
    return this.base.post(ApiConstant.DISTRIBUTION_ADD_APPLICANT, request, { needs: ['amount'] });
  }

  /** Validates. */
  confirm(record: DistributionModel): Promise<TrxReqResModel<DistributionModel>> {
    return this.base.post(ApiConstant.DISTRIBUTION, record, { needs: ['result'] });
  }

  /** Submits. */
  acknowledgement(
    request: TrxReqResModel<DistributionModel>,
  ): Promise<{ result?: DistributionModel }> {
    return this.base.put(ApiConstant.DISTRIBUTION, request);
  }

  download(record: DistributionModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.DISTRIBUTION_DOWNLOAD, record);
  }

  downloadLastApplied(): Promise<PdfReply> {
    return this.base.get(ApiConstant.DISTRIBUTION_DOWNLOAD_LAST_APPLIED);
  }
}
