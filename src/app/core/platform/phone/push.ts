/*
 * Passes the push plug-in's events on to the app's handlers and sets the badge. The token and a
 * refused permission reach the handlers, not the promise that `start` gives.
 */
import { PushNotifications } from '@capacitor/push-notifications';
import { Badge } from '@capawesome/capacitor-badge';
import { Push } from '../types';

/** Android delivers the sender's own fields as texts, iOS puts the count among Apple's. */
interface Payload {
  count?: unknown;
  aps?: { badge?: unknown };
}

const countOf = ({ count, aps }: Payload): number | undefined => {
  // The number 7 and the text "7" both give 7. A missing count gives NaN, which fails the
  // comparison below as a negative one does; 0 is kept.
  const value = parseInt(String(count ?? aps?.badge), 10);
  return value >= 0 ? value : undefined;
};

export const push: Push = {
  async start(handlers, asks) {
    // Without this a second start would report each event twice.
    await PushNotifications.removeAllListeners();
    await PushNotifications.addListener('registration', ({ value }) =>
      handlers.registration(value),
    );
    await PushNotifications.addListener('registrationError', ({ error }) => handlers.error(error));
    await PushNotifications.addListener('pushNotificationReceived', ({ data }) =>
      handlers.notification({ count: countOf((data ?? {}) as Payload) }),
    );
    const { receive } = asks
      ? await PushNotifications.requestPermissions()
      : await PushNotifications.checkPermissions();
    // Comes after the listeners, so that the token finds one waiting.
    if (receive === 'granted') await PushNotifications.register();
    else handlers.error('Permission to post notifications was refused');
  },

  setBadge: (count) => Badge.set({ count }),
  clearBadge: () => Badge.clear(),
};
