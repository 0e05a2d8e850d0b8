/*
 * Joins what the phone and the installed app tell of themselves in one flat record. The three
 * questions run side by side, and a single failure rejects the whole.
 */
import { App } from '@capacitor/app';
import { Device as Phone } from '@capacitor/device';
import { Device } from '../types';

export const device: Device = {
  async data() {
    const [{ identifier }, info, app] = await Promise.all([
      Phone.getId(),
      Phone.getInfo(),
      App.getInfo(),
    ]);
    const { platform, manufacturer, model, osVersion } = info;
    const { id: appId, version: appVersion } = app;
    return { uuid: identifier, platform, manufacturer, model, osVersion, appId, appVersion };
  },
};
