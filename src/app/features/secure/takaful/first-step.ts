import { computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { termsQuestion } from '@shared/flow/terms-question';
import { pageTitle } from '@shared/nav/page-title';
import { Ask } from '@shared/newest';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { lookupOf } from './application';
import { TakafulDraft, TakafulOffer } from './takaful-draft';
import { TakafulFlow } from './takaful-flows';
import { TakafulRegistrationModel } from './takaful.records';
import { TakafulService } from './takaful.service';

/** What the first steps of both flows do alike. Make it where the component is constructed. */
export class FirstStep {
  private readonly drafts = inject(Drafts);
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);
  private readonly askTerms = termsQuestion();

  readonly offer = this.drafts.open(TakafulOffer);
  readonly draft = signal(this.drafts.open(TakafulDraft));
  /** What was found before the user came back to this step. */
  readonly restored = this.draft().application.record();
  /** Empty while the boxes hold what none was found for. */
  readonly application = computed(() => this.draft().application.record() ?? {});
  readonly accounts = computed(() => this.offer.takafulInitModel().accounts);

  /** The accounts; then the notice and the terms come, while the step loads what else it needs. */
  readonly opening = new Opening(async (ask) => {
    if (!this.accounts())
      this.offer.takafulInitModel.set(await ask(this.service.getTakafulInit(this.flow.type)));
    await Promise.all([this.agreeOrLeave(ask), this.loadLists(ask)]);
  });

  /** `loadLists` asks for what is not there yet. */
  constructor(
    private readonly flow: TakafulFlow,
    private readonly loadLists: (ask: Ask) => Promise<void>,
  ) {
    pageTitle(flow.title);
  }

  readonly retrieveBeneficiaryInfo = onTap(async () => {
    const { beneficiary, beneIcNo } = this.draft();
    await beneficiary.find(() =>
      this.service.retrieveBeneficiaryInfo(lookupOf(this.application(), beneIcNo())),
    );
  });

  readonly gotoInput2 = onTap(async (members?: TakafulRegistrationModel) => {
    const draft = this.draft();
    const application = { ...draft.beneficiary.record(), ...members };
    draft.takafulRegistrationModel = await this.service.validateTakafulHostEmptyValue(application);
    this.shared.navigate(this.flow.input2);
  });

  clear(): void {
    this.draft.set(this.drafts.begin(TakafulDraft));
  }

  private async agreeOrLeave(ask: Ask): Promise<void> {
    const terms = this.askTerms(this.flow.terms, {
      first: { text: this.flow.notice, buttons: { primary: 'COMMON.BUTTON.OK' } },
      arrived: ({ content }) => (this.offer.tncContent = content),
    });
    if ((await ask(terms)) === false) this.shared.navigate(RouteConstant.SECURE_TAKAFUL);
  }
}
