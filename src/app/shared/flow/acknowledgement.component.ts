/*
 * Turns a flow's table and its submitted record into the closing screen. The record is first
 * reduced to one result, the status in it gives the outcome, and words, message, reason, rows,
 * receipt and bar colour are computed from these two. A missing status and an unknown outcome are
 * kept apart, since a status may be present and still mean nothing certain. Reading functions of
 * the table may throw on an incomplete reply, so they run behind a guard that gives undefined
 * instead.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { FileService } from '@core/file.service';
import { SharedService } from '@core/shared.service';
import { TransactionStatusModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { NavService } from '../nav/nav.service';
import { pageTitle } from '../nav/page-title';
import { onTap } from '../on-tap';
import { Acknowledgement, Receipt } from './acknowledgement';
import { outcomeOf, outcomeWords } from './outcome';
import { OutcomeComponent } from './outcome.component';
import { PaymentComponent } from './payment.component';
import { READ, Row, RowsComponent } from './rows.component';
import { Submitted } from './submitted';

/** The deed is done, whatever the reply lacks: what can't be read stays empty, and the rest shows. */
function readWhatIsThere<T>(reading: () => T): T | undefined {
  // For example, a row that reads `info.amount` throws when the reply has `info: null`; here that
  // becomes undefined, and the other rows are still drawn.
  try {
    return reading();
  } catch {
    return undefined;
  }
}

/**
 * The last screen of a flow: the outcome, the payment, what the server answered, then its own content, and at the foot
 * of the window the receipt. Buttons in its content stand beside it. No table in it can break, not one in its content
 * either.
 */
@Component({
  selector: 'kx-acknowledgement',
  imports: [OutcomeComponent, PaymentComponent, RowsComponent, TranslatePipe],
  providers: [{ provide: READ, useValue: readWhatIsThere }],
  host: { class: 'page' },
  template: `
    @let ending = submitted();
    @if (topic(); as topic) {
      <h1 [innerHTML]="topic | translate"></h1>
    }
    <kx-outcome [outcome]="outcome()" [words]="words()" [isHeading]="!topic()">
      @if (message(); as message) {
        @let text = message | translate;
        <p [class.list]="text.includes('<br>1. ')">
          <span [innerHTML]="text"></span> {{ reason() }}
        </p>
      }
    </kx-outcome>
    @if (table().payment; as payment) {
      <kx-payment
        [class]="outcome()"
        [payment]="payment"
        [record]="ending.record"
        [confirmed]="ending.confirmed"
      />
    }
    <kx-rows class="card" [rows]="rows()" [record]="ending.record" />
    <ng-content />
    <div class="foot buttons">
      @let receipt = offered();
      @if (receipt && !receipt.isMain) {
        <button type="button" class="secondary" (click)="download(receipt)">
          {{ receipt.label ?? 'COMMON.BUTTON.DOWNLOAD' | translate }}
        </button>
      }
      @if (table().payment && !hasStatus()) {
        <button type="button" class="primary" (click)="openAccounts()">
          {{ 'FLOW.TO_ACCOUNTS' | translate }}
        </button>
      } @else {
        <ng-content select="button" />
      }
      @if (receipt && receipt.isMain) {
        <button type="button" class="primary" (click)="download(receipt)">
          {{ receipt.label ?? 'COMMON.BUTTON.DOWNLOAD' | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    /* Numbered lines can't be read when they are centred. */
    .list {
      text-align: start;
    }
  `,
})
export class AcknowledgementComponent<R> {
  private readonly file = inject(FileService);
  private readonly nav = inject(NavService);
  private readonly shared = inject(SharedService);

  readonly table = input.required<Acknowledgement<R>>();
  readonly submitted = input.required<Submitted<R>>();
  /**
   * Optional: without it no download button is drawn, whatever the outcome.
   */
  readonly receipt = input<Receipt<R>>();

