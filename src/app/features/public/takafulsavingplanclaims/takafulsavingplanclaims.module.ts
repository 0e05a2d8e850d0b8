/*
 * Maps the empty path below this feature to the takaful claims page.
 */
import { Routes } from '@angular/router';
import { TakafulsavingplanclaimsComponent } from './takafulsavingplanclaims.component';

export class TakafulsavingplanclaimsModule {
  static readonly routes: Routes = [{ path: '', component: TakafulsavingplanclaimsComponent }];
}
