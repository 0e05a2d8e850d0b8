import { computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { TakafulFlow } from './takaful-flows';
import { TakafulRegistrationModel } from './takaful.records';
import { TakafulService } from './takaful.service';

/** What the first steps of both flows do alike. Make it where the component is constructed. */
export class FirstStep {
  private readonly service = inject(TakafulService);
  private readonly shared = inject(SharedService);
  private readonly askTerms = termsQuestion();

  readonly application = this.service.takafulRegistrationModel;
  readonly entries = this.service.entries;
  readonly accounts = computed(() => this.service.takafulInitModel().accounts);
  /** The step shows what it held when it was left. Terms that a step-up login cut short are asked again. */
  readonly isResumed =
    this.service.isBackFromNext || (isOpenedByStepUp() && this.service.hasAgreed);

  /** The row for a trustee's e-mail follows the account in the box. */
  readonly particulars = computed((): TakafulRegistrationModel => ({
    ...this.application(),
    accType: this.entries().selectedKxAcc()?.accType,
  }));
  readonly isLookedUp = computed(
    () => this.entries().hasDetails() && this.entries().hasBeneficiary(),
  );
  /** Next was tapped too early: the field whose Find is missing says so. */
  readonly asksForFind = signal(false);

  constructor(private readonly flow: TakafulFlow) {
    pageTitle(flow.title);
    if (this.isResumed) this.showApplication();
    else this.service.initSession(flow.type);
  }

  /** Loads the accounts; then the notice and the terms come, while the step loads what else it needs. */
  async open(loadLists?: () => Promise<void>): Promise<void> {
    if (!this.isResumed) this.service.takafulInitModel.set(await this.service.getTakafulInit());
    await Promise.all([this.isResumed || this.agreeOrLeave(), loadLists?.()]);
  }

  async retrieveBeneficiaryInfo(beneAccNo: string | undefined): Promise<boolean> {
    const { beneIcNo, hasBeneficiary } = this.entries();
    this.asksForFind.set(false);
    hasBeneficiary.set(false);
    const isFound = await this.service.retrieveBeneficiaryInfo({
      beneIcNo: beneIcNo() ?? undefined,
      beneAccNo,
    });
    if (isFound) hasBeneficiary.set(true);
    return isFound;
  }

  readonly gotoInput2 = submitOnce(async (members?: TakafulRegistrationModel) => {
    if (await this.service.validateTakafulHostEmptyValue(members))
      this.shared.navigate(this.flow.input2);
  });

  clear(): void {
    this.service.clear(this.flow.type);
    this.asksForFind.set(false);
  }

  /** What was chosen or typed after the last Find is not in the application, and must not seem to be. */
  private showApplication(): void {
    const { accNo, beneIcNo } = this.application();
    const entries = this.entries();
    if (!entries.hasDetails()) return;
    entries.selectedKxAcc.set(this.accounts()?.find((account) => account.accNo === accNo));
    entries.beneIcNo.set(beneIcNo);
  }

  private async agreeOrLeave(): Promise<void> {
    const agrees = await this.askTerms(this.flow.terms, {
      first: { text: this.flow.notice, buttons: { primary: 'COMMON.BUTTON.OK' } },
      arrived: ({ content }) => (this.service.tncContent = content),
    });
    this.service.hasAgreed = !!agrees;
    if (agrees === false) this.shared.navigate(RouteConstant.SECURE_TAKAFUL);
  }
}
