/*
 * Lets the user choose between a new appeal and the status of an earlier one, and prepares what
 * the choice needs. On opening, the page checks that the service is up and that the user has a
 * registered e-mail address, and the choice stays disabled until the opening is done. The choice
 * is kept in the draft that this page opens. An appeal goes on through the terms and the form
 * data, while the status page is reached directly.
 */
import { Component, OnInit, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { HajjServicesService } from '../hajj-services.service';
import { AppealDraft } from './appeal-draft';
import { HajjAppealActionType } from './appeal.records';

/** To appeal, or to see what became of the appeal. Both need the service to be up, and an e-mail address. */
@Component({
  selector: 'kx-hajj-appeal-landing',
  imports: [FORM_KIT, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.HAJJ_APPEAL' | translate }}</h1>
      <div class="card">
        <kx-radio-field
          label="SECURE.HAJJ_SERVICES.HAJJ_APPEAL_CHOOSE"
          [record]="draft"
          member="actionSelect"
          [disabled]="opening.state() !== 'done'"
          [mark]="false"
          required
        >
          <kx-option
            [value]="action.ACTION_TYPE_APPLY_APPEAL"
            text="SECURE.HAJJ_SERVICES.HAJJ_APPEAL_APPLY"
          />
          <kx-option
            [value]="action.ACTION_TYPE_CHECK_STATUS"
            text="SECURE.HAJJ_SERVICES.HAJJ_APPEAL_STATUS"
          />
        </kx-radio-field>
      </div>
      <kx-form-foot [waitsFor]="opening" (pressed)="navigateToForm()" />
    </form>
  `,
})
export class HajjAppealLandingComponent implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly popups = inject(PopupsService);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);

  /**
   * Both checks start at once, and the opening succeeds only when both have resolved. A missing
   * e-mail address is no rejection: checkEmail deals with it and resolves.
   */
  protected readonly opening = new Opening((ask) =>
    Promise.all([ask(this.shared.validateDowntime(ServiceCode.HAJJ_APPEAL)), this.checkEmail(ask)]),
  );
  /**
   * The enum as a member, so that the template can name its values.
   */
  protected readonly action = HajjAppealActionType;
  /**
   * Opened here and merely fetched by the later pages with of, which makes this page the start of
   * the flow.
   */
  protected readonly draft = inject(Drafts).open(AppealDraft);

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.HAJJ_APPEAL');
  }

  ngOnInit(): void {
    // The promise of entering the service goes into the opening, so that it belongs to the same
    // run as the two checks.
    void this.opening.run(this.service.enter());
  }

  /**
   * Takes the opening's ask, so that its request counts as part of the opening.
   */
  private async checkEmail(ask: Ask): Promise<void> {
    const { status } = await ask(this.service.getHajjAppealUserInfo());
    // Any status other than this exact text is treated as a missing address.
    if (status === 'Success') return;
    this.popups.showError('SECURE.HAJJ_SERVICES.HAJJ_APPEAL_EMAIL_NOT_REGISTER_MESSAGE');
    // The user goes back to the menu of services, with the error popup already asked for.
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES);
  }

  protected readonly navigateToForm = onTap(async () => {
    // The status page loads its own data, so it needs neither the terms nor the form data.
    if (this.draft.actionSelect === HajjAppealActionType.ACTION_TYPE_CHECK_STATUS)
      return this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_APPEAL_CHECK_STATUS);
    // Unless the terms are accepted nothing is loaded, and the user stays on this page.
    if (!(await this.askTerms('termsConditions.hajjAppeal'))) return;
    // Must be in the draft before the navigation, because the guard of the apply route looks for
    // it. If the request fails, the navigation isn't reached.
    this.draft.hajjAppealInitFormModel = await this.service.getHajjAppealFormData();
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_APPEAL_APPLY);
  });
}
