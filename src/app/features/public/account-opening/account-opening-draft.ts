import { AccountOpeningModel, Answers, OpeningFlags } from './account-opening.records';

/** A visitor's application, from the server's answer to step 1 to its confirmation. */
export class AccountOpeningDraft {
  /** What step 2 edits in place. */
  entries?: AccountOpeningModel;
  flags: OpeningFlags = {};
  /** The application as the server accepted it after step 2, and what stood beside it there. */
  model?: AccountOpeningModel;
  answers?: Answers;
}
