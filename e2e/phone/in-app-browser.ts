import type { Page } from '@playwright/test';
import type { CordovaCall } from './web-view.ts';

type BrowserEvent = { type: 'loadstart' | 'loadstop' | 'download'; url: string } | { type: 'exit' };

/**
 * The native half of the in-app browser. It shows its pages in a real second window and tells the app of every
 * address, redirects too. A journey acts in that window, and closes it as the user would.
 */
export class InAppBrowser {
  /** Whether the page that was opened last shrinks for Android's keyboard. */
  makesRoom = false;
  private window?: Promise<Page>;
  private onOpen?: (window: Page) => void;
  private readonly app: Page;

  constructor(app: Page) {
    this.app = app;
  }

  /** The window that the app opens next. Ask before the tap that opens it. */
  opened(): Promise<Page> {
    return new Promise((resolve) => (this.onOpen = resolve));
  }

  async receive({
    action,
    actionArgs: [address, , options],
    callbackId,
  }: CordovaCall): Promise<void> {
    if (action === 'close') return (await this.window)?.close();
    if (action !== 'open') throw new Error(`The in-app browser's "${action}" is not scripted.`);

    this.makesRoom = options.includes('fullscreen=no');
    const window = await (this.window = this.app.context().newPage());
    const tell = (event: BrowserEvent) =>
      this.app
        .evaluate(
          `cordova.callbackFromNative('${callbackId}', true, 1, [${JSON.stringify(event)}], ${event.type !== 'exit'})`,
        )
        // The journey has ended.
        .catch(() => undefined);
    window.on('request', (request) => {
      // The first address is told below: one that holds its page needs no request.
      const isLater = request.url() !== address && request.isNavigationRequest();
      if (isLater && request.frame() === window.mainFrame())
        void tell({ type: 'loadstart', url: request.url() });
    });
    window.on('load', () => void tell({ type: 'loadstop', url: window.url() }));
    // Only Android's can't show a PDF.
    window.on('download', (file) => void tell({ type: 'download', url: file.url() }));
    window.on('close', () => void tell({ type: 'exit' }));
    this.onOpen?.(window);
    await tell({ type: 'loadstart', url: address });
    // A page that fails to load stays open, and one that moves on at once is no failure.
    await window.goto(address).catch(() => undefined);
  }
}
