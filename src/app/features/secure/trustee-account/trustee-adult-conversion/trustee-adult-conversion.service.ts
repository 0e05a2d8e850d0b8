import { Injectable, inject, signal } from '@angular/core';
import { PdfReply } from '@core/file.service';
import { onNewLogin } from '@core/session/on-new-login';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import {
  ConversionReqResModel,
  ConversionToAdultApplicationModel,
  ConversionToAdultDisclaimerModel,
  ConversionToAdultInitModel,
  ConversionToAdultTrusteeModel,
} from './trustee-adult-conversion.records';

/** The calls of the consent that makes a child's account an adult's. It keeps the input's state for Back and a step-up login. */
@Injectable({ providedIn: 'root' })
export class TrusteeAdultConversionService {
  private readonly base = inject(BaseService);

  readonly conversionToAdultInitModel = signal<ConversionToAdultInitModel | undefined>(undefined);
  readonly selectedTrusteeAcc = signal<ConversionToAdultTrusteeModel | null | undefined>(undefined);
  /** Of the account that was found, which need not be the one chosen since. */
  readonly conversionToAdultApplicationModel = signal<
    ConversionToAdultApplicationModel | undefined
  >(undefined);
  /** The server has accepted it as it stands. */
  isValidated = false;
  /** The e-mail address was typed, and shows as it is. */
  isEmailChanged = false;

  constructor() {
    onNewLogin(() => this.initSession());
  }

  initSession(): void {
    this.conversionToAdultInitModel.set(undefined);
    this.clearEntries();
  }

  clearEntries(): void {
    this.selectedTrusteeAcc.set(undefined);
    this.conversionToAdultApplicationModel.set(undefined);
    this.isValidated = this.isEmailChanged = false;
  }

  retrieveTrusteeDetails(): Promise<ConversionToAdultInitModel> {
    return this.base.get(ApiConstant.CONVERSION_TO_ADULT_RETRIEVE_TRUSTEE_DETAILS);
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
