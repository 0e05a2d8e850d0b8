/*
 * Draws the last screen of a flow inside a small host component and reads back its texts, buttons,
 * page title and bar colour. Two tables cover the two styles: a payment with its own words for
 * each outcome, and an application with a fixed title and a sentence below. The cases then vary
 * the status, whether the record was answered, and what the reply lacks.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FileService } from '@core/file.service';
import { UserTransactionHistoryModel } from '@core/tables/models';
import { NavService } from '../nav/nav.service';
import {
  Acknowledgement,
  balanceRow,
  dateTimeRow,
  reasonRow,
  referenceRow,
} from './acknowledgement';
import { AcknowledgementComponent } from './acknowledgement.component';
import { bracketedReason, successOrFailure } from './outcome';
import { Row, RowsComponent } from './rows.component';
import { Submitted } from './submitted';

interface Order {
  info: { account: string; amount: number; names: string[] };
  history?: UserTransactionHistoryModel;
}

const INFO = { account: '1001', amount: 1200, names: ['Ali'] };
/**
 * The date and the error come under the names `createdOn`, `exceptionId` and `exceptionMsg`, so
 * the screen has to fall back to these. The markup in the message has to appear as plain text.
 */
const order = (status?: string): Order => ({
  info: INFO,
  history: {
    status,
    refNo: 'R1',
    createdOn: '2026-03-04T05:06:07',
    exceptionId: 'E7',
    exceptionMsg: '<b>No</b>',
  },
});

/**
 * With `titles` and no `title`, the flow's own words become the heading. No `outcome` is given, so
 * the default reading of the status applies.
 */
const PAYMENT: Acknowledgement<Order> = {
  result: ({ history }) => history,
  titles: { success: 'Paid', processing: 'Paying', failed: 'Not paid', unknown: 'Paid?' },
  colorsBar: true,
  payment: {
    from: { label: 'From', lines: ({ info }) => [info.account] },
    amount: ({ info }) => info.amount,
    to: { label: 'To', lines: (_, text) => [text('Fund')] },
  },
  rows: [
    dateTimeRow('Date'),
    referenceRow('Reference', ['success']),
    balanceRow('Left', ({ info }) => info.amount),
    reasonRow('Reason'),
  ],
};

/**
 * The opposite case: a fixed topic, its own reading of the status, and a message that is once a
 * function of the record and once a text with markup.
 */
const APPLICATION: Acknowledgement<Order> = {
  result: ({ history }) => history,
  outcome: successOrFailure,
  title: 'Claim',
  messages: { success: ({ info }) => `Filed for ${info.names[0]}`, failed: '<b>Sorry</b>' },
  reason: bracketedReason,
  rows: [],
};

@Component({
  selector: 'kx-end',
  imports: [AcknowledgementComponent, RowsComponent],
  template: `
    <kx-acknowledgement [table]="table()" [submitted]="submitted()" [receipt]="receipt">
      <kx-rows [rows]="rows" [record]="submitted().record" />
      <button type="button">Again</button>
    </kx-acknowledgement>
  `,
})
class EndComponent {
  readonly table = input.required<Acknowledgement<Order>>();
  readonly submitted = input.required<Submitted<Order>>();
  /**
   * A row in the projected content. It isn't tied to an outcome, so 'Ali' shows in each payment
   * case below.
   */
  readonly rows: Row<Order>[] = [{ label: 'For', value: ({ info }) => info.names }];
  readonly receipt = { download: vi.fn(async () => ({ base64PdfStr: 'PDF' })), fileName: 'a.pdf' };
}

