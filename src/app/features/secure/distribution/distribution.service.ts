import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { TrxReqResModel } from '@core/tables/models';
import { BaseService } from '@core/transport/base.service';
import { Applicant, DistributionApplicantModel, DistributionModel } from './distribution.records';

export const RECEIPT_FILE = 'AGIHAN_POTONGAN_GAJI.pdf';

/** The calls of the salary deduction's distribution. */
@Injectable({ providedIn: 'root' })
export class DistributionService {
  private readonly base = inject(BaseService);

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
