import { Component, DestroyRef, OnInit, inject, signal } from '@angular/core';
import { clearAfterAbsence } from '@core/session/absence';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { FpxInfoResModel } from '@features/secure/kx-transfer/fpx/fpx.records';
import { FpxService } from '@features/secure/kx-transfer/fpx/fpx.service';
import { Receipt } from '@shared/flow/acknowledgement';
import { AcknowledgementComponent } from '@shared/flow/acknowledgement.component';
import { PoweredByComponent } from '@shared/flow/powered-by.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { Submitted } from '@shared/flow/submitted';
import { FpxResult, resultOf, untold } from './fpx-results';

/** Where the FPX network sends the user back to: how his payment or mandate has ended. It needs no login. */
@Component({
  selector: 'kx-acknowledgement-page',
  imports: [AcknowledgementComponent, PoweredByComponent, RowsComponent],
  template: `
    @if (shown(); as result) {
      <kx-acknowledgement [table]="result.table" [submitted]="result.info" [receipt]="receipt">
        <kx-rows class="card" [rows]="result.details" [record]="result.info.record" />
        <kx-powered-by />
      </kx-acknowledgement>
    }
  `,
})
export class AcknowledgementPageComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly fpx = inject(FpxService);
  private readonly shared = inject(SharedService);
  private readonly id = this.shared.fpxTxnId;
  private readonly untold = untold();

  protected readonly shown = signal<(FpxResult & { info: Submitted<FpxInfoResModel> }) | null>(
    null,
  );
  protected readonly receipt: Receipt<FpxInfoResModel> = {
    download: ({ fpxTxnId, trxType }) =>
      this.fpx.downloadAck({ fpxTrxId: fpxTxnId, transactionType: trxType }),
    fileName: 'receipt.pdf',
    always: true,
  };

  constructor() {
    // The next person at a shared browser gets nothing of it by loading the page anew.
    this.destroyRef.onDestroy(() => history.replaceState(history.state, '', '/'));
    // A login that ended meanwhile is told on the way inside.
    clearAfterAbsence(
      () => this.shared.navigate(RouteConstant.SECURE),
      () => !!this.shown(),
    );
  }

  ngOnInit(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    // He has closed his bank's page.
    if (this.id === undefined) return this.show({});
    try {
      this.show(await this.fpx.getFpxInfo(this.id));
    } catch (failure) {
      this.show({});
      throw failure;
    }
  }

  private show(info: FpxInfoResModel): void {
    this.shown.set({ ...resultOf(info, this.untold), info: new Submitted(info) });
  }
}
