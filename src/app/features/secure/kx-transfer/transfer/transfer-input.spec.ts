/*
 * Operates the entry form as a user would, against a fake BaseService, and checks what is sent for
 * validation and what the form shows. Each test calls serve() first, because it configures the
 * testing module, and then openForm() or the draft directly. The object from serve() stays live:
 * tests change its balance, favourites or failing operation midway and read the requests from it.
 * The recurring theme is that answers belong to the recipient, day or frequency they were given
 * for.
 */
import { TestBed } from '@angular/core/testing';
import { SharedService } from '@core/shared.service';
import { ApiConstant } from '@core/tables/api.constant';
import { BaseService } from '@core/transport/base.service';
import { Drafts } from '@shared/flow/drafts';
import { showForm } from '@testing/field';
import { TransferDraft } from './transfer-draft';
import { TransferInputComponent } from './transfer-input.component';
import { PayTransferModel } from './transfer.records';
import { TransferService } from './transfer.service';

const [FIRST, SECOND] = ['100200300400501', '100200300400502'];
const [ROSNAH, SALMAH] = ['100200300400601', '100200300400801'];
const [FARID, ZAITON] = ['100200300400701', '100200300400901'];
/**
 * The same two numbers serve as accounts to debit, so the tests can see that the debited one is
 * not offered as its own recipient.
 */
const own = [FIRST, SECOND].map((toAcc) => ({ toAcc, creditingType: 'own' }));
const favourites = [FARID, ZAITON].map((toAcc) => ({ toAcc, creditingType: 'open' }));

/** The server: its accounts, and the transfers that it was asked to validate. */
function serve() {
  const sent: PayTransferModel[] = [];
  // The answers below read this object at the time of each request, so a change made by a test
  // shows in the next reply.
  const server = { balance: 100, sent, asked: [] as string[], fails: '', favourites };
  // The parameter type never lets handlers with different body types share one table; ask() casts
  // the body to match.
  const answers: Record<string, (body: never) => unknown> = {
    [ApiConstant.TRANSFER_FUND_DBACC]: () => ({
      debitingAccountList: [
        { accNo: FIRST, accBal: server.balance },
        { accNo: SECOND, accBal: 20 },
      ],
      fundTransferTrxType: [{ name: 'OWN' }, { name: 'OTHERS', recipientType: 'OPEN' }],
      transferEventTypeList: [
        { key: '01', label: 'Transfer' },
        { key: '02', label: 'Gift' },
      ],
    }),
    // Only the list for the requested kind is returned, so switching between own accounts and
    // favourites takes separate answers.
    [ApiConstant.TRANSFER_FUND_CDACC]: ({ trxType }: { trxType: { name: string } }) => ({
      creditingAccount:
        trxType.name === 'OWN' ? { ownAccount: own } : { favouriteAccount: server.favourites },
    }),
    [ApiConstant.TRANSFER_FUND]: ({ sendMoney }: { sendMoney: PayTransferModel }) => {
      // The JSON round trip takes a snapshot that later edits can't alter, and turns dates into
      // the ISO strings that the expectations compare.
      sent.push(JSON.parse(JSON.stringify(sendMoney)) as PayTransferModel);
      // The request is echoed as the result, which gives the component the accounts and the amount
      // it reads from a reply.
      return { result: sendMoney };
    },
  };
  const ask = async (operation: string, body?: unknown) => {
    // Recorded before the failure below, so failed requests count as asked too.
    server.asked.push(operation);
    if (server.fails === operation) throw new Error('No answer');
    return answers[operation]?.(body as never) ?? {};
  };
  TestBed.configureTestingModule({
    providers: [{ provide: BaseService, useValue: { get: ask, post: ask } }],
  });
  // With navigation stubbed the form stays open after next, and a test can go on editing and send
  // again.
  vi.spyOn(TestBed.inject(SharedService), 'navigate').mockReturnValue();
  return server;
}

const label = (name: string) => `SECURE.TRANSFER.${name}`;

