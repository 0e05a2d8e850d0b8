import { signal } from '@angular/core';
import { TacDetails } from '@shared/flow/otp.service';
import { TteappModel, TteappValidationReply } from './tteapp.records';

/** A telegraphic transfer, from its first entry to its confirmation. */
export class TteappDraft {
  /** Whether it goes to a registered account. */
  readonly registered = signal<boolean | undefined>(undefined);
  readonly fromAccount = signal<TteappModel['fromAccount']>(undefined);
  /** All else is entered for either kind of account by itself. */
  entries: TteappModel = {};

  /** The application as it was validated. */
  tteappModel?: TteappModel;
  tteappInputRes?: TteappValidationReply;
  otpInfo: TacDetails = {};
}
