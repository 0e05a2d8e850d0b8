import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel, OptionModel, newAmount } from '@core/tables/models';
import { later, startOfDay } from '@core/text/dates';
import { AccessibleService } from '@shared/flow/accessible.service';
import { isResumed } from '@shared/flow/step-up';
import { Opening } from '@shared/form/opening';
import { findOption } from '@shared/form/options';
import { newestOnly } from '@shared/newest';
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

const newRecord = (): PayTransferModel & { beneficiaryAlert: BeneficiaryAlertModel } => ({
  ...newTransfer(),
  beneficiaryAlert: { serviceCharges: newAmount() },
});

/** The choices of the transfer's input screen, what follows from them, and the record that they make. */
@Injectable()
export class TransferForm implements RecipientChoice {
  private readonly accessible = inject(AccessibleService);
  private readonly transfer = inject(TransferService);
  private readonly sentWith = this.transfer.takePresets();
  private readonly newestList = newestOnly();
  private readonly newestCheck = newestOnly();

  /** The texts and the amount: inputs write into it. */
  readonly record = signal(newRecord());

  readonly debiting = signal<DebitingListModel>({});
  readonly debitAccount = signal<DebitingAccountModel | null>(null);
  readonly transferEventType = signal<string | null>(null);

  readonly kind = signal<OptionModel | null>(OWN);
  private readonly crediting = signal<CreditingListModel['creditingAccount']>(undefined);
  readonly creditAccount = signal<CreditingAccountModel | null>(null);
  readonly thirdPartyAccount = signal<string | null>(null);

  readonly minDate = signal(new Date());
  readonly startDate = signal<Date | null>(this.minDate());
  readonly repeats = signal<boolean | null>(false);
  readonly frequency = signal<(typeof FREQUENCIES)[number] | null>(null);
  readonly endDate = signal<Date | null>(null);

