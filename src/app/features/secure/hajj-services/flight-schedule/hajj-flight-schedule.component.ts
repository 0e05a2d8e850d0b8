import { Component, OnInit, inject, signal } from '@angular/core';
import { ServiceCode } from '@core/tables/codes';
import { TranslatePipe } from '@core/text/translate.service';
import { RowsComponent } from '@shared/flow/rows.component';
import { FormFootComponent } from '@shared/form/form-foot.component';
import { IconComponent } from '@shared/icon.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { TakeFocusDirective } from '@shared/take-focus.directive';
import { HajjFlightModel } from '../hajj-services.records';
import { HajjServicesService } from '../hajj-services.service';
import { OwnAccount } from '../own-account';
import { OwnNumbersComponent } from '../own-numbers.component';
import { taggedLetter } from '../tagged-letter';
import { FLIGHT_LEGS } from './flight-legs';

/** The pilgrim's flights to the Holy Land and back, with their letter. */
@Component({
  selector: 'kx-hajj-flight-schedule',
  imports: [
    FormFootComponent,
    IconComponent,
    OwnNumbersComponent,
    RowsComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.HAJJ_SERVICES.FLIGHT_SCHEDULE_LETTER' | translate }}</h1>
      <div class="card">
        <kx-own-numbers [init]="own.init()" disabled />
      </div>
      @if (flight(); as flight) {
        <button type="button" class="secondary" (click)="checkFlight()">
          {{ 'COMMON.BUTTON.CHECK' | translate }}
        </button>
        <h2 kxTakeFocus>
          {{ 'SECURE.HAJJ_SERVICES.FLIGHT_SCHEDULE_FOR' | translate }} {{ flight.name }}
        </h2>
        <div class="legs">
          @for (leg of legs; track leg.heading) {
            <section class="card" [attr.aria-label]="leg.heading | translate">
              <h3><kx-icon name="plane" [class.home]="$last" />{{ leg.heading | translate }}</h3>
              <kx-rows [rows]="leg.rows" [record]="flight" />
            </section>
          }
        </div>
        <button type="button" class="primary" (click)="checkTagging(flight)">
          {{ 'COMMON.BUTTON.DOWNLOAD_LETTER' | translate }}
        </button>
      } @else {
        <kx-form-foot
          label="COMMON.BUTTON.CHECK"
          [waitsFor]="own.opening"
          (pressed)="checkFlight()"
        />
      }
    </div>
  `,
  styles: `
    .legs {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 20rem), 1fr));
      gap: var(--space-4);
    }

    h3 {
      display: flex;
      gap: var(--space-2);
      color: var(--brand);
    }

    .home {
      scale: -1 1;
    }
  `,
})
export class HajjFlightScheduleComponent implements OnInit {
  private readonly service = inject(HajjServicesService);

  protected readonly legs = FLIGHT_LEGS;
  protected readonly own = new OwnAccount();
  protected readonly flight = signal<HajjFlightModel | undefined>(undefined);

  constructor() {
    pageTitle('SECURE.HAJJ_SERVICES.FLIGHT_SCHEDULE_LETTER');
  }

  ngOnInit(): void {
    void this.own.opening.run(this.service.enter(ServiceCode.HAJJ_FLIGHT));
  }

  protected readonly checkFlight = onTap(async () =>
    this.flight.set(await this.service.retrieveHajjFlight(this.own.enquiry())),
  );

  protected readonly checkTagging = taggedLetter<HajjFlightModel>({
    service: ServiceCode.HAJJ_FLIGHT,
    question: 'SECURE.HAJJ_SERVICES.HAJJ_FLIGHT_SCHEDULE_MESSAGE',
    check: (tagging) => this.service.checkHajjTaggingFlight(tagging),
    perform: (tagging) => this.service.performHajjTaggingFlight(tagging),
    pdf: ({ pdfBase64 }) => pdfBase64,
    fileName: 'receipt.pdf',
  });
}
