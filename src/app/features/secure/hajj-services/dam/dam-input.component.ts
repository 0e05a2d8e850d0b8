import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { TransferService } from '@features/secure/kx-transfer/transfer/transfer.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { isOpenedByStepUp } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { submitOnce } from '@shared/submit-once';
import { hajjEntry } from '../hajj-entry';
import { HajjServicesService } from '../hajj-services.service';
import { DamEntries, buildDam, entriesOf, withRateText } from './dam-form';
import { SEASON } from './dam-rows';
import { DamInitModel, HajjSeason } from './dam.records';

/** Whose dam is paid, and of which type. The server names the price. */
@Component({
  selector: 'kx-dam-input',
  imports: [FORM_KIT, RowsComponent, TranslatePipe],
  templateUrl: './dam-input.component.html',
})
export class DamInputComponent implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly enter = hajjEntry(ServiceCode.DAM);
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);
  private readonly isOpenedByStepUp = isOpenedByStepUp();

  protected readonly init = signal<DamInitModel | undefined>(undefined);
  protected readonly accounts = signal<DebitingAccountModel[]>([]);
  protected readonly entries = signal<DamEntries>({});
  protected readonly seasonRows = [SEASON];
  protected readonly season = computed<HajjSeason>(() => ({
    hijriYear: this.shared.hajjStatus().currHijriYear,
    masihiYear: this.shared.hajjStatus().currModernYear,
  }));

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.DAM');
  }

  ngOnInit(): void {
    void this.open();
  }

  private async open(): Promise<void> {
    const { isBackFromConfirm } = this.service;
    this.service.isBackFromConfirm = false;
    if (!isBackFromConfirm && !this.isOpenedByStepUp) {
      this.service.damModel = undefined;
      this.service.damTncAccepted = false;
    }
    await this.enter();
    await this.service.getSeason();
    const init = await this.service.getDamInit();
    this.init.set(init);
    if (this.service.damModel) this.entries.set(entriesOf(this.service.damModel, init.damTypeList));
    if (!isBackFromConfirm && !this.service.damTncAccepted) void this.agreeToTerms();
    await this.getDebitingAccountList();
  }

  private async agreeToTerms(): Promise<void> {
    const agrees = await this.askTerms('termsConditions.DAM');
    this.service.damTncAccepted = !!agrees;
    if (agrees === false) this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES);
  }

  /** Dam is paid from the first account only. */
  private async getDebitingAccountList(): Promise<void> {
    const { debitingAccountList } = await this.transfer.getDebitingAccountList();
    this.accounts.set(debitingAccountList?.slice(0, 1) ?? []);
    this.entries.update((entries) => ({ ...entries, account: this.accounts()[0] }));
  }

  protected onRadioIsForThirdPartyChange(): void {
    const entries = this.entries();
    if (!entries.isForThirdParty) entries.payorName = entries.payorIc = undefined;
  }

  protected readonly confirmation = submitOnce(async () => {
    const dam = buildDam(this.entries(), this.season());
    // Kept before it is sent: a limited session is asked for a full login here, and comes back.
    this.service.damModel = dam;
    this.service.damModel = withRateText(await this.service.validateDamInput(dam));
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_DAM_CONFIRMATION);
  });
}
