/**
 * What the user has typed and uploaded lives in the service and not in a screen: Back and a step-up login lose
 * nothing, and a reply that comes after a reset writes into a draft that nobody shows any more.
 */
import { signal } from '@angular/core';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { Answers } from '@shared/flow/answers';
import { Found } from '@shared/form/found';
import {
  NominationClaimApplicationModel as Claim,
  Declaration,
  NominationReqResModel,
  StateBranchSelectedModel,
} from './claim.records';
import { NO_DOCUMENTS } from './documents';

/** An application and a status check both begin with the MyKad number of the deceased. */
export class Lookup {
  readonly depositorIc = signal('');
  readonly found = new Found<Claim>(this.depositorIc);
  readonly nominationFileArray = signal(NO_DOCUMENTS);

  /** The documents that were picked before spoke of somebody else. */
  async find(ask: (depositorIc: string) => Promise<Claim>): Promise<void> {
    this.nominationFileArray.set(NO_DOCUMENTS);
    await this.found.find(() => ask(this.depositorIc()));
  }
}

export class ClaimDraft extends Lookup {
  isEmailChanged = false;
  /** The first step, as the server has accepted it. */
  validated?: Claim;
  /** The terms, once they are agreed to. */
  tncContent?: string;
  readonly stateList = signal<readonly OptionModel[] | undefined>(undefined);
  readonly allBranchArray = signal<BranchesByState | undefined>(undefined);
  stateBranchSelectedModel: StateBranchSelectedModel = {};
  /** The whole claim, as it was validated and is to be filed. */
  confirmed?: Claim;
  readonly declaration = new Answers<Declaration>(() => ({}));
}

export class StatusCheck extends Lookup {
  /** The answer to the documents that were handed in for the claim that was found. */
  readonly nominationReqResModel = signal<NominationReqResModel | undefined>(undefined);

  /** A number that was not looked up yet, or documents that were not handed in. */
  holdsEntries(): boolean {
    const isLookedUp = !this.depositorIc() || !!this.found.record();
    return !isLookedUp || this.nominationFileArray().some(Boolean);
  }
}
