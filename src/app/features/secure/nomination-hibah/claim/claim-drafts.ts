/**
 * What the user has typed and uploaded lives in the service and not in a screen: Back and a step-up login lose
 * nothing, and a reply that comes after a reset writes into a draft that nobody shows any more.
 */
import { signal } from '@angular/core';
import { BranchesByState, OptionModel } from '@core/tables/models';
import {
  NominationClaimApplicationModel as Claim,
  NominationReqResModel,
  StateBranchSelectedModel,
} from './claim.records';
import { NO_DOCUMENTS } from './documents';

/** An application and a status check both begin with the MyKad number of the deceased. */
export class Lookup {
  depositorIc = '';
  /** What the server has found for it. */
  readonly found = signal<Claim | undefined>(undefined);
  readonly nominationFileArray = signal(NO_DOCUMENTS);
}

export class ClaimDraft extends Lookup {
  isEmailChanged = false;
  /** The terms were refused: the first step shows this draft instead of a new one. */
  isBackFromNext = false;
  /** The first step, as the server has accepted it. */
  validated?: Claim;
  /** The terms, once they are agreed to. */
  tncContent?: string;
  readonly stateList = signal<readonly OptionModel[] | undefined>(undefined);
  readonly allBranchArray = signal<BranchesByState | undefined>(undefined);
  stateBranchSelectedModel: StateBranchSelectedModel = {};
  /** The whole claim, as it was validated and is to be filed. */
  confirmed?: Claim;
}

export class StatusCheck extends Lookup {
  /** The claim as it was last received or sent. It goes along with the next lookup. */
  nominationClaimApplicationModel: Claim = {};
  /** The answer to the last documents that were handed in. The next ones are sent inside it. */
  nominationReqResModel: NominationReqResModel = {};
  /** That answer belongs to the claim that is shown. */
  readonly submitted = signal(false);

  /** A number that was not looked up yet, or documents that were not handed in. */
  holdsEntries(): boolean {
    const isOpen = this.found()
      ? this.nominationFileArray().some(Boolean) && !this.submitted()
      : this.depositorIc;
    return !!isOpen;
  }
}
