import { Component, OnInit, inject, signal, viewChild } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService, scrollToTop } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { OtpService } from '@shared/flow/otp.service';
import { RefusalComponent } from '@shared/flow/refusal.component';
import { isResumed } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { Opening } from '@shared/form/opening';
import { pageTitle } from '@shared/nav/page-title';
import { isEmployed } from '@shared/particulars/coded-members';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { isMarried } from '@shared/particulars/particulars-rules';
import { PARTICULARS, UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { TaxDeclarationComponent } from '@shared/particulars/tax-declaration.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { onTap } from '@shared/on-tap';
import { MyProfileService } from '../my-profile.service';
import { BankAccountComponent } from './bank-account.component';
import { BusinessSectionComponent } from './business-section.component';
import { EmploymentSectionComponent } from './employment-section.component';
import { PersonalSectionComponent } from './personal-section.component';
import { SpouseSectionComponent } from './spouse-section.component';
import { validationBody } from './update-profile-bodies';
import { Ticks, asMailing, labelForm, settleForm } from './update-profile-form';
import { constructErrorMessage, modeTexts } from './update-profile-texts';

/** The service's own, so that the entries outlive Back and a step-up login. */
interface Draft {
  record: UpdateProfileFormModel;
  ticks: Ticks;
}

/** All his particulars on one page. */
@Component({
  selector: 'kx-update-profile-input-page',
  imports: [
    BankAccountComponent,
    BusinessSectionComponent,
    EmploymentSectionComponent,
    FORM_KIT,
    MarketingConsentComponent,
    PersonalSectionComponent,
    RefusalComponent,
    SpouseSectionComponent,
    TaxDeclarationComponent,
    TranslatePipe,
    UndertakingsComponent,
  ],
  templateUrl: './update-profile-input-page.component.html',
})
export class UpdateProfileInputPageComponent implements OnInit {
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  private readonly refusal = viewChild.required(RefusalComponent);

  protected readonly texts = PARTICULARS;
  protected readonly formTitle = modeTexts(this.shared.hajjStatus().forceUpdateProfile).title;
  protected readonly draft = signal<Draft | undefined>(undefined);
  protected readonly isMarried = isMarried;
  private readonly isResumed = isResumed();

  protected readonly opening = new Opening(async () => {
    const { service } = this;
    if (!service.updateProfileFormModel) await service.loadUpdateProfile();
    else if (this.isResumed) service.isResumed = true;
    const { ticks, updateProfileFormModel: record } = service as Required<MyProfileService>;
    // Back from the review, he agrees anew to what he may now change.
    if (service.updateProfileModel) record.acknowledgement = undefined;
    service.updateProfileModel = undefined;
    this.draft.set({ record, ticks });
  });

  constructor() {
    pageTitle(this.formTitle);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  protected readonly gotoVerifyTAC = onTap(async () => {
    const { record, ticks } = this.draft() as Draft;
    this.refusal().text.set('');
    settleForm(record, ticks, this.service);
    const body = validationBody(record);
    // The record can still change while the server thinks, and the next validation goes without these names too.
    const validated = { ...record };
    labelForm(validated);
    const { result, activeTokenList } = await this.service.validateUpdateProfile(body);
    if (result?.rejectedErrorMessage) return this.refusal().show(result.rejectedErrorMessage);
    this.service.updateProfileModel = validated;
    this.otp.setActiveTokenList(activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE + RouteConstant.VALIDATION);
  });

  protected nameIncomplete(page: HTMLElement): void {
    const sections = Array.from(page.querySelectorAll<HTMLElement>('[data-section]'))
      .filter((section) => section.querySelector('.ng-invalid'))
      .map(({ dataset }) => dataset.section ?? '');
    this.refusal().text.set(constructErrorMessage(sections, (key) => this.translate.text(key)));
  }

  protected clear(form: NgForm): void {
    const { record, ticks } = this.draft() as Draft;
    // The form doesn't reach what is hidden.
    if (ticks.same) Object.assign(record, asMailing({}, 'mailing'));
    if (!isEmployed(record))
      record.industryCode =
        record.employerName =
        record.serviceDuration =
        record.monthlySalary =
          undefined;
    form.resetForm();
    this.refusal().text.set('');
    scrollToTop();
  }
}
