/*
 * Confirms the new daily limits, one card for each limit. The submitted record is turned into
 * named limits once, as the component is created, and the same two row definitions serve every
 * card.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { OutcomeComponent } from '@shared/flow/outcome.component';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { submitted } from '@shared/flow/submitted';
import { pageTitle } from '@shared/nav/page-title';
import { amountText } from '@shared/text/format';
import { TransactionLimits } from '../my-profile.records';
import { NamedLimit, namedLimits } from './user-limits';

const TEXTS = 'SECURE.MY_PROFILE.CHANGE_DAILY_LIMITS';

/**
 * Each row pairs a label with a function that takes its value from a limit, so the table holds no
 * data and can be shared.
 */
const ROWS: Row<NamedLimit>[] = [
  { label: `${TEXTS}.TRANSACTION_TYPE`, value: ({ label }) => label },
  { label: `${TEXTS}.NEW_LIMIT`, value: ({ maxLimit }) => `RM ${amountText(maxLimit)}` },
];

@Component({
  selector: 'kx-daily-limit-ack',
  imports: [OutcomeComponent, RowsComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ title | translate }}</h1>
      <kx-outcome outcome="success">
        <p>{{ 'SECURE.MY_PROFILE.CHANGE_DAILY_LIMITS.SUCCESS' | translate }}</p>
      </kx-outcome>
      @for (limit of limits; track limit) {
        <kx-rows class="card" [rows]="rows" [record]="limit" />
      }
    </div>
  `,
})
export class DailyLimitAckComponent {
  /**
   * Has to stand above `limits`, which is worked out from it while the fields are set up.
   */
  private readonly trxLimitDisplayModel = submitted<TransactionLimits>().record;

  protected readonly title = `${TEXTS}.TITLE`;
  protected readonly rows = ROWS;
  /**
   * A fixed list: the template tracks the limits by identity, which holds because they aren't
   * built again on a redraw.
   */
  protected readonly limits = namedLimits(this.trxLimitDisplayModel);

  constructor() {
    pageTitle(this.title);
  }
}
