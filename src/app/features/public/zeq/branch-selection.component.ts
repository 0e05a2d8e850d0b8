/*
 * Leads the visitor from a state over a branch and a service to a ticket number, all drawn from
 * fixed samples. Each step sets one boolean signal that opens the next layer, and since the
 * earlier signals stay true, the layers pile up over the page. Closing the branch or service layer
 * sets back its own signal alone, so the visitor is left with what lies below. The ticket layer
 * differs: closing it and pressing OK both run finish, which waits and then goes to the menu.
 */
import { Component, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { PageHold } from '@core/taps/page-hold';
import { Row, RowsComponent } from '@shared/flow/rows.component';
import { SelectFieldComponent } from '@shared/form/select-field.component';
import { IconComponent } from '@shared/icon.component';
import { LayerComponent } from '@shared/layer.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { FUND, SERVICE, STATES } from './samples';
import { TicketsComponent } from './tickets.component';

/** How long the ticket takes to be drawn. */
const PAUSE = 500;

/** From the branch to its service to a ticket: each in a window over the one before. */
@Component({
  selector: 'kx-branch-selection',
  imports: [IconComponent, LayerComponent, RowsComponent, SelectFieldComponent, TicketsComponent],
  template: `
    <div class="page">
      <h1>Branch Selection</h1>
      <section class="card">
        <kx-select-field
          label="State"
          placeholder="Please select state"
          [record]="choice"
          member="selectedState"
          [items]="states"
        />
        <button type="button" class="primary" (click)="searched.set(true)">Search Branches</button>
      </section>

      @if (searched()) {
        <ul class="card entries">
          @for (state of states; track state) {
            <li>
              <button type="button" (click)="branchIsOpen.set(true)">
                <span>
                  {{ fund }}
                  <span class="soft small">Distance 8.88 km</span>
                </span>
                <kx-icon name="chevron-right" />
              </button>
            </li>
          }
        </ul>
      }
    </div>

    <kx-layer [open]="branchIsOpen()" [heading]="fund" (closed)="branchIsOpen.set(false)">
      <ul class="card entries">
        @for (state of states; track state) {
          <li>
            <button type="button" (click)="serviceIsOpen.set(true)">
              <span>
                {{ service }}
                <span class="soft small">Status 2 customers waiting</span>
                <span class="soft small">ETA 6 minutes</span>
              </span>
              <kx-icon name="chevron-right" />
            </button>
          </li>
        }
      </ul>
    </kx-layer>

    <kx-layer [open]="serviceIsOpen()" [heading]="service" (closed)="serviceIsOpen.set(false)">
      <section class="card">
        <h3>{{ fund }}</h3>
        <kx-rows [rows]="serviceRows" [record]="{}" />
      </section>
      <div class="foot buttons">
        <button type="button" class="primary" (click)="showTicket.set(true)">Get Ticket</button>
      </div>
    </kx-layer>

    <kx-layer [open]="showTicket()" heading="Your Ticket Number" (closed)="finish()">
      <kx-tickets own="1059" />
      <p class="place">
        <b>{{ fund }}</b>
        <br />
        {{ service }}
      </p>
      <div class="foot buttons">
        <button type="button" class="primary" (click)="finish()">OK</button>
      </div>
    </kx-layer>
  `,
  styles: `
    @use 'pieces/menu';

    .place {
      text-align: center;
    }
  `,
})
export class BranchSelectionComponent {
  private readonly page = inject(PageHold);
  private readonly shared = inject(SharedService);

  protected readonly fund = FUND;
  protected readonly service = SERVICE;
  /**
   * Fills the select field and is also what both lists loop over: the 16 states give 16 branch
   * buttons with the same fund and 16 service buttons with the same service. The state text is the
   * track key of those loops, so the entries must stay unique.
   */
  protected readonly states = STATES;
  /**
   * The values are functions that ignore their record, which is why the template can pass an empty
   * object to the rows.
   */
  protected readonly serviceRows: readonly Row<object>[] = [
    { label: 'Counter', value: () => SERVICE },
    { label: 'Status', value: () => '2 customers waiting' },
  ];

  /**
   * A plain object, handed to the select field together with the member name selectedState. It
   * starts without that member, so no state is chosen at first.
   */
  protected readonly choice: { selectedState?: string } = {};
  /**
   * Nothing sets this back to false, so the list of branches stays for as long as the page lives,
   * and a second search leaves it as it is.
   */
  protected readonly searched = signal(false);
  protected readonly branchIsOpen = signal(false);
  protected readonly serviceIsOpen = signal(false);
  protected readonly showTicket = signal(false);

  constructor() {
    pageTitle('Branch Selection');
  }

  /** The ticket is taken: back to the menu. */
  protected readonly finish = onTap(async () => {
    // Only the ticket layer closes here. The branch and service signals stay true, so those two
    // layers are still open during the wait and go with the page.
    this.showTicket.set(false);
    // The timer resolves the promise after PAUSE, 500 ms. Because the call is awaited, the
    // navigation starts only once the hold is over.
    await this.page.during(() => new Promise((drawn) => setTimeout(drawn, PAUSE)));
    this.shared.navigate(RouteConstant.PUBLIC_ZEQ);
  });
}
