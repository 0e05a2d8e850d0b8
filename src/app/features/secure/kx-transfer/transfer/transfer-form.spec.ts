import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { dayOf, showDate } from '@core/text/dates';
import { AccessibleService } from '@shared/flow/accessible.service';
import { FAVOURITE, OWN, THIRD_PARTY } from '../recipient/recipient';
import { TransferForm } from './transfer-form';
import { FREQUENCIES } from './transfer-schedule';
import { PayTransferModel, newTransfer } from './transfer.records';
import { TransferService } from './transfer.service';

const debitAccounts = [
  { accNo: '1', accBal: '100.5' },
  { accNo: '2', accBal: 20 },
];
const debiting = {
  debitingAccountList: debitAccounts,
  fundTransferTrxType: [
    { name: 'OWN_ACCOUNT', recipientType: 'OWN' },
    { name: 'THIRD_PARTY_aCCOUNT', recipientType: 'OPEN' },
  ],
  transferEventTypeList: [{ key: '01', label: 'Transfer' }],
};
const own = debitAccounts.map(({ accNo }) => ({ toAcc: accNo, creditingType: 'own' }));
const ROSNAH = '100200300400601';
const SALMAH = '100200300400801';
const favourites = [{ toAcc: '8' }, { toAcc: '9' }];

/** `info` comes with the move to the screen. */
function setUp(state: Partial<TransferService> = {}, info?: 'back') {
  const crediting = vi.fn((type?: { recipientType?: string }) =>
    Promise.resolve({
      creditingAccount:
        type?.recipientType === 'OWN'
          ? { ownAccount: own, favouriteAccount: null }
          : { ownAccount: null, favouriteAccount: favourites },
    }),
  );
  const service = {
    getDebitingAccountList: () => Promise.resolve(debiting),
    getCreditingAccountList: crediting,
    takePresets: TransferService.prototype.takePresets,
    ...state,
  };
  const access = vi.fn(() => Promise.resolve({}));
  TestBed.configureTestingModule({
    providers: [
      TransferForm,
      { provide: TransferService, useValue: service },
      { provide: AccessibleService, useValue: { validateGeneralAccessibleService: access } },
      { provide: Router, useValue: { currentNavigation: () => ({ extras: { info } }) } },
    ],
  });
  return { service, access, crediting, draft: TestBed.inject(TransferForm) };
}

/** The screen after Next and Back. */
async function comeBack({ draft }: ReturnType<typeof setUp>): Promise<ReturnType<typeof setUp>> {
  const state = { transferModel: draft.build(), selectedToType: draft.kind() ?? undefined };
  TestBed.resetTestingModule();
  const second = setUp(state, 'back');
  await second.draft.opening.run();
  return second;
}

function chooseKind(draft: TransferForm, kind: typeof OWN): void {
  draft.kind.set(kind);
  draft.changeKind();
}

/** What the server receives. */
const sent = (draft: TransferForm) => JSON.parse(JSON.stringify(draft.build())) as unknown;

