/*
 * Shows two cards, one with the open and one with the restricted services, and leads on to
 * switching services off or back to the dashboard. The opening puts one record into a signal; both
 * cards compute their text from it, and it decides whether the disable button can be pressed. The
 * same record goes to the check of the daily limit before the navigation. After a failed opening
 * the cards and buttons are hidden and only the title and the ask-again element are left.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AccessibleServicesModel } from '@shared/flow/accessible.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { onTap } from '@shared/on-tap';
import { Opening } from '@shared/opening';
import { AccessibleServicesService } from './accessible-services.service';

/** MY ACCESS: which services are open to the user and which are restricted. */
@Component({
  selector: 'kx-accessible-services-list',
  imports: [AskAgainComponent, TranslatePipe],
  template: `
    <div class="page">
      <h1>{{ 'SECURE.ACCESSIBLE_FUNCTIONS.TITLE' | translate }}</h1>
      @if (opening.state() !== 'failed') {
        @for (list of lists; track list.heading) {
          <section class="card">
            <h2 [innerHTML]="'SECURE.ACCESSIBLE_FUNCTIONS.' + list.heading | translate"></h2>
            <div [innerHTML]="list.services() | translate"></div>
            <p
              class="soft small"
              [innerHTML]="'SECURE.ACCESSIBLE_FUNCTIONS.' + list.note | translate"
            ></p>
          </section>
        }
        <div class="buttons">
          <button
            type="button"
            class="secondary"
            [disabled]="!record()?.isUpdateAvailable"
            (click)="disableServices()"
          >
            {{ 'SECURE.ACCESSIBLE_FUNCTIONS.DISABLE_MONETARY_TITLE' | translate }}
          </button>
          <button type="button" class="primary" (click)="finish()">
            {{ 'COMMON.BUTTON.DONE' | translate }}
          </button>
        </div>
      }
      <kx-ask-again [opening]="opening" />
    </div>
  `,
})
export class AccessibleServicesListComponent implements OnInit {
  private readonly service = inject(AccessibleServicesService);
  private readonly shared = inject(SharedService);

  /** Nothing while it is on its way. */
  protected readonly record = signal<AccessibleServicesModel | undefined>(undefined);
  protected readonly opening = new Opening(async (ask) =>
    this.record.set(await ask(this.service.getAccessibleServices())),
  );
  /**
   * The array is built once, and only the text in each entry is computed, so the cards stay the
   * same when the record arrives. The calls of the method here merely create the computed signals;
   * record is read later, when the template asks for the text.
   */
  protected readonly lists = [
    {
      heading: 'ACCESSIBLE_NOTE',
      services: this.services('accessibleServiceList'),
      note: 'ADDITIONAL_SENTENCE',
    },
    {
      heading: 'NOT_ACCESSIBLE_NOTE',
      services: this.services('notAccessibleServiceList'),
      note: 'NOTE',
    },
  ];

  constructor() {
    pageTitle('SECURE.ACCESSIBLE_FUNCTIONS.TITLE');
  }

  ngOnInit(): void {
    // If the check of the mobile number does not pass, nothing is asked for: record stays
    // undefined and the disable button cannot be pressed.
    if (this.shared.validateUserMobileNo()) void this.opening.run();
  }

  protected readonly disableServices = onTap(async () => {
    // A rejected check ends the method here, so the page for switching off is reached only after a
    // successful one. The cast holds because the button is disabled until a record with
    // isUpdateAvailable is there.
    await this.service.checkDailyUpdateLimit(this.record() as AccessibleServicesModel);
    this.shared.navigate(RouteConstant.SECURE_ACCESSIBLE_SERVICES_DISABLE);
  });

  protected finish(): void {
    this.shared.navigate(RouteConstant.SECURE_DASHBOARD);
  }

  /** A list as the server words it; for an empty one, the key of what says so. */
  private services(member: 'accessibleServiceList' | 'notAccessibleServiceList') {
    // Without a record the text is undefined. An empty list is recognised by its exact markup, so
    // one with as much as a blank inside would count as filled; any other text is passed on
    // unchanged.
    return computed(() => {
      const list = this.record()?.[member];
      return list === '<ul></ul>' ? 'SECURE.ACCESSIBLE_FUNCTIONS.NO_RESULT' : list;
    });
  }
}
