/*
 * Shows the validated application and submits it when the user confirms. Form and options are
 * taken from the draft when the page is created. After a submission a new draft begins that
 * carries over the options alone; going back instead merges the accepted record into the model of
 * the second step.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { asMailingAddress } from '@shared/particulars/application';
import { TEXTS } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { TrusteeDraft } from './trustee-draft';
import { TrusteeSummaryComponent } from './trustee-summary.component';

/** The child's application as the server accepted it. Confirm sends it back unchanged, without a TAC. */
@Component({
  selector: 'kx-account-opening-trustee-validation',
  imports: [ConfirmationComponent, TrusteeSummaryComponent],
  template: `
    <kx-confirmation [heading]="title" (confirmed)="gotoAck()" (back)="back()">
      <kx-trustee-summary [form]="form" [chosen]="chosen" />
    </kx-confirmation>
  `,
})
export class AccountOpeningTrusteeValidationComponent {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(TrusteeAccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly title = `${TEXTS}.HEADING`;
  private readonly draft = this.drafts.of(TrusteeDraft);
  /**
   * Held here as well as in the draft, so that both remain at hand after `begin` has started a new
   * one.
   */
  protected readonly form = this.draft.validated?.form ?? {};
  protected readonly chosen = this.draft.validated?.chosen ?? {};

  /**
   * `done` gives the options to the new draft, since the acknowledgement page reads them from
   * there and the old draft's entries are not carried over.
   */
  protected readonly gotoAck = finalSubmit({
    send: () => this.service.accOpenTrusteeAck(this.form),
    // The acknowledgement shows what he chose.
    done: () => (this.drafts.begin(TrusteeDraft).formSelectModel = this.chosen),
    unanswered: 'FLOW.MAYBE_RECEIVED',
    acknowledgement: RouteConstant.SECURE_ACC_OPEN_TRUSTEE + RouteConstant.ACKNOWLEDGEMENT,
  });

  /** The second step goes on with what was accepted. A copied address is not the child's other one. */
  protected back(): void {
    const { addTrusteeMailingAddress: isCopied, model } = this.draft;
    // Changes the model in place, because the second step reads that object. Later sources win:
    // the accepted form overwrites the model, and if the address was copied, the mailing fields
    // made from an empty record overwrite those. If it was not, the last argument is false, which
    // `Object.assign` skips.
    Object.assign(model ?? {}, this.form, isCopied && asMailingAddress({}));
    this.shared.navigate(RouteConstant.SECURE_ACC_OPEN_TRUSTEE_INPUT2);
  }
}
