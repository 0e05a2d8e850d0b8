import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccountSummaryItemModel } from '@features/secure/my-accounts/accounts.records';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { accountLines } from '../account-lines';
import { KelabNobiService } from '../kelab-nobi.service';
import { REGISTRATION } from './membership-flows';

/** The way into a registration for any of the user's accounts; the menu's entry takes his own. */
@Component({
  selector: 'kx-kelab-nobi-registration-select-account',
  imports: [FORM_KIT, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.KELAB_NOBI.REGISTRATION' | translate }}</h1>
      <div class="card">
        <kx-account-field
          label="SECURE.KELAB_NOBI.KX_ACCOUNT_NUMBER"
          [lines]="accountLines"
          [record]="choice"
          member="selectedKxAcc"
          [items]="kxAccList()"
          required
        />
      </div>
      <kx-form-foot label="COMMON.BUTTON.SUBMIT" (pressed)="submitAccountNumber()" />
    </form>
  `,
})
export class KelabNobiRegistrationSelectAccountComponent implements OnInit {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);
  private readonly askTerms = termsQuestion();

  protected readonly accountLines = accountLines;
  protected readonly kxAccList = signal<AccountSummaryItemModel[]>([]);
  protected readonly choice: { selectedKxAcc?: AccountSummaryItemModel } = {};

  constructor() {
    pageTitle('SECURE.KELAB_NOBI.REGISTRATION');
    // Now, not with the terms: they may arrive after Submit has begun the registration.
    this.service.initSession();
  }

  ngOnInit(): void {
    void this.open();
  }

  private async open(): Promise<void> {
    await this.shared.validateDowntime(REGISTRATION.serviceCode);
    const { status } = await this.service.validateTokenPermission();
    console.info('The club has checked the login.', status);
    const agrees = this.askTerms(REGISTRATION.terms);
    void this.service.getAccounts().then((accounts) => this.kxAccList.set(accounts));
    if ((await agrees) === false) this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI);
  }

  protected readonly submitAccountNumber = submitOnce(async () => {
    await this.service.loadForm(REGISTRATION, this.choice.selectedKxAcc ?? {}, '');
    this.shared.navigate(REGISTRATION.routes.input);
  });
}
