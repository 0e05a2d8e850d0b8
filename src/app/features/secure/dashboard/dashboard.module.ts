import { Routes } from '@angular/router';
import { comingSoon } from '../../../shared/coming-soon.component';

export class DashboardModule {
  static readonly routes: Routes = [comingSoon('')];
}
