/*
 * Shows the nominees of an account that the user picks. On init the opening gets the entry check
 * to run with, and its own work fills the list of accounts for the field. A press of the button
 * then fetches the nominees of the chosen account and groups them, and the template draws heading
 * and groups from found.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { FORM_KIT } from '@shared/form/form-kit';
import { Found } from '@shared/form/found';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { accountLinesByType } from '@shared/text/account-lines';
import { MoreInfoComponent } from '../more-info.component';
import { NomineeGroupsComponent } from './nominee-groups.component';
import { NomineeService } from './nominee.service';
import { NomineeAccount, NomineeGroups, groupNominees } from './nominees';

/** The user picks one of his accounts and sees whom he has named on it. */
@Component({
  selector: 'kx-nominee-listing',
  imports: [FORM_KIT, MoreInfoComponent, NomineeGroupsComponent, TakeFocusDirective, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.NOMINEE.VIEW_NOMINEE' | translate }}</h1>
      <form class="page">
        <div class="card">
          <kx-account-field
            label="COMMON.LABEL.KX_ACCOUNT_NUMBER"
            called="SECURE.KELAB_NOBI.KX_ACCOUNT_NUMBER"
            [record]="choice"
            member="selectedKxAcc"
            [items]="accounts()"
            [lines]="accountLines"
            required
          />
        </div>
        <kx-form-foot
          label="COMMON.BUTTON.CHECK"
          [waitsFor]="opening"
          (pressed)="searchNominee()"
        />
      </form>
      <kx-more-info text="SECURE.NOMINEE.FMI" address="LINKS.NOMINEE" />
      @if (found.record(); as nominees) {
        @if (nominees.heading) {
          <h2 kxTakeFocus>{{ nominees.heading }}</h2>
        }
        <kx-nominee-groups [groups]="nominees.groups" />
      }
    </div>
  `,
})
export class NomineeListingComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly popups = inject(PopupsService);
  private readonly service = inject(NomineeService);

  protected readonly accounts = signal<readonly NomineeAccount[] | undefined>(undefined);
  /**
   * A record holding a signal, because the account field is bound to a record and the name of its
   * member.
   */
  protected readonly choice = { selectedKxAcc: signal<NomineeAccount | null>(null) };
  /**
   * The function gives the id and not the account object, so two objects for the same account
   * yield the same value. With nothing chosen it gives undefined.
   */
  protected readonly found = new Found<{ heading?: string; groups: NomineeGroups } | undefined>(
    () => this.choice.selectedKxAcc()?.accRelId,
  );
  protected readonly accountLines = accountLinesByType;
  /**
   * The list stays undefined until the reply is there, which keeps a list still awaited distinct
   * from an empty one.
   */
  protected readonly opening = new Opening(async (ask) =>
    this.accounts.set((await ask(this.service.initNominee())).accounts),
  );

  constructor() {
    pageTitle('SECURE.NOMINEE.VIEW_NOMINEE');
  }

  ngOnInit(): void {
    // Angular doesn't wait for ngOnInit, so the promise is deliberately left alone; the button is
    // bound to the opening instead.
    void this.opening.run(this.accessible.enter({ needsMobileNumber: 'error' }));
  }

  protected readonly searchNominee = onTap(() =>
    this.found.find(async () => {
      // The cast relies on the field being required: with nothing chosen, taking accRelId from
      // null would throw.
      const { accRelId } = this.choice.selectedKxAcc() as NomineeAccount;
      const reply = await this.service.getNominee(accRelId);
      // Only the status 'S' gives a result. A reply without any status goes the way of a refusal
      // too, and showRefusal then receives undefined.
      if (reply.status?.status === 'S')
        return { heading: reply.nomineeTypeDesc, groups: groupNominees(reply) };
      this.popups.showRefusal(reply.status);
      return undefined;
    }),
  );
}
