import { Routes } from '@angular/router';
import { comingSoon } from '@shared/coming-soon.component';

export class UpdateProfileModule {
  static readonly routes: Routes = [comingSoon];
}
