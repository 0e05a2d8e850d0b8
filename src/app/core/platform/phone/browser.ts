import { Browser } from '../types';

interface Page {
  addEventListener(
    event: 'loadstart' | 'loadstop' | 'download' | 'exit',
    handler: (event: { url: string }) => void,
  ): void;
  /** Closes whatever the plug-in shows by then. */
  close(): void;
}

/** cordova-plugin-inappbrowser, which the shell loads by itself: it is no module to import. */
declare const cordova: {
  InAppBrowser: { open(address: string, target: string, options: string): Page };
};

/** The page that `open` has shown last; none once a followed one has come after it. */
let opened: Page | undefined;

function show(address: string): Page {
  // Without the address bar Android shows a button that closes the page only in the footer. Over the whole screen its
  // keyboard would cover the boxes of the page.
  const options = 'location=no,footer=yes,zoomcontrols=no,fullscreen=no';
  return cordova.InAppBrowser.open(address, '_blank', options);
}

const handOver = (address: string): void =>
  void import('@capacitor/app-launcher').then(({ AppLauncher }) =>
    AppLauncher.openUrl({ url: address }),
  );

export const browser: Browser = {
  open(address, target) {
    // A store, telephone or mail address is no page, and both phones keep plain http out of the app.
    if (target === '_system' || !address.startsWith('https:')) return handOver(address);
    const page = (opened = show(address));
    let isEmpty = true;
    page.addEventListener('loadstop', () => (isEmpty = false));
    // Android shows no PDF there.
    page.addEventListener('download', ({ url }) => {
      handOver(url);
      if (isEmpty) page.close();
    });
  },

  close: () => opened?.close(),

  follow(address) {
    opened = undefined;
    const page = show(address);
    return {
      onAddress: (handler) => page.addEventListener('loadstart', ({ url }) => handler(url)),
      onExit: (handler) => page.addEventListener('exit', () => handler()),
      close: () => page.close(),
    };
  },
};
