/*
 * Logs out as soon as the page opens, then shows either a summary of the ended session or the
 * reason why there is none. The logout call fills one of two signals, summary or failure, and the
 * template picks its branch from them; while both are null it holds only a hidden heading. A
 * successful call also asks for the survey, whose frame gets its address once the view exists.
 * Both header buttons, and the absence watcher set up in the constructor, leave through the same
 * method, which resets two dashboard flags and goes to the login page.
 */
import {
  AfterViewInit,
  Component,
  ElementRef,
  OnInit,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { Environment } from '@core/environment';
import { CommonModalService } from '@core/popups/common-modal.service';
import { clearAfterAbsence } from '@core/session/absence';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { showDateTime } from '@core/text/dates';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { DashboardService } from '@features/secure/dashboard/dashboard.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { LayerComponent } from '@shared/layer.component';
import { LogoutService, LogoutSummaryModel } from './logout.service';
import { SessionTransactionComponent } from './session-transaction.component';

/** Ends the session and shows what was done in it. */
@Component({
  selector: 'kx-logout',
  imports: [
    LayerComponent,
    OutcomeComponent,
    RowsComponent,
    SessionTransactionComponent,
    TranslatePipe,
  ],
  template: `
    <header>
      <button type="button" class="logo" (click)="logInAgain()">
        <img src="./assets/img/Velmora.svg" alt="Velmora" height="32" />
      </button>
      <button type="button" class="primary" (click)="logInAgain()">
        {{ 'PUBLIC.LOGOUT.LOG_IN_AGAIN' | translate }}
      </button>
    </header>

    @if (summary(); as summary) {
      <div class="page">
        <kx-outcome outcome="success" words="PUBLIC.LOGOUT.SUCCESSFUL_LOGOUT" isHeading />
        <section class="card"><kx-rows [rows]="rows" [record]="summary" /></section>
        @if (summary.transactionHistory?.length) {
          <section class="card entries">
            <h2>{{ 'PUBLIC.LOGOUT.TRANSACTIONS' | translate }}</h2>
            @for (transaction of summary.transactionHistory; track $index) {
              <kx-session-transaction [transaction]="transaction" />
            }
          </section>
        }
      </div>
    } @else if (failure(); as failure) {
      <div class="page">
        <kx-outcome outcome="unknown" words="PUBLIC.LOGOUT.LOGGED_OUT_HERE" isHeading>
          <p>{{ 'PUBLIC.LOGOUT.' + failure | translate }}</p>
        </kx-outcome>
      </div>
    } @else {
      <h1 class="visually-hidden">{{ 'NAV.LOG_OUT' | translate }}</h1>
    }

    <kx-layer
      [open]="showSurveyDialog() && !modal.popupIsShown()"
      [heading]="'COMMON.LOGOUT.SURVEY_TITLE' | translate"
      (closed)="showSurveyDialog.set(false)"
    >
      <!-- Whatever the survey does, it can't put a page of its own, such as a false login, in the app's place. -->
      <iframe
        #survey
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
        [title]="'COMMON.LOGOUT.SURVEY_TITLE' | translate"
      ></iframe>
      <div class="foot buttons">
        <button type="button" class="secondary" (click)="showSurveyDialog.set(false)">
          {{ 'COMMON.LOGOUT.CLOSE_SURVEY' | translate }}
        </button>
      </div>
    </kx-layer>
  `,
  styles: `
    header {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: center;
      justify-content: space-between;
      padding: calc(var(--space-3) + env(safe-area-inset-top)) var(--space-4) var(--space-3);
    }

    .logo {
      min-height: var(--touch);
      padding: 0;
      border: 0;
      background: none;

      img {
        width: auto;
        height: 32px;
      }
    }

    .page {
      padding: 0 var(--space-4);
    }

    .entries {
      padding-block: var(--space-4) 0;
    }

    h2 {
      padding-bottom: var(--space-2);
    }

    iframe {
      width: 100%;
      height: 60dvh;
      border: 0;
    }
  `,
})
export class LogoutComponent implements AfterViewInit, OnInit {
  /**
   * Needed here only for its two flags about binding the device, which logInAgain() resets.
   */
  private readonly dashboard = inject(DashboardService);
  private readonly logoutService = inject(LogoutService);
  /** Who was logged out by the clock reads why before he is asked for his opinion. */
  protected readonly modal = inject(CommonModalService);
  private readonly shared = inject(SharedService);

  /**
   * The plain fields of the summary. The transactions are not among them: the template lists them
   * in a section of their own, and only when there is at least one.
   */
  protected readonly rows: readonly Row<LogoutSummaryModel>[] = [
    {
      label: 'PUBLIC.LOGOUT.LOGOUT_TIME',
      value: ({ logoutDateTime }) => showDateTime(logoutDateTime),
    },
    { label: 'PUBLIC.LOGOUT.DURATION', value: ({ loginDuration }) => loginDuration },
  ];

  /**
   * Stays null while the call runs and also after it has failed, so null alone does not mean that
   * the logout is still on its way; failure tells the two apart.
   */
  protected readonly summary = signal<LogoutSummaryModel | null>(null);
  /** Why there is no summary: the server's refusal proves that it was reached. */
  protected readonly failure = signal<'NO_SUMMARY' | 'SUMMARY_REFUSED' | null>(null);
  /**
   * Set once the summary has come, never after a failure. The template also demands that no popup
   * is shown, so the survey can still be hidden while this is true.
   */
  protected readonly showSurveyDialog = signal(false);
  private readonly survey = viewChild.required<ElementRef<HTMLIFrameElement>>('survey');

  constructor() {
    // Both arguments are functions, so the signals are read at the moment of the call and not now,
    // when they are still null. The second one turns true as soon as the logout has ended, whether
    // with a summary or with a failure.
    clearAfterAbsence(
      () => this.logInAgain(),
      () => !!this.summary() || !!this.failure(),
    );
  }

  ngOnInit(): void {
    // Not awaited: the page renders while the call runs, and an error that logOut() throws again
    // surfaces as an unhandled rejection.
    void this.logOut();
  }

  /**
   * The one address from outside that the app trusts in a frame, because it comes from the settings. Bound in the
   * template, it would need a part of the framework that every phone then loads with the login.
   */
  ngAfterViewInit(): void {
    // The query has its result only from this hook on; in ngOnInit it would throw.
    this.survey().nativeElement.src = Environment.surveyUrl;
  }

  private async logOut(): Promise<void> {
    try {
      // When the call fails, this line throws before it sets anything: the summary stays null and
      // the next line, which asks for the survey, is skipped.
      this.summary.set(await this.logoutService.logout());
      this.showSurveyDialog.set(true);
    } catch (failure) {
      // A status other than 0, or any body, shows that an answer came back. A RequestFailure with
      // status 500 gives SUMMARY_REFUSED; one with status 0 and no body gives NO_SUMMARY, and so
      // does an error of any other class.
      const isRefused = failure instanceof RequestFailure && (failure.status || failure.body);
      this.failure.set(isRefused ? 'SUMMARY_REFUSED' : 'NO_SUMMARY');
      // Thrown again after the page has its text, so that the error is not swallowed here.
      throw failure;
    }
  }

  protected logInAgain(): void {
    // Both flags are put back before the navigation starts, so whatever runs on the way to the
    // login page already finds them false.
    this.dashboard.bindDevicePopUp = false;
    this.dashboard.validateBindDevice = false;
    this.shared.navigate(RouteConstant.PUBLIC_LOGIN);
  }
}
