/*
 * Places the payment services under one parent, whose component frames them all. Its path is
 * empty, so it adds nothing to the address: "fpx" here and "confirm" in the child's routes give
 * "fpx/confirm".
 */
import { Routes } from '@angular/router';
import { KxTransferComponent } from './kx-transfer.component';

export class KxTransferModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: KxTransferComponent,
      children: [
        {
          path: 'transfer',
          // A dynamic import, here and below: the code of a service is fetched when its path is
          // first opened.
          loadChildren: () =>
            import('./transfer/transfer.module').then((m) => m.TransferModule.routes),
        },
        {
          path: 'fpx',
          loadChildren: () => import('./fpx/fpx.module').then((m) => m.FpxModule.routes),
        },
        {
          path: 'emandate-registration',
          // Registration and maintenance of mandates load separately, each with its own routes.
          loadChildren: () =>
            import('./emandate/emandate-registration.module').then(
              (m) => m.EmandateRegistrationModule.routes,
            ),
        },
        {
          path: 'emandate-maintenance',
          loadChildren: () =>
            import('./emandate/emandate-maintenance.module').then(
              (m) => m.EmandateMaintenanceModule.routes,
            ),
        },
        {
          path: 'tteapp',
          loadChildren: () => import('./tteapp/tteapp.module').then((m) => m.TteappModule.routes),
        },
      ],
    },
  ];
}
