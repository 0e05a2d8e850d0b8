import { Component, OnInit, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { replaceLineSpacing } from '@shared/text/format';
import { MoreInfoComponent } from '../more-info.component';
import { NominationHibahService } from '../nomination-hibah.service';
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
        [(documents)]="draft.nominationFileArray"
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
        [blocked]="!slots.isComplete()"
        (pressed)="gotoConfirmation()"
        (refused)="slots.showMissing(); loadBranches()"
        (quietPressed)="clear(form)"
      />
    </form>
  `,
})
export class ClaimInput2Component implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly service = inject(NominationHibahService);
  private readonly shared = inject(SharedService);

  protected readonly kind = inject(CLAIM_KIND);
  protected readonly draft = this.service.draft;

  constructor() {
    pageTitle(this.kind.key('CLAIM_APPLICATION'));
  }

  ngOnInit(): void {
    if (!this.draft.tncContent) void this.agreeToTerms();
    void this.service.loadDisclaimers(this.kind);
    void this.loadBranches();
  }

  /** Asks for what is not there yet. After a failure the grey Next does so again, or the documents were in vain. */
  protected readonly loadBranches = submitOnce(async () => {
    const { stateList, allBranchArray } = this.draft;
    if (!this.kind.hasBranch || allBranchArray()) return;
    const states = stateList() ?? (await this.shared.getUserOption('STATE'));
    stateList.set(states);
    allBranchArray.set(await this.service.getBranchByState(states));
  });

  protected readonly gotoConfirmation = submitOnce(async () => {
    const { validated, tncContent, stateBranchSelectedModel, nominationFileArray } = this.draft;
    const claim = withDocuments(
      { ...validated, tncContent, ...stateBranchSelectedModel },
      nominationFileArray(),
    );
    // Nobody files a claim without the declaration that belongs to it.
    await this.service.loadDisclaimers(this.kind);
    await this.service.validateNominationForm(this.kind, claim);
    this.draft.confirmed = claim;
    this.shared.navigate(this.kind.routes.confirmation);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.draft.nominationFileArray.set(NO_DOCUMENTS);
    this.draft.stateBranchSelectedModel = {};
  }

  private async agreeToTerms(): Promise<void> {
    const { draft, kind } = this;
    let terms = '';
    const agrees = await this.askTerms(kind.terms, {
      arrived: ({ content }) => (terms = content),
    });
    if (agrees) draft.tncContent = replaceLineSpacing(terms);
    if (agrees !== false) return;
    draft.isBackFromNext = true;
    draft.depositorIc = draft.validated?.depositorIc ?? '';
    draft.found.set({ ...draft.validated });
    this.shared.navigate(kind.routes.input1);
  }
}
