/*
 * Collects the child's identity and sends it as the first step of the application. The reply
 * becomes the draft's model, which the second step edits and without which its route does not
 * open. On entry the access check comes first, and the downtime and token calls follow once it has
 * resolved. While the mobile number is missing, the fields are disabled and the button is blocked.
 */
import { Component, OnInit, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import {
  ApplicantIdentityComponent,
  IdentityTexts,
} from '@shared/particulars/applicant-identity.component';
import { TEXTS } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { TrusteeDraft } from './trustee-draft';

/** Step 1: who the child is. */
@Component({
  selector: 'kx-account-opening-trustee-input1',
  imports: [ApplicantIdentityComponent, FORM_KIT, TranslatePipe],
  template: `
    <form #accOpenForm="ngForm" class="page">
      <h1>{{ texts + '.HEADING' | translate }}</h1>
      <div class="card"><p [innerHTML]="texts + '.ELIGIBILITY' | translate"></p></div>
      <div class="card">
        <p [innerHTML]="texts + '.FILL_KID_DETAILS' | translate"></p>
        <kx-applicant-identity
          #identity
          [record]="form"
          [texts]="identityTexts"
          [disabled]="isMobileNoEmpty()"
          child
        />
      </div>
      <kx-form-foot
        [blocked]="isMobileNoEmpty()"
        (pressed)="gotoInput2()"
        quiet="COMMON.BUTTON.CLEAR"
        (quietPressed)="accOpenForm.resetForm(); identity.clear()"
      />
    </form>
  `,
})
export class AccountOpeningTrusteeInput1Component implements OnInit {
  private readonly accessible = inject(AccessibleService);
  /**
   * This step opens the draft; the later ones fetch it with `of` and work on what is stored here.
   */
  private readonly draft = inject(Drafts).open(TrusteeDraft);
  private readonly service = inject(TrusteeAccountOpeningService);
  private readonly shared = inject(SharedService);

  protected readonly texts = TEXTS;
  /**
   * The text keys for the shared identity fields, which are used here for a child.
   */
  protected readonly identityTexts: IdentityTexts = {
    family: TEXTS,
    name: 'NAME_PER_IC',
    nameCalled: 'NAME_PER_IC',
    birthCertificate: 'BIRTH_CERT',
    number: 'ICNO_2',
    numberCalled: 'ICNO',
    mismatch: 'TRUSTEE_IC_DOB_VALIDATION',
    religion: 'MUSLIM',
    citizen: 'MY_CITIZEN',
  };
  /**
   * The draft's own object, not a copy, so what is typed is kept in the draft and not in this
   * component.
   */
  protected readonly form = this.draft.identity;
  protected readonly isMobileNoEmpty = this.shared.isMobileNoEmpty;

  constructor() {
    pageTitle(`${TEXTS}.HEADING`);
  }

  ngOnInit(): void {
    // The calls wait for `enter` to resolve; if it rejects, they are not made.
    void this.accessible.enter({ needsMobileNumber: 'notice' }).then(() => this.loadInit());
  }

  /** Both questions act by failing: the transport tells of a downtime, and asks a limited login for the password. */
  private loadInit(): void {
    // This call and the token call run side by side, and neither holds up the form. The replies
    // are merely logged, as nothing on the page depends on them.
    void this.shared
      .validateDowntime(ServiceCode.TRUSTEE_ACCOUNT_OPENING, { showLoader: false })
      .then((reply) =>
        console.info('Trustee Account Opening =>', (reply as { status?: string }).status),
      );
    void this.service
      .validateToken()
      .then(() => console.info('Trustee Account Opening Validate Token=> answered'));
  }

  /**
   * The model is stored before the navigation, because the guard of the next route looks for it.
   * If the call fails, neither line takes effect: the draft keeps its former model and the user
   * stays on this step.
   */
  protected readonly gotoInput2 = onTap(async () => {
    this.draft.model = await this.service.accOpenTrusteeStep1({ ...this.form });
    this.shared.navigate(RouteConstant.SECURE_ACC_OPEN_TRUSTEE_INPUT2);
  });
}
