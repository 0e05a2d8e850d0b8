import { TrusteeHajjRegModel, TrusteeTokenReply } from './trustee-registration.records';

/** The registration of the wards, from the first tick to the confirmation. */
export class TrusteeRegistrationDraft {
  readonly trusteeHajjRegModel: TrusteeHajjRegModel = {};
  /** The reply of the validation: the record to confirm, and the tokens for its submit. */
  trusteeHajjInputRes?: TrusteeTokenReply;
}
