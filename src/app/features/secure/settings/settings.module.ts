import { Routes } from '@angular/router';
import { comingSoon } from '@shared/coming-soon.component';

export class SettingsModule {
  static readonly routes: Routes = [comingSoon];
}
