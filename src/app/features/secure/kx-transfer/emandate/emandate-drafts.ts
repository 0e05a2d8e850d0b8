import { computed, inject, signal } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { Answers } from '@shared/flow/answers';
import { Ask } from '@shared/newest';
import { FpxReply } from '../fpx/fpx.records';
import { OWN, Recipient } from '../recipient/recipient';
import { CreditingListModel } from '../transfer/transfer.records';
import {
  ChangeEntries,
  Payer,
  RegistrationEntries,
  SelectedEmandateModel,
} from './emandate.records';
import { EmandateService } from './emandate.service';

/** A new mandate, from its first entry to the hand-off. */
export class RegistrationDraft {
  private readonly emandate = inject(EmandateService);
  private trxTypeList: readonly unknown[] = [];
  private ownAccounts: CreditingListModel = {};
  private readonly banks = new Answers<{ bank?: OptionModel | null }>(() => ({}));

  readonly payer = signal<Payer>({});
  readonly entries: RegistrationEntries = {};
  /** The optional details are open. */
  readonly optional = signal(false);
  // The favourites are loaded for a typed number too: the request carries the last list.
  readonly recipient = new Recipient(
    (ask) => this.load(ask),
    async (kind) =>
      kind === OWN ? this.ownAccounts : this.emandate.getCreditingAccountList(this.trxTypeList[1]),
  );
  /** Each kind of recipient has its own. */
  readonly payingBank = computed(() => this.banks.about(this.recipient.kind()?.key));
  /** The validation. */
  eMandateReqResp?: FpxReply;

  private async load(ask: Ask): Promise<void> {
    await Promise.all([
      // The menu may have failed to get them.
      this.emandate.bankList()?.length || ask(this.emandate.loadBankList()),
      this.payer().icNumber === undefined && this.loadPayer(ask),
    ]);
  }

  /** The payer is the holder of the first own account, whichever list the user looks at. */
  private async loadPayer(ask: Ask): Promise<void> {
    const { icNumber, mobileNumber, trxTypeList = [] } = await ask(this.emandate.getUserInfor());
    this.trxTypeList = trxTypeList;
    this.ownAccounts = await ask(this.emandate.getCreditingAccountList(trxTypeList[0]));
    const name = this.ownAccounts.creditingAccount?.ownAccount?.[0]?.toAccHolderName;
    this.payer.set({ name, icNumber, mobileNumber });
  }
}

/** The mandate that was chosen from the list, and what the server has prepared for its change or its end. */
export class ChosenMandate {
  emandateModel?: SelectedEmandateModel;
}

export class ChangeDraft {
  entries?: ChangeEntries;
}
