import { App } from '@capacitor/app';
import { Device as Phone } from '@capacitor/device';
import { Device } from '../types';

export const device: Device = {
  async data() {
    const [{ identifier }, info] = await Promise.all([Phone.getId(), Phone.getInfo()]);
    const { platform, manufacturer, model, osVersion } = info;
    return { uuid: identifier, platform, manufacturer, model, osVersion };
  },

  async appVersion() {
    return (await App.getInfo()).version;
  },
};
