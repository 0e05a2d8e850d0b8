/*
 * Loads and shows the status of the user's appeal for the current season, and offers it as a PDF.
 * The opening asks for the season first and then for the status of that season's year, and the
 * result goes into a signal. The card and the buttons depend on that signal, so until it is filled
 * the page has only its heading and the means to ask again. The way on to the offer appears for
 * one status code alone.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { showDateTime } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { pdfDownload } from '@shared/flow/pdf-download';
import { RowsComponent, rowIn } from '@shared/flow/rows.component';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { Opening } from '@shared/opening';
import { mask } from '@shared/text/format';
import { HajjServicesService } from '../hajj-services.service';
import { HajjAppealStatusModel } from './appeal.records';

/**
 * Compared as text and strictly, so neither '3' nor the number 3 would count.
 */
const SUCCESSFUL = '03';

/**
 * Ties the rows to one group of texts, so that each row below gives only the last part of its key,
 * such as 'STATUS'.
 */
const row = rowIn<HajjAppealStatusModel>('SECURE.HAJJ_SERVICES');
/**
 * The shared option of the rows from the application's date down to the pilgrim's name. The
 * applicant's own three rows go without it.
 */
const dash = { dash: true };

/**
 * Built once and used for any status, because each row reads its value from the record it is
 * given. Both identity numbers pass through mask, and the status text is the only row shown as
 * markup.
 */
const ROWS = [
  row('HAJJ_APPEAL_APPLICANT_NAME', ({ applicantName }) => applicantName),
  row('HAJJ_APPEAL_ACCOUNT_NUMBER', ({ accNo }) => accNo),
  row('HAJJ_APPEAL_IC_NUMBER', ({ idNo }) => mask(idNo)),
  row(
    'HAJJ_APPEAL_APPLICATION_DATE_TIME',
    ({ applicationDateTime }) => showDateTime(applicationDateTime),
    dash,
  ),
  row('HAJJ_APPEAL_REFERENCE_NUMBER', ({ haRefNo }) => haRefNo, dash),
  row('HAJJ_APPEAL_CATEGORY_NAME', ({ haGroupName }) => haGroupName, dash),
  row('DOMINANT_KX_ACC_NO', ({ kxAccNo }) => kxAccNo, dash),
  row('DOMINANT_NRIC_NO', ({ kxIcNo }) => mask(kxIcNo), dash),
  row('DOMINANT_NAME', ({ kxDominantName }) => kxDominantName, dash),
  row('STATUS', ({ statusDesc }) => statusDesc ?? '', { as: 'markup' }),
];

/** What became of this season's appeal. A successful one leads to the offer. */
@Component({
  selector: 'kx-hajj-appeal-check-status',
  imports: [AskAgainComponent, RowsComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL_CHECK_STATUS' | translate }}</h1>
      @if (hajjAppealStatusModel(); as status) {
        <kx-rows class="card" [rows]="rows" [record]="status" />
        @if (isSuccessful()) {
          <p class="card">{{ 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL_CHECK_STATIC_TEXT' | translate }}</p>
        }
        <div class="buttons">
          <button type="button" class="secondary" (click)="download()">
            {{ 'COMMON.BUTTON.DOWNLOAD' | translate }}
          </button>
          @if (isSuccessful()) {
            <button type="button" class="primary" (click)="navToHajjCheckOffer()">
              {{ 'SECURE.HAJJ_SERVICES.GOTO_HAJJ_OFFER_CHECK' | translate }}
            </button>
          }
        </div>
      }
      <kx-ask-again [opening]="opening" />
    </div>
  `,
})
export class HajjAppealCheckStatusComponent implements OnInit {
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  protected readonly rows = ROWS;
  protected readonly hajjAppealStatusModel = signal<HajjAppealStatusModel | undefined>(undefined);
  /**
   * Follows the signal by itself. Without a status the code is undefined, so the answer is false.
   */
  protected readonly isSuccessful = computed(
    () => this.hajjAppealStatusModel()?.statusCode === SUCCESSFUL,
  );

  /**
   * The two requests can't run side by side, since the second needs the year from the first. If
   * the season can't be had, the status isn't asked for. A season without a year falls back on the
   * default given here.
   */
  protected readonly opening = new Opening(async (ask) => {
    const { currHijriYear = '' } = await ask(this.shared.getSeason());
    this.hajjAppealStatusModel.set(await ask(this.service.checkHajjAppealStatus(currHijriYear)));
  });

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.HAJJ_APPEAL_CHECK_STATUS');
  }

  ngOnInit(): void {
    // Nothing waits for the promise. The page follows the opening through kx-ask-again instead.
    void this.opening.run();
  }

  /**
   * The request takes nothing from the page, not even the status on show.
   */
  protected readonly download = pdfDownload('HajjAppealStatus.pdf', () =>
    this.service.downloadHajjAppealStatus(),
  );

  protected navToHajjCheckOffer(): void {
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_CHECK_OFFER);
  }
}
