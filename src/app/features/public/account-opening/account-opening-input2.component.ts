/*
 * Runs step 2, where the applicant completes his particulars and the server checks them. The form
 * edits the draft's own entries and flags in place, so they outlive this component when he goes on
 * and comes back. On submit a request body is built from them; a refusal is shown here, while an
 * accepted reply is stored with his choices for the review screen. The selection lists have to
 * arrive before the branches, which are asked for by state.
 */
import { Component, DoCheck, OnInit, computed, inject, signal, viewChild } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService, scrollToTop } from '@core/shared.service';
import { BranchesByState } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { Drafts } from '@shared/flow/drafts';
import { RefusalComponent } from '@shared/flow/refusal.component';
import { RestoredTicks } from '@shared/flow/restored-ticks';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { checkedReply } from '@shared/particulars/application';
import { EmploymentComponent } from '@shared/particulars/employment.component';
import { IncomeSourcesComponent } from '@shared/particulars/income-sources.component';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { taxCountries } from '@shared/particulars/particulars-rules';
import { TaxDeclarationComponent } from '@shared/particulars/tax-declaration.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { AccountOpeningDraft } from './account-opening-draft';
import { INCOME_SOURCES, chosenOptions, validationBody } from './account-opening-form';
import { TAX_ANSWERS } from './account-opening-rows';
import { AccountOpeningModel, AccountOpeningSelectModel, TEXTS } from './account-opening.records';
import { AccountOpeningService } from './account-opening.service';
import { ApplicantSectionComponent } from './applicant-section.component';
import { ApplicantSpouseComponent } from './applicant-spouse.component';

/** Step 2: all his particulars on one page. */
@Component({
  selector: 'kx-account-opening-input2',
  imports: [
    ApplicantSectionComponent,
    ApplicantSpouseComponent,
    EmploymentComponent,
    FORM_KIT,
    IncomeSourcesComponent,
    MarketingConsentComponent,
    RefusalComponent,
    TaxDeclarationComponent,
    TranslatePipe,
    UndertakingsComponent,
  ],
  templateUrl: './account-opening-input2.component.html',
})
export class AccountOpeningInput2Component implements OnInit, DoCheck {
  private readonly service = inject(AccountOpeningService);
  private readonly shared = inject(SharedService);
  /**
   * Can be read only once the view exists, so it is used on submit and not while the component is
   * built.
   */
  private readonly refusal = viewChild.required(RefusalComponent);

  protected readonly texts = TEXTS;
  protected readonly incomeSources = INCOME_SOURCES;
  protected readonly taxAnswers = TAX_ANSWERS;
  protected readonly companyTexts = [
    { label: 'COMPANY_NAME', member: 'companyName', max: 80 },
    { label: 'COMPANY_REGISTRATION_NO', member: 'companyRegistrationNo', max: 10 },
  ] as const;

  private readonly draft = inject(Drafts).of(AccountOpeningDraft);
  /**
   * The same object as in the draft, not a copy. The cast holds because the route's guard requires
   * entries before this screen opens.
   */
  protected readonly accModel = this.draft.entries as AccountOpeningModel;
  protected readonly flags = this.draft.flags;
  /**
   * Covers the acknowledgement tick; the function hands over both objects that the form changes.
   * ngDoCheck drives its check.
   */
  private readonly agreement = new RestoredTicks(this.accModel, ['acknowledgement'], () => [
    this.accModel,
    this.flags,
  ]);
  /** The company's fields are open until he says that he has none. */
  protected readonly enableSectionC = signal(this.accModel.owner !== false);
  protected readonly accSelectModel = signal<AccountOpeningSelectModel | undefined>(undefined);
  protected readonly taxCountryList = computed(() => taxCountries(this.accSelectModel()));
  protected readonly branches = signal<BranchesByState | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) => {
    // A repeated run keeps lists that have already arrived, so if only the branches failed, only
    // they are asked for again.
    const lists = this.accSelectModel() ?? (await ask(this.service.getData()));
    this.accSelectModel.set(lists);
    this.branches.set(await ask(this.service.getRegisteredBranch(lists.stateList)));
  });

  constructor() {
    pageTitle(`${TEXTS}.TITLE`);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  /**
   * Entries and flags are plain objects changed in place, so no signal tells of an edit; this
   * looks at them on every change detection pass.
   */
  ngDoCheck(): void {
    this.agreement.check();
  }

  /**
   * The flag goes with the draft, while the signal only opens or closes the company's fields here.
   * They can differ at first: with no answer yet the flag is false but the fields are open.
   */
  protected businessOwner(isOwner: boolean): void {
    this.flags.isBusinessOwner = isOwner;
    this.enableSectionC.set(isOwner);
  }

  protected readonly goToValidate = onTap(async () => {
    // A copy, so that the body and the stored answers rest on the same flags even if he changes a
    // tick while the request is under way.
    const flags = { ...this.flags };
    const body = validationBody(this.accModel, flags);
    const reply = checkedReply(await this.service.primaryAccOpenValidate(body));
    // Leaves the draft's model and answers as they were, and he stays on the form with his
    // entries.
    if (reply.rejectedErrorMessage) return this.refusal().show(reply.rejectedErrorMessage);
    this.draft.model = reply;
    // Taken from the body rather than the entries, so choices that were dropped as not applying
    // don't reach the summary. Set before navigating, since the guard of the review screen checks
    // the answers.
    this.draft.answers = { accOptionModel: chosenOptions(body), flags };
    this.shared.navigate(RouteConstant.PUBLIC_ACCOUNT_OPENING_VALIDATION);
  });

  protected clear(form: NgForm): void {
    // Resetting the form also empties flags that are bound to its controls. The copy puts them
    // back, and Object.assign writes into the same object, which the draft shares; a new object
    // would cut that tie.
    const flags = { ...this.flags };
    form.resetForm();
    Object.assign(this.flags, flags);
    scrollToTop();
  }
}
