import { signal } from '@angular/core';
import { Found } from '@shared/form/found';
import {
  GuardianModel,
  TrusteeAccountOpeningModel,
  TrusteeAccountOpeningSelectModel,
} from './trustee-account-opening.records';

/** An application for a child's account, from its first entry to its submit. */
export class TrusteeDraft {
  /** What the first step holds. */
  readonly identity: TrusteeAccountOpeningModel = {};
  /** The application as the first step has returned it, which the second goes on with. */
  model?: TrusteeAccountOpeningModel;
  formSelectModel: TrusteeAccountOpeningSelectModel = {};
  /** The mailing address is the permanent one. */
  addTrusteeMailingAddress = false;
  readonly guardian2No = signal<string | null | undefined>(undefined);
  /** What was found for that number, or typed where nothing is known of him. */
  readonly guardian2 = new Found<GuardianModel>(this.guardian2No);
  /** The second guardian's number was typed, and shows as it is. */
  isGuardian2PhoneNoChange = false;
  /** Nobody knows yet whether he is known: his look-up has failed. */
  readonly isGuardian2Lost = signal(false);
  /** The application as the server has accepted it, and what was chosen for it. */
  validated?: { form: TrusteeAccountOpeningModel; chosen: TrusteeAccountOpeningSelectModel };
}
