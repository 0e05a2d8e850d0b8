/*
 * Holds the route table of the area as plain data. `HajjServicesComponent` sits on the empty path
 * as the parent, and the screens are its children, each fetched by a dynamic import when its route
 * is first needed.
 */
import { Routes } from '@angular/router';
import { HajjServicesComponent } from './hajj-services.component';

export class HajjServicesModule {
  /**
   * Static, so the table can be read without making an instance. The parent path is empty and adds
   * no segment: the child 'dam' is reached by that one segment below wherever this table is
   * mounted.
   */
  static readonly routes: Routes = [
    {
      path: '',
      component: HajjServicesComponent,
      children: [
        {
          path: 'hajj-registration-index',
          // `loadChildren` must resolve to a route array, hence the `.routes` of the imported
          // class.
          loadChildren: () =>
            import('./registration-index/hajj-registration-index.module').then(
              (m) => m.HajjRegistrationIndexModule.routes,
            ),
        },
        {
          path: 'check-status',
          // `loadComponent` must resolve to the component class itself, for a screen without a
          // route table of its own.
          loadComponent: () =>
            import('./check-status/hajj-check-status.component').then(
              (m) => m.HajjCheckStatusComponent,
            ),
        },
        {
          path: 'check-offer',
          loadComponent: () =>
            import('./check-offer/hajj-check-offer.component').then(
              (m) => m.HajjCheckOfferComponent,
            ),
        },
        {
          path: 'flight-schedule',
          loadComponent: () =>
            import('./flight-schedule/hajj-flight-schedule.component').then(
              (m) => m.HajjFlightScheduleComponent,
            ),
        },
        {
          path: 'courses',
          loadComponent: () =>
            import('./courses/hajj-courses.component').then((m) => m.HajjCoursesComponent),
        },
        {
          path: 'appeal',
          loadChildren: () =>
            import('./appeal/hajj-appeal.module').then((m) => m.HajjAppealModule.routes),
        },
        {
          path: 'dam',
          loadChildren: () => import('./dam/dam.module').then((m) => m.DamModule.routes),
        },
        {
          path: 'offer-accept/details',
          // The path has two segments that match together; 'offer-accept' alone has no route in
          // this table.
          loadComponent: () =>
            import('./offer-accept/hajj-offer-postpone-details.component').then(
              (m) => m.HajjOfferPostponeDetailsComponent,
            ),
        },
      ],
    },
  ];
}
