import { Component, inject, viewChild } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpComponent } from '@shared/flow/otp.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { ForgotidpwrdService, ForgotidpwrdValReq } from './forgotidpwrd.service';
import { RecoveryDraft } from './recovery-draft';

/** A TAC proves that the mobile number is the depositor's. */
@Component({
  selector: 'kx-forgotidpwrd-tac-verification',
  imports: [FORM_KIT, OtpComponent, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate }}</h1>
      <section class="card">
        <kx-rows [rows]="rows" [record]="forgotidpwrdModel" />
      </section>
      <kx-otp [request]="requestOtp" />
      <kx-form-foot label="COMMON.BUTTON.CONFIRM" (pressed)="gotoResultPage()" [backTo]="input" />
    </form>
  `,
})
export class ForgotidpwrdTacVerificationComponent {
  private readonly forgotidpwrd = inject(ForgotidpwrdService);
  private readonly shared = inject(SharedService);
  private readonly tac = viewChild.required(OtpComponent);

  private readonly draft = inject(Drafts).of(RecoveryDraft);
  protected readonly input = RouteConstant.PUBLIC_FORGOTIDPWRD_INPUT;
  protected readonly forgotidpwrdModel = this.draft.forgotidpwrdModel;
  protected readonly rows: readonly Row<ForgotidpwrdValReq>[] = [
    { label: 'PUBLIC.FORGOT_LOGIN_DETAILS.ID_NUMBER', value: ({ idNo }) => idNo },
    { label: 'PUBLIC.FORGOT_LOGIN_DETAILS.KX_ACCOUNT_NUMBER', value: ({ accountNo }) => accountNo },
  ];

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
  }

  protected readonly requestOtp = () => this.forgotidpwrd.reqTAC(this.tokens());

  protected readonly gotoResultPage = onTap(async () => {
    const authContext = this.tac().authContext();
    this.draft.forgotidpwrdValTacRes = await this.forgotidpwrd.valTAC({
      authContext,
      ...this.tokens(),
    });
    this.shared.navigate(RouteConstant.PUBLIC_FORGOTIPDWRD_RESULT);
  });

  private tokens() {
    const { parameter, tokenId } = this.draft.forgotidpwrdValRes ?? {};
    return { parameter, tokenId };
  }
}
