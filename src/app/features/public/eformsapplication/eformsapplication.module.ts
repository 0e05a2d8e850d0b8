import { inject } from '@angular/core';
import { Data, Route, Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { needsRecord } from '@shared/flow/needs-record';
import { EForm } from './eform';
import { EformApplicationService } from './eform-application.service';
import { EformInputComponent } from './eform-input.component';
import { EformReviewComponent } from './eform-review.component';
import { eforms } from './eforms';
import { EformsApplicationComponent } from './eformsapplication.component';

const pathOf = (address: string): string =>
  address.slice(RouteConstant.PUBLIC_EFORMS_APPLICATION.length + 1);

const review = (form: EForm, address: string, data?: Data): Route => ({
  path: pathOf(address),
  component: EformReviewComponent,
  canActivate: [needsRecord(() => inject(EformApplicationService).isChecked(form), form.input)],
  data: { form, ...data },
});

/** A route for each address: one that served several would keep its screen when the user moves on. */
export class EformsApplicationModule {
  static readonly routes: Routes = [
    { path: '', pathMatch: 'full', component: EformsApplicationComponent },
    ...eforms.flatMap((form) => [
      { path: pathOf(form.input), component: EformInputComponent, data: { form } },
      review(form, form.confirmation),
      review(form, form.acknowledge, { isConfirmed: true }),
    ]),
  ];
}
