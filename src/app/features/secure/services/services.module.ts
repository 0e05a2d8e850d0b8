/*
 * Hands the customer-feedback path to that feature's own routes, which are fetched by a dynamic
 * import when needed.
 */
import { Routes } from '@angular/router';

export class ServicesModule {
  static readonly routes: Routes = [
    {
      path: 'customer-feedback',
      loadChildren: () =>
        import('./customer-feedback/customer-feedback.module').then(
          (m) => m.CustomerFeedbackModule.routes,
        ),
    },
  ];
}
