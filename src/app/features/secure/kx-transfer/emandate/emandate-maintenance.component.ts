/*
 * Lists the user's mandates and takes the chosen one to the screen where it is changed or ended.
 * The loaded list fills a signal that the template waits for, and the two buttons differ only in
 * the mode they pass on. The chosen mandate is checked by the service, stored in a shared draft
 * and only then followed by the navigation, because the next screen reads the draft while it is
 * being constructed.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleService } from '@shared/flow/accessible.service';
import { Drafts } from '@shared/flow/drafts';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { OptionComponent, RadioFieldComponent } from '@shared/form/radio-field.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { PopupsService } from '@shared/popups.service';
import { AmountPipe } from '@shared/text/pipes';
import { ChosenMandate } from './emandate-drafts';
import { MAINTENANCE, Mode, TERMINATION } from './emandate-modes';
import { EmandateMaintenanceListModel } from './emandate.records';
import { EmandateService } from './emandate.service';

/** The user's mandates, to choose the one to change or to end. */
@Component({
  selector: 'kx-emandate-maintenance',
  imports: [AmountPipe, AskAgainComponent, OptionComponent, RadioFieldComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1 [innerHTML]="'SECURE.EMANDATE_MAINT.TITLE' | translate"></h1>
    @if (eMandateList()) {
      <section class="card">
        <kx-radio-field
          label="SECURE.EMANDATE_MAINT.SELECT_EMANDATE_RECORD"
          [record]="choice"
          member="paymentRefNo"
        >
          @for (mandate of eMandateRecList(); track $index) {
            <kx-option [value]="mandate.paymentRefNo">
              <span words>{{ mandate.purposeOfPayment }}-{{ mandate.kxPayeeName }}</span>
              <!-- Two mandates for one account have the same name. -->
              <p class="soft small">
                MYR {{ mandate.kxAmount | amount }} · {{ mandate.payerBankName }}
              </p>
            </kx-option>
          } @empty {
            <p class="soft">{{ 'COMMON.LABEL.NO_RECORDS_FOUND' | translate }}</p>
          }
        </kx-radio-field>
      </section>
      <div class="buttons">
        <button
          type="button"
          class="secondary"
          [attr.aria-disabled]="lacksChoice() || null"
          (click)="terminate()"
        >
          {{ 'SECURE.EMANDATE_MAINT.TERMINATE_BTN' | translate }}
        </button>
        <button
          type="button"
          class="primary"
          [attr.aria-disabled]="lacksChoice() || null"
          (click)="maintenance()"
        >
          {{ 'SECURE.EMANDATE_MAINT.MAINTENANCE_BTN' | translate }}
        </button>
      </div>
    }
    <kx-ask-again [opening]="opening" />
  `,
})
export class EmandateMaintenanceComponent implements OnInit {
  private readonly accessible = inject(AccessibleService);
  private readonly chosen = inject(Drafts).of(ChosenMandate);
  private readonly emandate = inject(EmandateService);
  private readonly popups = inject(PopupsService);
  private readonly shared = inject(SharedService);
  /**
   * Undefined until an answer has come. A failed request leaves it so, and the card and the
   * buttons stay hidden.
   */
  protected readonly eMandateList = signal<EmandateMaintenanceListModel | undefined>(undefined);

  protected readonly eMandateRecList = computed(() => this.eMandateList()?.emandateDetails);
  /**
   * The radio field gets this object and the member's name. The member is a signal so that
   * lacksChoice follows it; null means that nothing is chosen.
   */
  protected readonly choice = { paymentRefNo: signal<string | null>(null) };
  /**
   * True while a choice is still to be made. An empty list gives false, as there is nothing to
   * choose from. The attribute aria-disabled doesn't itself stop a tap, so openChosen looks for
   * the mandate again.
   */
  protected readonly lacksChoice = computed(
    () => this.eMandateRecList()?.length !== 0 && this.choice.paymentRefNo() === null,
  );
  protected readonly opening = new Opening(async (ask) =>
    this.eMandateList.set(await ask(this.emandate.getEmandateRecList())),
  );

  constructor() {
    pageTitle('SECURE.EMANDATE_MAINT.TITLE');
  }

  ngOnInit(): void {
    void this.opening.run(
      this.accessible.enter({
        gate: [ServiceCode.EMANDATE_MAINTENANCE, RouteConstant.SECURE_KXTRANSFER],
        downtime: ServiceCode.EMANDATE_MAINTENANCE,
      }),
    );
  }

  protected maintenance(): void {
    void this.openChosen(MAINTENANCE);
  }

  protected terminate(): void {
    void this.openChosen(TERMINATION);
  }

  private readonly openChosen = onTap(async ({ input }: Mode) => {
    // If two records share a reference number, the later one wins: among A, B, A the choice A
    // gives the third. An empty list finds nothing and ends in the message.
    const emandateDetails = this.eMandateRecList()
      ?.filter(({ paymentRefNo }) => paymentRefNo === this.choice.paymentRefNo())
      .at(-1);
    if (!emandateDetails) return this.popups.tell('Select eMandate record to proceed');
    const { validity } = await this.emandate.checkEmandateValidity(emandateDetails);
    // A refusal ends here, before the draft is touched, and the user stays on the list.
    if (!validity) return;
    // The holder's details belong to the list and not to a single mandate, so they are copied
    // beside it for the next screen.
    const { kxAcctICNo, kxAcctName, kxAcctNo, kxTelNo } = this.eMandateList() ?? {};
    // Replaces the whole model, so an fpxARADRequestBO that an earlier update left there isn't
    // carried over to this mandate.
    this.chosen.emandateModel = { kxAcctICNo, kxAcctName, kxAcctNo, kxTelNo, emandateDetails };
    this.shared.navigate(input);
  });
}
