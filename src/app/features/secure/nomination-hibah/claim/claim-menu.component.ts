import { Component, inject } from '@angular/core';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { NominationHibahService } from '../nomination-hibah.service';
import { CLAIM_KIND } from './claim-kinds';

/** The menu of one kind of claim, and the frame of its screens. */
@Component({
  selector: 'kx-claim-menu',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class ClaimMenuComponent {
  private readonly kind = inject(CLAIM_KIND);
  private readonly service = inject(NominationHibahService);

  protected readonly frame: MenuFrame = {
    address: this.kind.routes.menu,
    title: this.kind.key('TITLE'),
    back: this.kind.back,
    downtime: this.kind.serviceCode,
    entries: [
      { name: this.kind.key('CLAIM_APPLICATION'), address: this.kind.routes.input1 },
      { name: this.kind.key('STATUS_CHECKING'), address: this.kind.routes.status },
    ],
    chosen: () => this.service.initSession(),
    // The line at the top reads like "one step back", and would cost the user all his documents.
    leaving: [
      {
        addresses: [
          this.kind.routes.input1,
          this.kind.routes.input2,
          this.kind.routes.confirmation,
        ],
        when: () => !!this.service.draft.depositorIc(),
        question: 'SECURE.NOMINATION_HIBAH_SERVICES.LEAVE_CLAIM',
        left: () => this.service.initSession(),
      },
      {
        addresses: [this.kind.routes.status],
        when: () => this.service.statusCheck.holdsEntries(),
        question: 'SECURE.NOMINATION_HIBAH_SERVICES.LEAVE_CLAIM',
        left: () => this.service.initSession(),
      },
    ],
  };
}
