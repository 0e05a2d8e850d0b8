/*
 * Shows one text for the depositor's pilgrimage status, picked by the status code that the parent
 * passes in. The text for a registered depositor carries his year, and the one for an unregistered
 * depositor holds a button to the registration page. A code outside the three cases leaves the
 * heading alone, as the switch has no default.
 */
import { Component, inject, input } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { HajjStatusCode } from '@core/tables/codes';
import { HajjStatusModel } from '@core/tables/models';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';

/** Where the depositor stands on his way to the pilgrimage. */
@Component({
  selector: 'kx-hajj-status',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'SECURE.DASHBOARD.HAJJ_STATUS.TITLE' | translate }}</h2>
    @switch (status().statusCode) {
      @case (code.REGISTERED) {
        <p>
          {{
            'SECURE.DASHBOARD.HAJJ_STATUS.REGISTERED'
              | translate: [status().registrationYear ?? '']
          }}{{ 'SECURE.DASHBOARD.HAJJ_STATUS.H' | translate }}
        </p>
      }
      @case (code.NOT_REGISTERED) {
        <p class="tappable">
          {{ 'SECURE.DASHBOARD.HAJJ_STATUS.NOT_REGISTERED' | translate }}
          <button type="button" class="link" (click)="register()">
            {{ 'SECURE.DASHBOARD.HAJJ_STATUS.NOT_REGISTERED_2' | translate }}
          </button>
          {{ 'SECURE.DASHBOARD.HAJJ_STATUS.NOT_REGISTERED_3' | translate }}
        </p>
      }
      @case (code.DONE) {
        <p>{{ 'SECURE.DASHBOARD.HAJJ_STATUS.DONE' | translate }}</p>
      }
    }
  `,
  styles: `
    @use 'pieces/tappable';

    :host {
      gap: var(--space-1);
      padding-block: var(--space-3);
    }
  `,
})
export class HajjStatusComponent {
  private readonly shared = inject(SharedService);

  /**
   * A template reaches members of its component but not the imports of the file, so the codes are
   * held here for the cases to compare with.
   */
  protected readonly code = HajjStatusCode;
  /**
   * Being a signal, a new model from the parent switches the text by itself.
   */
  readonly status = input.required<HajjStatusModel>();

  protected register(): void {
    this.shared.navigate(RouteConstant.SECURE_HAJJ_SERVICES_REGISTRATION);
  }
}
