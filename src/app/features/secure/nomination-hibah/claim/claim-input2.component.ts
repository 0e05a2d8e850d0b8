/*
 * Gathers what a claim needs beyond its particulars: consent to the terms, the documents and,
 * where the kind has one, a preferred branch. Opening the page runs three loads side by side, and
 * the foot of the form waits for them. Going on merges these entries with the claim validated in
 * the first step, has the whole checked by the server, and leaves it in the draft as `confirmed`
 * for the confirmation.
 */
import { Component, OnInit, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { termsQuestion } from '@shared/flow/terms-question';
import { Terms } from '@shared/flow/tnc.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { replaceLineSpacing } from '@shared/text/format';
import { MoreInfoComponent } from '../more-info.component';
import { NominationHibahService } from '../nomination-hibah.service';
import { ClaimDraft, Disclaimers, FoundClaim } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';
import { DocumentSlotsComponent } from './document-slots.component';
import { NO_DOCUMENTS, withDocuments } from './documents';

/** The second step: the terms, the documents and, for a nominee, the branch. */
@Component({
  selector: 'kx-claim-application-input2',
  imports: [DocumentSlotsComponent, FORM_KIT, MoreInfoComponent, TranslatePipe],
  template: `
    <form #form="ngForm" class="page">
      <h1>{{ kind.key('CLAIM_APPLICATION') | translate }}</h1>
      <kx-more-info [text]="kind.key('FOR_MORE_INFO')" [address]="kind.key('LINKS')" />
      <kx-document-slots
        #slots
        [(documents)]="found.nominationFileArray"
        [whileEmpty]="kind.key('PENDING_UPLOAD_TITLE')"
      />
      @if (kind.hasBranch && slots.isFileUploaded()) {
        <kx-form-section>
          <kx-state-branch
            [record]="draft.stateBranchSelectedModel"
            [state]="{ member: 'preferredBranchState', label: 'SECURE.NOMINATION.STATE' }"
            [branch]="{
              member: 'preferredBranch',
              label: 'SECURE.NOMINATION.PREFERRED_BRANCH_BOLD',
              called: 'SECURE.NOMINATION.PREFERRED_BRANCH',
              hint: 'SECURE.NOMINATION.TOOLTIP_MESSAGE_PREFERRED_BRANCH',
            }"
            [states]="draft.stateList()"
            [branches]="draft.allBranchArray()"
            holds="keyAndDesc"
          />
        </kx-form-section>
      }
      <kx-form-foot
        quiet="COMMON.BUTTON.CLEAR"
        [waitsFor]="opening"
        [blocked]="!slots.isComplete()"
        (pressed)="gotoConfirmation()"
        (refused)="slots.showMissing()"
        (quietPressed)="clear(form)"
      />
    </form>
  `,
})
export class ClaimInput2Component implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly disclaimers = inject(Drafts).of(Disclaimers);
  private readonly service = inject(NominationHibahService);
  private readonly shared = inject(SharedService);

  protected readonly kind = inject(CLAIM_KIND);
  protected readonly draft = inject(Drafts).of(ClaimDraft);
  /**
   * The cast takes for granted that the first step has found a record; the template reads its
   * documents straight away.
   */
  protected readonly found = this.draft.found.record() as FoundClaim;
  /** Nobody files a claim without the declaration that belongs to it. */
  protected readonly opening = new Opening((ask) =>
    Promise.all([
      this.agreeToTerms(ask),
      ask(this.disclaimers.load(this.kind)),
      this.kind.hasBranch && this.loadBranches(ask),
    ]),
  );

  constructor() {
    pageTitle(this.kind.key('CLAIM_APPLICATION'));
  }

  ngOnInit(): void {
    // The foot watches `opening` itself, so the promise is not awaited here. For a kind without a
    // branch the third entry is plain `false`, which `Promise.all` accepts as already settled.
    void this.opening.run();
  }

  protected readonly gotoConfirmation = onTap(async () => {
    const { tncContent, stateBranchSelectedModel } = this.draft;
    // Built from `validated`, the server's version, and not from the fields of the first step.
    // Later spreads win on equal names. For HIBAH_AMANAH no branch is offered, so the branch model
    // is still {} and adds nothing.
    const claim = withDocuments(
      { ...this.found.validated, tncContent, ...stateBranchSelectedModel },
      this.found.nominationFileArray(),
    );
    await this.service.validateNominationForm(this.kind, claim);
    // Set after the validation has passed, and before navigating, because the confirmation copies
    // it as soon as it is built.
    this.draft.confirmed = claim;
    this.shared.navigate(this.kind.routes.confirmation);
  });

  /**
   * Clears this step alone: the claim that was found, the agreed terms and the loaded states and
   * branches remain in the draft.
   */
  protected clear(form: NgForm): void {
    form.resetForm();
    this.found.nominationFileArray.set(NO_DOCUMENTS);
    this.draft.stateBranchSelectedModel = {};
  }

  /**
   * Fills the two lists for the branch choice. They are kept in the draft, so coming back to this
   * step does not request them again.
   */
  private async loadBranches(ask: Ask): Promise<void> {
    const { stateList, allBranchArray } = this.draft;
    // The branches are stored last, so their presence means that the states are there too.
    if (allBranchArray()) return;
    const states = stateList() ?? (await ask(this.shared.getUserOption('STATE')));
    // Stored before the branches are requested: if that second request fails, another run reuses
    // the states and asks for the branches alone.
    stateList.set(states);
    allBranchArray.set(await ask(this.service.getBranchByState(states)));
  }

  /**
   * Asks for consent and stores the text, with its line spacing replaced, in the draft, from where
   * `gotoConfirmation` takes it into the claim.
   */
  private async agreeToTerms(ask: Ask): Promise<void> {
    const { draft, kind } = this;
    const arrived = ({ content }: Terms) => (draft.tncContent = replaceLineSpacing(content));
    const agrees = await ask(this.askTerms(kind.terms, { arrived }));
    // Compared with `false` on purpose: an `undefined` answer is no refusal and must not send the
    // user back to the first step.
    if (agrees === false) this.shared.navigate(kind.routes.input1, 'back');
  }
}
