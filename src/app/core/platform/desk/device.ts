/*
 * Describes the browser as a device. Its id is made at the first call and stored, so later calls
 * return the same.
 */
import { version } from '../../../../../package.json';
import { Device } from '../types';

export const device: Device = {
  async data() {
    const uuid = localStorage.getItem('kx.uuid') ?? crypto.randomUUID();
    localStorage.setItem('kx.uuid', uuid);
    return {
      uuid,
      platform: 'web',
      manufacturer: navigator.vendor,
      model: 'Browser',
      osVersion: navigator.userAgent,
      appId: 'my.velmora.kx',
      appVersion: version,
    };
  },
};
