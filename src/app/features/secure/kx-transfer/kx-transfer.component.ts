import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { NavService } from '@shared/nav/nav.service';
import { EmandateService } from './emandate/emandate.service';

const MENU = RouteConstant.SECURE_KXTRANSFER;

/** The payment services: their menu, and the frame of their screens. */
@Component({
  selector: 'kx-kx-transfer',
  imports: [MenuFrameComponent, RouterLink, TranslatePipe],
  template: `
    <kx-menu-frame [frame]="frame" />
    @if (nav.address() === frame.address) {
      <a class="secondary" skipLocationChange [routerLink]="favourites">
        {{ 'SECURE.FAVORITES.MY_FAVORITES' | translate }}
      </a>
    }
  `,
  styles: `
    a {
      display: flex;
      margin-top: var(--space-4);
    }
  `,
})
export class KxTransferComponent {
  private readonly emandate = inject(EmandateService);
  protected readonly nav = inject(NavService);

  protected readonly favourites = RouteConstant.SECURE_FAVORITES;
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
  };
}