describe('the transfer under way', () => {
  it('goes to another own account than the one that is debited', async () => {
    const { draft } = setUp();
    await draft.opening.run();
    expect(draft.debitAccount()).toBe(debitAccounts[0]);
    expect(draft.creditingAccounts()).toEqual([own[1]]);
    draft.creditAccount.set(own[1]);
    draft.debitAccount.set(debitAccounts[1]);
    draft.changeDebitAccount();
    expect(draft.creditingAccounts()).toEqual([own[0]]);
    expect(draft.creditAccount()).toBeNull();
  });

  it('asks again only for what failed, and then can be sent', async () => {
    const { draft, crediting, access } = setUp();
    crediting.mockRejectedValueOnce(new Error('No list'));
    await expect(draft.opening.run()).rejects.toThrow('No list');
    expect(draft.opening.state()).toBe('failed');
    await draft.opening.run();
    expect([draft.opening.state(), draft.creditingAccounts()]).toEqual(['done', [own[1]]]);
    expect(access).toHaveBeenCalledOnce();
  });

  it('begins with the account or the favourite that the user came with, once', async () => {
    const { draft, service, access } = setUp({
      selectedAccountFromAccountSummary: { accNumber: '2' },
      selectedToAccountFromFav: { accNumber: '9' },
    });
    // Also when the gate refuses him, and the form is never opened.
    expect(service).toMatchObject({
      selectedAccountFromAccountSummary: undefined,
      selectedToAccountFromFav: undefined,
    });
    await draft.opening.run();
    expect(draft.debitAccount()).toBe(debitAccounts[1]);
    expect(draft.kind()).toBe(FAVOURITE);
    expect(draft.creditAccount()).toBe(favourites[1]);
    expect(access).toHaveBeenCalledWith('s-sendMoney-third-party-acc');
  });

  it('sends a single transfer to a typed account', async () => {
    const { draft } = setUp();
    await draft.opening.run();
    chooseKind(draft, THIRD_PARTY);
    draft.thirdPartyAccount.set(ROSNAH);
    draft.record().amount.amount = 12.5;
    draft.noticeEmail.set('a@example.com');
    draft.startDate.set(new Date('2026-03-10T00:00:00Z'));
    expect(sent(draft)).toMatchObject({
      debitingAccount: debitAccounts[0],
      creditingAccount: {
        recipientType: 'OPEN',
        creditingType: 'open',
        currencyCode: 'MYR',
        toAcc: '100200300400601',
      },
      thirdPartyAccount: '100200300400601',
      amount: { amount: 12.5, currencyCode: 'MYR' },
      localAmount: { amount: 12.5, currencyCode: 'MYR' },
      beneficiaryAlert: { email: 'a@example.com', sendEmail: true },
      transferEventType: '01',
      schedule: { startDate: '2026-03-10T00:00:00.000Z', endDate: null },
    });
  });

  it('refuses a typed account that is one of the own ones, only while an account is typed', async () => {
    const { draft } = setUp();
    await draft.opening.run();
    draft.kind.set(THIRD_PARTY);
    draft.thirdPartyAccount.set('2');
    expect(draft.toAccIsOwn()).toBe(true);
    draft.kind.set(FAVOURITE);
    expect(draft.toAccIsOwn()).toBe(false);
  });

  it('shows a transfer again that the user came back to, with its repetition', async () => {
    const first = setUp();
    await first.draft.opening.run();
    first.draft.creditAccount.set(own[1]);
    first.draft.repeats.set(true);
    first.draft.changeRepetition();
    first.draft.frequency.set(FREQUENCIES[0]);
    first.draft.endDate.set(first.draft.endDates()[2]);
    const transferModel = first.draft.build();
    expect(transferModel.schedule).toMatchObject({ repeatType: 'w', occurrence: 4, enabled: true });

    const { draft, access } = await comeBack(first);
    expect(sent(draft)).toEqual(JSON.parse(JSON.stringify(transferModel)));
    expect(access).not.toHaveBeenCalled();
  });

  it('sends a copy, which later keys reach neither before nor after Back', async () => {
    const first = setUp();
    await first.draft.opening.run();
    first.draft.record().amount.amount = 10;
    const transferModel = first.draft.build();
    first.draft.record().amount.amount = 1000;

    TestBed.resetTestingModule();
    const { draft } = setUp({ transferModel }, 'back');
    draft.record().amount.amount = 2000;
    expect([transferModel.amount.amount, transferModel.localAmount.amount]).toEqual([10, 10]);
  });

  it('forgets a transfer that was given up, so that no step-up brings it back', () => {
    expect(setUp({ transferModel: newTransfer() }).service.transferModel).toBeUndefined();
  });

  it.each([
    { otherPaymentDetails: 'Fees' },
    { beneficiaryAlert: { email: 'a@example.com', serviceCharges: {} } },
  ])('shows the details that it will send again: %j', (details) => {
    const transferModel = { ...newTransfer(), ...details } as PayTransferModel;
    expect(setUp({ transferModel }, 'back').draft.optional()).toBe(true);
  });

  it.each<[string, (draft: TransferForm) => void]>([
    ['another typed account', (draft) => draft.thirdPartyAccount.set(SALMAH)],
    [
      'an own account',
      (draft) => {
        chooseKind(draft, OWN);
        draft.creditAccount.set(own[1]);
      },
    ],
    [
      'a favourite',
      (draft) => {
        chooseKind(draft, FAVOURITE);
        draft.creditAccount.set(favourites[0]);
      },
    ],
  ])('after Back, %s gets what a fresh transfer sends', async (_, choose) => {
    vi.setSystemTime(new Date('2026-03-10T12:00+08:00'));
    const first = setUp();
    await first.draft.opening.run();
    chooseKind(first.draft, THIRD_PARTY);
    first.draft.thirdPartyAccount.set(ROSNAH);
    first.draft.noticeEmail.set('rosnah@example.com');
    const { draft } = await comeBack(first);
    choose(draft);
    const second = sent(draft);

    TestBed.resetTestingModule();
    const fresh = setUp().draft;
    await fresh.opening.run();
    chooseKind(fresh, THIRD_PARTY);
    choose(fresh);
    expect(second).toEqual(sent(fresh));
    expect(JSON.stringify(second)).not.toMatch(/rosnah|100200300400601/);
  });

  it('keeps a notice that was typed before its recipient, or whose number is corrected', () => {
    const { draft } = setUp();
    chooseKind(draft, THIRD_PARTY);
    draft.noticeEmail.set('rosnah@example.com');
    for (const typed of [SALMAH, SALMAH.slice(0, 12), ROSNAH]) {
      draft.thirdPartyAccount.set(typed);
      expect(draft.noticeEmail()).toBe('rosnah@example.com');
    }
  });

  it('offers nothing while the list of another kind is on its way', async () => {
    const { draft } = setUp({ selectedToAccountFromFav: { accNumber: '9' } });
    await draft.opening.run();
    draft.kind.set(OWN);
    expect(draft.creditingAccounts()).toEqual([]);
  });

  it('sends nothing of a hidden field after Clear', async () => {
    const { draft } = setUp();
    await draft.opening.run();
    draft.thirdPartyAccount.set(ROSNAH);
    draft.noticeEmail.set('a@example.com');
    draft.clear();
    expect(JSON.stringify(draft.build())).not.toMatch(/100200300400601|example/);
  });

  it.each([
    ['an untouched today moves on', () => undefined, '11/03/2026', false],
    [
      'a picked day is too early',
      (draft: TransferForm) => draft.startDate.set(dayOf(2026, 3, 10)),
      '10/03/2026',
      true,
    ],
    [
      'a later day stays',
      (draft: TransferForm) => draft.startDate.set(dayOf(2026, 3, 11)),
      '11/03/2026',
      false,
    ],
    [
      'a repetition can not begin on what is now today',
      (draft: TransferForm) => {
        draft.repeats.set(true);
        draft.changeRepetition();
      },
      '11/03/2026',
      true,
    ],
  ])('after midnight %s', (_, enter, day, isTooEarly) => {
    vi.setSystemTime(new Date('2026-03-10T23:58+08:00'));
    const { draft } = setUp();
    enter(draft);
    vi.setSystemTime(new Date('2026-03-11T00:01+08:00'));
    draft.followTheClock();
    expect([showDate(draft.startDate()), draft.startsTooEarly()]).toEqual([day, isTooEarly]);
  });

  it('keeps only the list that was asked for last', async () => {
    const { draft, crediting } = setUp();
    await draft.opening.run();
    let answerLate: (list: object) => void = () => undefined;
    crediting.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)) as never);
    draft.changeKind();
    draft.kind.set(FAVOURITE);
    draft.changeKind();
    await vi.waitFor(() => expect(draft.creditingAccounts()).toEqual(favourites));
    answerLate({ creditingAccount: { ownAccount: own } });
    await Promise.resolve();
    expect(draft.creditingAccounts()).toEqual(favourites);
  });
});
