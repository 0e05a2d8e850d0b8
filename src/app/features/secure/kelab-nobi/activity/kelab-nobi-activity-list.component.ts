/*
 * Fetches the club's activities when the page opens and lists them by section, each as a button to
 * its details. The reply goes through sectionsOf into one signal, and the template draws the card
 * only once that signal is set. The chosen activity travels to the detail page through the shared
 * service, not through the route.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { ServiceCode } from '@core/tables/codes';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { AskAgainComponent } from '@shared/form/ask-again.component';
import { pageTitle } from '@shared/nav/page-title';
import { Opening } from '@shared/opening';
import { KelabNobiActivityModel } from '../kelab-nobi.records';
import { KelabNobiService } from '../kelab-nobi.service';
import { sectionsOf } from './activities';

/** What the club has planned for the children and for the students. */
@Component({
  selector: 'kx-kelab-nobi-activity-list',
  imports: [AskAgainComponent, TranslatePipe],
  host: { class: 'page' },
  template: `
    <h1>{{ 'SECURE.KELAB_NOBI.NOBI_ACTIVITY' | translate }}</h1>
    @if (sections(); as sections) {
      <div class="card">
        @for (section of sections; track section.heading) {
          <section>
            <h2>{{ section.heading | translate }}</h2>
            <ul class="entries">
              @for (activity of section.activities; track $index) {
                <li>
                  <button type="button" class="link" (click)="goToDetail(activity)">
                    {{ activity.activityName }}
                  </button>
                </li>
              }
            </ul>
          </section>
        }
      </div>
    }
    <kx-ask-again [opening]="opening" />
  `,
  styles: `
    .link {
      width: 100%;
      padding: var(--space-3) 0;
      text-align: start;
    }
  `,
})
export class KelabNobiActivityListComponent implements OnInit {
  private readonly service = inject(KelabNobiService);
  private readonly shared = inject(SharedService);

  /** Nothing until they are there: empty sections would say that nothing is planned. */
  protected readonly sections = signal<ReturnType<typeof sectionsOf> | undefined>(undefined);
  /**
   * The signal is set only after the request has succeeded. After a failure it stays undefined and
   * the card stays away; the template hands this same opening to the ask-again element.
   */
  protected readonly opening = new Opening(async (ask) =>
    this.sections.set(sectionsOf(await ask(this.service.getKelabNobiActivities()))),
  );

  constructor() {
    pageTitle('SECURE.KELAB_NOBI.NOBI_ACTIVITY');
  }

  ngOnInit(): void {
    // Neither call is awaited, so the check for downtime and the request for the activities run
    // side by side and the list does not wait for the check.
    void this.shared.validateDowntime(ServiceCode.KELAB_NOBI_ACTIVITY, { showLoader: false });
    void this.opening.run();
  }

  protected goToDetail(activity: KelabNobiActivityModel): void {
    // Must come before the navigation, because the detail page reads the activity while it is
    // being constructed. The object is passed as it is, so the detail page needs no request for
    // it.
    this.service.kelabNobiActivityModel = activity;
    this.shared.navigate(RouteConstant.SECURE_KELAB_NOBI_ACTIVITY_DETAIL);
  }
}
