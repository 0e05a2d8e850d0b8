import { computed, inject, linkedSignal, signal } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel, OptionModel, newAmount } from '@core/tables/models';
import { later, startOfDay } from '@core/text/dates';
import { DroppedCall } from '@core/transport/request-failure';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Answers } from '@shared/flow/answers';
import { Opening } from '@shared/form/opening';
import { Ask } from '@shared/newest';
import {
  FAVOURITE,
  OWN,
  RecipientChoice,
  THIRD_PARTY,
  recipientType,
} from '../recipient/recipient';
import { FREQUENCIES, endDates, occurrences } from './transfer-schedule';
import {
  BeneficiaryAlertModel,
  CreditingAccountModel,
  CreditingListModel,
  DebitingListModel,
  PayTransferModel,
  newTransfer,
} from './transfer.records';
import { TransferService } from './transfer.service';

const ACCOUNT_DIGITS = 15;

/** Only this kind of transfer can repeat. */
export const REPEATABLE = '01';

/** Where the recipient's notice goes. */
interface Notice {
  email?: string | null;
}

const newRecord = (): PayTransferModel & { beneficiaryAlert: BeneficiaryAlertModel } => ({
  ...newTransfer(),
  beneficiaryAlert: { serviceCharges: newAmount() },
});

/** A draft: the choices of the transfer's input screen, what follows from them, and the record that they make. */
export class TransferForm implements RecipientChoice {
  private readonly accessible = inject(AccessibleService);
  private readonly transfer = inject(TransferService);
  private readonly sentWith = this.transfer.takePresets();

  /** The texts and the amount: inputs write into it. */
  readonly record = signal(newRecord());

  readonly debiting = signal<DebitingListModel>({});
  readonly debitAccount = signal<DebitingAccountModel | null>(null);
  readonly transferEventType = signal<string | null>(null);

  readonly kind = signal<OptionModel | null>(OWN);
  private readonly crediting = signal<CreditingListModel['creditingAccount']>(undefined);
  readonly creditAccount = signal<CreditingAccountModel | null>(null);
  private setAside: CreditingAccountModel | null = null;
  readonly thirdPartyAccount = signal<string | null>(null);

  readonly minDate = signal(new Date());
  readonly startDate = signal<Date | null>(this.minDate());
  readonly repeats = signal<boolean | null>(false);
  readonly frequency = signal<(typeof FREQUENCIES)[number] | null>(null);
  private readonly endings = new Answers<{ endDate?: Date | null }>(() => ({}));
  /** The end that was chosen for this start and frequency. */
  readonly ending = computed(() => this.endings.about([this.startDate(), this.frequency()?.key]));

  /** The optional details are open. */
  readonly optional = signal(false);
  /** The typed number that the user has already read over, with its name, and who it was until then. */
  private confirmed: { number?: string; recipient?: string } = {};
  /** The last recipient who was chosen, or whose number was typed to its end. Until "Next" a number is only corrected. */
  private readonly recipient = linkedSignal<string | undefined, string | undefined>({
    source: () => {
      if (!this.isThirdParty()) return this.creditAccount()?.toAcc;
      const typed = this.thirdPartyAccount() ?? '';
      if (typed.length < ACCOUNT_DIGITS) return undefined;
      const { number, recipient } = this.confirmed;
      return typed === number ? recipient : `other than ${number}`;
    },
    computation: (recipient, former) => recipient ?? former?.value,
  });
  private readonly notices = new Map<string, Notice>();
  /** Each recipient has his own; what was typed before there was one goes to the first. */
  readonly notice = linkedSignal<string | undefined, Notice>({
    source: this.recipient,
    computation: (recipient = '', former) => {
      const begun = former && !former.source ? former.value : {};
      const notice = this.notices.get(recipient) ?? begun;
      if (recipient) this.notices.set(recipient, notice);
      return notice;
    },
  });

  /** The server lets the user transfer to this kind of recipient. */
  readonly isAllowToAccess = signal(false);
  private isChecked = false;

  readonly isThirdParty = computed(() => this.kind() === THIRD_PARTY);
  readonly creditingAccounts = computed(() => {
    const { ownAccount, favouriteAccount } = this.crediting() ?? {};
    return this.kind() === FAVOURITE
      ? (favouriteAccount ?? [])
      : (ownAccount ?? []).filter(({ toAcc }) => toAcc !== this.debitAccount()?.accNo);
  });
  readonly balance = computed(() => {
    const account = this.debitAccount();
    return account ? Number(account.accBal) : undefined;
  });
  readonly toAccIsOwn = computed(
    () =>
      this.isThirdParty() &&
      !!this.debiting().debitingAccountList?.some(
        ({ accNo }) => accNo === this.thirdPartyAccount(),
      ),
  );
  readonly startsTooEarly = computed(() => {
    const start = this.startDate();
    return !!start && start < startOfDay(this.minDate());
  });
  readonly canRepeat = computed(
    () => !!this.startDate() && this.transferEventType() === REPEATABLE,
  );
  readonly endDates = computed(() => {
    const [start, frequency] = [this.startDate(), this.frequency()];
    return start && frequency ? endDates(start, frequency.key) : [];
  });

  /** The accounts, and whether the user may transfer to the kind of recipient. */
  readonly opening = new Opening((ask) =>
    Promise.all([this.checkAccess(ask), this.loadLists(ask)]),
  );

