import { Browser, BrowserHandle } from '../types';

interface Page {
  addEventListener(event: 'loadstart' | 'exit', handler: (event: { url: string }) => void): void;
  close(): void;
}

/** cordova-plugin-inappbrowser, which the shell loads by itself: it is no module to import. */
declare const cordova: {
  InAppBrowser: { open(address: string, target: string, options: string): Page };
};

const outside: BrowserHandle = { onAddress: () => {}, onExit: () => {}, close: () => {} };

export const browser: Browser = {
  open(address, target) {
    // A store, telephone or mail address is no page: inside the app it would show an empty window.
    if (target === '_system' || !/^(https?|data):/i.test(address)) {
      void import('@capacitor/app-launcher').then(({ AppLauncher }) =>
        AppLauncher.openUrl({ url: address }),
      );
      return outside;
    }
    // Without the address bar Android shows a button that closes the page only in the footer.
    const options = 'location=no,footer=yes,zoomcontrols=no';
    const page = cordova.InAppBrowser.open(address, '_blank', options);
    return {
      onAddress: (handler) => page.addEventListener('loadstart', ({ url }) => handler(url)),
      onExit: (handler) => page.addEventListener('exit', () => handler()),
      close: () => page.close(),
    };
  },
};
