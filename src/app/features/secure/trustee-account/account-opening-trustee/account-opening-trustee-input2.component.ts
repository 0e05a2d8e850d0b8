/*
 * Completes the child's record and its guardians, and has the server validate them. The fields
 * write into the draft, while the option lists sit in a signal of the service that the guardians
 * section reads too. Pressing on builds a request from a copy of the record, with codes turned
 * into options. A refusal is shown in place; an accepted reply is stored in the draft for the
 * confirmation page.
 */
import { Component, DoCheck, OnInit, inject, signal, viewChild } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService, scrollToTop } from '@core/shared.service';
import { BranchesByState, OptionModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccountOpeningService } from '@features/public/account-opening/account-opening.service';
import { Drafts } from '@shared/flow/drafts';
import { RefusalComponent } from '@shared/flow/refusal.component';
import { RestoredTicks } from '@shared/flow/restored-ticks';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { findOption, setOption } from '@shared/form/options';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { asMailingAddress, checkedReply } from '@shared/particulars/application';
import { MarketingConsentComponent } from '@shared/particulars/marketing-consent.component';
import { OtherPhonesComponent } from '@shared/particulars/other-phones.component';
import { UndertakingsComponent } from '@shared/particulars/undertakings.component';
import { GuardiansSectionComponent } from './guardians-section.component';
import { TEXTS, TrusteeAccountOpeningOptionModel } from './trustee-account-opening.records';
import { TrusteeAccountOpeningService } from './trustee-account-opening.service';
import { validationBody } from './trustee-bodies';
import { TrusteeDraft } from './trustee-draft';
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
  private readonly service = inject(TrusteeAccountOpeningService);
  protected readonly draft = inject(Drafts).of(TrusteeDraft);

  protected readonly texts = TEXTS;
  protected readonly rows = INPUT_ROWS;
  protected readonly lists = this.service.formOptionModel;
  /**
   * The same object as the draft's model, so edits outlast this component. The route's guard asks
   * for a model, which makes the empty record a mere fallback.
   */
  protected readonly form = this.draft.model ?? {};
  protected readonly formSelectModel = this.draft.formSelectModel;
  protected readonly branches = signal<BranchesByState | undefined>(undefined);
  /**
   * The function is read anew at each call instead of being handed fixed values, since the second
   * guardian's record can be replaced and the address tick is a plain value.
   */
  private readonly agreement = new RestoredTicks(this.form, ['acknowledgement'], () => [
    this.form,
    this.formSelectModel,
    this.draft.guardian2.record(),
    this.draft.addTrusteeMailingAddress,
  ]);

  /** Asks for what is not there yet. */
  protected readonly opening = new Opening((ask) =>
    Promise.all([
      this.loadBranches(ask),
      this.loadList(ask, 'titleList', 'TITLE'),
      this.loadList(ask, 'countryList', 'COUNTRY'),
      this.loadList(ask, 'genderList', 'GENDER', 'bm'),
      this.loadList(ask, 'relationList', 'TRUSTEE_RELATIONSHIP'),
    ]),
  );

  constructor() {
    pageTitle(`${TEXTS}.HEADING`);
  }

  ngOnInit(): void {
    void this.opening.run();
  }

  ngDoCheck(): void {
    // The records change in place and no signal tells of it, so the comparison is made on every
    // pass of change detection.
    this.agreement.check();
  }

  private async loadBranches(ask: Ask): Promise<void> {
    // The branches are asked for by state, so they have to wait for this list; the other lists
    // load alongside.
    const states = await this.loadList(ask, 'stateList', 'STATE');
    // Branches already there are kept, so another run after a failure asks just for what is
    // missing.
    if (!this.branches()) this.branches.set(await ask(this.accounts.getRegisteredBranch(states)));
  }

  /**
   * Gives the list from the service's signal if it is there, and otherwise fetches and stores it.
   * An empty list counts as there, because `??` passes over null and undefined alone.
   */
  private async loadList(
    ask: Ask,
    name: keyof TrusteeAccountOpeningOptionModel,
    code: string,
    lang?: string,
  ): Promise<OptionModel[]> {
    const list = this.lists()[name] ?? (await ask(this.shared.getUserOption(code, lang)));
    // Works from the value at this moment, not from one read before the wait. Several lists arrive
    // side by side, and a stale copy would drop those stored in the meantime.
    this.lists.update((others) => ({ ...others, [name]: list }));
    return list;
  }

  /**
   * Validates the step and moves on. The order matters: the draft must hold the validated record
   * before the navigation, as the next route's guard asks for it.
   */
  protected readonly gotoConfirm = onTap(async () => {
    const { draft, service } = this;
    const { stateList, titleList, relationList } = this.lists();
    const second = draft.guardian2.record();
    // A shallow copy, so the mailing address filled in below goes into the request and not into
    // the fields on the page. Nested records such as `guardian1` are still shared.
    const form = { ...this.form };
    if (draft.addTrusteeMailingAddress) Object.assign(form, asMailingAddress(form));
    // The state that came with the record has no label yet.
    else setOption(form, 'mailingState', findOption(form.mailingState, stateList));
    // The records hold codes, while the summary and the receipt need the options with their
    // labels. If a code has no match, its entry has no label to show.
    const chosen = {
      ...this.formSelectModel,
      g1Salution: findOption(form.guardian1?.salution, titleList),
      g2Salution: findOption(second?.salution, titleList),
      g2RelationShip: findOption(second?.relationship, relationList),
    };
    const body = validationBody(form, chosen, second);
    const reply = checkedReply(await service.accOpenTrusteeStep2(body));
    // The call can succeed and still carry a refusal. Then its message is shown, and the draft's
    // validated record is left as it was.
    if (reply.rejectedErrorMessage) return this.refusal().show(reply.rejectedErrorMessage);
    // It is the server's reply that is kept, not the body sent, because confirming sends this very
    // record back.
    draft.validated = { form: reply, chosen };
    this.shared.navigate(RouteConstant.SECURE_ACC_OPEN_TRUSTEE + RouteConstant.VALIDATION);
  });

  /** The two ticks stay. */
  protected clear(accOpenForm: NgForm): void {
    // Both ticks are read before the reset and written back after it, since the reset empties the
    // form's controls. The second guardian is kept apart in the draft and needs a clearing of its
    // own.
    const { enableGuardian2 } = this.form;
    const { addTrusteeMailingAddress } = this.draft;
    accOpenForm.resetForm();
    this.draft.guardian2.clear();
    this.form.enableGuardian2 = enableGuardian2;
    this.draft.addTrusteeMailingAddress = addTrusteeMailingAddress;
    scrollToTop();
  }
}
