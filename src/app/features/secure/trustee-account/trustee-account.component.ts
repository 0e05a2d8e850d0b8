import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { isTouched } from '@shared/flow/leaving';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { TrusteeDraft } from './account-opening-trustee/trustee-draft';

/** The menu for children's accounts, and the frame of its pages. */
@Component({
  selector: 'kx-trustee-account',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class TrusteeAccountComponent {
  private readonly drafts = inject(Drafts);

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
        // Or a step-up login has brought the entries back.
        when: () =>
          isTouched() || Object.values(this.drafts.of(TrusteeDraft).identity).some(Boolean),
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
