/*
 * Makes both native projects once from the sample deployment, in a temporary folder, and checks
 * what was written by parsing it back: XML with xml2js, property lists with plist, the Xcode
 * project with xcode, and the Java, Swift and Gradle sources with regular expressions. The tests
 * share that folder and its web files, so their order matters: those that only read come first,
 * then those that change the input or the result and make the projects again. The run that the
 * reading tests rely on happens in the `before` hook.
 */
import assert from 'node:assert/strict';
import { existsSync, globSync, mkdirSync, mkdtempSync } from 'node:fs';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import type { CapacitorConfig } from '@capacitor/cli';
import plist from 'plist';
import xcode from 'xcode';
import { type Element, parseStringPromise } from 'xml2js';
import { root } from '../root.ts';
import { run } from '../run.ts';
import { type Deployment, readDeployment } from './deployment.ts';
import { makeProjects } from './projects.ts';
import { sampleFile } from './trial.ts';

/**
 * Of the sample's three server certificates; the file's fourth is an authority's. Each taken by
 * openssl x509 -pubkey -noout | openssl pkey -pubin -outform der | openssl dgst -sha256 -binary | base64
 */
const pins = [
  'HpXEV5yoeJw8hXi3ibaTXAB6kYj7AeCo17WZM/T+PLg=',
  'XIns06CZQRnyCUw3CnBeW87/IBwVU+ZvjxUSxkMfC2A=',
  'WAPtC9BZqC9W+frp+GuvCHWrDEHZpDxyDRBwngnw9dE=',
];

const target = mkdtempSync(join(tmpdir(), 'kx-projects-'));
const web = join(target, 'web');
/**
 * Starts from a fresh reading of the sample each time, so changes made for one call do not carry
 * over to the next. Each call writes to the same target.
 */
const make = (changes: Partial<Deployment> = {}) =>
  makeProjects({ ...readDeployment(sampleFile), ...changes }, { web, target, offline: true });
const read = (path: string): string => readFileSync(join(target, path), 'utf8');

const main = 'android/app/src/main';
/**
 * Flattens a tree into a list: the element first, then its descendants in document order.
 */
const within = (element: Element): Element[] => [element, ...(element.$$ ?? []).flatMap(within)];
async function elements(path: string, name?: string): Promise<Element[]> {
  // The root comes back as an element itself rather than under its name. `$$` is an ordered array
  // only with both of the other options; `within` could not walk it otherwise.
  const options = { explicitRoot: false, explicitChildren: true, preserveChildrenOrder: true };
  const all = within(await parseStringPromise(read(`${main}/${path}`), options));
  return all.filter((element) => !name || element['#name'] === name);
}

before(async () => {
  mkdirSync(web);
  writeFileSync(join(web, 'index.html'), '<html><head></head></html>');
  // What an earlier run left.
  mkdirSync(join(target, 'ios'));
  // Has to cope with an ios folder that is already there while android is not.
  await make();
});
after(() => rmSync(target, { recursive: true }));

void test("both systems pin the server certificates' keys, and no other", async () => {
  const [application] = await elements('AndroidManifest.xml', 'application');
  const file = application.$['android:networkSecurityConfig'].replace(/@(.*)/, 'res/$1.xml');
  const texts = async (name: string) => (await elements(file, name)).map(({ _ }) => _);
  // The gateway, the API and the pinning server share one host in the sample, so a single domain
  // is left.
  assert.deepEqual(await texts('domain'), ['fund.example']);
  // The order counts too: old, new and F5 fingerprint, as pinsOf goes through them.
  assert.deepEqual(await texts('pin'), pins);

  assert.deepEqual(plist.parse(read('ios/App/App/Info.plist')).NSAppTransportSecurity, {
    NSPinnedDomains: {
      'fund.example': {
        NSPinnedLeafIdentities: pins.map((pin) => ({ 'SPKI-SHA256-BASE64': pin })),
      },
    },
  });
});

