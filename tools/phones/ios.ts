import { copyFileSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import plist from 'plist';
import xcode from 'xcode';
import type { Deployment } from './deployment.ts';
import { edit } from './edit.ts';

/** The web view comes with the system; this is the first whose web view can show the app. */
const leastVersion = '17.0';

// In both languages: the one chosen in the app need not be the phone's.
const location =
  'Lokasi anda digunakan untuk waktu solat dan arah kiblat.\nYour location is used for prayer times and the qibla direction.';
const permissionTexts = {
  NSCameraUsageDescription:
    'Kamera digunakan untuk mengimbas kod QR dan mengambil gambar dokumen.\nThe camera is used to scan QR codes and to photograph documents.',
  NSFaceIDUsageDescription: 'Face ID digunakan untuk log masuk.\nFace ID is used to log you in.',
  NSLocationWhenInUseUsageDescription: location,
  NSLocationAlwaysAndWhenInUseUsageDescription: location,
  // The system's own picker and menu offer a video, and to keep a picture: without these texts they end the app.
  NSMicrophoneUsageDescription:
    'Mikrofon digunakan semasa anda merakam video.\nThe microphone is used while you record a video.',
  NSPhotoLibraryAddUsageDescription:
    'Album foto digunakan untuk menyimpan gambar yang anda pilih.\nYour photo library is used to save the pictures that you choose.',
};

/** Why the file and badge plug-ins read what Apple wants a reason for. */
const privacyManifest = {
  NSPrivacyTracking: false,
  NSPrivacyAccessedAPITypes: [
    ['FileTimestamp', 'C617.1'],
    ['UserDefaults', 'CA92.1'],
  ].map(([category, reason]) => ({
    NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${category}`,
    NSPrivacyAccessedAPITypeReasons: [reason],
  })),
};

/** Without these the push plug-in never hears of its token. */
const pushCallbacks = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
`;

/** Capacitor takes commands from every frame. Only the app itself may give them, not the survey inside it. */
const mainViewController = `class MainViewController: CAPBridgeViewController, WKScriptMessageHandler {
    override func capacitorDidLoad() {
        let frames = webView?.configuration.userContentController
        frames?.removeScriptMessageHandler(forName: "bridge")
        frames?.add(self, name: "bridge")
    }

    func userContentController(_ frames: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        let capacitor = webView?.navigationDelegate as? WebViewDelegationHandler
        capacitor?.userContentController(frames, didReceive: message)
    }
}

`;

function writeInfo(file: string, { hosts, pins }: Deployment): void {
  const info = plist.parse(readFileSync(file, 'utf8'));
  delete info['UISupportedInterfaceOrientations~ipad'];
  const pinned = { NSPinnedLeafIdentities: pins.map((pin) => ({ 'SPKI-SHA256-BASE64': pin })) };
  Object.assign(info, permissionTexts, {
    NSAppTransportSecurity: {
      NSPinnedDomains: Object.fromEntries(hosts.map((host) => [host, pinned])),
    },
    LSApplicationQueriesSchemes: ['comgooglemaps', 'waze'],
    UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'],
    // The app has no dark look: the status bar's letters must stay dark.
    UIUserInterfaceStyle: 'Light',
  });
  writeFileSync(file, plist.build(info));
}

function writeProject(file: string, { iosAppId, iosTeam, version, buildNumber }: Deployment): void {
  const project = xcode.project(file).parseSync();
  for (const { buildSettings } of Object.values(project.pbxXCBuildConfigurationSection())) {
    if (buildSettings) buildSettings.IPHONEOS_DEPLOYMENT_TARGET = leastVersion;
    if (buildSettings?.INFOPLIST_FILE)
      Object.assign(buildSettings, {
        // Quoted for its hyphens, for which Capacitor refuses it.
        PRODUCT_BUNDLE_IDENTIFIER: `"${iosAppId}"`,
        DEVELOPMENT_TEAM: iosTeam,
        MARKETING_VERSION: version,
        CURRENT_PROJECT_VERSION: buildNumber,
        CODE_SIGN_ENTITLEMENTS: 'App/App.entitlements',
        // Phones only: an app for the iPad must turn with it.
        TARGETED_DEVICE_FAMILY: 1,
      });
  }
  const group = project.findPBXGroupKey({ path: 'App' });
  const manifest = project.addFile('PrivacyInfo.xcprivacy', group);
  Object.assign(manifest, { uuid: project.generateUuid(), group: 'Resources' });
  project.addToPbxBuildFileSection(manifest);
  project.addToPbxResourcesBuildPhase(manifest);
  writeFileSync(file, project.writeSync({ omitEmptyValues: true }));
}

/** Turns Capacitor's template in `folder` into the deployment's project. */
export function writeIos(folder: string, deployment: Deployment): void {
  const app = join(folder, 'App/App');

  edit(join(folder, 'App/Podfile'), [/platform :ios, '.*'/, `platform :ios, '${leastVersion}'`]);
  edit(
    join(app, 'AppDelegate.swift'),
    // Names and balances must not stay on the disk, nor reach the next depositor, whatever a reply's headers allow.
    [
      '// Override point for customization after application launch.',
      'URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0)',
    ],
    [/\s*\}\s*$/, `\n${pushCallbacks}}\n`],
  );
  edit(
    join(app, 'SceneDelegate.swift'),
    ['import Capacitor', '$&\nimport WebKit'],
    ['class SceneDelegate', `${mainViewController}$&`],
    ['rootViewController = CAPBridgeViewController()', 'rootViewController = MainViewController()'],
  );
  edit(join(app, 'Base.lproj/Main.storyboard'), [
    'customClass="CAPBridgeViewController" customModule="Capacitor"',
    'customClass="MainViewController" customModule="App" customModuleProvider="target"',
  ]);
  writeInfo(join(app, 'Info.plist'), deployment);
  writeFileSync(join(app, 'PrivacyInfo.xcprivacy'), plist.build(privacyManifest));
  // Xcode makes it "production" when it signs for the store.
  writeFileSync(join(app, 'App.entitlements'), plist.build({ 'aps-environment': 'development' }));
  writeProject(join(folder, 'App/App.xcodeproj/project.pbxproj'), deployment);

  const pictures = { 'AppIcon.appiconset': 'icon.png', 'Splash.imageset': 'splash.png' };
  for (const [set, picture] of Object.entries(pictures))
    for (const path of globSync(`Assets.xcassets/${set}/*.png`, { cwd: app }))
      copyFileSync(join(import.meta.dirname, 'ios', picture), join(app, path));
}
