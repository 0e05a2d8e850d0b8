/*
 * Looks up a claim by the MyKad number of the deceased, shows how it stands, and takes further
 * documents when its status asks for them. A lookup leaves a `FoundClaim` in the draft, and the
 * signals that steer the template are computed from that one record. Files picked in the slots are
 * written into the same record, and `submit` sends them with a copy of the claim. The reply is
 * stored there too, which puts the outcome in the place of the slots.
 */
import { Component, OnInit, computed, inject } from '@angular/core';
import { ClaimStatusCode } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { Outcome, successOrFailure } from '@shared/flow/outcome';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { NominationHibahService } from '../nomination-hibah.service';
import { Disclaimers, FoundClaim, StatusCheck } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';
import { ClaimParticularsComponent } from './claim-particulars.component';
import { WITH_STATUS } from './claim-rows';
import { ClaimTransactionType } from './claim.records';
import { DocumentSlotsComponent } from './document-slots.component';
import { NO_DOCUMENTS, fileNamesOf, withDocuments } from './documents';
import { FileListComponent } from './file-list.component';

/** The name of each status's text, and its colour. */
const MESSAGES: Readonly<Record<string, { text: string; tone: Outcome } | undefined>> = {
  [ClaimStatusCode.IN_PROCESS]: { text: 'STATUS_MESSAGE_1', tone: 'processing' },
  [ClaimStatusCode.IN_PROCESS_ADDITIONAL]: { text: 'STATUS_MESSAGE_2', tone: 'unknown' },
  [ClaimStatusCode.SUCCESSFUL]: { text: 'STATUS_MESSAGE_3', tone: 'success' },
  [ClaimStatusCode.REJECTED]: { text: 'STATUS_MESSAGE_4', tone: 'failed' },
};

/** How a claim stands. Where the fund asks for more documents, they are handed in here. */
@Component({
  selector: 'kx-claim-status-checking',
  imports: [
    ClaimParticularsComponent,
    DocumentSlotsComponent,
    FileListComponent,
    FORM_KIT,
    TakeFocusDirective,
    TranslatePipe,
  ],
  template: `
    <form class="page">
      <h1>{{ key('STATUS_CHECKING') | translate }}</h1>
      <div class="card">
        <!-- The key that closes a phone's keyboard sends no documents: there may be more to come. -->
        <kx-text-field
          [label]="key('DECEASED_MYKAD_NO')"
          [record]="check"
          member="depositorIc"
          kind="number"
          [exactly]="12"
          required
          (keydown.enter)="holdsDocuments() && $event.preventDefault()"
        />
        @if (message(); as message) {
          <p
            role="alert"
            class="message"
            [class]="message.tone"
            [innerHTML]="key(message.text) | translate"
          ></p>
        }
      </div>
      @if (claim(); as claim) {
        <kx-claim-particulars [claim]="claim" [particulars]="particulars" />
      }
      @if (handedIn(); as answer) {
        <kx-form-section [heading]="key('TITLE_SUPPORTING_DOCUMENT')">
          <kx-file-list [names]="answer.fileNames" />
          <p
            kxTakeFocus
            class="message"
            [class]="answer.tone"
            [innerHTML]="key(answer.text) | translate"
          ></p>
        </kx-form-section>
      } @else if (needsDocuments() && found(); as found) {
        <kx-document-slots #slots [(documents)]="found.nominationFileArray" />
        @if (slots.isFileUploaded()) {
          <kx-form-foot
            label="COMMON.BUTTON.SUBMIT"
            quiet="COMMON.BUTTON.CLEAR"
            [blocked]="!slots.isComplete()"
            (pressed)="submit()"
            (refused)="slots.showMissing()"
            (quietPressed)="clearFiles()"
          />
        }
      }
      @if (!holdsDocuments()) {
        <kx-form-foot label="COMMON.BUTTON.CHECK_STATUS" (pressed)="retrieveStatusInfo()" />
      }
    </form>
  `,
  styles: `
    @use 'pieces/note';

    .message {
      @include note.box;
    }
  `,
})
export class ClaimStatusCheckingComponent implements OnInit {
  private readonly drafts = inject(Drafts);
  private readonly disclaimers = this.drafts.open(Disclaimers);
  private readonly kind = inject(CLAIM_KIND);
  private readonly service = inject(NominationHibahService);

