/*
 * Hands a fixed description of the queue menu to the shared menu frame, which does all the
 * drawing. A child page is offered in this menu only if it has an entry here, besides its route.
 */
import { Component } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';

@Component({
  selector: 'kx-zeq',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class ZeqComponent {
  protected readonly frame: MenuFrame = {
    address: RouteConstant.PUBLIC_ZEQ,
    title: 'ZEQ',
    back: 'Back to ZEQ',
    entries: [
      { name: 'Branch Selection', address: RouteConstant.PUBLIC_ZEQ_BRANCH_SELECTION },
      { name: 'Check In', address: RouteConstant.PUBLIC_ZEQ_CHECK_IN },
      { name: 'User Manual', address: RouteConstant.PUBLIC_ZEQ_USER_MANUAL },
    ],
  };
}
