import { inject, signal } from '@angular/core';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { Answers } from '@shared/flow/answers';
import { Found } from '@shared/form/found';
import { NominationHibahService } from '../nomination-hibah.service';
import { ClaimKind } from './claim-kinds';
import {
  NominationClaimApplicationModel as Claim,
  Declaration,
  DisclaimerCategory,
  DisclaimerMessageModel,
  NominationReqResModel,
  StateBranchSelectedModel,
} from './claim.records';
import { NO_DOCUMENTS } from './documents';

/** What the server knows of a deceased, and what was entered for him. */
export class FoundClaim {
  isEmailChanged: boolean;
  /** The first step, as the server has accepted it. */
  validated?: Claim;
  readonly nominationFileArray = signal(NO_DOCUMENTS);
  /** The answer to documents that were handed in later. */
  readonly nominationReqResModel = signal<NominationReqResModel | undefined>(undefined);

  constructor(readonly claim: Claim) {
    // Where no address is masked, the first key is already part of the user's own.
    this.isEmailChanged = !claim.nomineeEmail;
  }
}

/** The look at a claim that was filed, and the documents that it still lacks. */
export class StatusCheck {
  readonly depositorIc = signal('');
  readonly found = new Found<FoundClaim>(this.depositorIc);
}

/** A claim, from its first entry to its submit. */
export class ClaimDraft {
  readonly depositorIc = signal('');
  readonly found = new Found<FoundClaim>(this.depositorIc);
  /** The terms, once they are agreed to. */
  tncContent?: string;
  readonly stateList = signal<readonly OptionModel[] | undefined>(undefined);
  readonly allBranchArray = signal<BranchesByState | undefined>(undefined);
  stateBranchSelectedModel: StateBranchSelectedModel = {};
  /** The whole claim, as it was validated and is to be filed. */
  confirmed?: Claim;
  readonly declaration = new Answers<Declaration>(() => ({}));
}

/** What the fund says beside the documents of a claim and beside its declaration. */
export class Disclaimers {
  private readonly service = inject(NominationHibahService);
  private readonly disclaimerArrayModel = signal<readonly DisclaimerMessageModel[] | undefined>(
    undefined,
  );

  /** The first step asks for them; a later one does where they have not arrived. */
  async load(kind: ClaimKind): Promise<void> {
    if (!this.disclaimerArrayModel())
      this.disclaimerArrayModel.set(await this.service.retrieveNominationDisclaimer(kind));
  }

  /** Only its place in the list says what a disclaimer is for. */
  getDisclaimerMessageByCategoryID(
    category: DisclaimerCategory,
  ): DisclaimerMessageModel | undefined {
    return this.disclaimerArrayModel()?.[category === DisclaimerCategory.UPLOAD_FILE ? 0 : 1];
  }
}
