import { Injectable, inject } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import {
  ConversionReqResModel,
  ConversionToAdultApplicationModel,
  ConversionToAdultDisclaimerModel,
  ConversionToAdultInitModel,
} from './trustee-adult-conversion.records';

/** The calls of the consent that makes a child's account an adult's. */
@Injectable({ providedIn: 'root' })
export class TrusteeAdultConversionService {
  private readonly base = inject(BaseService);

  retrieveTrusteeDetails(): Promise<ConversionToAdultInitModel> {
    return this.base.get(ApiConstant.CONVERSION_TO_ADULT_RETRIEVE_TRUSTEE_DETAILS, {
      needs: ['depositorAccNo'],
    });
  }

  validateHostEmptyValue(
    request: ConversionToAdultApplicationModel,
  ): Promise<ConversionToAdultApplicationModel> {
    return this.base.post(ApiConstant.CONVERSION_TO_ADULT_VALIDATE_INPUT, request, {
      needs: ['trusteeAccNo'],
    });
  }

  retrieveDisclaimerMessage(): Promise<ConversionToAdultDisclaimerModel> {
    return this.base.get(ApiConstant.CONVERSION_TO_ADULT_RETRIEVE_DISCLAIMER);
  }

  submitConversion(request: ConversionReqResModel): Promise<ConversionReqResModel> {
    return this.base.put(ApiConstant.CONVERSION_TO_ADULT_UPDATE, request);
  }

  downloadPdf(request: ConversionReqResModel): Promise<PdfReply> {
    return this.base.post(ApiConstant.CONVERSION_TO_ADULT_DOWNLOAD_PDF, request);
  }
}
