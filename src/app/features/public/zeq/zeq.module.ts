import { Routes } from '@angular/router';
import { BranchSelectionComponent } from './branch-selection.component';
import { CheckInComponent } from './check-in.component';
import { UserManualComponent } from './user-manual.component';
import { ZeqComponent } from './zeq.component';

/** The branch queue. Its pages show fixed samples in English: no server stands behind them yet. */
export class ZEQModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: ZeqComponent,
      children: [
        { path: 'branch-selection', component: BranchSelectionComponent },
        { path: 'check-in', component: CheckInComponent },
        { path: 'user-manual', component: UserManualComponent },
      ],
    },
  ];
}
