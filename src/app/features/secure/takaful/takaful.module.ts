/*
 * Puts the three takaful flows under the component that frames them, each loaded on demand.
 */
import { Routes } from '@angular/router';
import { TakafulSavingPlanComponent } from './takaful-saving-plan.component';

export class TakafulModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: TakafulSavingPlanComponent,
      children: [
        {
          path: 'registration',
          // The import runs only when this path is first needed. It yields the whole module, so
          // then() picks out the routes that the router expects.
          loadChildren: () =>
            import('./registration/takaful-registration.module').then(
              (m) => m.TakafulRegistrationModule.routes,
            ),
        },
        {
          path: 'maintenance',
          loadChildren: () =>
            import('./maintenance/takaful-maintenance.module').then(
              (m) => m.TakafulMaintenanceModule.routes,
            ),
        },
        {
          path: 'status-checking',
          loadChildren: () =>
            import('./status-checking/takaful-status-checking.module').then(
              (m) => m.TakafulStatusCheckingModule.routes,
            ),
        },
      ],
    },
  ];
}
