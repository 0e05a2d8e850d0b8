/*
 * Replaces the plug-in's global object with a stub that keeps the handlers, so the test can fire
 * page events itself.
 */
import { browser } from './browser';

describe("the phone's in-app browser", () => {
  afterEach(() => vi.unstubAllGlobals());

  it('shows a page that its address holds, tells where it goes, and closes', () => {
    const handlers: Record<string, (event: object) => void> = {};
    const open = vi.fn(() => ({
      addEventListener: (name: string, handler: () => void) => (handlers[name] = handler),
      // Closing fires the exit handler, so "exit" in `seen` shows that `close` reached the page.
      close: () => handlers['exit']({}),
    }));
    // The global is read when a page opens, not on import, so setting it here is early enough.
    vi.stubGlobal('cordova', { InAppBrowser: { open } });
    const address = 'data:text/html;base64,PGh0bWw+';
    const seen: string[] = [];

    const page = browser.follow(address);
    page.onAddress((next) => seen.push(next));
    page.onExit(() => seen.push('exit'));
    handlers['loadstart']({ url: 'https://bank.example/' });
    page.close();

    expect(open).toHaveBeenCalledWith(address, '_blank', expect.stringContaining('location=no'));
    expect(seen).toEqual(['https://bank.example/', 'exit']);
  });
});
