import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { DisclaimerComponent } from '@shared/disclaimer.component';
import { finalSubmit } from '@shared/flow/final-submit';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { NominationHibahService } from '../nomination-hibah.service';
import { CLAIM_KIND } from './claim-kinds';
import { ClaimParticularsComponent } from './claim-particulars.component';
import { TO_CONFIRM } from './claim-rows';
import { DisclaimerCategory, NominationClaimApplicationModel } from './claim.records';

/** The whole claim to read over, with the declaration to tick. */
@Component({
  selector: 'kx-claim-application-confirmation',
  imports: [ClaimParticularsComponent, DisclaimerComponent, FORM_KIT, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ kind.key('CLAIM_APPLICATION') | translate }}</h1>
      <kx-claim-particulars [claim]="model" [particulars]="particulars" whole />
      @if (model.disclaimerMessage; as message) {
        <kx-form-section [heading]="kind.key('APPLICANT_ACKNOWLEDGEMENT')">
          <kx-tick-field label="" [record]="model" member="termConditions" required>
            <kx-disclaimer [message]="message" />
          </kx-tick-field>
        </kx-form-section>
      }
      <kx-form-foot
        quiet="COMMON.BUTTON.BACK"
        (pressed)="showConfirmationPopUp()"
        (quietPressed)="goBack()"
      />
    </form>
  `,
})
export class ClaimConfirmationComponent {
  private readonly popups = inject(PopupsService);
  private readonly service = inject(NominationHibahService);
  private readonly shared = inject(SharedService);

  protected readonly kind = inject(CLAIM_KIND);
  protected readonly model = this.service.draft.confirmed as NominationClaimApplicationModel;
  protected readonly particulars = TO_CONFIRM;

  constructor() {
    pageTitle(this.kind.key('CLAIM_APPLICATION'));
    this.model.disclaimerMessage = this.service.getDisclaimerMessageByCategoryID(
      DisclaimerCategory.CONFIRMATION,
    );
  }

  private readonly submit = finalSubmit({
    send: () => this.service.submitNominationClaim(this.kind, { ...this.model }),
    done: (reply) => {
      // Where the answer lacks the claim, the one that was sent stands in for it, without the files' contents.
      const filed = reply.result ?? { ...this.model, nominationFileModel: undefined };
      reply.result = { ...filed, tncContent: this.model.tncContent };
      this.service.initSession();
    },
    acknowledgement: this.kind.routes.acknowledgement,
  });

  protected showConfirmationPopUp(): void {
    this.popups.ask(this.kind.key('COMFIRMATION_POP_UP_MSG'), () => void this.submit());
  }

  /** The tick stays given, whatever is changed on the second step. */
  protected goBack(): void {
    const { draft } = this.service;
    const { disclaimerMessage, termConditions } = this.model;
    draft.validated = { ...draft.validated, disclaimerMessage, termConditions };
    draft.confirmed = undefined;
    this.shared.navigate(this.kind.routes.input2);
  }
}
