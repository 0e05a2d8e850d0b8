import { inject, signal } from '@angular/core';
import { Recipient, THIRD_PARTY, recipientType } from '../recipient/recipient';
import { DebitingListModel } from '../transfer/transfer.records';
import { FpxValidateReqModel, FpxValidateResModel } from './fpx.records';
import { FpxService } from './fpx.service';

/** A payment from another bank, from its first entry to the hand-off. */
export class FpxDraft {
  private readonly fpx = inject(FpxService);

  readonly payment: FpxValidateReqModel = {};
  readonly debiting = signal<DebitingListModel>({});
  readonly recipient = new Recipient(
    async (ask) => {
      if (!this.debiting().debitingAccountList)
        this.debiting.set(await ask(this.fpx.getDebitingAccountList()));
    },
    async (kind) =>
      kind === THIRD_PARTY
        ? {}
        : this.fpx.getCreditingAccountList(
            recipientType(this.debiting().fundTransferTrxType, kind),
          ),
  );
  /** The latest validation: the first for the confirmation, the second for the hand-off. */
  fpxTransferValResModel?: FpxValidateResModel;
}
