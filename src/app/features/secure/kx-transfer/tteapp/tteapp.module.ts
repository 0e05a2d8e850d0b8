import { Routes } from '@angular/router';
import { comingSoon } from '@shared/coming-soon.component';

export class TteappModule {
  static readonly routes: Routes = [comingSoon];
}
