/*
 * Opens the draft of an update, lets the user edit its record and ticks, and moves on to the
 * confirmation once the server accepts them. The `entries` signal holds the draft's own objects
 * and not copies. Next settles a copy, has it validated and puts the labelled result in the draft
 * before it navigates. Refusals by the server and the names of incomplete sections share one
 * refusal component.
 */
import { Component, OnInit, inject, signal, viewChild } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService, scrollToTop } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { OtpService } from '@shared/flow/otp.service';
import { RefusalComponent } from '@shared/flow/refusal.component';
import { isResumed } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { isMarried } from '@shared/particulars/particulars-rules';
import { PARTICULARS } from '@shared/particulars/particulars.records';
import { TaxDeclarationComponent } from '@shared/particulars/tax-declaration.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { MyProfileService } from '../my-profile.service';
import { BankAccountComponent } from './bank-account.component';
import { BusinessSectionComponent } from './business-section.component';
import { EmploymentSectionComponent } from './employment-section.component';
import { PersonalSectionComponent } from './personal-section.component';
import { SpouseSectionComponent } from './spouse-section.component';
import { validationBody } from './update-profile-bodies';
import { ProfileEntries, UpdateProfileDraft } from './update-profile-draft';
import { labelledForm, settledForm } from './update-profile-form';
import { constructErrorMessage, modeTexts } from './update-profile-texts';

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
  private readonly drafts = inject(Drafts);
  private readonly otp = inject(OtpService);
  private readonly service = inject(MyProfileService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  /**
   * A required query throws when it is read before the view exists, so it is read in the handlers
   * and not in the constructor or the opening.
   */
  private readonly refusal = viewChild.required(RefusalComponent);

  protected readonly texts = PARTICULARS;
  protected readonly formTitle = modeTexts(this.shared.hajjStatus().forceUpdateProfile).title;
  /**
   * Undefined until the opening has run. The handlers cast this away, so they must not be
   * reachable before then.
   */
  protected readonly entries = signal<ProfileEntries | undefined>(undefined);
  protected readonly isMarried = isMarried;

  /**
   * A draft that already has entries is taken up again without asking the server, which would
   * replace what was typed.
   */
  protected readonly opening = new Opening(async (ask) => {
    const begun = this.drafts.of(UpdateProfileDraft);
    const draft = begun.entries ? begun : await ask(this.service.loadUpdateProfile());
    const { record, ticks } = draft.entries as ProfileEntries;
    // Back from the review, he agrees anew to what he may now change.
    if (draft.updateProfileModel) record.acknowledgement = undefined;
    // Cleared only after the test above, which tells by this model that he was already at the
    // review. From here on the draft has no validated copy until Next succeeds again.
    draft.updateProfileModel = undefined;
    this.entries.set({ record, ticks });
  });

  constructor() {
    pageTitle(this.formTitle);
    // Once set, the flag stays set for this draft, however often the page is created anew.
    this.drafts.of(UpdateProfileDraft).isResumed ||= isResumed();
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  /**
   * Settling works on a copy, so a refusal leaves the entries as they were typed. For example, an
   * unticked bank loses its number in the copy only, and ticking it again brings the number back.
   */
  protected readonly gotoVerifyTAC = onTap(async () => {
    const { record, ticks } = this.entries() as ProfileEntries;
    this.refusal().text.set('');
    const validated = settledForm(record, ticks);
    const { result, activeTokenList } = await this.service.validateUpdateProfile(
      validationBody(validated),
    );
    // A rejection ends here, before the draft, the token list or the route is touched.
    if (result?.rejectedErrorMessage) return this.refusal().show(result.rejectedErrorMessage);
    // This has to be in the draft before the navigation. The names of banks, spouse and tax
    // country are added only now, because the validation goes without them.
    this.drafts.of(UpdateProfileDraft).updateProfileModel = labelledForm(validated);
    this.otp.setActiveTokenList(activeTokenList);
    this.shared.navigate(RouteConstant.SECURE_MY_PROFILE_UPDATE_PROFILE + RouteConstant.VALIDATION);
  });

  /**
   * Collects the `data-section` of each section that has an invalid control somewhere inside, in
   * the order of the page. The values are text keys, which `constructErrorMessage` translates and
   * joins into one sentence.
   */
  protected nameIncomplete(page: HTMLElement): void {
    const sections = Array.from(page.querySelectorAll<HTMLElement>('[data-section]'))
      .filter((section) => section.querySelector('.ng-invalid'))
      .map(({ dataset }) => dataset.section ?? '');
    this.refusal().text.set(constructErrorMessage(sections, (key) => this.translate.text(key)));
  }

  protected clear(form: NgForm): void {
    const { record } = this.entries() as ProfileEntries;
    // The form doesn't reach what the fund knows of a former employer.
    record.industryCode = record.employerName = undefined;
    record.serviceDuration = record.monthlySalary = undefined;
    // Besides emptying the controls, this resets their touched state and the form's submitted
    // state.
    form.resetForm();
    this.refusal().text.set('');
    scrollToTop();
  }
}
