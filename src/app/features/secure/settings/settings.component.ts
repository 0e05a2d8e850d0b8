/*
 * Hands the shared menu frame a fixed description of the settings menu: its address, title, way
 * back, entries and one related link. The component has no logic of its own. An entry added here
 * also needs a route at its address, or it leads nowhere.
 */
import { Component } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';

/** The settings' menu and the frame of their screens. */
@Component({
  selector: 'kx-settings',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="frame" />`,
})
export class SettingsComponent {
  protected readonly frame: MenuFrame = {
    address: RouteConstant.SECURE_SETTINGS,
    title: 'SECURE.SETTINGS.TITLE',
    back: 'SECURE.SETTINGS.BACK_TO_SETTINGS',
    entries: [
      {
        name: 'SECURE.SETTINGS.BIOMETRICS_SETTINGS',
        address: RouteConstant.SECURE_SETTINGS_BIOMETRICS_SETTINGS,
      },
      {
        name: 'SECURE.SETTINGS.DEVICE_LISTING',
        address: RouteConstant.SECURE_SETTINGS_DEVICE_LISTING,
      },
    ],
    seeAlso: { name: 'SECURE.MY_PROFILE.TITLE', address: RouteConstant.SECURE_MY_PROFILE },
  };
}
