/*
 * Hands the router the logout page as its empty-path route.
 */
import { Routes } from '@angular/router';
import { LogoutComponent } from './logout.component';

export class LogoutModule {
  static readonly routes: Routes = [{ path: '', component: LogoutComponent }];
}
