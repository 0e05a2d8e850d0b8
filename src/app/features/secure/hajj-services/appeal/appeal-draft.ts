import { Answers } from '@shared/flow/answers';
import { AppealEntries } from './appeal-form';
import {
  HajjAppealActionType,
  HajjAppealFormModel,
  HajjAppealInitFormModel,
} from './appeal.records';

/** An appeal, from the wish to make one to its confirmation. */
export class AppealDraft {
  actionSelect?: HajjAppealActionType;
  /** What the server offers. */
  hajjAppealInitFormModel?: HajjAppealInitFormModel;
  readonly entries: AppealEntries = {};
  /** Each appeal, as the server has completed it, is answered for by itself. */
  readonly answered = new Answers<AnsweredAppeal>(() => ({ disclaimerFlag: false }), this.entries);
  appeal?: AnsweredAppeal;
}

export interface AnsweredAppeal {
  /** Holds the answers to the server's questions. */
  hajjAppealFormModel?: HajjAppealFormModel;
  /** The akad's tick, which is not sent. */
  disclaimerFlag: boolean;
}
