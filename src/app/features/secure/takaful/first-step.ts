import { computed, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { isResumed } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { Opening } from '@shared/form/opening';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { lookupOf } from './application';
import { TakafulFlow } from './takaful-flows';
import { TakafulRegistrationModel } from './takaful.records';
import { TakafulService } from './takaful.service';

/** What the first steps of both flows do alike. Make it where the component is constructed. */
export class FirstStep {
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);
  private readonly askTerms = termsQuestion();
  private agreement?: Promise<void>;

  readonly entries = this.service.entries;
  /** Empty while the boxes hold what none was found for. */
  readonly application = computed(() => this.entries().application.record() ?? {});
  readonly accounts = computed(() => this.service.takafulInitModel().accounts);

  /** The accounts; then the notice and the terms come, while the step loads what else it needs. */
  readonly opening = new Opening(async () => {
    if (!this.accounts()) this.service.takafulInitModel.set(await this.service.getTakafulInit());
    await Promise.all([(this.agreement ??= this.agreeOrLeave()), this.loadLists()]);
  });

  /** `loadLists` asks for what is not there yet. */
  constructor(
    private readonly flow: TakafulFlow,
    private readonly loadLists: () => Promise<void>,
  ) {
    pageTitle(flow.title);
    if (!isResumed()) this.service.initSession(flow.type);
  }

  readonly retrieveBeneficiaryInfo = onTap(async () => {
    const { application, beneficiary, beneIcNo } = this.entries();
    await beneficiary.find(() =>
      this.service.retrieveBeneficiaryInfo(lookupOf(this.application(), beneIcNo())),
    );
    const found = beneficiary.record();
    if (found) application.set(found);
  });

  readonly gotoInput2 = onTap(async (members?: TakafulRegistrationModel) => {
    const application = { ...this.application(), ...members };
    this.service.takafulRegistrationModel =
      await this.service.validateTakafulHostEmptyValue(application);
    this.shared.navigate(this.flow.input2);
  });

  clear(): void {
    this.service.clear();
  }

  private async agreeOrLeave(): Promise<void> {
    if (this.service.areTermsSettled) return;
    const agrees = await this.askTerms(this.flow.terms, {
      first: { text: this.flow.notice, buttons: { primary: 'COMMON.BUTTON.OK' } },
      arrived: ({ content }) => (this.service.tncContent = content),
    });
    this.service.areTermsSettled = agrees !== false;
    if (agrees === false) this.shared.navigate(RouteConstant.SECURE_TAKAFUL);
  }
}
