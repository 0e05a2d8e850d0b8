import { computed, signal } from '@angular/core';
import { Answers } from '@shared/flow/answers';
import { TacDetails } from '@shared/flow/otp.service';
import { TteappModel, TteappValidationReply } from './tteapp.records';

/** A telegraphic transfer, from its first entry to its confirmation. */
export class TteappDraft {
  /** Whether it goes to a registered account. */
  readonly registered = signal<boolean | undefined>(undefined);
  readonly fromAccount = signal<TteappModel['fromAccount']>(undefined);
  private readonly applications = new Answers<TteappModel>(() => ({}));
  /** All else is entered for either kind of account by itself. */
  readonly entries = computed(() => this.applications.about(this.registered()));

  /** The application as it was validated. */
  tteappModel?: TteappModel;
  tteappInputRes?: TteappValidationReply;
  otpInfo: TacDetails = {};
}
