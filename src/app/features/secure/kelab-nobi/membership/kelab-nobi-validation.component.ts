import { Component, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { finalSubmit } from '@shared/flow/final-submit';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { KelabNobiRegResponseModel } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipDetailsComponent } from './membership-details.component';
import { membershipRows } from './membership-rows';
import { titleOf } from './membership-rules';

/** A registration or a maintenance to read over. It needs no TAC. */
@Component({
  selector: 'kx-kelab-nobi-validation',
  imports: [FormFootComponent, MembershipDetailsComponent, RowsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ title | translate }}</h1>
    <p [innerHTML]="'SECURE.KELAB_NOBI.VALIDATION_MESSAGE' | translate"></p>
    <kx-rows class="card" [rows]="membershipRows" [record]="validation.result" />
    <kx-membership-details />
    <kx-form-foot
      label="COMMON.BUTTON.CONFIRM"
      quiet="COMMON.BUTTON.BACK"
      (pressed)="confirmRegistration()"
      (quietPressed)="amend()"
    />
  `,
})
export class KelabNobiValidationComponent {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);
  private readonly flow = this.service.flow;

  protected readonly validation = this.service.kelabNobiRegModel as KelabNobiRegResponseModel;
  protected readonly title = titleOf(this.flow, this.service.nobiType);
  protected readonly membershipRows = membershipRows(this.flow);

  constructor() {
    pageTitle(this.title);
  }

  protected readonly confirmRegistration = finalSubmit({
    send: async () => (await this.service.insertKelabNobi(this.validation)).result,
    done: (result) => this.service.keep('submitted', { result }),
    acknowledgement: this.flow.routes.acknowledgement,
  });

  protected amend(): void {
    this.shared.navigate(this.flow.routes.input);
  }
}
