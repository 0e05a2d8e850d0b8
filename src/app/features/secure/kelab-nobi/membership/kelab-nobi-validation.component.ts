import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { ConfirmationComponent } from '@shared/flow/confirmation.component';
import { finalSubmit } from '@shared/flow/final-submit';
import { RowsComponent } from '@shared/flow/rows.component';
import { KelabNobiRegResponseModel } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipDetailsComponent } from './membership-details.component';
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
  private readonly flow = this.service.flow;

  protected readonly validation = this.service.kelabNobiRegModel as KelabNobiRegResponseModel;
  protected readonly title = titleOf(this.flow, this.service.nobiType);
  protected readonly membershipRows = membershipRows(this.flow);

  protected readonly confirmRegistration = finalSubmit({
    send: async () => (await this.service.insertKelabNobi(this.validation)).result,
    done: (result) => this.service.keep('submitted', { result }),
    acknowledgement: this.flow.routes.acknowledgement,
  });

  protected amend(): void {
    this.shared.navigate(this.flow.routes.input);
  }
}