  constructor() {
    if (this.sentWith.to) this.kind.set(FAVOURITE);
  }

  /** No account sends to itself. The one that was credited comes back with another debited one. */
  changeDebitAccount(): void {
    const [from, to] = [this.debitAccount()?.accNo, this.creditAccount()];
    if (to?.toAcc === from) {
      this.setAside = to;
      this.creditAccount.set(null);
    } else if (!to && this.setAside?.toAcc !== from) this.creditAccount.set(this.setAside);
  }

  changeKind(): void {
    this.setAside = null;
    this.sentWith.to = undefined;
    this.isChecked = false;
    void this.opening.run();
  }

  /** The day and the frequency of before come back with their answer; a new one begins at the earliest. */
  changeRepetition(): void {
    this.minDate.set(this.earliestStart());
    if (this.startDate()) return;
    this.startDate.set(this.minDate());
    this.frequency.set(null);
  }

  changeEventType(): void {
    if (!this.startDate()) this.repeats.set(false);
    this.changeRepetition();
  }

  /** Midnight may have passed since the form was opened. A "today" that the user never picked moves on. */
  followTheClock(): void {
    if (startOfDay(this.earliestStart()) <= this.minDate()) return;
    const isUntouched = !this.repeats() && this.startDate() === this.minDate();
    this.minDate.set(this.earliestStart());
    if (isUntouched) this.startDate.set(this.minDate());
  }

  /** The record that is sent: a copy, which no later key reaches. */
  build(): PayTransferModel {
    const { beneficiaryAlert, amount, ...texts } = structuredClone(this.record());
    const { email } = this.notice();
    const { endDate: end } = this.ending();
    const [start, frequency] = [this.startDate(), this.frequency()?.key];
    return {
      ...texts,
      amount,
      localAmount: amount,
      beneficiaryAlert: { ...beneficiaryAlert, email, sendEmail: !!email },
      debitingAccount: this.debitAccount() ?? {},
      creditingAccount: this.isThirdParty()
        ? {
            recipientType: recipientType(this.debiting().fundTransferTrxType, THIRD_PARTY)
              ?.recipientType,
            creditingType: 'open',
            currencyCode: 'MYR',
            toAcc: this.thirdPartyAccount() ?? '',
          }
        : { ...this.creditAccount() },
      thirdPartyAccount: (this.isThirdParty() && this.thirdPartyAccount()) || undefined,
      transferEventType: this.transferEventType() ?? undefined,
      schedule:
        this.repeats() && start && end && frequency
          ? {
              startDate: start,
              endDate: end,
              repeatType: frequency,
              occurrence: occurrences(start, end, frequency),
              enabled: true,
            }
          : { startDate: start, endDate: null },
    };
  }

  /** A repeating transfer begins tomorrow at the earliest. */
  private earliestStart(): Date {
    return later(new Date(), { days: this.repeats() ? 1 : 0 });
  }

  /** The user is about to read the recipient's name. */
  confirm(): void {
    this.confirmed = { number: this.thirdPartyAccount() ?? undefined, recipient: this.recipient() };
  }

  /** A refusal leaves the user here, where he can choose another kind of recipient. */
  private async checkAccess(ask: Ask): Promise<void> {
    if (this.isChecked) return;
    const service =
      this.kind() === OWN
        ? ServiceCode.TRANSFER_KX_TO_KX_OWN_ACC
        : ServiceCode.TRANSFER_KX_TO_KX_THIRD_PARTY_ACC;
    try {
      await ask(this.accessible.validateGeneralAccessibleService(service));
      this.isChecked = true;
    } catch (failure) {
      if (!(failure instanceof DroppedCall)) this.isAllowToAccess.set(false);
      throw failure;
    }
    this.isAllowToAccess.set(true);
  }

  private async loadLists(ask: Ask): Promise<void> {
    if (!this.debiting().debitingAccountList) await this.loadDebitingAccounts(ask);
    await this.loadCreditingAccounts(ask);
  }

  private async loadDebitingAccounts(ask: Ask): Promise<void> {
    const debiting = await ask(this.transfer.getDebitingAccountList('fundTransferTrxType'));
    const { debitingAccountList: accounts = [], transferEventTypeList: types = [] } = debiting;
    this.debiting.set(debiting);
    this.transfer.transferEventTypeList = types;
    this.transferEventType.update((key) => key ?? types[0]?.key ?? null);
    const chosen = this.debitAccount()?.accNo ?? this.sentWith.from?.accNumber;
    // An account that can't be debited is not silently replaced by another one.
    this.debitAccount.set(
      (chosen ? accounts.find(({ accNo }) => accNo === chosen) : accounts[0]) ?? null,
    );
  }

  private async loadCreditingAccounts(ask: Ask): Promise<void> {
    if (this.isThirdParty() || !this.kind()) return;
    const chosen = this.creditAccount()?.toAcc ?? this.sentWith.to?.accNumber;
    // Should the call fail, the accounts of the kind before must not pass for these.
    this.crediting.set(undefined);
    const type = recipientType(this.debiting().fundTransferTrxType, this.kind());
    const { creditingAccount } = await ask(this.transfer.getCreditingAccountList(type));
    this.crediting.set(creditingAccount);
    const account = chosen && this.creditingAccounts().find(({ toAcc }) => toAcc === chosen);
    if (account) this.creditAccount.set(account);
  }
}
