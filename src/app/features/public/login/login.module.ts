/*
 * Hands the router the login screen as its empty-path route.
 */
import { Routes } from '@angular/router';
import { LoginComponent } from './login.component';

export class LoginModule {
  static readonly routes: Routes = [{ path: '', component: LoginComponent }];
}
