import { Component, inject } from '@angular/core';
import { encryptValues } from '@core/session/encryption';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { closeFormAfterAbsence } from '@shared/flow/leaving';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { PasswordPairComponent } from '@shared/form/password-pair.component';
import { pageTitle } from '@shared/nav/page-title';
import { ForgotidpwrdService, ForgotidpwrdValTacRes } from './forgotidpwrd.service';
import { RecoveryDraft } from './recovery-draft';

/** A new password for the user name that was found. */
@Component({
  selector: 'kx-forgotidpwrd-changepwrd-input-page',
  imports: [FORM_KIT, PasswordPairComponent, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'PUBLIC.FORGOT_LOGIN_DETAILS.TITLE' | translate }}</h1>
      <section class="card">
        <kx-rows [rows]="rows" [record]="found.result" />
        <kx-password-pair
          [password]="password"
          [confirmation]="confirmation"
          [record]="typed"
          [username]="found.result.ibsId"
        />
      </section>
      <kx-form-foot label="COMMON.BUTTON.SUBMIT" (pressed)="gotoAckPage()" />
    </form>
  `,
})
export class ForgotidpwrdChangepwrdInputPageComponent {
  private readonly drafts = inject(Drafts);
  private readonly forgotidpwrd = inject(ForgotidpwrdService);

  /** The route lets nobody in without it. */
  protected readonly found = this.drafts.of(RecoveryDraft)
    .forgotidpwrdValTacRes as ForgotidpwrdValTacRes;
  /** Lives and ends with this screen, since it holds the password in clear. */
  protected readonly typed = { newPassword: '', confirmPassword: '' };
  protected readonly rows: readonly Row<ForgotidpwrdValTacRes['result']>[] = [
    { label: 'PUBLIC.FORGOT_LOGIN_DETAILS.USERNAME', value: ({ ibsId }) => ibsId },
  ];
  protected readonly password = {
    name: 'newPassword',
    label: 'PUBLIC.FORGOT_LOGIN_DETAILS.NEW_PASSWORD',
  };
  protected readonly confirmation = {
    name: 'confirmPassword',
    label: 'PUBLIC.FORGOT_LOGIN_DETAILS.CONFIRM_NEW_PASSWORD',
  };

  constructor() {
    pageTitle('PUBLIC.FORGOT_LOGIN_DETAILS.TITLE');
    closeFormAfterAbsence();
  }

  protected readonly gotoAckPage = finalSubmit({
    send: () => {
      const { result, trxToken, trxTimestamp } = this.found;
      return this.forgotidpwrd.resetPassword({
        result: {
          newPassword: encryptValues(this.typed.newPassword),
          confirmPassword: encryptValues(this.typed.confirmPassword),
          ibsId: result.ibsId,
          parameter: result.parameter,
          tokenId: result.tokenId,
        },
        trxToken,
        trxTimestamp,
      });
    },
    hasEmptyReply: true,
    unanswered: 'PUBLIC.FORGOT_LOGIN_DETAILS.UNANSWERED',
    done: () => {
      this.drafts.begin(RecoveryDraft).hasNewPassword = true;
    },
    acknowledgement: RouteConstant.PUBLIC_FORGOTIDPWRD_CHANGEPWRD_ACK,
  });
}
