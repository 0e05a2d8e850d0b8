import { UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { Ticks } from './update-profile-form';

/** What the input page edits in place: the fund's record, and the answers beside it. */
export interface ProfileEntries {
  record: UpdateProfileFormModel;
  ticks: Ticks;
}

/** An update of the particulars, from what the fund knows to its confirmation. */
export class UpdateProfileDraft {
  entries?: ProfileEntries;
  /** The particulars as they were validated. */
  updateProfileModel?: UpdateProfileFormModel;
  /** He has come back to the input, which holds entries that he has not touched again. */
  isResumed = false;
}
