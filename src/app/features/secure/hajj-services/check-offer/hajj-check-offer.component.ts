/*
 * Checks whether the user has been offered a place for Hajj and shows the offer with its letter.
 * The opening enters the service and brings the user's own numbers, and the check then sends an
 * enquiry made from them. The reply goes into the CheckedOffer draft and, if it holds a real
 * offer, into the signal that the template follows. What the foot of the page offers next depends
 * on the acceptance status: an answered offer leads to its details, and one that can still be
 * answered leads to a message with the web site.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { PopupsService } from '@shared/popups.service';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { mask } from '@shared/text/format';
import { HajjOfferModel, OfferAcceptStatus } from '../hajj-services.records';
import { HajjServicesService } from '../hajj-services.service';
import { CheckedOffer } from '../offer-accept/checked-offer';
import { OwnAccount } from '../own-account';
import { OwnNumbersComponent } from '../own-numbers.component';
import { taggedLetter } from '../tagged-letter';
import { WEBSITE } from '../website';

/**
 * Read from the offer that is passed as the record, so the list is the same for all offers. The
 * identity number alone passes through mask.
 */
const ROWS: readonly Row<HajjOfferModel>[] = [
  { label: 'SECURE.HAJJ_SERVICES.FULL_NAME', value: ({ name }) => name },
  { label: 'SECURE.HAJJ_SERVICES.KX_ACCOUNT_NUMBER', value: ({ accNo }) => accNo },
  { label: 'SECURE.HAJJ_SERVICES.NRIC_NUMBER', value: ({ idNo }) => mask(idNo) },
  { label: 'SECURE.HAJJ_SERVICES.OFFER_DATE', value: ({ offerDate }) => offerDate },
  { label: 'SECURE.HAJJ_SERVICES.OFFER_CLOSE_DATE', value: (offer) => offer.offerClosingDate },
];

/** Then "Next" shows, which leads on. */
const canBeAnswered = (offer?: HajjOfferModel): boolean =>
  offer?.offerAcceptSts === OfferAcceptStatus.UNANSWERED && !!offer.isHajjPeriod;

/** Whether the user has been offered a place this season, with the offer's letter. He answers it on the web site. */
@Component({
  selector: 'kx-hajj-check-offer',
  imports: [
    FormFootComponent,
    OwnNumbersComponent,
    RowsComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.CHECK_OFFER' | translate }}</h1>
      <div class="card">
        <kx-own-numbers [init]="own.init()" />
      </div>
      @if (offer(); as offer) {
        <button type="button" class="secondary" (click)="checkOffer()">
          {{ 'COMMON.BUTTON.CHECK_OFFER' | translate }}
        </button>
        <h2 kxTakeFocus>{{ 'SECURE.HAJJ_SERVICES.HAJJ_OFFER_LETTER' | translate }}</h2>
        <p class="standing processing">{{ offer.offerAcceptStsDesc }}</p>
        <kx-rows class="card" [rows]="rows" [record]="offer" />
        <button type="button" class="secondary" (click)="checkTagging(offer)">
          {{ 'COMMON.BUTTON.DOWNLOAD_HAJJ_OFFER_LETTER' | translate }}
        </button>
        @if (offer.offerAcceptSts === status.ANSWERED) {
          <kx-form-foot label="SECURE.HAJJ_OFFER_ACCEPT.CHECK" (pressed)="check()" />
        } @else if (canBeAnswered(offer)) {
          <kx-form-foot (pressed)="acceptOffer()" />
        }
      } @else {
        <kx-form-foot
          label="COMMON.BUTTON.CHECK_OFFER"
          [waitsFor]="own.opening"
          (pressed)="checkOffer()"
        />
      }
    </div>
  `,
  styles: `
    @use 'pieces/note';

    .standing:not(:empty) {
      @include note.box;
      font-weight: 600;
    }
  `,
})
export class HajjCheckOfferComponent implements OnInit {
  /**
   * The draft outlives this component, whereas the offer signal below is gone with it.
   */
  private readonly checked = inject(Drafts).of(CheckedOffer);
  private readonly popups = inject(PopupsService);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  protected readonly rows = ROWS;
  protected readonly status = OfferAcceptStatus;
  /**
   * The same function serves the template and checkOffer, so the "Next" button and the message
   * can't disagree about an offer.
   */
  protected readonly canBeAnswered = canBeAnswered;
  /**
   * Holds the opening, the user's numbers and the enquiry. The check button waits for that
   * opening.
   */
  protected readonly own = new OwnAccount();
  /**
   * Undefined means that there is no offer to show, either because none was asked for yet or
   * because the reply held none. The page then has only the numbers and the check button.
   */
  protected readonly offer = signal<HajjOfferModel | undefined>(undefined);

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.CHECK_OFFER');
  }

  ngOnInit(): void {
    // Entering the service is part of the opening, under the code for offers.
    void this.own.opening.run(this.service.enter(ServiceCode.HAJJ_OFFER));
  }

  /**
   * Also runs from the button above an offer on show. The old offer stays in place until the new
   * reply has come, and a failed request leaves it there.
   */
  protected readonly checkOffer = onTap(async () => {
    const offer = await this.service.retrieveHajjOffer(this.own.enquiry());
    // Stored whatever the reply holds, even when the next line finds no offer in it.
    this.checked.hajjOfferModel = offer;
    // One of the two years is enough to make the reply an offer. With a Hijri year alone it is
    // shown; with neither the signal becomes undefined and the page falls back to the check
    // button.
    this.offer.set(offer.offerGregorianYear || offer.offerHijiriYear ? offer : undefined);
    // An unanswered offer gets a message at once: how to answer it within the period, or that it
    // is closed. The signal is asked and not the reply, so it must be set first. A reply without a
    // year leaves it undefined and therefore counts as closed.
    if (offer.offerAcceptSts === OfferAcceptStatus.UNANSWERED)
      this.popups.tell(
        canBeAnswered(this.offer())
          ? 'SECURE.HAJJ_SERVICES.HAJJ_OFFER_ACCEPTANCE_ANS'
          : 'SECURE.HAJJ_SERVICES.HAJJ_OFFER_CLOSED',
      );
  });

  /**
   * Gets the offer on show from the template. The requests are passed as functions, so building
   * this member sends neither of them.
   */
  protected readonly checkTagging = taggedLetter<HajjOfferModel>({
    service: ServiceCode.HAJJ_OFFER,
    question: 'SECURE.HAJJ_SERVICES.HAJJ_OFFER_CHECKING_MESSAGE',
    check: (tagging) => this.service.checkHajjTaggingOffer(tagging),
    perform: (tagging) => this.service.performHajjTaggingOffer(tagging),
    // Picks the letter out of the reply, so that the shared code needn't know the name of the
    // member.
    pdf: ({ pdfLetter }) => pdfLetter,
    fileName: 'HajjOfferLetter.pdf',
  });

  /**
   * Shown only for an answered offer. By then checkOffer has put that offer into the draft.
   */
  protected check(): void {
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_OFFER_ACCEPTANCE_DETAILS);
  }

  protected acceptOffer(): void {
    // The text and the web site are passed together as a list, unlike the single keys in
    // checkOffer. The user stays on the page.
    this.popups.tell(['SECURE.HAJJ_SERVICES.HAJJ_OFFER_ACCEPTANCE_PERFORM', WEBSITE]);
  }
}
