/*
 * Answers from the browser's geolocation. A refusal by the user is a result, "NOT_ALLOWED"; any
 * other failure rejects.
 */
import { watchHeading } from '../phone/watch-heading';
import { Location } from '../types';

export const location: Location = {
  /** A browser doesn't tell. */
  isOn: async () => true,

  current: () =>
    new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
        ({ code, PERMISSION_DENIED, message }) =>
          code === PERMISSION_DENIED ? resolve('NOT_ALLOWED') : reject(new Error(message)),
      ),
    ),

  /** "kx.heading" in local storage plays a compass. */
  watchHeading(reading, failure) {
    const heading = localStorage.getItem('kx.heading');
    if (heading === null) return watchHeading(reading, failure);
    // The entry is read once per watch: "90" reports 90 each second until the returned function is
    // called.
    const timer = setInterval(() => reading(Number(heading)), 1000);
    return () => clearInterval(timer);
  },
};
