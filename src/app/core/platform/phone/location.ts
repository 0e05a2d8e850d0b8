import { Location, LocationRefusal } from '../types';
import { watchHeading } from './watch-heading';

const plugin = () => import('@capacitor/geolocation');

/** The plug-in's codes for the user's no: to the permission, and to Android's offer to turn the location on. */
const REFUSALS: Partial<Record<string, LocationRefusal>> = {
  'OS-PLUG-GLOC-0003': 'NOT_ALLOWED',
  'OS-PLUG-GLOC-0009': 'GPS_IS_OFF',
};

export const location: Location = {
  async isOn() {
    const { Geolocation } = await plugin();
    // The check is refused exactly when the phone's location services are off.
    return Geolocation.checkPermissions().then(
      () => true,
      () => false,
    );
  },

  async current() {
    const { Geolocation } = await plugin();
    try {
      const { latitude, longitude } = (await Geolocation.getCurrentPosition()).coords;
      return { latitude, longitude };
    } catch (error) {
      const refusal = REFUSALS[(error as { code: string }).code];
      if (refusal) return refusal;
      throw error;
    }
  },

  watchHeading,
};
