import {
  CompletedRegistration,
  RegistrationAuthReply,
  RegistrationModel,
} from './registration.service';

/** A first registration; only what the last step asks for stays with its screen. */
export class RegistrationDraft {
  readonly RegDisplayModel: RegistrationModel = {};
  authRegModel?: RegistrationAuthReply;
  completedReg?: CompletedRegistration;
}
