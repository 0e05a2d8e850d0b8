import { Component, inject } from '@angular/core';
import { Drafts } from '@shared/flow/drafts';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { ClaimDraft, StatusCheck } from './claim-drafts';
import { CLAIM_KIND } from './claim-kinds';

/** The menu of one kind of claim, and the frame of its screens. */
@Component({
  selector: 'kx-claim-menu',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class ClaimMenuComponent {
  private readonly drafts = inject(Drafts);
  private readonly kind = inject(CLAIM_KIND);

  protected readonly frame: MenuFrame = {
    address: this.kind.routes.menu,
    title: this.kind.key('TITLE'),
    back: this.kind.back,
    downtime: this.kind.serviceCode,
    entries: [
      { name: this.kind.key('CLAIM_APPLICATION'), address: this.kind.routes.input1 },
      { name: this.kind.key('STATUS_CHECKING'), address: this.kind.routes.status },
    ],
    // The line at the top reads like "one step back", and would cost the user all his documents.
    leaving: [
      {
        addresses: [
          this.kind.routes.input1,
          this.kind.routes.input2,
          this.kind.routes.confirmation,
        ],
        when: () => !!this.drafts.of(ClaimDraft).depositorIc(),
        question: 'SECURE.NOMINATION_HIBAH_SERVICES.LEAVE_CLAIM',
        // Documents take much memory.
        left: () => this.drafts.end(ClaimDraft),
      },
      {
        addresses: [this.kind.routes.status],
        when: () =>
          this.drafts
            .of(StatusCheck)
            .found.all()
            .some(({ nominationFileArray }) => nominationFileArray().some(Boolean)),
        question: 'SECURE.NOMINATION_HIBAH_SERVICES.LEAVE_DOCUMENTS',
        left: () => this.drafts.end(StatusCheck),
      },
    ],
  };
}
