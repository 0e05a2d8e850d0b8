/** The phone's web view: it shows the app out of a native project, with Capacitor's own bridge scripts in it. */
import { existsSync, globSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import type { Page } from '@playwright/test';
import { trialFolder } from '../../tools/phones/trial.ts';
import { root } from '../../tools/root.ts';

export type Platform = 'android' | 'ios';

/** Android's. iOS has "capacitor://localhost", which no other browser can open. */
export const origin = 'https://localhost';

/** A call of a Capacitor plug-in. */
export interface PluginCall {
  type?: 'message';
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: never;
}

/** A call of a Cordova plug-in: the in-app browser. */
export interface CordovaCall {
  type: 'cordova';
  callbackId: string;
  action: string;
  actionArgs: string[];
}

const read = (file: string): string => readFileSync(file, 'utf8');
const packages = join(root, 'node_modules');

/** Where each platform keeps its things, and how its sources name a plug-in and its methods. */
const shells = {
  android: {
    assets: 'android/app/src/main/assets',
    bridge: '@capacitor/android/capacitor/src/main/assets/native-bridge.js',
    channel: 'window.androidBridge = { postMessage: (text) => toNative(JSON.parse(text)) };',
    packageList: 'android/capacitor.settings.gradle',
    sources: 'src/main/**/*.{java,kt}',
    name: /^@CapacitorPlugin(?:\(\s*name = "(\w+)"|[^]*?class (\w+))/m,
    methods: /@PluginMethod(?<kind>\(.*\))?[^]*?(?:void|fun) (?<name>\w+)\(/g,
  },
  ios: {
    assets: 'ios/App/App',
    bridge: '@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
    channel: 'window.webkit = { messageHandlers: { bridge: { postMessage: toNative } } };',
    packageList: 'ios/App/Podfile',
    sources: '**/*.{swift,m}',
    name: /(?:let jsName = |CAP_PLUGIN\(\w+, )"(\w+)"/,
    methods:
      /(?:CAP_PLUGIN_METHOD\(|(?:CAPPluginMethod|\.init)\((?:name: "|#selector\())(?<name>\w+)(?<kind>.*)/g,
  },
};

const everyPluginHas = [
  { name: 'addListener' },
  { name: 'removeListener' },
  ...['removeAllListeners', 'checkPermissions', 'requestPermissions'].map((name) => ({
    name,
    rtype: 'promise',
  })),
];

/** The plug-ins that the project is built with: a call of anything else fails here as on the phone. */
function pluginsOf(platform: Platform): object[] {
  const { packageList, sources, name, methods } = shells[platform];
  const folders = read(join(trialFolder, packageList)).match(/(?<=node_modules\/)[^']+/g) ?? [];
  const patterns = [...new Set(folders)].map((folder) => `${folder}/${sources}`);
  return globSync(patterns, { cwd: packages }).flatMap((path) => {
    const source = read(join(packages, path));
    const found = name.exec(source);
    if (!found) return [];
    const own = [...source.matchAll(methods)].map(({ groups }) => ({
      name: groups?.name,
      rtype: /callback/i.test(groups?.kind ?? '') ? 'callback' : 'promise',
    }));
    return { name: found[1] ?? found[2], methods: [...own, ...everyPluginHas] };
  });
}

/** Makes `page` the web view. `toNative` gets what the bridge sends. */
export async function becomeWebView(
  page: Page,
  platform: Platform,
  toNative: (call: PluginCall | CordovaCall) => void,
): Promise<void> {
  const { assets, bridge, channel } = shells[platform];
  const app = join(trialFolder, assets, 'public');

  await page.route('**/*', (route) => {
    const url = new URL(route.request().url());
    // A page in a frame is the web view's business. A call is not: it would go past the pins.
    if (url.origin !== origin)
      return route.request().isNavigationRequest() ? route.fulfill({ body: '' }) : route.abort();
    const path = join(app, extname(url.pathname) ? decodeURIComponent(url.pathname) : 'index.html');
    return route.fulfill(existsSync(path) ? { path } : { status: 404 });
  });

  await page.exposeFunction('toNative', toNative);
  const cordova = [
    'cordova.js',
    'cordova_plugins.js',
    ...globSync('plugins/**/*.js', { cwd: app }),
  ];
  const scripts = [
    channel,
    `window.Capacitor = { Plugins: {} }; window.WEBVIEW_SERVER_URL = '${origin}';`,
    read(join(packages, bridge)),
    `Capacitor.PluginHeaders = ${JSON.stringify(pluginsOf(platform))};`,
    ...cordova.map((path) => read(join(app, path))),
  ];
  await page.addInitScript(
    `if (window === top && location.origin === '${origin}') (0, eval)(${JSON.stringify(scripts.join('\n;'))});`,
  );
}
