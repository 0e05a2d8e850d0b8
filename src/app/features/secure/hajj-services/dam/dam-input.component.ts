import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { TransferService } from '@features/secure/kx-transfer/transfer/transfer.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { isResumed } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { Opening } from '@shared/form/opening';
import { findOption } from '@shared/form/options';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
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
  private readonly service = inject(HajjServicesService);
  private readonly shared = inject(SharedService);
  private readonly transfer = inject(TransferService);
  private readonly cameBackTo = isResumed() ? this.service.damModel : undefined;

  protected readonly init = signal<DamInitModel | undefined>(undefined);
  protected readonly accounts = signal<DebitingAccountModel[] | undefined>(undefined);
  protected readonly entries = signal<DamEntries>(
    this.cameBackTo ? entriesOf(this.cameBackTo) : {},
  );
  protected readonly seasonRows = [SEASON];
  protected readonly season = computed<HajjSeason>(() => ({
    hijriYear: this.shared.hajjStatus().currHijriYear,
    masihiYear: this.shared.hajjStatus().currModernYear,
  }));

  /** Season, types and accounts, and then the terms, which were agreed to before a payment that is under way. */
  protected readonly opening = new Opening(async () => {
    await this.shared.getSeason();
    const [init, { debitingAccountList }] = await Promise.all([
      this.service.getDamInit(),
      this.transfer.getDebitingAccountList(),
    ]);
    // Dam is paid from the first account only.
    const accounts = debitingAccountList?.slice(0, 1) ?? [];
    this.init.set(init);
    this.accounts.set(accounts);
    this.entries.update((entries) => ({
      ...entries,
      type: findOption(entries.type, init.damTypeList),
      account: accounts[0],
    }));
    if (!this.cameBackTo && (await this.askTerms('termsConditions.DAM')) === false)
      this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES);
  });

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.DAM');
    this.service.damModel = this.cameBackTo;
  }

  ngOnInit(): void {
    void this.opening.run(this.service.enter(ServiceCode.DAM));
  }

  protected onRadioIsForThirdPartyChange(): void {
    const entries = this.entries();
    if (!entries.isForThirdParty) entries.payorName = entries.payorIc = undefined;
  }

  protected readonly confirmation = onTap(async () => {
    const dam = buildDam(this.entries(), this.season());
    // Kept before it is sent: a limited session is asked for a full login here, and comes back.
    this.service.damModel = dam;
    this.service.damModel = withRateText(await this.service.validateDamInput(dam));
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_DAM_CONFIRMATION);
  });
}
