/*
 * Sets up the menu of the three takaful screens and the frame around them, all as one object for
 * the shared menu frame. Titles and first addresses come from the two flows, so a menu entry can't
 * differ from the flow that it opens.
 */
import { Component } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { MAINTENANCE, REGISTRATION } from './takaful-flows';

/** The takaful plans' menu, and the frame of their screens. */
@Component({
  selector: 'kx-takaful-saving-plan',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class TakafulSavingPlanComponent {
  /**
   * The questions on leaving go by address. Registration lists its first step too, while
   * maintenance starts at input2, so leaving its input1 doesn't bring up that question.
   */
  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_TAKAFUL,
    title: 'SECURE.TAKAFUL.TITLE',
    back: 'SECURE.TAKAFUL.BACK_TO_TAKAFUL',
    entries: [
      { name: REGISTRATION.title, address: REGISTRATION.input1 },
      { name: MAINTENANCE.title, address: MAINTENANCE.input1 },
      {
        name: 'SECURE.TAKAFUL.STATUS_CHECKING',
        address: RouteConstant.SECURE_TAKAFUL_STATUS_CHECKING,
      },
    ],
    needsMobileNumber: 'notice',
    downtime: ServiceCode.TAKAFUL_REGISTRATION,
    leaving: [
      {
        addresses: [
          REGISTRATION.input1,
          REGISTRATION.input2,
          REGISTRATION.input3,
          REGISTRATION.confirmation,
        ],
        question: 'SECURE.TAKAFUL.CONFIRMATION_MESSAGE_REGISTRATION',
      },
      {
        addresses: [MAINTENANCE.input2, MAINTENANCE.input3, MAINTENANCE.confirmation],
        question: 'SECURE.TAKAFUL.CONFIRMATION_MESSAGE_MAINTENANCE',
      },
    ],
  };
}
