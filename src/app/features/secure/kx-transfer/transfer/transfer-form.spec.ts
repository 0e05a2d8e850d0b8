import { TestBed } from '@angular/core/testing';
import { dayOf, showDate } from '@core/text/dates';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { FAVOURITE, OWN, THIRD_PARTY } from '../recipient/recipient';
import { TransferForm } from './transfer-form';
import { FREQUENCIES } from './transfer-schedule';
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

function setUp(state: Partial<TransferService> = {}) {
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
      { provide: TransferService, useValue: service },
      { provide: AccessibleService, useValue: { validateGeneralAccessibleService: access } },
    ],
  });
  return { service, access, crediting, draft: TestBed.inject(Drafts).begin(TransferForm) };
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
    draft.debitAccount.set(debitAccounts[0]);
    draft.changeDebitAccount();
    expect(draft.creditAccount()).toBe(own[1]);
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
    draft.notice().email = 'a@example.com';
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

  it('repeats until the day that was chosen for this start and frequency', async () => {
    const { draft } = setUp();
    await draft.opening.run();
    draft.repeats.set(true);
    draft.changeRepetition();
    draft.frequency.set(FREQUENCIES[0]);
    draft.ending().endDate = draft.endDates()[2];
    const weekly = draft.build();
    expect(weekly.schedule).toMatchObject({ repeatType: 'w', occurrence: 4, enabled: true });
    draft.frequency.set(FREQUENCIES[1]);
    expect(draft.ending().endDate).toBeUndefined();
    draft.frequency.set(FREQUENCIES[0]);
    expect(draft.build()).toEqual(weekly);
  });

  it('sends a copy, which later keys do not reach', async () => {
    const { draft } = setUp();
    await draft.opening.run();
    draft.record().amount.amount = 10;
    const transferModel = draft.build();
    draft.record().amount.amount = 1000;
    expect([transferModel.amount.amount, transferModel.localAmount.amount]).toEqual([10, 10]);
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
  ])(
    'after Back, %s gets what a fresh transfer sends, and the first what it got before',
    async (_, choose) => {
      vi.setSystemTime(new Date('2026-03-10T12:00+08:00'));
      const { draft } = setUp();
      await draft.opening.run();
      chooseKind(draft, THIRD_PARTY);
      draft.thirdPartyAccount.set(ROSNAH);
      draft.notice().email = 'rosnah@example.com';
      const untouched = sent(draft);
      draft.confirm();
      choose(draft);
      const second = sent(draft);
      chooseKind(draft, THIRD_PARTY);
      draft.thirdPartyAccount.set(ROSNAH);
      expect(sent(draft)).toEqual(untouched);

      TestBed.resetTestingModule();
      const fresh = setUp().draft;
      await fresh.opening.run();
      chooseKind(fresh, THIRD_PARTY);
      choose(fresh);
      expect(second).toEqual(sent(fresh));
      expect(JSON.stringify(second)).not.toMatch(/rosnah|100200300400601/);
    },
  );

  it('keeps a notice that was typed before its recipient, or whose number is corrected', () => {
    const { draft } = setUp();
    chooseKind(draft, THIRD_PARTY);
    draft.notice().email = 'rosnah@example.com';
    for (const typed of [SALMAH, SALMAH.slice(0, 12), ROSNAH]) {
      draft.thirdPartyAccount.set(typed);
      expect(draft.notice().email).toBe('rosnah@example.com');
    }
  });

  it('offers nothing while the list of another kind is on its way', async () => {
    const { draft } = setUp({ selectedToAccountFromFav: { accNumber: '9' } });
    await draft.opening.run();
    draft.kind.set(OWN);
    expect(draft.creditingAccounts()).toEqual([]);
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
        draft.startDate.set(null);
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
