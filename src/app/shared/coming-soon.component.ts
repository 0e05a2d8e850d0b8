import { Component, inject } from '@angular/core';
import { Route } from '@angular/router';
import { SharedService } from '@core/shared.service';
import { RouteConstant } from '@core/tables/route.constant';
import { TranslatePipe } from '@core/text/translate.service';
import { pageTitle } from './nav/page-title';

/** Stands where a service is still to come, with a way back. */
@Component({
  selector: 'kx-coming-soon',
  imports: [TranslatePipe],
  template: `
    <section class="card">
      <h1 class="always">{{ 'COMMON.COMING_SOON.TITLE' | translate }}</h1>
      <p>{{ 'COMMON.COMING_SOON.MESSAGE' | translate }}</p>
      <button type="button" class="primary" (click)="goBack()">
        {{ 'COMMON.BUTTON.BACK' | translate }}
      </button>
    </section>
  `,
})
export class ComingSoonComponent {
  private readonly shared = inject(SharedService);

  constructor() {
    pageTitle('COMMON.COMING_SOON.TITLE');
  }

  protected goBack(): void {
    this.shared.navigate(this.shared.isLogin() ? RouteConstant.SECURE : RouteConstant.PUBLIC);
  }
}

/** The route of a feature that is not built yet: each of its addresses leads to the notice. */
export const comingSoon: Route = { path: '**', component: ComingSoonComponent };
