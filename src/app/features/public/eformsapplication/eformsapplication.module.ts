import { Route, Routes } from '@angular/router';
import { RouteConstant } from '../../../core/tables/route.constant';
import { EformInputComponent } from './eform-input.component';
import { EformReviewComponent } from './eform-review.component';
import { EformsApplicationComponent } from './eformsapplication.component';
import { eforms } from './eforms';

/** A route for each address: one that served several would keep its screen when the user moves on. */
const page = (address: string, route: Route): Route => ({
  path: address.slice(RouteConstant.PUBLIC_EFORMS_APPLICATION.length + 1),
  ...route,
});

export class EformsApplicationModule {
  static readonly routes: Routes = [
    { path: '', pathMatch: 'full', component: EformsApplicationComponent },
    ...eforms.flatMap((form) => [
      page(form.input, { component: EformInputComponent, data: { form } }),
      page(form.confirmation, { component: EformReviewComponent, data: { form } }),
      page(form.acknowledge, {
        component: EformReviewComponent,
        data: { form, isConfirmed: true },
      }),
    ]),
  ];
}
