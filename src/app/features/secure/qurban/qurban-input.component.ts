import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { showDate } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { isResumed } from '@shared/flow/step-up';
import { termsQuestion } from '@shared/flow/terms-question';
import { FORM_KIT } from '@shared/form/form-kit';
import { LabelledComponent } from '@shared/form/labelled.component';
import { Opening } from '@shared/form/opening';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { emptyNames, quantityOptions, seasonOf, unitsOf } from './qurban-order';
import { QUANTITY, SEASON } from './qurban-rows';
import { QurbanInitModel, QurbanModel, QurbanTypeModel } from './qurban.records';
import { QurbanService } from './qurban.service';

/** From which account, which kind of qurban, in whose names. */
@Component({
  selector: 'kx-qurban-input',
  imports: [FORM_KIT, LabelledComponent, RowsComponent, TranslatePipe],
  templateUrl: './qurban-input.component.html',
  styles: `
    .names {
      display: grid;
      gap: var(--space-2);
    }
  `,
})
export class QurbanInputComponent implements OnInit {
  private readonly askTerms = termsQuestion();
  private readonly accessible = inject(AccessibleService);
  private readonly service = inject(QurbanService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);
  private readonly cameBackTo = isResumed() ? structuredClone(this.service.sentOrder) : undefined;

  protected readonly qurbanInitModel = signal<QurbanInitModel | undefined>(undefined);
  protected readonly qurbanModel = signal<Partial<QurbanModel>>({ ...this.cameBackTo });
  /** The type that the quantity and the names belong to. */
  protected readonly chosenType = signal(this.cameBackTo?.qurbanType ?? null);
  protected readonly seasonRows = [SEASON];
  protected readonly quantityRows = [QUANTITY];

  protected readonly season = computed(() => seasonOf(this.shared.hajjStatus()));
  protected readonly quantityOptions = computed(() => quantityOptions(this.chosenType() ?? {}));
  protected readonly qurbanTitle = computed(() => {
    const year = this.qurbanInitModel() && this.season().hijriYear;
    return this.translate.text('SECURE.QURBAN.TITLE') + (year ? `${year}H` : '');
  });
  /** The days and years that the notice names, once all four are known. */
  protected readonly notice = computed(() => {
    const { startDate, endDate } = this.qurbanInitModel() ?? {};
    const { hijriYear = '', masihiYear = '' } = this.season();
    const days = [startDate, endDate].map((day) => showDate(day));
    const parts = [...days, hijriYear, masihiYear];
    return parts.every(Boolean) ? parts : undefined;
  });

  /** The season, the accounts and types, and then the terms, which were agreed to before an order that is under way. */
  protected readonly opening = new Opening(async () => {
    await this.shared.getSeason();
    const lists = await this.service.initQurban();
    this.qurbanInitModel.set(lists);
    this.qurbanModel.update((order) => ({ fromAccount: lists.accounts?.[0], ...order }));
    if (!this.cameBackTo && (await this.askTerms('termsConditions.QURBAN')) === false)
      this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  });

  constructor() {
    pageTitle(this.qurbanTitle);
    this.service.sentOrder = this.cameBackTo;
    this.service.qurbanModel = undefined;
  }

  ngOnInit(): void {
    void this.opening.run(
      this.accessible.enter({ needsMobileNumber: 'notice', downtime: ServiceCode.QURBAN }),
    );
  }

  /** Another type drops the names; the same one chosen again doesn't. */
  protected changeType(type: QurbanTypeModel | null): void {
    if (type === this.chosenType()) return;
    this.chosenType.set(type);
    this.qurbanModel.update((order) => ({ ...order, ...unitsOf(type) }));
  }

  protected changeCount(): void {
    const order = this.qurbanModel();
    if (order.quantity !== order.qurbanTrxNames?.length)
      order.qurbanTrxNames = emptyNames(order.quantity);
  }

  protected readonly next = onTap(async () => {
    const order = structuredClone({ ...this.qurbanModel(), ...this.season() }) as QurbanModel;
    this.service.sentOrder = order;
    this.service.qurbanModel = await this.service.validateQurban(order);
    this.service.qurbanTitle = this.qurbanTitle();
    this.shared.navigate(RouteConstant.SECURE_QURBAN + RouteConstant.VALIDATION);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    this.changeType(null);
  }
}
