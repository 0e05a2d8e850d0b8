/*
 * Shows a recorded answer next to a text of terms. On start, `opening` runs two loads side by
 * side, and each fills its own signal. The computed values pass the answer through the functions
 * of `acceptance-tables`, so they follow by themselves once it arrives. The offer letter takes
 * another way: it is read from the `CheckedOffer` draft at construction, while the letter of the
 * answer comes with the answer.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { FileService } from '@core/file.service';
import { TranslatePipe } from '@core/text/translate.service';
import { ApplicantsComponent } from '@shared/flow/applicants.component';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { TncService } from '@shared/flow/tnc.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import * as tables from './acceptance-tables';
import { CheckedOffer } from './checked-offer';
import { HajjOfferAcceptService } from './hajj-offer-accept.service';
import { HajjOfferAcceptDetailsModel } from './offer-accept.records';

/** What the depositor answered to his offer, to read only, with the letters of the offer and of the answer. */
@Component({
  selector: 'kx-hajj-offer-postpone-details',
  imports: [ApplicantsComponent, AskAgainComponent, RowsComponent, TranslatePipe],
  templateUrl: './hajj-offer-postpone-details.component.html',
  styles: `
    @use 'pieces/subheading';

    .act {
      height: 12rem;
      overflow-y: auto;
      padding: var(--space-3);
      border: 1px solid var(--line);
      border-radius: var(--radius-small);
    }

    .choice {
      cursor: default;
    }
  `,
})
export class HajjOfferPostponeDetailsComponent implements OnInit {
  private readonly file = inject(FileService);
  private readonly service = inject(HajjOfferAcceptService);
  private readonly tnc = inject(TncService);

  /** Comes with the check of the offer. */
  protected readonly offerLetter = inject(Drafts).of(CheckedOffer).hajjOfferModel?.pdfLetter;
  /**
   * A template reaches only members of its component, so the imported module is exposed as one.
   */
  protected readonly tables = tables;
  /**
   * Starts as an empty object, not undefined, so the computed values work before the reply: no
   * full record, no members, no declarations.
   */
  protected readonly acceptModel = signal<HajjOfferAcceptDetailsModel>({});
  protected readonly pdpaContent = signal('');
  protected readonly isFullRecord = computed(() => tables.isFullRecord(this.acceptModel()));
  protected readonly members = computed(() => tables.membersOf(this.acceptModel()));
  protected readonly declarations = computed(() => tables.declarationsOf(this.acceptModel()));
  /** Neither waits for the other, and only what didn't come is asked for again. */
  protected readonly opening = new Opening((ask) =>
    Promise.all([this.loadAnswer(ask), this.loadAct(ask)]),
  );

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.CHECK_HAJJ_OFFER_ACCEPTANCE');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  private async loadAnswer(ask: Ask): Promise<void> {
    // A filled `status` marks the answer as loaded, so another run of `opening` skips the request.
    // The signal is set only after the await, so a failed call leaves it as it was.
    if (!this.acceptModel().status)
      this.acceptModel.set(await ask(this.service.getHajjOfferAcceptanceDetails()));
  }

  private async loadAct(ask: Ask): Promise<void> {
    // The empty text plays the part that `status` plays above: once there is content, it isn't
    // fetched again.
    if (!this.pdpaContent())
      this.pdpaContent.set((await ask(this.tnc.getTnc('termsConditions.HOAPDPA'))).content);
  }

  /**
   * The letter was read once at construction, so it is undefined if no offer had been checked by
   * then.
   */
  protected readonly downloadHajjOffer = onTap(() =>
    this.file.sharePdf(this.offerLetter, 'HajjOfferLetter.pdf'),
  );

  /**
   * Reads the signal at the tap and not before, so it gets the letter of the answer loaded by
   * then.
   */
  protected readonly downloadPdf = onTap(() =>
    this.file.sharePdf(this.acceptModel().pdfLetter, 'HajjAcknowledgementLetter.pdf'),
  );
}
