/*
 * Describes the menu of the payment services as data and leaves the drawing to the shared frame.
 * Entries differ in their address, an optional explanation and, for the registration of a mandate,
 * a call that loads the banks.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { EmandateService } from './emandate/emandate.service';

/**
 * Prefix of the addresses inside this area. The last entry and the link to the favourites lie
 * outside it and go without.
 */
const MENU = RouteConstant.SECURE_KXTRANSFER;

/** The payment services: their menu, and the frame of their screens. */
@Component({
  selector: 'kx-kx-transfer',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class KxTransferComponent {
  /**
   * Injected here because `run` is called later, when `inject` would no longer have a context to
   * work in.
   */
  private readonly emandate = inject(EmandateService);

  protected readonly frame: MenuFrame = {
    address: MENU,
    title: 'SECURE.TRANSFER.TITLE',
    needsMobileNumber: 'error',
    entries: [
      {
        name: 'SECURE.TRANSFER.FUND_TRANSFER',
        address: MENU + RouteConstant.SECURE_TRANSFER,
      },
      {
        name: 'SECURE.TRANSFER.FPX_TITLE',
        address: MENU + RouteConstant.SECURE_TRANSFER_FPX_INPUT,
        info: 'SECURE.TRANSFER.FPX_TITLE_TOOLTIPS',
      },
      {
        name: 'SECURE.EMANDATE.DD_REGISTRATION',
        address: MENU + RouteConstant.SECURE_TRANSFER_EMANDATE_REG,
        info: 'SECURE.EMANDATE.EMANDATE_TOOLTIPS',
        // The registration opens without the banks too; it shows what it has.
        run: () => this.emandate.loadBankList().catch(() => undefined),
      },
      {
        name: 'SECURE.EMANDATE.DD_MAINTENANCE_TERMINATION',
        address: MENU + RouteConstant.SECURE_TRANSFER_EMANDATE_MAINTENANCE,
      },
      { name: 'SECURE.TTEAPP.TITLE', address: RouteConstant.SECURE_TTEAPP },
    ],
    seeAlso: { name: 'SECURE.FAVORITES.MY_FAVORITES', address: RouteConstant.SECURE_FAVORITES },
  };
}
