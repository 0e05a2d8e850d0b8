import { Browser } from '../types';

/** A tab of its own, which has no way back to the app's. Nothing here waits for what is opened. */
export const browser: Browser = {
  open(address) {
    window.open(address, '_blank', 'noopener');
    return { onAddress: () => {}, onExit: () => {}, close: () => {} };
  },
};