describe('An acknowledgement', () => {
  // Both inputs are required, so they are set before the first drawing. `read` gives the trimmed
  // text of each match in page order.
  async function show(table: Acknowledgement<Order>, submitted: Submitted<Order>) {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(EndComponent);
    fixture.componentRef.setInput('table', table);
    fixture.componentRef.setInput('submitted', submitted);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const read = (selector: string) =>
      Array.from(page.querySelectorAll(selector), (found) => found.textContent.trim());
    return { page, read, nav: TestBed.inject(NavService), end: fixture.componentInstance };
  }

  const DATE = '04/03/2026 05:06:07';
  const REASON = 'E7 - <b>No</b>';
  // With 'F' the reference is missing, as it belongs to success. Without a status it shows, and so
  // does the reason, because whatever was answered may help; only the balance stays away. 'I' is
  // unknown too, but it is a status, so the rows keep to their outcomes and the button 'Again'
  // stays.
  it.each([
    [
      'S',
      ['Paid'],
      'success',
      [DATE, 'R1', '1,200.00', 'Ali'],
      ['COMMON.BUTTON.DOWNLOAD', 'Again'],
    ],
    ['P', ['Paying'], 'processing', [DATE, 'Ali'], ['Again']],
    ['F', ['Not paid'], 'failed', [DATE, REASON, 'Ali'], ['Again']],
    ['I', ['Paid?', 'FLOW.MAYBE_PAID'], null, [DATE, 'Ali'], ['Again']],
    [
      undefined,
      ['Paid?', 'FLOW.MAYBE_PAID'],
      null,
      [DATE, 'R1', REASON, 'Ali'],
      ['FLOW.TO_ACCOUNTS'],
    ],
  ])('tells a payment with the status %s', async (status, told, look, values, buttons) => {
    const { nav, read } = await show(PAYMENT, new Submitted(order(status)));
    expect(read('kx-outcome :is(h1, p)')).toEqual(told);
    expect([nav.navTitle(), nav.look()]).toEqual([told[0], look]);
    expect(read('dd')).toEqual(values);
    expect(read('button')).toEqual(buttons);
  });

  // The application's own reading turns 'P' into a failure. 'Sorry' loses its tags because the
  // message is drawn as markup, while the server's reason keeps them as text. With no messages a
  // success has no sentence at all.
  it.each([
    [APPLICATION, 'S', ['SUCCESS', 'Filed for Ali']],
    [APPLICATION, 'P', ['FAILED', 'Sorry [E7] <b>No</b>']],
    [APPLICATION, undefined, ['UNKNOWN', 'FLOW.MAYBE_CARRIED_OUT']],
    [{ ...APPLICATION, messages: {} }, 'S', ['SUCCESS']],
  ])(
    'says in large words how it ended, under a title that names the topic (%#)',
    async (table, status, [outcome, ...more]) => {
      const { nav, read } = await show(table, new Submitted(order(status)));
      expect(read('[role=alert] :is(h2, p)')).toEqual([`FLOW.OUTCOME.${outcome}`, ...more]);
      expect([read('h1'), nav.navTitle(), nav.look()]).toEqual([['Claim'], 'Claim', null]);
    },
  );

  it('believes no status in a record that was never answered, nor anything else in it', async () => {
    // `false` marks the record as not answered: its 'S' is ignored, and only the projected row is
    // left.
    const { read } = await show(PAYMENT, new Submitted(order('S'), false));
    expect([read('h1'), read('dd'), read('button')]).toEqual([
      ['Paid?'],
      ['Ali'],
      ['FLOW.TO_ACCOUNTS'],
    ]);
  });

  it('shows what a reply has, and the payment as it was confirmed', async () => {
    // With `info` null, the balance and the projected row throw when they are read. Both must come
    // out empty, while the payment is drawn from the confirmed record.
    const reply = { ...order('S'), info: null } as unknown as Order;
    const { read } = await show(PAYMENT, new Submitted(reply, true, { info: INFO }));
    expect(read('kx-payment p')).toEqual(['From', '1001', 'MYR 1,200.00', 'To', 'Fund']);
    expect(read('dd')).toEqual([DATE, 'R1', '', '']);
  });

  it('asks for the receipt with the record as it came', async () => {
    const { end, page } = await show(PAYMENT, new Submitted(order('S')));
    const share = vi.spyOn(TestBed.inject(FileService), 'sharePdf').mockResolvedValue();
    const button = page.querySelector('button');
    // Two taps in a row must lead to one download; the last line compares the full list of calls.
    button?.click();
    button?.click();
    await vi.waitFor(() => expect(share).toHaveBeenCalledWith('PDF', 'a.pdf'));
    expect(end.receipt.download.mock.calls).toEqual([[order('S')]]);
  });
});
