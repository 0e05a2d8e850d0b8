import { Browser } from '../types';

/**
 * Tabs of their own, which have no way back to the app's. Some browsers leave that of a mail or telephone address empty.
 * In the place of the app, though, a web mail would end the login.
 */
export const browser: Browser = {
  open(address) {
    window.open(address, '_blank', 'noopener');
  },
  close() {},
  // Nothing waits for it: the pages of a bank replace the app.
  follow: () => ({ onAddress() {}, onExit() {}, close() {} }),
};