async function openForm() {
  const form = await showForm(TransferInputComponent);
  /** Until the lists are there. */
  const settle = async () => {
    // A timer callback runs after the promise callbacks already queued, so the fake replies have
    // arrived before the redraw.
    await new Promise((resolve) => setTimeout(resolve));
    await form.redraw();
  };
  // Waits after choosing, since a choice can make the form fetch another list.
  const choose = async (name: string, entry: string) => {
    await form.choose(label(name), entry);
    await settle();
  };
  await settle();
  const pick = async (day: string) => {
    // Assigning a value from script fires no event, so the change event is dispatched by hand.
    const box = form.box(label('EFFECTIVE_DATE'));
    box.value = day;
    box.dispatchEvent(new Event('change', { bubbles: true }));
    await form.redraw();
  };
  // The spread comes first, so that the choose below replaces the one of the form, adding the
  // label prefix and the waiting.
  return {
    ...form,
    pick,
    day: () => form.box(label('EFFECTIVE_DATE')).value,
    choose,
    typeNumber: async (number: string) => {
      // The kind of recipient comes first, because it decides whether the account is typed or
      // chosen from a list.
      await choose('TO', label('THIRD_PARTY_ACCOUNT'));
      await form.type(label('CREDITING_ACCOUNT'), number);
    },
    chooseFavourite: async (number: string) => {
      await choose('TO', label('FAVORITE_ACCOUNT'));
      await choose('CREDITING_ACCOUNT', number);
    },
    toggleDetails: () => form.tap(label('OPTIONAL_DETAILS')),
    email: (text: string) => form.type(label('NOTIFY_VIA_EMAIL'), text),
    next: async () => {
      await form.tap('COMMON.BUTTON.NEXT');
      // A form that refuses to send fails here with its messages, instead of later with a puzzling
      // difference in the sent records.
      expect(form.messages()).toEqual([]);
    },
  };
}
type Form = Awaited<ReturnType<typeof openForm>>;
type Server = ReturnType<typeof serve>;

/** All but the recipient. */
async function fillIn(form: Form): Promise<void> {
  await form.type(label('AMOUNT'), '12.5');
  await form.type(label('RECIPIENT_REFERENCE'), 'Rent');
}

