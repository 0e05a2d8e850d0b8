import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { ClaimStatusCode } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { Outcome, successOrFailure } from '@shared/flow/outcome';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { FormSectionComponent } from '@shared/form/form-section.component';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { NominationHibahService } from '../nomination-hibah.service';
import { CLAIM_KIND } from './claim-kinds';
import { ClaimParticularsComponent } from './claim-particulars.component';
import { WITH_STATUS } from './claim-rows';
import { ClaimTransactionType } from './claim.records';
import { DeceasedLookupComponent } from './deceased-lookup.component';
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
    DeceasedLookupComponent,
    DocumentSlotsComponent,
    FileListComponent,
    FormFootComponent,
    FormSectionComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  host: { class: 'page' },
  template: `
    @let check = this.check();
    <h1>{{ key('STATUS_CHECKING') | translate }}</h1>
    <div class="card">
      <kx-deceased-lookup
        [lookup]="check"
        button="COMMON.BUTTON.CHECK_STATUS"
        (asked)="retrieveStatusInfo()"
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
    @if (check.found(); as claim) {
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
    } @else if (needsDocuments()) {
      <kx-document-slots #slots [(documents)]="check.nominationFileArray" />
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
  `,
  styles: `
    @use 'pieces/note';

    .message {
      @include note.box;
    }
  `,
})
export class ClaimStatusCheckingComponent implements OnInit {
  private readonly kind = inject(CLAIM_KIND);
  private readonly service = inject(NominationHibahService);
  private readonly isOpenedByStepUp = isOpenedByStepUp();

  protected readonly key = this.kind.key;
  protected readonly particulars = WITH_STATUS;
  protected readonly check = signal(this.service.statusCheck);

  private readonly status = computed(() => this.check().found()?.status);
  protected readonly message = computed(() => MESSAGES[this.status() ?? '']);
  protected readonly needsDocuments = computed(
    () => this.status() === ClaimStatusCode.IN_PROCESS_ADDITIONAL,
  );
  protected readonly handedIn = computed(() => {
    if (!this.check().submitted()) return undefined;
    const { result, userTransactionHistory } = this.check().nominationReqResModel;
    const tone = successOrFailure(userTransactionHistory?.status ?? '');
    const text = tone === 'success' ? 'UPLOAD_SUCCESS' : 'UPLOAD_FAILED';
    return { fileNames: fileNamesOf(result ?? {}), text, tone };
  });

  constructor() {
    pageTitle(this.key('STATUS_CHECKING'));
  }

  ngOnInit(): void {
    if (!this.isOpenedByStepUp) this.service.initSession();
    this.check.set(this.service.statusCheck);
    void this.service.loadDisclaimers(this.kind);
  }

  protected readonly retrieveStatusInfo = submitOnce(async () => {
    const check = this.check();
    check.found.set(undefined);
    check.submitted.set(false);
    this.clearFiles();
    check.nominationClaimApplicationModel = await this.service.retrieveStatusInfo(this.kind, {
      ...check.nominationClaimApplicationModel,
      depositorIc: check.depositorIc,
    });
    check.found.set(check.nominationClaimApplicationModel);
  });

  protected readonly submit = finalSubmit({
    send: async () => {
      const check = this.check();
      const result = withDocuments(
        { ...check.found(), transactionType: ClaimTransactionType.MAINTENANCE },
        check.nominationFileArray(),
      );
      check.nominationClaimApplicationModel = result;
      const request = { ...check.nominationReqResModel, result };
      const reply = await this.service.updateNominationInfo(this.kind, request);
      // A reply without a status is no answer: the documents may have arrived, and stay in their slots.
      return reply.userTransactionHistory?.status ? reply : undefined;
    },
    done: (reply) => {
      this.check().nominationReqResModel = reply;
      this.check().submitted.set(true);
    },
  });

  protected clearFiles(): void {
    this.check().nominationFileArray.set(NO_DOCUMENTS);
  }
}
