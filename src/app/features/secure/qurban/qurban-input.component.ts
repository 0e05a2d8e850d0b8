/*
 * Collects an order and has it validated. The opening loads the season, then the accounts and
 * types, and asks about the terms last. What the user enters goes into the entries of the draft,
 * not into the component, so the draft holds it for a later visit. On next the entries are sent as
 * one flat order, and the validated answer is stored in the draft, from which the confirmation
 * screen reads it.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { NgForm } from '@angular/forms';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { showDate } from '@core/text/dates';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { RequestOptions } from '@core/transport/base.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { RowsComponent } from '@shared/flow/rows.component';
import { termsQuestion } from '@shared/flow/terms-question';
import { chosenAgain } from '@shared/form/account-field.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { LabelledComponent } from '@shared/form/labelled.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { QurbanDraft } from './qurban-draft';
import { Units, emptyNames, quantityOptions, qurbanTitle, seasonOf, unitsOf } from './qurban-order';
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
  private readonly draft = inject(Drafts).open(QurbanDraft);

  protected readonly order = this.draft.entries;
  protected readonly qurbanInitModel = signal<QurbanInitModel | undefined>(undefined);
  protected readonly seasonRows = [SEASON];
  protected readonly quantityRows = [QUANTITY];
  protected readonly quantityOptions = quantityOptions;

  protected readonly season = computed(() => seasonOf(this.shared.hajjStatus()));
  /**
   * Until the lists have arrived this hands over undefined, and the title has no year.
   */
  protected readonly qurbanTitle = computed(() =>
    qurbanTitle(this.translate, this.qurbanInitModel() && this.season()),
  );
  /** The days and years that the notice names, once all four are known. */
  protected readonly notice = computed(() => {
    const { startDate, endDate } = this.qurbanInitModel() ?? {};
    const { hijriYear = '', masihiYear = '' } = this.season();
    const days = [startDate, endDate].map((day) => showDate(day));
    const parts = [...days, hijriYear, masihiYear];
    // All or nothing: a single empty part, such as a year that is not known yet, makes the whole
    // notice undefined, so that no sentence with gaps is shown.
    return parts.every(Boolean) ? parts : undefined;
  });

  /** The season, the accounts and types, and then the terms. */
  protected readonly opening = new Opening(async (ask) => {
    await ask(this.shared.getSeason());
    const lists = await ask(this.service.initQurban());
    // The account in the draft may stem from an earlier reply, so it is matched with the new list
    // before that list reaches the screen.
    this.order.fromAccount = chosenAgain(lists.accounts, this.order.fromAccount);
    this.qurbanInitModel.set(lists);
    // Only an explicit false leads away to the dashboard; with another answer, undefined included,
    // the user stays.
    if ((await ask(this.askTerms('termsConditions.QURBAN'))) === false)
      this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  });

  protected readonly reload = async (options: RequestOptions) =>
    (await this.service.initQurban(options)).accounts;

  constructor() {
    pageTitle(this.qurbanTitle);
  }

  ngOnInit(): void {
    void this.opening.run(
      this.accessible.enter({ needsMobileNumber: 'notice', downtime: ServiceCode.QURBAN }),
    );
  }

  /** What was entered for this type or number before is there again. */
  protected changeType(type: QurbanTypeModel | null): void {
    // Units that are already there are kept. Otherwise a type with a free choice starts with {},
    // its number still open, while one of code 1 that fixes noOfName at 3 starts with a quantity
    // of 3 and three empty names. A type of null changes nothing.
    if (type) this.order.units ??= unitsOf(type);
  }

  protected changeCount(units: Units): void {
    // A quantity of 2 gets two separate empty records, unless there are names already. Without a
    // quantity emptyNames falls back to 0 and gives an empty list.
    units.qurbanTrxNames ??= emptyNames(units.quantity);
  }

  protected readonly next = onTap(async () => {
    // The units are nested in the draft but flat in the order: quantity and names are sent beside
    // the account and the type.
    const { units, ...order } = this.order;
    // The draft is set and the screen left only after the answer; if the call fails, an earlier
    // qurbanModel stays as it was. The deep copy cuts the request off from the entries, so later
    // typing can't alter it.
    this.draft.qurbanModel = await this.service.validateQurban(
      structuredClone({ ...order, ...units, ...this.season() }) as QurbanModel,
    );
    this.shared.navigate(RouteConstant.SECURE_QURBAN + RouteConstant.VALIDATION);
  });

  protected clear(form: NgForm): void {
    form.resetForm();
    // Without this, changeType would find the old units and keep them instead of beginning afresh
    // from the type.
    this.order.units = undefined;
  }
}
