import { Location } from '../types';
import { watchHeading } from './watch-heading';

const plugin = () => import('@capacitor/geolocation');

/** The plug-in's code for "the user has refused", on both kinds of phones. */
const REFUSED = 'OS-PLUG-GLOC-0003';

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
      if ((error as { code?: string }).code === REFUSED) return null;
      throw error;
    }
  },

  watchHeading,
};
