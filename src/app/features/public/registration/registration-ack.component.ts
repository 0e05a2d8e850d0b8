/*
 * Shows the server's reply to the completed registration: the chosen picture, the daily limits and
 * the list of services. The reply comes from the draft, where the fourth step has put it before
 * navigating here, and the route asks for it through its guard. Nothing is requested from the
 * server by this class; the one action left to the user is to go on to the login.
 */
import { Component, inject } from '@angular/core';
import { clearAfterAbsence } from '@core/session/absence';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { pageTitle } from '@shared/nav/page-title';
import { SecureImageComponent } from '@shared/secure-image.component';
import { AmountPipe } from '@shared/text/pipes';
import { RegistrationDraft } from './registration-draft';
import { CompletedRegistration } from './registration.service';

/** The depositor can log in from now on: his picture, his daily limits and his services. */
@Component({
  selector: 'kx-registration-ack',
  imports: [AmountPipe, FormFootComponent, OutcomeComponent, SecureImageComponent, TranslatePipe],
  template: `
    <div class="page">
      <kx-outcome outcome="success" words="PUBLIC.REGISTRATION.SUCCESSFUL_REGISTRATION" isHeading>
        <p [innerHTML]="'PUBLIC.REGISTRATION.CONGRATULATIONS' | translate"></p>
      </kx-outcome>

      <kx-secure-image
        caption="PUBLIC.REGISTRATION.YOUR_SECURE_IMAGE"
        [image]="regModel.secureWordImage"
      />

      <section class="card">
        <table>
          <thead>
            <tr>
              <th>{{ 'PUBLIC.REGISTRATION.DAILY_DEFAULT_LIMIT' | translate }}</th>
              <th class="limit">{{ 'PUBLIC.REGISTRATION.DEFAULT_LIMIT' | translate }}</th>
            </tr>
          </thead>
          <tbody>
            @for (limit of regModel.trxLimitList; track $index) {
              <tr>
                <td>{{ limit.label }}</td>
                <td class="limit">RM {{ limit.key | amount }}</td>
              </tr>
            }
          </tbody>
        </table>
        <p class="soft small">{{ 'PUBLIC.REGISTRATION.NOTE' | translate }}</p>
      </section>

      <section class="card">
        @if (regModel.accessibleServiceList !== '<ul></ul>') {
          <h2>{{ 'PUBLIC.REGISTRATION.DEFAULT_ACCESSIBLE_NOTE' | translate }}</h2>
          <div [innerHTML]="regModel.accessibleServiceList"></div>
        }
        <p [innerHTML]="'PUBLIC.REGISTRATION.ADDITIONAL_SENTENCE' | translate"></p>
      </section>

      <kx-form-foot label="COMMON.BUTTON.LOGIN" (pressed)="backtoLogin()" />
    </div>
  `,
  styles: `
    @use 'pieces/table';

    .limit {
      text-align: end;
      white-space: nowrap;
    }

    :host-context(.large-text) .limit {
      white-space: normal;
    }
  `,
})
export class RegistrationAckComponent {
  private readonly shared = inject(SharedService);
  /**
   * Read once, when the screen is created, so a later change of completedReg in the draft would
   * not show. The empty object stands in for a missing reply and spares the template null checks:
   * without trxLimitList, for example, the table has its head and no rows. In a limit the key is
   * the amount and the label its name, and two limits may have the same amount, which is why the
   * rows are tracked by index.
   */
  protected readonly regModel: CompletedRegistration =
    inject(Drafts).of(RegistrationDraft).completedReg ?? {};

  constructor() {
    pageTitle('PUBLIC.REGISTRATION.TITLE');
    clearAfterAbsence();
  }

  /**
   * When this leads out of the registration routes, the endsDraft guard on their common parent
   * runs.
   */
  protected backtoLogin(): void {
    this.shared.navigate(RouteConstant.PUBLIC);
  }
}
