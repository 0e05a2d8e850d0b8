import { Routes } from '@angular/router';
import { comingSoon } from '@shared/coming-soon.component';
import { MyProfileComponent } from './my-profile.component';

export class MyProfileModule {
  static readonly routes: Routes = [
    {
      path: '',
      component: MyProfileComponent,
      children: [
        {
          path: 'update-profile',
          loadChildren: () =>
            import('./update-profile/update-profile.module').then(
              (m) => m.UpdateProfileModule.routes,
            ),
        },
        { path: 'change-password', children: [comingSoon] },
        { path: 'change-secure-image', children: [comingSoon] },
        { path: 'daily-limit', children: [comingSoon] },
        { path: 'alerts-maintenance', children: [comingSoon] },
      ],
    },
  ];
}
