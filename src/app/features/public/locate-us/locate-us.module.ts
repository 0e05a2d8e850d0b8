import { Routes } from '@angular/router';
import { LocateUsComponent } from './locate-us.component';

export class LocateUsModule {
  static readonly routes: Routes = [{ path: '', component: LocateUsComponent }];
}
