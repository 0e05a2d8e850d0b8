import type { APIRequestContext, Page } from '@playwright/test';
import { test as base } from '../support/test.ts';
import { InAppBrowser } from './in-app-browser.ts';
import { type NativeRequest, Network } from './network.ts';
import {
  type CordovaCall,
  type Platform,
  type PluginCall,
  becomeWebView,
  origin,
} from './web-view.ts';

/** A failure as a plug-in reports it. */
export const failure = (message: string, code?: string): Error =>
  Object.assign(new Error(message), { code });

const CACHE = 'file:///cache/';

/** The native side of the bridge, scripted: what it keeps, a journey can read and set. */
export class Phone {
  readonly network: Network;
  readonly browser: InAppBrowser;
  /** Every call so far, as in "App.minimizeApp". */
  readonly calls: string[] = [];
  readonly cache = new Map<string, Buffer>();
  readonly keyStore = new Map<string, string>();
  /** What the share sheet was given. */
  readonly shared: { name: string; content: string }[] = [];
  /** The addresses that were handed to other apps. */
  readonly launched: string[] = [];
  /** Calls that `does` has no answer to. They fail the journey. */
  readonly unscripted: string[] = [];
  /** When refused, the offer to bind the phone does not come up in the middle of a journey. */
  allowsPush = false;

  /** What each method of a plug-in answers. A journey may change or add one. */
  readonly does: Record<string, (options: never) => unknown> = {
    'App.getInfo': () => ({ id: 'org.example.savings', version: '2.3.1' }),
    'App.minimizeApp': () => undefined,
    'AppLauncher.openUrl': ({ url }: { url: string }) => {
      this.launched.push(url);
      return { completed: true };
    },
    'Badge.set': () => undefined,
    'Badge.clear': () => undefined,
    'BarcodeScanner.removeAllListeners': () => undefined,
    'BarcodeScanner.requestPermissions': () => ({ camera: 'granted' }),
    'BarcodeScanner.startScan': () => undefined,
    'BarcodeScanner.stopScan': () => undefined,
    'BiometricAuthNative.checkBiometry': () => ({ strongBiometryIsAvailable: false }),
    'CapacitorHttp.request': (request: NativeRequest) => this.network.send(request),
    'Device.getId': () => ({ identifier: 'a1b2c3d4e5f60718' }),
    'Device.getInfo': () => ({
      platform: this.platform,
      manufacturer: 'Maker',
      model: 'M1',
      osVersion: '17',
    }),
    'Filesystem.writeFile': ({ path, data }: { path: string; data: string }) => {
      this.cache.set(path, Buffer.from(data, 'base64'));
      return { uri: CACHE + path };
    },
    'Filesystem.rmdir': ({ path }: { path: string }) =>
      this.remove((name) => name.startsWith(`${path}/`)),
    'Geolocation.checkPermissions': () => ({ location: 'granted' }),
    'Geolocation.getCurrentPosition': () => ({ coords: { latitude: 3.139, longitude: 101.687 } }),
    'PushNotifications.checkPermissions': () => this.pushPermission(),
    'PushNotifications.requestPermissions': () => this.pushPermission(),
    'PushNotifications.removeAllListeners': () => this.forget('PushNotifications'),
    'PushNotifications.register': () =>
      this.emit('PushNotifications.registration', { value: 'push-token' }),
    'SecureStorage.internalGetItem': ({ prefixedKey }: { prefixedKey: string }) => ({
      data: this.keyStore.get(prefixedKey) ?? null,
    }),
    'SecureStorage.internalSetItem': (item: { prefixedKey: string; data: string }) =>
      void this.keyStore.set(item.prefixedKey, item.data),
    'SecureStorage.internalRemoveItem': ({ prefixedKey }: { prefixedKey: string }) => ({
      success: this.keyStore.delete(prefixedKey),
    }),
    'Share.share': ({ files: [address] }: { files: string[] }) => {
      const content = String(this.cache.get(address.slice(CACHE.length)));
      this.shared.push({ name: address.replace(/.*\//, ''), content });
      return {};
    },
  };

  private readonly listeners = new Map<string, PluginCall>();
  private readonly page: Page;
  private readonly platform: Platform;

  constructor(page: Page, platform: Platform, standIn: APIRequestContext) {
    this.page = page;
    this.platform = platform;
    this.network = new Network(platform, standIn);
    this.browser = new InAppBrowser(page);
  }

  /** Starts the app, or starts it anew. */
  async launch(): Promise<void> {
    this.listeners.clear();
    await this.page.goto(origin);
  }

  /** A plug-in's event, as in "PushNotifications.pushNotificationReceived". */
  async emit(event: string, data: object = {}): Promise<void> {
    const listener = this.listeners.get(event);
    if (!listener) throw new Error(`The app does not listen to ${event}.`);
    await this.reply(listener, { success: true, save: true, data });
  }

  pressBack(): Promise<void> {
    return this.emit('App.backButton', { canGoBack: false });
  }

  count(call: string): number {
    return this.calls.filter((name) => name === call).length;
  }

  async receive(call: PluginCall | CordovaCall): Promise<void> {
    if (call.type === 'cordova') return this.browser.receive(call);
    const { pluginId, methodName, options } = call;
    // iOS is told of the page's console and errors, which the journey watches by itself.
    if (!pluginId || pluginId === 'Console') return;
    const name = `${pluginId}.${methodName}`;
    this.calls.push(name);
    if (methodName === 'addListener')
      return void this.listeners.set(`${pluginId}.${String(options['eventName'])}`, call);
    if (!this.does[name]) return void this.unscripted.push(name);
    try {
      await this.reply(call, { success: true, save: false, data: await this.does[name](options) });
    } catch (error) {
      const { message, code } = error as Error & { code?: string };
      await this.reply(call, { success: false, save: false, error: { message, code } });
    }
  }

  private async reply({ callbackId, pluginId, methodName }: PluginCall, result: object) {
    const message = JSON.stringify({ callbackId, pluginId, methodName, ...result });
    const script =
      this.platform === 'android'
        ? `androidBridge.onmessage({ data: ${JSON.stringify(message)} })`
        : `Capacitor.fromNative(${message})`;
    // The app may have been closed meanwhile.
    await this.page.evaluate(script).catch(() => undefined);
  }

  private pushPermission(): object {
    return { receive: this.allowsPush ? 'granted' : 'denied' };
  }

  private forget(plugin: string): void {
    for (const event of this.listeners.keys())
      if (event.startsWith(`${plugin}.`)) this.listeners.delete(event);
  }

  private remove(fits: (name: string) => boolean): void {
    const names = [...this.cache.keys()].filter(fits);
    if (!names.length) throw failure('It does not exist.', 'OS-PLUG-FILE-0008');
    for (const name of names) this.cache.delete(name);
  }
}

/** Journeys of the phone build. `test.use({ platform: 'ios' })` changes the phone. */
export const test = base.extend<{ platform: Platform; phone: Phone }>({
  platform: ['android', { option: true }],
  phone: async ({ page, platform, request }, use) => {
    const phone = new Phone(page, platform, request);
    await becomeWebView(page, platform, (call) => void phone.receive(call));
    // The web view answers its own requests, so these are the in-app browser's.
    await page.context().route('**/*', (route) => phone.network.serve(route));
    await use(phone);
    base.expect(phone.unscripted).toEqual([]);
  },
});