  /** The optional details are open. */
  readonly optional = signal(false);
  /** The typed number that the user has already read over, with its name. */
  private confirmedNumber?: string;
  /** The last recipient who was chosen, or whose number was typed to its end. Until "Next" a number is only corrected. */
  private readonly recipient = linkedSignal<string | undefined, string | undefined>({
    source: () => {
      if (!this.isThirdParty()) return this.creditAccount()?.toAcc;
      const typed = this.thirdPartyAccount() ?? '';
      if (typed.length < ACCOUNT_DIGITS) return undefined;
      return typed === this.confirmedNumber ? typed : THIRD_PARTY.key;
    },
    computation: (recipient, former) => recipient ?? former?.value,
  });
  /** Where the recipient's notice goes. Another recipient doesn't get the notice of the one before. */
  readonly noticeEmail = linkedSignal<string | undefined, string | null | undefined>({
    source: this.recipient,
    computation: (_, former) => (former?.source ? undefined : former?.value),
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
  readonly opening = new Opening(() => Promise.all([this.checkAccess(), this.loadLists()]));

  constructor() {
    const { transferModel } = this.transfer;
    if (transferModel && isResumed()) this.restore(structuredClone(transferModel));
    else {
      // A transfer that was given up must not come back with a later step-up.
      this.transfer.transferModel = undefined;
      if (this.sentWith.to) this.kind.set(FAVOURITE);
    }
  }

  /** Begins again, also in the fields that are not shown. */
  clear(): void {
    const { debitingAccountList, transferEventTypeList } = this.debiting();
    this.record.set(newRecord());
    this.optional.set(false);
    this.debitAccount.set(debitingAccountList?.[0] ?? null);
    this.transferEventType.set(transferEventTypeList?.[0]?.key ?? null);
    this.kind.set(OWN);
    this.thirdPartyAccount.set(null);
    this.changeKind();
    this.changeEventType();
    this.noticeEmail.set(undefined);
  }

  /** No account sends to itself. */
  changeDebitAccount(): void {
    if (this.creditAccount()?.toAcc === this.debitAccount()?.accNo) this.creditAccount.set(null);
  }

  changeKind(): void {
    this.creditAccount.set(null);
    this.sentWith.to = undefined;
    this.isChecked = false;
    void this.opening.run();
  }

  changeRepetition(): void {
    this.minDate.set(this.earliestStart());
    this.startDate.set(this.minDate());
    this.frequency.set(null);
    this.endDate.set(null);
  }

  changeEventType(): void {
    this.repeats.set(false);
    this.changeRepetition();
  }

  /** Closing the optional details empties them. */
  showOptional(shown: boolean): void {
    this.optional.set(shown);
    if (shown) return;
    const record = this.record();
    record.otherPaymentDetails = undefined;
    this.noticeEmail.set(undefined);
  }

  /** Midnight may have passed since the form was opened. A "today" that the user never picked moves on. */
  followTheClock(): void {
    const isUntouched = !this.repeats() && this.startDate() === this.minDate();
    this.minDate.set(this.earliestStart());
    if (isUntouched) this.startDate.set(this.minDate());
  }

  /** The record that is sent: a copy, which no later key reaches. */
  build(): PayTransferModel {
    const { beneficiaryAlert, amount, ...texts } = structuredClone(this.record());
    const email = this.noticeEmail();
    const [start, end, frequency] = [this.startDate(), this.endDate(), this.frequency()?.key];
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

  private restore(record: PayTransferModel): void {
    const { creditingAccount = {}, schedule = {} } = record;
    this.record.set({
      ...record,
      beneficiaryAlert: record.beneficiaryAlert ?? { serviceCharges: newAmount() },
    });
    this.isAllowToAccess.set(true);
    this.isChecked = true;
    this.debitAccount.set(record.debitingAccount);
    this.transferEventType.set(record.transferEventType ?? null);
    this.kind.set(this.transfer.selectedToType ?? OWN);
    this.creditAccount.set(this.isThirdParty() ? null : creditingAccount);
    this.confirmedNumber = record.thirdPartyAccount;
    this.thirdPartyAccount.set(record.thirdPartyAccount ?? null);
    this.startDate.set(schedule.startDate ?? null);
    this.repeats.set(!!schedule.repeatType);
    this.minDate.set(this.earliestStart());
    this.frequency.set(findOption(schedule.repeatType, FREQUENCIES) ?? null);
    this.endDate.set(schedule.endDate ?? null);
    this.noticeEmail.set(record.beneficiaryAlert?.email);
    this.optional.set(!!(record.otherPaymentDetails || this.noticeEmail()));
  }

  /** A refusal leaves the user here, where he can choose another kind of recipient. */
  private async checkAccess(): Promise<void> {
    if (this.isChecked) return;
    const service =
      this.kind() === OWN
        ? ServiceCode.TRANSFER_KX_TO_KX_OWN_ACC
        : ServiceCode.TRANSFER_KX_TO_KX_THIRD_PARTY_ACC;
    try {
      await this.newestCheck(this.accessible.validateGeneralAccessibleService(service));
      this.isChecked = true;
    } finally {
      this.isAllowToAccess.set(this.isChecked);
    }
  }

  private async loadLists(): Promise<void> {
    if (!this.debiting().debitingAccountList) await this.loadDebitingAccounts();
    await this.loadCreditingAccounts();
  }

  private async loadDebitingAccounts(): Promise<void> {
    const debiting = await this.newestList(
      this.transfer.getDebitingAccountList('fundTransferTrxType'),
    );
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

  private async loadCreditingAccounts(): Promise<void> {
    if (this.isThirdParty() || !this.kind()) return;
    const chosen = this.creditAccount()?.toAcc ?? this.sentWith.to?.accNumber;
    // Should the call fail, the accounts of the kind before must not pass for these.
    this.crediting.set(undefined);
    const type = recipientType(this.debiting().fundTransferTrxType, this.kind());
    const { creditingAccount } = await this.newestList(this.transfer.getCreditingAccountList(type));
    this.crediting.set(creditingAccount);
    const account = chosen && this.creditingAccounts().find(({ toAcc }) => toAcc === chosen);
    if (account) this.creditAccount.set(account);
  }
}
