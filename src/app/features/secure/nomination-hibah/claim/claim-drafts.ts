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

/** An application and a status check both begin with the MyKad number of the deceased. */
export class Lookup {
  readonly depositorIc = signal('');
  readonly found = new Found<Claim>(this.depositorIc);
  readonly nominationFileArray = signal(NO_DOCUMENTS);

  /** Another deceased is another claim, with other documents. */
  async find(ask: (depositorIc: string) => Promise<Claim>): Promise<void> {
    this.found.clear();
    this.nominationFileArray.set(NO_DOCUMENTS);
    await this.found.find(() => ask(this.depositorIc()));
  }
}

/** A claim, from its first entry to its submit. */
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

/** The look at a claim that was filed, and the documents that it still lacks. */
export class StatusCheck extends Lookup {
  /** The answer to the documents that were handed in for the claim that was found. */
  readonly nominationReqResModel = signal<NominationReqResModel | undefined>(undefined);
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
