import { Component, DoCheck, OnInit, inject, signal, viewChild } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService, scrollToTop } from '@core/shared.service';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccountOpeningService } from '@features/public/account-opening/account-opening.service';
import { RefusalComponent } from '@shared/flow/refusal.component';
import { RowsComponent } from '@shared/flow/rows.component';
import { RestoredTicks } from '@shared/flow/restored-ticks';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { FORM_KIT } from '@shared/form/form-kit';
import { Opening } from '@shared/form/opening';
import { findOption, setOption } from '@shared/form/options';
import { pageTitle } from '@shared/nav/page-title';
import { asMailingAddress, checkedReply } from '@shared/particulars/application';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { onTap } from '@shared/on-tap';
import { GuardiansSectionComponent } from './guardians-section.component';
import { TEXTS, TrusteeAccountOpeningOptionModel } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { validationBody } from './trustee-bodies';
import { INPUT_ROWS } from './trustee-rows';

/** Step 2: the rest about the child, and who its guardians are. */
@Component({
  selector: 'kx-account-opening-trustee-input2',
  imports: [
    FORM_KIT,
    GuardiansSectionComponent,
    MarketingConsentComponent,
    OtherPhonesComponent,
    RefusalComponent,
    RowsComponent,
    TranslatePipe,
    UndertakingsComponent,
  ],
  templateUrl: './account-opening-trustee-input2.component.html',
})
export class AccountOpeningTrusteeInput2Component implements OnInit, DoCheck {
  private readonly accounts = inject(AccountOpeningService);
  private readonly shared = inject(SharedService);
  private readonly refusal = viewChild.required(RefusalComponent);
  protected readonly service = inject(TrusteeAccountOpeningService);

  protected readonly texts = TEXTS;
  protected readonly rows = INPUT_ROWS;
  protected readonly form = this.service.model ?? {};
  protected readonly formSelectModel = this.service.formSelectModel;
  protected readonly branches = signal<BranchesByState | undefined>(undefined);
  private readonly agreement = new RestoredTicks(this.form, ['acknowledgement'], () => [
    this.form,
    this.formSelectModel,
    this.service.guardian2.record(),
    this.service.addTrusteeMailingAddress,
  ]);

  /** Asks for what is not there yet. */
  protected readonly opening = new Opening(() =>
    Promise.all([
      this.loadBranches(),
      this.loadList('titleList', 'TITLE'),
      this.loadList('countryList', 'COUNTRY'),
      this.loadList('genderList', 'GENDER', 'bm'),
      this.loadList('relationList', 'TRUSTEE_RELATIONSHIP'),
    ]),
  );

  constructor() {
    pageTitle(`${TEXTS}.HEADING`);
    this.service.isValidated = false;
    if (!isOpenedByStepUp()) this.formSelectModel.registeredBranch = undefined;
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  ngDoCheck(): void {
    this.agreement.check();
  }

  private async loadBranches(): Promise<void> {
    const states = await this.loadList('stateList', 'STATE');
    if (!this.branches()) this.branches.set(await this.accounts.getRegisteredBranch(states));
  }

  private async loadList(
    name: keyof TrusteeAccountOpeningOptionModel,
    code: string,
    lang?: string,
  ): Promise<OptionModel[]> {
    const lists = this.service.formOptionModel;
    const list = lists()[name] ?? (await this.shared.getUserOption(code, lang));
    lists.update((others) => ({ ...others, [name]: list }));
    return list;
  }

  protected readonly gotoConfirm = onTap(async () => {
    const { form, service } = this;
    const { stateList, titleList } = service.formOptionModel();
    if (service.addTrusteeMailingAddress) Object.assign(form, asMailingAddress(form));
    // The state that came with the record has no label yet.
    else setOption(form, 'mailingState', findOption(form.mailingState, stateList));
    const g1Salution = findOption(form.guardian1?.salution, titleList);
    const chosen = { ...this.formSelectModel, g1Salution };

    const body = validationBody(form, chosen, service.guardian2.record());
    const reply = checkedReply(await service.accOpenTrusteeStep2(body));
    if (reply.rejectedErrorMessage) return this.refusal().show(reply.rejectedErrorMessage);
    service.setModel(reply);
    service.formSelectModel = chosen;
    service.isValidated = true;
    this.shared.navigate(RouteConstant.SECURE_ACC_OPEN_TRUSTEE + RouteConstant.VALIDATION);
  });

  /** The two ticks stay. */
  protected clear(accOpenForm: NgForm): void {
    const { enableGuardian2 } = this.form;
    const { addTrusteeMailingAddress } = this.service;
    accOpenForm.resetForm();
    this.service.guardian2.clear();
    this.form.enableGuardian2 = enableGuardian2;
    this.service.addTrusteeMailingAddress = addTrusteeMailingAddress;
    scrollToTop();
  }
}
