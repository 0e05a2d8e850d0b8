import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { DisclaimerComponent } from '@shared/disclaimer.component';
import { Drafts } from '@shared/flow/drafts';
import { finalSubmit } from '@shared/flow/final-submit';
import { RowsComponent } from '@shared/flow/rows.component';
import { FORM_KIT } from '@shared/form/form-kit';
import { pageTitle } from '@shared/nav/page-title';
import { PopupsService } from '@shared/popups.service';
import { ConversionDraft } from './conversion-draft';
import { TRUSTEE_ROWS } from './conversion-rows';
import { ConversionToAdultDisclaimerModel, TEXTS } from './trustee-adult-conversion.records';
import { TrusteeAdultConversionService } from './trustee-adult-conversion.service';

/** The guardian agrees to the fund's disclaimer, and says once more that he is sure. */
@Component({
  selector: 'kx-trustee-adult-conversion-confirmation',
  imports: [DisclaimerComponent, FORM_KIT, RowsComponent, TranslatePipe],
  template: `
    <form class="page">
      <h1>{{ texts + '.TITLE' | translate }}</h1>
      <kx-form-section heading="{{ texts }}.TRUSTEE_INFO">
        <kx-rows [rows]="rows" [record]="application" />
      </kx-form-section>
      @if (disclaimer(); as disclaimer) {
        <kx-form-section heading="{{ texts }}.ACKNOWLEDGEMENT">
          <kx-tick-field label="" [record]="consent()" member="checkboxTC" required>
            <kx-disclaimer [message]="disclaimer" />
          </kx-tick-field>
        </kx-form-section>
      }
      <kx-form-foot
        label="COMMON.BUTTON.AGREE"
        [blocked]="awaitsDisclaimer()"
        (pressed)="agree()"
        [backTo]="input"
      />
    </form>
  `,
})
export class TrusteeAdultConversionConfirmationComponent implements OnInit {
  private readonly drafts = inject(Drafts);
  private readonly draft = this.drafts.of(ConversionDraft);
  private readonly popups = inject(PopupsService);
  private readonly service = inject(TrusteeAdultConversionService);
  private readonly disclaimerMessage = signal<ConversionToAdultDisclaimerModel | undefined>(
    undefined,
  );

  protected readonly input = RouteConstant.SECURE_TRUSTEE_ADULT_CONVERSION_INPUT1;
  protected readonly texts = TEXTS;
  protected readonly rows = TRUSTEE_ROWS;
  protected readonly application = this.draft.validated ?? {};
  protected readonly awaitsDisclaimer = signal(true);
  /** Without both its texts there is none, and nothing to tick. */
  protected readonly disclaimer = computed(() => {
    const message = this.disclaimerMessage();
    return message?.disclaimerEn && message.disclaimerBm ? message : undefined;
  });
  protected readonly consent = computed(() =>
    this.draft.consents.about([this.application, this.disclaimer()]),
  );

  constructor() {
    pageTitle(`${TEXTS}.TITLE`);
  }

  ngOnInit(): void {
    void this.service
      .retrieveDisclaimerMessage()
      .then((reply) => this.disclaimerMessage.set(reply))
      .finally(() => this.awaitsDisclaimer.set(false));
  }

  protected agree(): void {
    this.popups.ask(`${TEXTS}.COMFIRMATION_POP_UP_MSG`, () => void this.submit());
  }

  private readonly submit = finalSubmit({
    send: () => {
      const disclaimerMessage = this.disclaimerMessage() ?? this.application.disclaimerMessage;
      return this.service.submitConversion({ result: { ...this.application, disclaimerMessage } });
    },
    done: () => this.drafts.end(ConversionDraft),
    unanswered: 'FLOW.MAYBE_RECEIVED',
    acknowledgement: RouteConstant.SECURE_TRUSTEE_ADULT_CONVERSION_ACKNOWLEDGEMENT,
  });
}
