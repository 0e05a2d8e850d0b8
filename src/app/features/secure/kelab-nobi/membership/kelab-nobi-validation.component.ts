/*
 * Shows the validated record to be read over and sends it on confirmation. From here a flow goes
 * forward to its acknowledgement, with the outcome stored in the draft, or back to the form with
 * the validated values.
 */
import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { RowsComponent } from '@shared/flow/rows.component';
import { KelabNobiRegResponseModel } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipDetailsComponent } from './membership-details.component';
import { MembershipDraft } from './membership-draft';
import { membershipRows } from './membership-rows';
import { titleOf } from './membership-rules';

/** A registration or a maintenance to read over. It needs no TAC. */
@Component({
  selector: 'kx-kelab-nobi-validation',
  imports: [ConfirmationComponent, MembershipDetailsComponent, RowsComponent, TranslatePipe],
  template: `
    <kx-confirmation [heading]="title" (confirmed)="confirmRegistration()" (back)="amend()">
      <p [innerHTML]="'SECURE.KELAB_NOBI.VALIDATION_MESSAGE' | translate"></p>
      <kx-rows class="card" [rows]="membershipRows" [record]="validation.result" />
      <kx-membership-details />
    </kx-confirmation>
  `,
})
export class KelabNobiValidationComponent {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);
  private readonly draft = inject(Drafts).of(MembershipDraft);
  private readonly flow = this.draft.flow;

  /**
   * The guard opens this step only with a validated record in the draft, which is what the cast
   * relies on. Held here, it stays the validated reply even after `done` has replaced the one in
   * the draft.
   */
  protected readonly validation = this.draft.kelabNobiRegModel as KelabNobiRegResponseModel;
  protected readonly title = titleOf(this.flow, this.draft.nobiType);
  protected readonly membershipRows = membershipRows(this.flow);

  /**
   * `done` has to leave the draft without a form and with an outcome, as the guard of the
   * acknowledgement demands both.
   */
  protected readonly confirmRegistration = finalSubmit({
    send: async () => (await this.service.insertKelabNobi(this.flow, this.validation)).result,
    done: (result) => {
      this.draft.form = undefined;
      this.draft.kelabNobiRegModel = { result };
    },
    acknowledgement: this.flow.routes.acknowledgement,
  });

  /** The form goes on with what was accepted. */
  protected amend(): void {
    // Writes into the draft's own form object, which the input screen takes up again. Fields
    // missing from the reply keep their value; nested parts such as `schoolInfo` are replaced
    // whole.
    Object.assign(this.draft.form ?? {}, this.validation.result);
    this.shared.navigate(this.flow.routes.input, 'back');
  }
}
