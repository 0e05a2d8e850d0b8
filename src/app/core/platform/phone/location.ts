import { Location } from '../types';
import { watchHeading } from './watch-heading';

const plugin = () => import('@capacitor/geolocation');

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
    const { latitude, longitude } = (await Geolocation.getCurrentPosition()).coords;
    return { latitude, longitude };
  },

  watchHeading,
};
