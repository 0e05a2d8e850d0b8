/*
 * Describes the club's section as one `frame` object that the shared menu frame draws. Both the
 * entries and the questions on leaving are derived from `FLOWS`, so a flow added there gets both.
 * The `run` of a flow's entry starts a new draft and loads its form, without which the routes of
 * that flow's steps don't open.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { KelabNobiService } from './kelab-nobi.service';
import { MembershipDraft } from './membership/membership-draft';
import { MAINTENANCE, MembershipFlow, REGISTRATION } from './membership/membership-flows';

const FLOWS = [REGISTRATION, MAINTENANCE];

/** The club's menu, and the frame of its screens. */
@Component({
  selector: 'kx-kelab-nobi',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class KelabNobiComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(KelabNobiService);

  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_KELAB_NOBI,
    title: 'SECURE.KELAB_NOBI.TITLE',
    back: 'SECURE.KELAB_NOBI.BACK_TO_KELAB_NOBI',
    needsMobileNumber: 'error',
    entries: [
      // They serve pupils too: only the form tells the member's level.
      ...FLOWS.map((flow) => ({
        name: flow.texts.studyTitle,
        address: flow.routes.input,
        run: () => this.beforeRoute(flow),
      })),
      {
        name: 'SECURE.KELAB_NOBI.E_MEMBERSHIP_CARD',
        address: RouteConstant.SECURE_KELAB_NOBI_MEMBERSHIP_CARD,
      },
      {
        name: 'SECURE.KELAB_NOBI.NOBI_ACTIVITY',
        address: RouteConstant.SECURE_KELAB_NOBI_ACTIVITY,
      },
      {
        name: 'SECURE.KELAB_NOBI.DIRECTORY_LOCATOR',
        address: RouteConstant.SECURE_KELAB_NOBI_LOCATOR,
      },
    ],
    leaving: FLOWS.map(({ routes, texts }) => ({
      addresses: [routes.input, routes.validation],
      question: texts.leave,
    })),
  };

  /** Loads the form for the user's own account. */
  private async beforeRoute(flow: MembershipFlow): Promise<void> {
    const accounts = await this.service.getAccounts();
    // Takes the first account of type 'PA'. If there is none, the empty object goes on and the
    // form is asked for with an empty account id and no type.
    const primaryKxAcc = accounts.find(({ accType }) => accType === 'PA') ?? {};
    // Awaited, so that the draft has its flow and form by the time this resolves. The last
    // argument is the flow's transaction type here, but an empty text when the account was picked
    // on the selection screen.
    await this.drafts.begin(MembershipDraft).load(flow, primaryKxAcc, flow.transactionType);
  }
}
