/*
 * Shows the membership card that belongs to one chosen account and offers it as a PDF. The same
 * `opening` serves the first load and each later choice: it gets the accounts if they aren't there
 * yet, then the card for `choice.selectedKxAcc`. A change in the account field calls
 * `selectKxAcc`, which empties the card and runs `opening` again. The face and the download button
 * hang on the card's signal, so they show only while a member is held.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { HttpStatus, ServiceCode } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestFailure } from '@core/transport/request-failure';
import { AccountSummaryItemModel } from '@features/secure/my-accounts/accounts.records';
import { pdfDownload } from '@shared/flow/pdf-download';
import { AccountFieldComponent } from '@shared/form/account-field.component';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { Opening } from '@shared/opening';
import { accountLines } from './account-lines';
import { CardFaceComponent } from './card-face.component';
import { KelabNobiMembershipModel } from './kelab-nobi.records';
import { KelabNobiService } from './kelab-nobi.service';

/** The card of the member who holds the chosen account, to show and to download. */
@Component({
  selector: 'kx-kelab-nobi-membership-card',
  imports: [AccountFieldComponent, CardFaceComponent, AskAgainComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.KELAB_NOBI.E_MEMBERSHIP_CARD' | translate }}</h1>
    <div class="card">
      <kx-account-field
        label="SECURE.KELAB_NOBI.KX_ACCOUNT_NUMBER"
        [lines]="accountLines"
        [record]="choice"
        member="selectedKxAcc"
        [items]="kxAccList()"
        (changed)="selectKxAcc()"
      />
    </div>
    <div class="page member" aria-live="polite">
      @if (kelabNobiMembershipModel(); as member) {
        <kx-card-face [member]="member" />
        <button type="button" class="primary" (click)="downloadKelabNobiCard(member)">
          {{ 'COMMON.BUTTON.DOWNLOAD' | translate }}
        </button>
      }
    </div>
    <kx-ask-again [opening]="opening" />
  `,
  styles: `
    .member {
      align-self: center;
      gap: var(--space-5);
      width: 100%;
      max-width: 500px;
    }
  `,
})
export class KelabNobiMembershipCardComponent implements OnInit {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);

  protected readonly accountLines = accountLines;
  protected readonly kxAccList = signal<AccountSummaryItemModel[] | undefined>(undefined);
  /** The accounts, and then the card of the chosen one. */
  protected readonly opening = new Opening(async (ask) => {
    // A list that has arrived is kept, so a new choice or another try after a failed card doesn't
    // fetch the accounts again. An empty list counts as arrived, since `??` passes over null and
    // undefined only.
    this.kxAccList.set(this.kxAccList() ?? (await ask(this.service.getAccounts())));
    if (this.choice.selectedKxAcc) await this.loadCard(ask, this.choice.selectedKxAcc);
  });
  protected readonly choice: { selectedKxAcc?: AccountSummaryItemModel } = {};
  protected readonly kelabNobiMembershipModel = signal<KelabNobiMembershipModel | null>(null);

  constructor() {
    pageTitle('SECURE.KELAB_NOBI.E_MEMBERSHIP_CARD');
  }

  ngOnInit(): void {
    // Runs beside the opening: the accounts don't wait for the downtime check.
    void this.shared.validateDowntime(ServiceCode.KELAB_NOBI_MEMBERSHIP, { showLoader: false });
    void this.opening.run();
  }

  private async loadCard(ask: Ask, { accRelId, accType }: AccountSummaryItemModel): Promise<void> {
    try {
      const member = await ask(this.service.getKelabNobiMembership(accRelId, accType));
      // The account is added because the download posts this object whole. It stands after the
      // spread, so it wins over an `accNo` or `accType` in the reply.
      this.kelabNobiMembershipModel.set({ ...member, accNo: accRelId, accType });
    } catch (failure) {
      // Whoever is no member has read so: for him nothing got lost.
      const isRefused = failure instanceof RequestFailure && !!failure.record.error_description;
      // Only a failure that carries an `error_description` and a status below NOT_FOUND is
      // swallowed: a 403 with a description leaves the card empty and the opening succeeds. A 404,
      // a 500 or a failure without a description is thrown on to `opening`.
      if (!isRefused || (failure.status as HttpStatus) >= HttpStatus.NOT_FOUND) throw failure;
    }
  }

  protected selectKxAcc(): void {
    // Emptied first, or the former account's card would stay under the new choice while the next
    // one loads, and for good if that account has no member.
    this.kelabNobiMembershipModel.set(null);
    void this.opening.run();
  }

  protected readonly downloadKelabNobiCard = pdfDownload(
    'KelabCard.pdf',
    (card: KelabNobiMembershipModel) => this.service.downloadKelabNobiMembership(card),
  );
}
