import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { DebitingAccountModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { RequestOptions } from '@core/transport/base.service';
import { TransferService } from '@features/secure/kx-transfer/transfer/transfer.service';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { HajjServicesService } from '../hajj-services.service';
import { DamDraft } from './dam-draft';
import { buildDam, withRateText } from './dam-form';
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
  private readonly draft = inject(Drafts).open(DamDraft);

  protected readonly init = signal<DamInitModel | undefined>(undefined);
  protected readonly accounts = signal<DebitingAccountModel[] | undefined>(undefined);
  protected readonly dam = this.draft.entries;
  protected readonly seasonRows = [SEASON];
  protected readonly season = computed<HajjSeason>(() => ({
    hijriYear: this.shared.hajjStatus().currHijriYear,
    masihiYear: this.shared.hajjStatus().currModernYear,
  }));

  /** Season, types and accounts, and then the terms. */
  protected readonly opening = new Opening(async (ask) => {
    await ask(this.shared.getSeason());
    const [init, debiting] = await ask(
      Promise.all([this.service.getDamInit(), this.transfer.getDebitingAccountList()]),
    );
    // Dam is paid from the first account only.
    const accounts = debiting.debitingAccountList?.slice(0, 1) ?? [];
    this.dam.account = accounts[0];
    this.accounts.set(accounts);
    this.init.set(init);
    if ((await ask(this.askTerms('termsConditions.DAM'))) === false)
      this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES);
  });

  protected readonly reload = async (options: RequestOptions) =>
    (await this.transfer.getDebitingAccountList(options)).debitingAccountList;

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.DAM');
  }

  ngOnInit(): void {
    void this.opening.run(this.service.enter(ServiceCode.DAM));
  }

  protected readonly confirmation = onTap(async () => {
    const dam = buildDam(this.dam, this.season());
    this.draft.damModel = withRateText(await this.service.validateDamInput(dam));
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_DAM_CONFIRMATION);
  });
}
