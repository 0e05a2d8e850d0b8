import { Component } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';

/** The two kinds of registration: of the user with his companions, and of his wards. */
@Component({
  selector: 'kx-hajj-registration-index',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class HajjRegistrationIndexComponent {
  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_HAJJ_SERVICES_HAJJ_REISTRATION_INDEX,
    title: 'SECURE.HAJJ_SERVICES.REGISTRATION',
    downtime: ServiceCode.HAJJ_REGISTRATION,
    entries: [
      {
        name: 'SECURE.HAJJ_SERVICES.REGISTRATION',
        address: RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION,
      },
      {
        name: 'SECURE.HAJJ_SERVICES.TRUSTEE_HAJJ_REGISTRATION',
        address: RouteConstant.SECURE_HAJJ_SERVICES_TRUSTEE_HAJJ_REGISTRATION,
      },
    ],
  };
}