describe('The transfer', () => {
  // Noon and five minutes at +08:00 is 04:05 UTC, the start time expected of an untouched date in
  // the first test.
  beforeEach(() => vi.setSystemTime(new Date('2026-02-10T12:05+08:00')));

  it('sends a typed account, and today as the time of now', async () => {
    const { sent } = serve();
    const form = await openForm();
    await fillIn(form);
    await form.typeNumber(ROSNAH);
    await form.next();
    expect(sent).toMatchObject([
      {
        debitingAccount: { accNo: FIRST },
        creditingAccount: { recipientType: 'OPEN', creditingType: 'open', toAcc: ROSNAH },
        thirdPartyAccount: ROSNAH,
        amount: { amount: 12.5 },
        localAmount: { amount: 12.5 },
        beneficiaryAlert: { sendEmail: false },
        transferEventType: '01',
        schedule: { startDate: '2026-02-10T04:05:00.000Z', endDate: null },
      },
    ]);
  });

  // Each row holds a name, the steps to take, the account expected in the end and the e-mail
  // address expected with it. Without an address the test expects undefined: the one entered for
  // the first recipient must not follow the money to another.
  it.each<[string, (form: Form, server: Server) => Promise<void>, to: string, email?: string]>([
    [
      'another number, with the card closed',
      async (form) => {
        // The address was entered for ROSNAH. The recipient then goes to FARID and on to SALMAH
        // while the card with the address is out of sight, so a stale value would go unnoticed.
        await form.chooseFavourite(FARID);
        await form.toggleDetails();
        await form.typeNumber(SALMAH);
      },
      SALMAH,
    ],
    ['a favourite', (form) => form.chooseFavourite(FARID), FARID],
    [
      'the number once it is corrected',
      async (form) => {
        // The middle entry is only the first 12 digits of a number. Once ROSNAH's number is
        // complete again, the address given for it is back.
        for (const number of [SALMAH, SALMAH.slice(0, 12), ROSNAH]) await form.typeNumber(number);
      },
      ROSNAH,
      'x@kx.my',
    ],
    [
      'the next number',
      async (form) => {
        await form.next();
        await form.typeNumber(SALMAH);
      },
      SALMAH,
    ],
    [
      'the first number after another one',
      async (form) => {
        // Two sends lie between the address and its return, so validating must not discard what
        // was entered for an earlier recipient.
        await form.next();
        await form.typeNumber(SALMAH);
        await form.next();
        await form.typeNumber(ROSNAH);
      },
      ROSNAH,
      'x@kx.my',
    ],
    [
      'the number after a favourite with an address of his own',
      async (form) => {
        // Two addresses are in play here. ZAITON has none, and ROSNAH must get back her own rather
        // than the one entered for FARID.
        await form.chooseFavourite(FARID);
        await form.email('farid@kx.my');
        await form.choose('CREDITING_ACCOUNT', ZAITON);
        await form.toggleDetails();
        await form.typeNumber(ROSNAH);
        await form.toggleDetails();
      },
      ROSNAH,
      'x@kx.my',
    ],
    [
      'a favourite in the place of one that was deleted meanwhile',
      async (form, server) => {
        await form.chooseFavourite(FARID);
        await form.email('farid@kx.my');
        await form.toggleDetails();
        // Drops FARID, the chosen favourite. Running the opening again makes the form meet a list
        // in which its choice no longer exists.
        server.favourites = favourites.slice(1);
        await TestBed.inject(Drafts).of(TransferDraft).recipient.opening.run();
        await form.choose('CREDITING_ACCOUNT', ZAITON);
        await form.toggleDetails();
      },
      ZAITON,
    ],
  ])('tells nobody of the money for somebody else: %s', async (_, change, toAcc, email) => {
    const server = serve();
    const { sent } = server;
    const form = await openForm();
    await fillIn(form);
    // Every case starts from here: ROSNAH as recipient, the details card open and an address
    // entered for her.
    await form.typeNumber(ROSNAH);
    await form.toggleDetails();
    await form.email('x@kx.my');
    await change(form, server);
    await form.next();
    // Some cases send more than once; only the last record matters.
    const { creditingAccount, beneficiaryAlert } = sent.at(-1) as PayTransferModel;
    expect([creditingAccount?.toAcc, beneficiaryAlert?.email]).toEqual([toAcc, email]);
  });

  it.each<[string, (form: Form) => Promise<void>, day: string]>([
    ['a repetition', (form) => form.tap(label('REPEAT_TRANSFER')), '2026-02-15'],
    ['another kind', (form) => form.tap('Gift'), '2026-02-15'],
    [
      'a repetition that could not begin today, and none again',
      async (form) => {
        // Today is 10 February, but a repetition begins on the 11th at the earliest, so the picked
        // day gives way without an error message. Switching the repetition off brings the earliest
        // day back to the 10th.
        await form.pick('2026-02-10');
        await form.tap(label('REPEAT_TRANSFER'));
        expect([form.day(), form.messages()]).toEqual(['2026-02-11', []]);
        await form.tap(label('REPEAT_TRANSFER'));
      },
      '2026-02-10',
    ],
  ])('keeps the day that was picked: %s', async (_, change, day) => {
    serve();
    const form = await openForm();
    await form.pick('2026-02-15');
    await change(form);
    expect(form.day()).toBe(day);
  });

  it('keeps the end of a repetition for its first day and frequency, and for its kind', async () => {
    serve();
    const form = await openForm();
    const end = () => form.chosen(label('REPEAT_UNTIL'));
    // Repeating moves the untouched first day to 11 February. Weekly steps from there are the 18th
    // and the 25th, so the end chosen below is the second on offer.
    await form.tap(label('REPEAT_TRANSFER'));
    await form.choose('FREQUENCY', label('WEEKLY'));
    await form.choose('REPEAT_UNTIL', '25 Feb 2026');
    // Each pair leaves the combination of first day and frequency and returns to it. Away from it
    // no end is chosen; back at it the old one reappears.
    for (const [there, back] of [
      [() => form.pick('2026-02-12'), () => form.pick('2026-02-11')],
      [
        () => form.choose('FREQUENCY', label('MONTHLY')),
        () => form.choose('FREQUENCY', label('WEEKLY')),
      ],
    ]) {
      await there();
      expect(end()).toBe('COMMON.PLACEHOLDER.PLEASE_SELECT');
      await back();
      expect(end()).toBe('25 Feb 2026');
    }
    // The kind "Gift" can't repeat. The picked 11 February outlasts the detour, so day and
    // frequency lead to the same end again.
    for (const choice of ['Gift', 'Transfer']) await form.tap(choice);
    expect(end()).toBe('25 Feb 2026');
  });

  it('goes to another own account than the one that is debited, whatever was looked at', async () => {
    serve();
    const form = await openForm();
    const credited = () => form.chosen(label('CREDITING_ACCOUNT'));
    // SECOND is chosen as recipient and then debited while the favourites are showing. Back among
    // the own accounts it can't be credited, until FIRST is debited again and the earlier choice
    // returns.
    await form.choose('CREDITING_ACCOUNT', SECOND);
    await form.choose('TO', label('FAVORITE_ACCOUNT'));
    await form.choose('FROM_ACCOUNT', SECOND);
    await form.choose('TO', label('OWN_ACCOUNT'));
    expect(credited()).toBe('COMMON.PLACEHOLDER.PLEASE_SELECT');
    await form.choose('FROM_ACCOUNT', FIRST);
    expect(credited()).toContain(SECOND);
  });

  it('opens with the accounts that another screen sends along, once', async () => {
    serve();
    const transfer = TestBed.inject(TransferService);
    // The sending screen leaves its accounts on the service. Opening the form consumes them, so
    // the second form below starts from FIRST.
    transfer.selectedAccountFromAccountSummary = { accNumber: SECOND };
    transfer.selectedToAccountFromFav = { accNumber: ZAITON };
    const accounts = ({ chosen }: Form) =>
      ['FROM_ACCOUNT', 'CREDITING_ACCOUNT'].map((name) => chosen(label(name)));
    expect(accounts(await openForm())).toEqual([
      expect.stringContaining(SECOND),
      expect.stringContaining(ZAITON),
    ]);
    expect(accounts(await openForm())[0]).toContain(FIRST);
  });

  it('goes by the balance of now when he comes back, with the account that he has chosen', async () => {
    const server = serve();
    const draft = TestBed.inject(Drafts).begin(TransferDraft);
    draft.open({ from: { accNumber: FIRST } });
    await vi.waitFor(() => expect(draft.balance()).toBe(100));
    server.balance = 5000;
    // Opening without presets keeps the chosen account but fetches its balance anew. The wait is
    // needed because open() doesn't hand back the loading to await.
    draft.open({});
    await vi.waitFor(() => expect(draft.balance()).toBe(5000));
    expect(draft.debitAccount()?.accNo).toBe(FIRST);
  });

  it('asks again only for what failed', async () => {
    const server = serve();
    const { recipient } = TestBed.inject(Drafts).begin(TransferDraft);
    server.fails = ApiConstant.TRANSFER_FUND_CDACC;
    await expect(recipient.opening.run()).rejects.toThrow('No answer');
    server.fails = '';
    // Emptied in place, because the fake server keeps pushing to this same array. What remains
    // afterwards is what the second run asked for: the crediting accounts alone, as the debit
    // accounts had already arrived.
    server.asked.length = 0;
    await recipient.opening.run();
    expect([server.asked, recipient.creditingAccounts()]).toEqual([
      [ApiConstant.TRANSFER_FUND_CDACC],
      [own[1]],
    ]);
  });
});
