import { Browser } from '../types';

/**
 * Another program takes a mail or telephone address, and some browsers leave its tab empty: that closes when the user
 * comes back to it. A web mail takes the tab, and these handlers go with what stood there.
 */
function closeOnReturn(tab: Window): void {
  tab.opener = null;
  tab.onblur = () =>
    (tab.onfocus = () =>
      // After one question of the browser's another may follow.
      tab.setTimeout(() => tab.document.hasFocus() && tab.close(), 500));
}

/** Tabs of their own, which have no way back to the app's. */
export const browser: Browser = {
  open(address) {
    const tab = window.open(address, '_blank', /^https?:/.test(address) ? 'noopener' : '');
    if (tab) closeOnReturn(tab);
  },
  close() {},
  // Nothing waits for it: the pages of a bank replace the app.
  follow: () => ({ onAddress() {}, onExit() {}, close() {} }),
};
