/*
 * Turns the list of forms into routes: an empty path for the menu, then three screens for each
 * form. The form itself travels in the route's data, so the same two components serve all of them.
 * Both screens after the input stay behind a guard that asks whether the form is checked.
 */
import { inject } from '@angular/core';
import { Data, Route, Routes } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts, endsDraft } from '@shared/flow/drafts';
import { needsRecord } from '@shared/flow/needs-record';
import { EForm } from './eform';
import { EformInputComponent } from './eform-input.component';
import { EformReviewComponent } from './eform-review.component';
import { eforms } from './eforms';
import { EformsApplicationComponent } from './eformsapplication.component';
import { FilledForms } from './filled-forms';

/**
 * Cuts off the common base and the slash after it, so with a base of 3 characters `a/b/c` gives
 * `c`. An address must therefore start with that base.
 */
const pathOf = (address: string): string =>
  address.slice(RouteConstant.PUBLIC_EFORMS_APPLICATION.length + 1);

const review = (form: EForm, address: string, data?: Data): Route => ({
  path: pathOf(address),
  component: EformReviewComponent,
  canActivate: [needsRecord(() => inject(Drafts).of(FilledForms).of(form).isChecked, form.input)],
  data: { form, ...data },
});

/** A route for each address: one that served several would keep its screen when the user moves on. */
const SCREENS: Routes = [
  { path: '', pathMatch: 'full', component: EformsApplicationComponent },
  ...eforms.flatMap((form) => [
    { path: pathOf(form.input), component: EformInputComponent, data: { form } },
    review(form, form.confirmation),
    review(form, form.acknowledge, { isConfirmed: true }),
  ]),
];

export class EformsApplicationModule {
  /**
   * Moving between the child screens keeps this outer route active, so its `canDeactivate` runs
   * only when the visitor leaves them all.
   */
  static readonly routes: Routes = [
    { path: '', canDeactivate: [endsDraft(FilledForms)], children: SCREENS },
  ];
}
