/*
 * Hands the shared menu frame one fixed record: the section's address and title, the label for
 * going back, and three entries. The addresses of the two claim menus come from the claim kinds,
 * so a change of their routes reaches this menu by itself, while the nominee entry takes its
 * address from the route table.
 */
import { Component } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { HIBAH_AMANAH, NOMINATION } from './claim/claim-kinds';

/** Nominees and claims: their menu, and the frame of their screens. */
@Component({
  selector: 'kx-nomination-hibah-services',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class NominationHibahServicesComponent {
  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_NOMINATION_HIBAH_SERVICE,
    title: 'SECURE.NOMINATION_HIBAH_SERVICES.TITLE',
    back: 'SECURE.NOMINATION_HIBAH_SERVICES.BACK_TO_NOMINATION_HIBAH_SERVICES',
    needsMobileNumber: 'notice',
    entries: [
      { name: 'SECURE.NOMINEE.TITLE', address: RouteConstant.SECURE_NOMINEE },
      { name: 'SECURE.NOMINATION.TITLE', address: NOMINATION.routes.menu },
      { name: 'SECURE.HIBAH_AMANAH.TITLE', address: HIBAH_AMANAH.routes.menu },
    ],
  };
}