  /** A status in the record as it was confirmed says nothing about the submit. */
  private readonly result = computed((): TransactionStatusModel => {
    const { record, isAnswered } = this.submitted();
    // A record that wasn't answered, a reading that throws and a reply without a result all end as
    // an empty object. Each field below is then undefined, and the outcome is 'unknown'.
    const result = (isAnswered && readWhatIsThere(() => this.table().result(record))) || {};
    // Replies come with either of two sets of names, and the second is used only where the first
    // is null or undefined. A reply with just `createdOn` and `exceptionId` fills `dateTime` and
    // `errorCode`.
    return {
      status: result.status,
      refNo: result.refNo,
      dateTime: result.dateTime ?? result.createdOn,
      errorCode: result.errorCode ?? result.exceptionId,
      errorMsg: result.errorMsg ?? result.exceptionMsg,
    };
  });
  /**
   * Not the same as a known outcome: a status that reads as 'unknown' still counts here. It
   * decides which rows show, whether an `always` receipt is offered, and whether a payment keeps
   * the flow's own buttons.
   */
  protected readonly hasStatus = computed(() => !!this.result().status);

  readonly outcome = computed(() => {
    const { status } = this.result();
    // An empty or missing status never reaches the table's function, so that one needn't handle
    // it.
    return status ? (this.table().outcome ?? outcomeOf)(status) : 'unknown';
  });

  /** Words of the flow's own for its outcome. */
  protected readonly words = computed(() => this.table().titles?.[this.outcome()]);
  /** The page's heading, unless the flow's own words are. */
  protected readonly topic = computed(() => (this.words() ? undefined : this.table().title));

  protected readonly message = computed(() => {
    const { messages, payment } = this.table();
    const outcome = this.outcome();
    const message = messages?.[outcome];
    const own =
      typeof message === 'function'
        ? readWhatIsThere(() => message(this.submitted().record))
        : message;
    // A known outcome without a message of its own gets no sentence. An unknown one always gets
    // one, also when the flow's function threw, so the user learns that the order may have gone
    // through.
    if (own || outcome !== 'unknown') return own;
    return payment ? 'FLOW.MAYBE_PAID' : 'FLOW.MAYBE_CARRIED_OUT';
  });

  /**
   * Drawn in the same paragraph as the message, so it shows only where a failure has a message
   * too.
   */
  protected readonly reason = computed(() => {
    const { errorCode, errorMsg } = this.result();
    return this.outcome() === 'failed' ? this.table().reason?.(errorCode, errorMsg) : undefined;
  });

  /** Without a status the user has his case looked up, so whatever has arrived shows. */
  protected readonly rows = computed((): Row<R>[] =>
    this.table().rows.map(({ on, needsStatus, ...row }) => {
      // `kx-rows` is given only the record, so the result is bound in here. Both functions read
      // signals when they are called, not when the row is built.
      const value = (record: R) => row.value(record, this.result());
      // With a status, `on` decides, and a row without it shows for each outcome. Without a status
      // `on` is ignored: the row shows if the record was answered, the row doesn't need a status,
      // and something is in it. A value may be one item or a list, hence `flat`: 'R1' shows, while
      // undefined or [''] does not.
      const when = this.hasStatus()
        ? () => on?.includes(this.outcome()) ?? true
        : (record: R) =>
            this.submitted().isAnswered && !needsStatus && [value(record)].flat().some(Boolean);
      return { ...row, value, when };
    }),
  );

  protected readonly offered = computed(() => {
    const receipt = this.receipt();
    // Gives the receipt itself, or false or undefined when there is none to offer; the template
    // tests it before use. With `always`, a failed order has its receipt too, but a missing status
    // never does.
    return (receipt?.always ? this.hasStatus() : this.outcome() === 'success') && receipt;
  });

  constructor() {
    // The same order as on the page: the flow's own words, then the topic, then the general words
    // for the outcome.
    pageTitle(() => this.words() ?? this.topic() ?? outcomeWords(this.outcome()));
    effect(() => {
      const outcome = this.outcome();
      // An unknown outcome leaves the bar as it was, since it has no colour of its own.
      if (this.table().colorsBar && outcome !== 'unknown') this.nav.look.set(outcome);
    });
  }

  protected readonly download = onTap(async ({ download, fileName }: Receipt<R>) => {
    // The flow gets the record as it was submitted or answered, not the reduced result. The file
    // is shared only after the document has arrived; if the download fails, nothing is shared.
    const { base64PdfStr } = await download(this.submitted().record);
    await this.file.sharePdf(base64PdfStr, fileName);
  });

  /**
   * Its button takes the place of the flow's own when a payment has no status, so a button such as
   * 'Again' isn't offered while the money may already have left.
   */
  protected openAccounts(): void {
    this.shared.navigate(RouteConstant.SECURE_ACCOUNTS);
  }
}