void test("Android's project has the app's identity, its permissions and no backup", async () => {
  const gradle = read('android/app/build.gradle');
  assert.match(gradle, /applicationId "org.example.savings"/);
  assert.match(gradle, /versionCode 57\s+versionName "2.3.1"/);
  assert.match(read('android/app/google-services.json'), /org.example.savings/);

  const [application] = await elements('AndroidManifest.xml', 'application');
  assert.equal(application.$['android:allowBackup'], 'false');
  assert.equal(application.$['android:largeHeap'], 'true');
  const permissions = await elements('AndroidManifest.xml', 'uses-permission');
  // The list is exact, so a permission too many fails as well. INTERNET is not one that
  // writeAndroid adds. Permissions that libraries bring are merged in only when Gradle builds, and
  // do not show here.
  assert.deepEqual(
    permissions.map(({ $ }) => $['android:name'].replace('android.permission.', '')).sort(),
    [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
      'CAMERA',
      'INTERNET',
      'POST_NOTIFICATIONS',
    ],
  );
  // An external-path would let the file provider hand out files from shared storage.
  assert.deepEqual(await elements('res/xml/file_paths.xml', 'external-path'), []);
});

void test('Android streams each body, and so never sends one twice', () => {
  const sources = `${main}/java`;
  const activity = read(`${sources}/org/example/savings/MainActivity.java`);
  // `[^]` also matches line breaks, which "." does not. Without a match `name` is undefined, and
  // the next line ends the test with an error.
  const [, name] =
    /extends BridgeActivity \{[^]*registerPlugin\((.+)\.class\);/.exec(activity) ?? [];
  // The registered class leads to its source: "kx.mobile.SendingOnce" is read from
  // "kx/mobile/SendingOnce.java".
  const plugin = read(`${sources}/${name.replaceAll('.', '/')}.java`);
  // In the place of Capacitor's own, whose calls the app makes.
  assert.match(plugin, /name = "CapacitorHttp"[^]+@PluginMethod\s+public void request\(/);
  // The order matters in Java: the length must be set before the connection opens its stream.
  // HttpURLConnection then passes the body on without buffering it, and so has no copy to send
  // again by itself.
  assert.match(plugin, /setFixedLengthStreamingMode[^]+getOutputStream/);
});

void test("Android's files are well-formed, and every resource that they name is there", async () => {
  const paths = globSync('{AndroidManifest.xml,res/**/*.xml}', { cwd: join(target, main) });
  const all = (await Promise.all(paths.map((path) => elements(path)))).flat();
  // References occur both as attributes and as the text of style items. An element without
  // attributes has no `$`.
  const values = all.flatMap(({ $, _ }) => [...Object.values($ ?? {}), _ ?? '']);
  const named = values.flatMap((value) => [...value.matchAll(/^@(\w+)\/([\w.]+)$/g)]);
  // Were the pattern to find nothing, the loop below would pass without checking anything.
  assert.ok(named.some(([reference]) => reference === '@drawable/drawableticon'));
  // A resource is either a file, in a folder that may carry a qualifier such as "drawable-night",
  // or an element in a values file, such as a color with that name.
  for (const [reference, kind, name] of named)
    assert.ok(
      globSync(`res/${kind}*/${name}.*`, { cwd: join(target, main) }).length ||
        all.some((element) => element['#name'] === kind && element.$.name === name),
      reference,
    );
  // The template's pictures are all gone.
  assert.deepEqual(globSync('res/**/*.png', { cwd: join(target, main) }), []);
});

void test("iOS's project has the app's identity, its permission texts, push and the scanner", () => {
  const project = xcode.project(join(target, 'ios/App/App.xcodeproj/project.pbxproj')).parseSync();
  // Only the app target's configurations name an Info.plist; the project-wide ones and the
  // section's comment strings drop out.
  const configurations = Object.values(project.pbxXCBuildConfigurationSection())
    .map(({ buildSettings }) => buildSettings)
    .filter((settings) => settings?.INFOPLIST_FILE);
  // Debug and Release. The count also keeps the loop from passing over an empty list.
  assert.equal(configurations.length, 2);
  for (const settings of configurations) {
    // The quotes belong to the value: the parser keeps them, and the hyphen needs them in the
    // file.
    assert.equal(settings?.PRODUCT_BUNDLE_IDENTIFIER, '"org.example.my-savings"');
    assert.equal(settings.DEVELOPMENT_TEAM, 'A1B2C3D4E5');
    assert.equal(settings.MARKETING_VERSION, '2.3.1');
    // Written as text, but the parser reads bare digits back as a number. "2.3.1" stays text.
    assert.equal(settings.CURRENT_PROJECT_VERSION, 57);
    assert.equal(Number(settings.IPHONEOS_DEPLOYMENT_TARGET), 17);
    // Xcode takes this path from the folder of the project, so "App/App.entitlements" lies in
    // ios/App/App.
    const entitlements = read(`ios/App/${String(settings.CODE_SIGN_ENTITLEMENTS)}`);
    assert.ok(plist.parse(entitlements)['aps-environment']);
  }
  // Being on the disk is not enough: Xcode copies the manifest into the app only if it is listed
  // in the resources phase.
  const resources = project.pbxResourcesBuildPhaseObj().files.map(({ comment }) => comment);
  assert.ok(resources.includes('PrivacyInfo.xcprivacy in Resources'));
  assert.ok(plist.parse(read('ios/App/App/PrivacyInfo.xcprivacy')).NSPrivacyAccessedAPITypes);

  const info = plist.parse(read('ios/App/App/Info.plist'));
  // Each text must hold the Malay sentence first and the English one after it, on a line of its
  // own.
  for (const use of [
    'Camera',
    'FaceID',
    'LocationWhenInUse',
    'LocationAlwaysAndWhenInUse',
    'Microphone',
    'PhotoLibraryAdd',
  ])
    assert.match(String(info[`NS${use}UsageDescription`]), /digunakan[^]+is used/);
  // The cache has to be switched off in the first line of the launch method, before a web view can
  // load anything.
  const delegate = read('ios/App/App/AppDelegate.swift');
  assert.match(
    delegate,
    /didFinishLaunching.*\n +URLCache\.shared = URLCache\(memoryCapacity: 0, diskCapacity: 0\)\n/,
  );
  // Both inside the class.
  assert.match(
    delegate,
    /\n {4}\}\n\n.*didRegisterForRemote.*\n.*\n {4}\}\n\n.*didFailToRegister.*\n.*\n {4}\}\n\}\n$/,
  );
  // The raised iOS version must be in place, and the scanner's pod listed after it.
  assert.match(read('ios/App/Podfile'), /:ios, '17.0'[^]+pod 'CapacitorMlkitBarcodeScanning'/);
});

