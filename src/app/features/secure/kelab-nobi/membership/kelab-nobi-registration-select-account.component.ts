/*
 * Lets the user pick the account for which a registration form is loaded. `opening` goes strictly
 * in turn: the downtime, the club's check of the login, the accounts, and last the terms, so a
 * failure in one keeps the later ones from starting. Submitting begins a new draft, loads the form
 * for the choice into it and moves on to the input step.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccountSummaryItemModel } from '@features/secure/my-accounts/accounts.records';
import { Drafts } from '@shared/flow/drafts';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { accountLines } from '../account-lines';
import { KelabNobiService } from '../kelab-nobi.service';
import { MembershipDraft } from './membership-draft';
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
      <kx-form-foot
        label="COMMON.BUTTON.SUBMIT"
        [waitsFor]="opening"
        (pressed)="submitAccountNumber()"
      />
    </form>
  `,
})
export class KelabNobiRegistrationSelectAccountComponent implements OnInit {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);
  private readonly askTerms = termsQuestion();

  protected readonly accountLines = accountLines;
  protected readonly kxAccList = signal<AccountSummaryItemModel[] | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) => {
    // Awaited, unlike on the input and card screens, where the same check runs beside the loading.
    await ask(this.shared.validateDowntime(REGISTRATION.serviceCode));
    // What counts is that the call succeeds: a rejection ends the opening before the accounts are
    // fetched, while the status is merely logged.
    const { status } = await ask(this.service.validateTokenPermission());
    console.info('The club has checked the login.', status);
    this.kxAccList.set(await ask(this.service.getAccounts()));
    // Only `false` leads back to the menu. An `undefined` lets the user stay, and the input screen
    // puts the flow's terms itself before its form shows.
    if ((await ask(this.askTerms(REGISTRATION.terms))) === false)
      this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI);
  });
  protected readonly choice: { selectedKxAcc?: AccountSummaryItemModel } = {};

  constructor() {
    pageTitle('SECURE.KELAB_NOBI.REGISTRATION');
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly submitAccountNumber = onTap(async () => {
    // Without a choice an empty account would go on, and the form would be asked for with an empty
    // id.
    const { selectedKxAcc = {} } = this.choice;
    // Awaited before navigating, because the guard of the input step needs the flow and the form
    // that `load` sets at its end. If loading fails, the user stays here.
    await this.drafts.begin(MembershipDraft).load(REGISTRATION, selectedKxAcc, '');
    this.shared.navigate(REGISTRATION.routes.input);
  });
}
