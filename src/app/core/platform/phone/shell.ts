import { Capacitor } from '@capacitor/core';
import { Shell } from '../types';
import { listenToBackKey } from './back-key';
import { files } from './files';

export const shell: Shell = {
  async start() {
    // Android's own check goes by the version's number, which some makers count their own way.
    if (!('togglePopover' in HTMLElement.prototype)) return location.replace('update.html');
    if (Capacitor.getPlatform() === 'android') await listenToBackKey();
    await files.clearCache();
  },
};