  /**
   * Called from here without the kind in front of it, so it must not rely on `this` being the
   * kind.
   */
  protected readonly key = this.kind.key;
  protected readonly particulars = WITH_STATUS;
  protected readonly check = this.drafts.open(StatusCheck);

  /**
   * Holds the claim, the picked files and the reply to them together, so none of these can outlive
   * the lookup they belong to.
   */
  protected readonly found = this.check.found.record;
  protected readonly claim = computed(() => this.found()?.claim);
  /** What the fund asked for has been answered, once documents were handed in. */
  protected readonly message = computed(
    () => !this.handedIn() && MESSAGES[this.claim()?.status ?? ''],
  );
  /**
   * Stays true after the documents are handed in, as the claim's own status is not changed here.
   * The template therefore asks for `handedIn` first, and offers the slots only without it.
   */
  protected readonly needsDocuments = computed(
    () => this.claim()?.status === ClaimStatusCode.IN_PROCESS_ADDITIONAL,
  );
  /** They are handed in, or taken away, before anything else is looked up. */
  protected readonly holdsDocuments = computed(
    () => this.needsDocuments() && !!this.found()?.nominationFileArray().some(Boolean),
  );
  /**
   * Undefined until `submit` has stored a reply. The file names are read from the claim in that
   * reply and not from the slots, which are empty by then; a reply without a claim gives an empty
   * list.
   */
  protected readonly handedIn = computed(() => {
    const answer = this.found()?.nominationReqResModel();
    if (!answer) return undefined;
    const tone = successOrFailure(answer.userTransactionHistory?.status ?? '');
    // Any tone but success, an unclear one included, is worded as a failed upload, though its
    // colour still follows the tone.
    const text = tone === 'success' ? 'UPLOAD_SUCCESS' : 'UPLOAD_FAILED';
    return { fileNames: fileNamesOf(answer.result ?? {}), text, tone };
  });

  constructor() {
    pageTitle(this.key('STATUS_CHECKING'));
  }

  ngOnInit(): void {
    // Not awaited, so the page can be used while the texts are still on their way.
    void this.disclaimers.load(this.kind);
  }

  /**
   * The template takes this button away while files are picked, because the new `FoundClaim`
   * brings its own slots and the files in the old ones would be lost.
   */
  protected readonly retrieveStatusInfo = onTap(async () => {
    // Read once before the request starts, so typing during the wait does not change what is
    // asked.
    const query = { depositorIc: this.check.depositorIc() };
    await this.check.found.find(
      async () => new FoundClaim(await this.service.retrieveStatusInfo(this.kind, query)),
    );
  });

  protected readonly submit = finalSubmit({
    send: async () => {
      // The found claim itself stays unchanged. Its copy is marked as maintenance, and all five
      // file names are set from the slots: if the claim had a `fileName3` and the third slot is
      // empty, that name is not sent again.
      const result = withDocuments(
        { ...this.claim(), transactionType: ClaimTransactionType.MAINTENANCE },
        this.found()?.nominationFileArray() ?? NO_DOCUMENTS,
      );
      const reply = await this.service.updateNominationInfo(this.kind, { result });
      // A reply without a status is no answer: the documents may have arrived, and stay in their slots.
      return reply.userTransactionHistory?.status ? reply : undefined;
    },
    done: (reply) => {
      // The stored reply hides the slots and the status message. Emptying the slots then makes
      // `holdsDocuments` false, which brings back the button that checks a status.
      this.found()?.nominationReqResModel.set(reply);
      this.clearFiles();
    },
  });

  /**
   * Serves the clear button as well as a finished submit. One shared empty list will do, since the
   * slots replace their list and do not write into it.
   */
  protected clearFiles(): void {
    this.found()?.nominationFileArray.set(NO_DOCUMENTS);
  }
}
