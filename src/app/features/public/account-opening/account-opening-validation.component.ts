import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { asMailingAddress } from '@shared/particulars/application';
import { AccountOpeningDraft } from './account-opening-draft';
import { AccountOpeningSummaryComponent } from './account-opening-summary.component';
import { TEXTS } from './account-opening.records';
import { AccountOpeningService } from './account-opening.service';

/** The application as the server accepted it. Confirm sends it back unchanged. */
@Component({
  selector: 'kx-account-opening-validation',
  imports: [AccountOpeningSummaryComponent, ConfirmationComponent],
  template: `
    <kx-confirmation [heading]="title" (confirmed)="goToAck()" (back)="goToStep2()">
      <kx-account-opening-summary [record]="accModel" [answers]="answers" />
    </kx-confirmation>
  `,
})
export class AccountOpeningValidationComponent {
  private readonly draft = inject(Drafts).of(AccountOpeningDraft);
  private readonly service = inject(AccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly title = `${TEXTS}.TITLE`;
  protected readonly accModel = this.draft.model ?? {};
  protected readonly answers = this.draft.answers;

  protected readonly goToAck = finalSubmit({
    send: () => this.service.primaryAccOpenSubmit(this.accModel),
    unanswered: 'FLOW.MAYBE_RECEIVED',
    acknowledgement: RouteConstant.PUBLIC_ACCOUNT_OPENING_ACKNOWLEDGEMENT,
  });

  /** The second step goes on with what was accepted. */
  protected goToStep2(): void {
    const { entries, flags } = this.draft;
    // It may have only the labels of his choices, and in the place of his mailing address the permanent one.
    Object.assign(
      entries ?? {},
      this.accModel,
      this.answers?.accOptionModel,
      flags.addMailingAddress && asMailingAddress({}),
    );
    this.shared.navigate(RouteConstant.PUBLIC_ACCOUNT_OPENING_INPUT2);
  }
}
