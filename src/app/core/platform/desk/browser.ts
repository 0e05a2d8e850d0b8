import { Browser, BrowserHandle } from '../types';

const outside: BrowserHandle = { onAddress: () => {}, onExit: () => {}, close: () => {} };

/** The address of a window, as far as a page may see it: only while it shows this very server. */
function addressOf(page: Window): string | undefined {
  try {
    return page.location.href;
  } catch {
    return undefined;
  }
}

export const browser: Browser = {
  open(address, target) {
    if (target === '_system') {
      window.open(address, '_blank', 'noopener');
      return outside;
    }
    const page = window.open(address, '_blank');
    const onAddress: ((address: string) => void)[] = [];
    const onExit: (() => void)[] = [];
    let last: string | undefined = 'about:blank';
    const watch = setInterval(() => {
      if (!page || page.closed) {
        clearInterval(watch);
        onExit.forEach((handler) => handler());
        return;
      }
      const current = addressOf(page);
      if (current && current !== last) onAddress.forEach((handler) => handler(current));
      last = current;
    }, 100);
    return {
      onAddress: (handler) => onAddress.push(handler),
      onExit: (handler) => onExit.push(handler),
      close: () => page?.close(),
    };
  },
};
