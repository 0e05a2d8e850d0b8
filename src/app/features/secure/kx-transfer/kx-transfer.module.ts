import { Routes } from '@angular/router';
import { comingSoon } from '../../../shared/coming-soon.component';
import { KxTransferComponent } from './kx-transfer.component';

export class KxTransferModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: KxTransferComponent,
      children: [
        {
          path: 'transfer',
          loadChildren: () =>
            import('./transfer/transfer.module').then((m) => m.TransferModule.routes),
        },
        comingSoon('fpx'),
        comingSoon('emandate-registration'),
        comingSoon('emandate-maintenance'),
        comingSoon('tteapp'),
      ],
    },
  ];
}
