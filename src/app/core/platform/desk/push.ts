import { Push } from '../types';

/** "kx.push" in local storage: "refused" plays a user who wants no notifications. */
export const push: Push = {
  async start(handlers) {
    if (localStorage.getItem('kx.push') === 'refused')
      handlers.error('Permission to post notifications was refused');
    else handlers.registration('desk-' + crypto.randomUUID());
  },

  async setBadge(count) {
    await navigator.setAppBadge?.(count);
  },
  async clearBadge() {
    await navigator.clearAppBadge?.();
  },
};
