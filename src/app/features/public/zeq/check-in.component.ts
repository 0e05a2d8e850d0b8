/*
 * Turns a scanned QR code into a ticket that the visitor can look at and confirm. The scanned text
 * goes into the ticket signal after a pause, and that signal alone decides whether the layer is
 * open. Closing the layer sets it back to undefined, so the next scan can open it again.
 * Confirming shows a message and goes to the menu; the rows below the ticket are fixed samples.
 */
import { Component, inject, signal } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { QrScannerService } from '@core/qr-scanner.service';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { IconComponent } from '@shared/icon.component';
import { LayerComponent } from '@shared/layer.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { FUND, SERVICE } from './samples';
import { TicketsComponent } from './tickets.component';

/** Time for the page to come back after the camera. */
const PAUSE = 1000;

/**
 * The layer's heading and rows do not depend on the scan, only the ticket number does. The tickets
 * element takes a string, so the template gives it an empty text while the ticket is undefined.
 */
@Component({
  selector: 'kx-check-in',
  imports: [IconComponent, LayerComponent, RowsComponent, TicketsComponent],
  template: `
    <div class="page">
      <h1>Check In</h1>
      <button type="button" class="card" (click)="scan()">
        <kx-icon name="qr" />
        Tap to scan QR code
      </button>
    </div>

    <kx-layer [open]="ticket() !== undefined" [heading]="fund" (closed)="ticket.set(undefined)">
      <kx-tickets [own]="ticket() ?? ''" />
      <kx-rows [rows]="rows" [record]="{}" />
      <div class="foot buttons">
        <button type="button" class="primary" (click)="checkIn()">Check In</button>
      </div>
    </kx-layer>
  `,
  styles: `
    .card {
      align-items: center;
      width: 100%;
      padding-block: var(--space-7);
      border: 0;
      font-weight: 600;
    }

    .card kx-icon {
      color: var(--brand);
      font-size: 4rem;
    }
  `,
})
export class CheckInComponent {
  private readonly modal = inject(CommonModalService);
  private readonly qrScanner = inject(QrScannerService);
  private readonly shared = inject(SharedService);

  protected readonly fund = FUND;
  /** What was scanned: a text that anybody may have printed. */
  protected readonly ticket = signal<string | undefined>(undefined);
  /**
   * None of the values reads the record it is given, so the template passes an empty one.
   */
  protected readonly rows: readonly Row<object>[] = [
    { label: 'Customers waiting', value: () => '2' },
    { label: 'Counter', value: () => SERVICE },
    { label: 'Branch', value: () => FUND },
    { label: 'Requested on', value: () => 'DD/MM/YYYY HH:MM:SS AA' },
  ];

  constructor() {
    pageTitle('Check In');
  }

  protected readonly scan = onTap(async () => {
    const text = await this.qrScanner.activateQrScanner();
    // Only undefined ends the scan here, and the layer then stays as it was. An empty text would
    // pass and open the layer, since the template compares with undefined.
    if (text === undefined) return;
    // The ticket is set 1000 ms after the scanner has answered, so the layer does not open before
    // that.
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    this.ticket.set(text);
  });

  protected checkIn(): void {
    this.modal.showErrorPopup(`You have successfully checked in to ${FUND}.`);
    this.shared.navigate(RouteConstant.PUBLIC_ZEQ);
  }
}
