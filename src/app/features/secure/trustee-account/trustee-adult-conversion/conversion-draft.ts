import { signal } from '@angular/core';
import { Answers } from '@shared/flow/answers';
import { Found } from '@shared/form/found';
import {
  ConversionToAdultApplicationModel,
  ConversionToAdultInitModel,
  ConversionToAdultTrusteeModel,
} from './trustee-adult-conversion.records';

/** A guardian's consent, from the choice of the child to its submit. */
export class ConversionDraft {
  readonly conversionToAdultInitModel = signal<ConversionToAdultInitModel | undefined>(undefined);
  readonly selectedTrusteeAcc = signal<ConversionToAdultTrusteeModel | null | undefined>(undefined);
  readonly conversionToAdultApplicationModel = new Found<ConversionToAdultApplicationModel>(
    () => this.selectedTrusteeAcc()?.trusteeAccNo,
  );
  /** The e-mail address was typed, and shows as it is. */
  isEmailChanged = false;
  /** The application as the server has accepted it. */
  validated?: ConversionToAdultApplicationModel;
  readonly consents = new Answers<{ checkboxTC?: boolean }>(() => ({}));
}
