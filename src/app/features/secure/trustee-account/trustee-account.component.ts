import { Component } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent, isTouched } from '@shared/flow/menu-frame.component';

/** The menu for children's accounts, and the frame of its pages. */
@Component({
  selector: 'kx-trustee-account',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class TrusteeAccountComponent {
  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_TRUSTEE_ACCOUNT,
    title: 'SECURE.TRUSTEE_ACCOUNT.TITLE',
    back: 'SECURE.TRUSTEE_ACCOUNT.BACK_TO_TRUSTEE_ACCOUNT',
    needsMobileNumber: 'notice',
    entries: [
      { name: 'SECURE.ACC_OPEN_TRUSTEE.HEADING', address: RouteConstant.SECURE_ACC_OPEN_TRUSTEE },
      {
        name: 'SECURE.TRUSTEE_ADULT_CONVERSION.TITLE',
        address: RouteConstant.SECURE_TRUSTEE_ADULT_CONVERSION_INPUT1,
      },
    ],
    leaving: [
      {
        addresses: [RouteConstant.SECURE_ACC_OPEN_TRUSTEE],
        when: isTouched,
        question: 'SECURE.ACC_OPEN_TRUSTEE.LEAVE',
      },
      {
        addresses: [
          RouteConstant.SECURE_ACC_OPEN_TRUSTEE_INPUT2,
          RouteConstant.SECURE_ACC_OPEN_TRUSTEE + RouteConstant.VALIDATION,
        ],
        question: 'SECURE.ACC_OPEN_TRUSTEE.LEAVE',
      },
    ],
  };
}