void test("iOS takes commands from the app's own page alone, not from a frame in it", () => {
  const scene = read('ios/App/App/SceneDelegate.swift');
  assert.match(scene, /class MainViewController: CAPBridgeViewController[^]+guard .*isMainFrame/);
  assert.match(scene, /rootViewController = MainViewController\(\)/);
  const storyboard = read('ios/App/App/Base.lproj/Main.storyboard');
  assert.match(storyboard, /customClass="MainViewController" customModule="App"/);
  // The handler that it takes the place of.
  const capacitor =
    'node_modules/@capacitor/ios/Capacitor/Capacitor/WebViewDelegationHandler.swift';
  // MainViewController removes Capacitor's handler by this name. If an upgrade renamed it, the
  // removal would miss it without an error, and commands from other frames would still get
  // through.
  assert.match(readFileSync(join(root, capacitor), 'utf8'), /handlerName = "bridge"/);
});

void test('each shell gets the app and settings of its own, and logs nothing', () => {
  const [android, ios] = [`${main}/assets`, 'ios/App/App'].map((folder) => {
    assert.ok(existsSync(join(target, folder, 'public/index.html')));
    return JSON.parse(read(`${folder}/capacitor.config.json`)) as CapacitorConfig;
  });
  assert.deepEqual([android.loggingBehavior, ios.loggingBehavior], ['none', 'none']);
  // The two configurations differ here: Android's has no presentation options, while the one for
  // iOS includes alerts.
  assert.deepEqual(android.plugins?.PushNotifications, { presentationOptions: [] });
  assert.match(JSON.stringify(ios.plugins?.PushNotifications), /alert/);
  assert.equal(android.android?.minWebViewVersion, 119);
  assert.equal(android.server?.errorPath, 'update.html');
});

void test('an app for a real server with addresses of the samples in it is refused', async () => {
  writeFileSync(join(web, 'texts.json'), '{"HELP":"Write to help@velmora.example"}');
  await assert.rejects(make({ hosts: ['fund.my'] }), /help@velmora\.example/);
  // The same text is still there, yet the sample's own host is accepted: the refusal depends on
  // the deployment's hosts.
  await make();
});

void test('a "cap sync" by hand is refused', async () => {
  const { ok, output } = await run('cap', ['sync']);
  assert.equal(ok, false);
  assert.match(output, /npm run build/);
});

// Comes last because the key stays in the target, where it would make every later call of `make`
// fail.
void test('a signing key inside the old project is not thrown away with it', async () => {
  writeFileSync(join(target, 'android/app/upload.jks'), 'key');
  await assert.rejects(make(), /upload\.jks would be lost/);
  // The refusal must come before anything is deleted, so the key is still there with its content.
  assert.equal(read('android/app/upload.jks'), 'key');
});
