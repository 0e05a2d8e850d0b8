import { Injectable, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { Found } from '@shared/form/found';
import {
  ConversionReqResModel,
  ConversionToAdultApplicationModel,
  ConversionToAdultDisclaimerModel,
  ConversionToAdultInitModel,
  ConversionToAdultTrusteeModel,
} from './trustee-adult-conversion.records';

/** What its screens hand to each other, with the first values. */
class ConversionFlow {
  readonly conversionToAdultInitModel = signal<ConversionToAdultInitModel | undefined>(undefined);
  readonly selectedTrusteeAcc = signal<ConversionToAdultTrusteeModel | null | undefined>(undefined);
  readonly conversionToAdultApplicationModel = new Found<ConversionToAdultApplicationModel>(
    () => this.selectedTrusteeAcc()?.trusteeAccNo,
  );
  /** The server has accepted it as it stands. */
  isValidated = false;
  /** The e-mail address was typed, and shows as it is. */
  isEmailChanged = false;
}

/** The calls of the consent that makes a child's account an adult's. */
@Injectable({ providedIn: 'root' })
export class TrusteeAdultConversionService extends ConversionFlow {
  private readonly base = inject(BaseService);

  constructor() {
    super();
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    Object.assign(this, new ConversionFlow());
  }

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
