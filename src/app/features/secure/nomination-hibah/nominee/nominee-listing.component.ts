import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { TranslatePipe } from '@core/text/translate.service';
import { AccountFieldComponent } from '@shared/form/account-field.component';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { submitOnce } from '@shared/submit-once';
import { accountLinesByType } from '@shared/text/account-lines';
import { MoreInfoComponent } from '../more-info.component';
import { NomineeGroupsComponent } from './nominee-groups.component';
import { NomineeService } from './nominee.service';
import { NomineeAccount, NomineeFormModel, NomineeGroups, groupNominees } from './nominees';

/** The user picks one of his accounts and sees whom he has named on it. */
@Component({
  selector: 'kx-nominee-listing',
  imports: [AccountFieldComponent, MoreInfoComponent, NomineeGroupsComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.NOMINEE.VIEW_NOMINEE' | translate }}</h1>
    <div class="card">
      <kx-account-field
        #account
        label="COMMON.LABEL.KX_ACCOUNT_NUMBER"
        called="SECURE.KELAB_NOBI.KX_ACCOUNT_NUMBER"
        [record]="choice"
        member="selectedKxAcc"
        [items]="nomineeForm().accounts"
        [lines]="accountLines"
        required
      />
    </div>
    <button
      type="button"
      class="primary"
      (click)="choice.selectedKxAcc ? searchNominee(choice.selectedKxAcc) : account.reveal()"
    >
      {{ 'COMMON.BUTTON.CHECK' | translate }}
    </button>
    <kx-more-info text="SECURE.NOMINEE.FMI" address="LINKS.NOMINEE" />
    @if (searched()) {
      @if (heading()) {
        <h2 aria-live="polite">{{ heading() }}</h2>
      }
      @if (groups(); as groups) {
        <kx-nominee-groups [groups]="groups" />
      }
    }
  `,
})
export class NomineeListingComponent implements OnInit {
  private readonly popups = inject(PopupsService);
  private readonly service = inject(NomineeService);
  private readonly shared = inject(SharedService);

  protected readonly nomineeForm = signal<NomineeFormModel>({});
  protected readonly choice: { selectedKxAcc?: NomineeAccount } = {};
  protected readonly searched = signal(false);
  protected readonly heading = signal<string | undefined>(undefined);
  protected readonly groups = signal<NomineeGroups | undefined>(undefined);
  protected readonly accountLines = accountLinesByType;

  constructor() {
    pageTitle('SECURE.NOMINEE.VIEW_NOMINEE');
  }

  ngOnInit(): void {
    if (this.shared.validateUserMobileNo())
      void this.service.initNominee().then((form) => this.nomineeForm.set(form));
  }

  protected readonly searchNominee = submitOnce(async ({ accRelId }: NomineeAccount) => {
    this.groups.set(undefined);
    const reply = await this.service.getNominee(accRelId);
    const status = reply.status?.status;
    this.heading.set(reply.nomineeTypeDesc);
    this.groups.set(groupNominees(reply));
    if (status === 'S') this.searched.set(true);
    if (status === 'F' || status === 'I') {
      this.searched.set(false);
      this.popups.showRefusal(reply.status);
    }
  });
}
