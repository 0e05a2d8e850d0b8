/*
 * Shows the Hajj registration that is recorded for an account of the user's choice, and offers it
 * as a PDF. The opening enters the service and brings the accounts for the field. Checking sends
 * the chosen account with the user's identity number and puts the reply into a signal, and the
 * result shows while that signal is filled. Choosing another account empties it, so a registration
 * never stands under an account it wasn't asked for.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { showDateTime } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { pdfDownload } from '@shared/flow/pdf-download';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { accountLinesByType } from '@shared/text/account-lines';
import { mask } from '@shared/text/format';
import { HajjAccountModel, HajjRegistrationStatusModel } from '../hajj-services.records';
import { HajjServicesService } from '../hajj-services.service';
import { hijriYear } from '../hijri-year';
import { OwnAccount } from '../own-account';

/**
 * The labels here are still keys. The component translates them before they are shown, and the
 * values are read from the status on show.
 */
const ROWS: readonly Row<HajjRegistrationStatusModel>[] = [
  { label: 'SECURE.HAJJ_SERVICES.FULL_NAME', value: ({ name }) => name },
  { label: 'SECURE.HAJJ_SERVICES.KX_ACCOUNT_NUMBER_BOLD_KX', value: ({ accNo }) => accNo },
  { label: 'SECURE.HAJJ_SERVICES.NRIC_NUMBER', value: ({ idNo }) => mask(idNo) },
  { label: 'SECURE.HAJJ_SERVICES.HAJJ_REFERENCE_NUMBER', value: ({ refNo }) => refNo },
  { label: 'SECURE.HAJJ_SERVICES.HAJJ_REGISTRATION_NUMBER', value: ({ regNo }) => regNo },
  {
    label: 'SECURE.HAJJ_SERVICES.HAJJ_KX_BRANCH',
    // Both parts are needed: 'Johor' and 'Muar' give 'Johor - Muar', while a missing or empty part
    // turns the whole value into a dash.
    value: ({ stateDesc, branch }) => (stateDesc && branch ? `${stateDesc} - ${branch}` : '-'),
  },
  {
    label: 'SECURE.HAJJ_SERVICES.HAJJ_REGISTRATION_DATE_TIME',
    // The registration's time is formatted on display only, so the record, which is also what the
    // download gets, keeps the server's form.
    value: ({ regDateTime }) => showDateTime(regDateTime),
  },
  {
    label: 'SECURE.HAJJ_SERVICES.ALLOCATION_YEAR',
    value: ({ allocateYear }) => hijriYear(allocateYear),
  },
];

/** The registration that is recorded for one of the user's accounts. */
@Component({
  selector: 'kx-hajj-check-status',
  imports: [FORM_KIT, RowsComponent, TakeFocusDirective, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.CHECK_REGISTRATION_STATUS' | translate }}</h1>
      <form class="page">
        <div class="card">
          <kx-account-field
            label="SECURE.HAJJ_SERVICES.KX_ACCOUNT_NUMBER"
            asksFor="COMMON.LABEL.KX_ACCOUNT_NUMBER"
            [record]="choice"
            member="account"
            [lines]="accountLines"
            [items]="own.init()?.accounts"
            required
            (changed)="status.set(undefined)"
          />
        </div>
        <kx-form-foot
          label="COMMON.BUTTON.CHECK_STATUS"
          [waitsFor]="own.opening"
          (pressed)="checkStatus()"
        />
      </form>
      @if (status(); as status) {
        <h2 kxTakeFocus>{{ 'SECURE.HAJJ_SERVICES.REGISTRATION' | translate }}</h2>
        <kx-rows class="card" [rows]="rows()" [record]="status" />
        <div class="buttons">
          <button type="button" class="secondary" (click)="back()">
            {{ 'COMMON.BUTTON.BACK' | translate }}
          </button>
          <button type="button" class="primary" (click)="downloadCheckStatus(status)">
            {{ 'COMMON.BUTTON.DOWNLOAD' | translate }}
          </button>
        </div>
      }
    </div>
  `,
})
export class HajjCheckStatusComponent implements OnInit {
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);
  /**
   * Needed by rows below, which works on the translated text and not on the key. Its pattern takes
   * off a final ' :' or matches the bare end, so both 'Name' and 'Name :' become 'Name&nbsp;:' and
   * no label gets two colons.
   */
  private readonly translate = inject(TranslateService);

  protected readonly accountLines = accountLinesByType;
  /**
   * The form waits for the opening in this object, and the account field takes its list from it.
   * Until the numbers are there that list is undefined.
   */
  protected readonly own = new OwnAccount('accounts[]');
  /**
   * A plain object that the account field writes to through its record and member. It starts
   * empty, and checkStatus reads it only when it is pressed.
   */
  protected readonly choice: { account?: HajjAccountModel } = {};
  /**
   * Filled by checkStatus alone. Undefined takes away the heading, the rows and both buttons under
   * them.
   */
  protected readonly status = signal<HajjRegistrationStatusModel | undefined>(undefined);
  /** Every label ends in a colon; two of the texts bring their own. */
  protected readonly rows = computed(() =>
    ROWS.map((row) => ({
      ...row,
      label: this.translate.text(row.label).replace(/( :)?$/, '&nbsp;:'),
    })),
  );

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.CHECK_REGISTRATION_STATUS');
  }

  ngOnInit(): void {
    // The promise isn't awaited, since the form's foot watches the opening itself.
    void this.own.opening.run(this.service.enter(ServiceCode.HAJJ_STATUS));
  }

  protected readonly checkStatus = onTap(async () => {
    // Clears the earlier result before the request, so that it isn't on show while the new one is
    // on its way. If the request fails, the page stays without a result instead of showing an old
    // one.
    this.status.set(undefined);
    // The account number comes from the choice, but the identity number comes from the user's own
    // data. Either is undefined if its source is missing, and the enquiry is sent even so.
    const enquiry = { accNo: this.choice.account?.accNumber, idNo: this.own.init()?.idNo };
    this.status.set(await this.service.retrieveRegistrationStatus(enquiry));
  });

  /**
   * The template hands in the status on show, so the PDF is asked for with the same record that
   * the user is reading.
   */
  protected readonly downloadCheckStatus = pdfDownload(
    'HajjRegistrationStatusChecking.pdf',
    (status: HajjRegistrationStatusModel) => this.service.downloadCheckStatus(status),
  );

  /**
   * Leaves for the menu of services and doesn't merely close the result.
   */
  protected back(): void {
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES);
  }
}
