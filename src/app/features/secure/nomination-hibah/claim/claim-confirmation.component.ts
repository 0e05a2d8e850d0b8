/*
 * Presents the claim that the second step validated, takes the tick for the declaration, and files
 * both after a popup has been answered. The claim is copied from the draft and joined with the
 * disclaimer for this step. After the submit, the reply is completed with what the acknowledgement
 * shows, and the draft is ended.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { DisclaimerComponent } from '@shared/disclaimer.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { NominationHibahService } from '../nomination-hibah.service';
import { ClaimDraft, Disclaimers } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';
import { ClaimParticularsComponent } from './claim-particulars.component';
import { TO_CONFIRM } from './claim-rows';
import { NominationClaimApplicationModel as Claim, DisclaimerCategory } from './claim.records';
import { contentsOf } from './documents';

/** The whole claim to read over, with the declaration to tick. */
@Component({
  selector: 'kx-claim-application-confirmation',
  imports: [ClaimParticularsComponent, DisclaimerComponent, FORM_KIT, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ kind.key('CLAIM_APPLICATION') | translate }}</h1>
      <kx-claim-particulars [claim]="claim" [particulars]="particulars" whole />
      @if (claim.disclaimerMessage; as message) {
        <kx-form-section [heading]="kind.key('APPLICANT_ACKNOWLEDGEMENT')">
          <kx-tick-field label="" [record]="declaration" member="termConditions" required>
            <kx-disclaimer [message]="message" />
          </kx-tick-field>
        </kx-form-section>
      }
      <kx-form-foot [backTo]="kind.routes.input2" (pressed)="showConfirmationPopUp()" />
    </form>
  `,
})
export class ClaimConfirmationComponent {
  private readonly drafts = inject(Drafts);
  private readonly draft = this.drafts.of(ClaimDraft);
  private readonly popups = inject(PopupsService);
  private readonly service = inject(NominationHibahService);

  protected readonly kind = inject(CLAIM_KIND);
  /**
   * A copy, so the disclaimer is added here without changing `confirmed` in the draft. It also
   * keeps the claim at hand for `done`, whatever becomes of the draft.
   */
  protected readonly claim: Claim = {
    ...this.draft.confirmed,
    disclaimerMessage: this.drafts
      .of(Disclaimers)
      .getDisclaimerMessageByCategoryID(DisclaimerCategory.CONFIRMATION),
  };
  /**
   * The tick field writes `termConditions` into this object, and `submit` reads it from there. The
   * initializer needs `claim`, so it has to stay below it.
   */
  protected readonly declaration = this.draft.declaration.about(contentsOf(this.claim));
  protected readonly particulars = TO_CONFIRM;

  constructor() {
    pageTitle(this.kind.key('CLAIM_APPLICATION'));
  }

  private readonly submit = finalSubmit({
    // Both objects are spread at the moment of sending, so the tick counts as it stands then. On a
    // shared name the declaration would win, since it comes last.
    send: () =>
      this.service.submitNominationClaim(this.kind, { ...this.claim, ...this.declaration }),
    done: (reply) => {
      // Where the answer lacks the claim, the one that was sent stands in for it, without the files' contents.
      const filed = reply.result ?? { ...this.claim, nominationFileModel: undefined };
      // The terms are taken from the claim that was sent, even if the reply brings its own. The
      // acknowledgement reads them from `result`, and its box would stay blank without them.
      reply.result = { ...filed, tncContent: this.claim.tncContent };
      this.drafts.end(ClaimDraft);
    },
    acknowledgement: this.kind.routes.acknowledgement,
  });

  protected showConfirmationPopUp(): void {
    // The submit is handed over as a callback and does not start with the press of the button.
    // `void` marks its promise as deliberately not awaited.
    this.popups.ask(this.kind.key('COMFIRMATION_POP_UP_MSG'), () => void this.submit());
  }
}
