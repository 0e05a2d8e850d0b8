import { computed, inject, signal } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel, OptionModel, newAmount } from '@core/tables/models';
import { AccessibleService } from '@shared/flow/accessible.service';
import { TacDetails } from '@shared/flow/otp.service';
import { chosenAgain } from '@shared/form/account-field.component';
import { amountOf } from '@shared/text/money';
import { OWN, Recipient, THIRD_PARTY, recipientType } from '../recipient/recipient';
import { Schedule } from './transfer-schedule';
import {
  DebitingListModel,
  PayTransferModel,
  TransferValidationReply,
  newTransfer,
} from './transfer.records';
import { TransferService } from './transfer.service';

/** A transfer, from its first entry to its confirmation. */
export class TransferDraft {
  private readonly accessible = inject(AccessibleService);
  private readonly transfer = inject(TransferService);

  /** The texts and the amount. */
  readonly record = newTransfer();
  readonly debiting = signal<DebitingListModel>({});
  readonly debitAccount = signal<DebitingAccountModel | null>(null);
  readonly recipient = new Recipient(
    async (ask) => this.isLoaded || ask(this.loadDebitingAccounts()),
    async (kind) => {
      const type = recipientType(this.debiting().fundTransferTrxType, kind);
      const [lists] = await Promise.all([
        kind === THIRD_PARTY ? {} : this.transfer.getCreditingAccountList(type),
        this.checkAccess(kind),
      ]);
      return lists;
    },
    () => this.debitAccount()?.accNo,
  );
  readonly schedule = new Schedule();
  /** The optional details are open. */
  readonly optional = signal(false);

  /** The transfer as it was validated. */
  transferModel?: PayTransferModel;
  validateTransferInputRes?: TransferValidationReply;
  otpInfo: TacDetails = {};

  /** The server lets the user transfer to this kind of recipient. */
  readonly isAllowToAccess = signal(false);
  private checkedKind?: OptionModel;
  private isLoaded = false;

  readonly balance = computed(() => amountOf(this.debitAccount()?.accBal));
  readonly toAccIsOwn = computed(
    () =>
      this.recipient.isThirdParty() &&
      !!this.debiting().debitingAccountList?.some(
        ({ accNo }) => accNo === this.recipient.thirdPartyAccount(),
      ),
  );

  /** With the accounts that another screen sends along, and the balances of now. */
  open({ from, to }: ReturnType<TransferService['takePresets']>, entry?: Promise<boolean>): void {
    if (from) this.debitAccount.set({ accNo: from.accNumber });
    if (to) this.recipient.beginWith(to);
    this.isLoaded = false;
    void this.recipient.opening.run(entry);
  }

  /** The record that is sent: a copy, which no later key reaches. */
  build(): PayTransferModel {
    const { amount, ...texts } = structuredClone(this.record);
    const { creditAccount, email, thirdPartyAccount } = this.recipient.chosen();
    return {
      ...texts,
      amount,
      localAmount: amount,
      beneficiaryAlert: { serviceCharges: newAmount(), email, sendEmail: !!email },
      debitingAccount: this.debitAccount() ?? {},
      creditingAccount: thirdPartyAccount
        ? {
            recipientType: recipientType(this.debiting().fundTransferTrxType, THIRD_PARTY)
              ?.recipientType,
            creditingType: 'open',
            currencyCode: 'MYR',
            toAcc: thirdPartyAccount,
          }
        : { ...creditAccount },
      thirdPartyAccount: thirdPartyAccount || undefined,
      transferEventType: this.schedule.transferEventType() ?? undefined,
      schedule: this.schedule.build(),
    };
  }

  private async loadDebitingAccounts(): Promise<void> {
    const debiting = await this.transfer.getDebitingAccountList({}, 'fundTransferTrxType');
    const { debitingAccountList: accounts = [], transferEventTypeList: types = [] } = debiting;
    this.debiting.set(debiting);
    this.transfer.transferEventTypeList = types;
    this.schedule.transferEventType.update((key) => key ?? types[0]?.key ?? null);
    this.debitAccount.update((chosen) => chosenAgain(accounts, chosen) ?? null);
    this.isLoaded = true;
  }

  /** A refusal leaves the user here, where he can choose another kind of recipient. */
  private async checkAccess(kind: OptionModel): Promise<void> {
    if (kind === this.checkedKind) return;
    const tell = (isAllowed: boolean) => {
      if (kind !== this.recipient.kind()) return;
      this.checkedKind = isAllowed ? kind : undefined;
      this.isAllowToAccess.set(isAllowed);
    };
    try {
      await this.accessible.validateGeneralAccessibleService(
        kind === OWN
          ? ServiceCode.TRANSFER_KX_TO_KX_OWN_ACC
          : ServiceCode.TRANSFER_KX_TO_KX_THIRD_PARTY_ACC,
      );
      tell(true);
    } catch (failure) {
      tell(false);
      throw failure;
    }
  }
}
