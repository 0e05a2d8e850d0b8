import { cpSync, globSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Deployment } from './deployment.ts';
import { edit } from './edit.ts';

const permissions = [
  'CAMERA',
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  // Without it the web view always calls itself online.
  'ACCESS_NETWORK_STATE',
  'POST_NOTIFICATIONS',
].map((name) => `<uses-permission android:name="android.permission.${name}" />`);

/** The permissions alone would hide the app in the store from phones that lack one of these. */
const optionalFeatures = ['camera', 'camera.autofocus', 'location', 'location.gps'].map(
  (name) => `<uses-feature android:name="android.hardware.${name}" android:required="false" />`,
);

const networkSecurity = ({ hosts, pins }: Deployment): string =>
  `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
    <base-config cleartextTrafficPermitted="false" />
    <domain-config>
        ${hosts.map((host) => `<domain includeSubdomains="false">${host}</domain>`).join('\n        ')}
        <pin-set>
            ${pins.map((pin) => `<pin digest="SHA-256">${pin}</pin>`).join('\n            ')}
        </pin-set>
    </domain-config>
</network-security-config>
`;

/** Turns Capacitor's template in `folder` into the deployment's project. */
export function writeAndroid(folder: string, deployment: Deployment): void {
  const app = join(folder, 'app');
  const main = join(app, 'src/main');
  const res = join(main, 'res');

  edit(
    join(app, 'build.gradle'),
    [/versionCode \d+/, `versionCode ${deployment.buildNumber}`],
    [/versionName ".*"/, `versionName "${deployment.version}"`],
  );
  writeFileSync(join(app, 'google-services.json'), deployment.googleServices);

  edit(
    join(main, 'AndroidManifest.xml'),
    [
      'android:allowBackup="true"',
      // The documents of a claim, up to 100 MB, pass through the heap on their way out.
      `android:allowBackup="false"
        android:dataExtractionRules="@xml/data_extraction_rules"
        android:networkSecurityConfig="@xml/network_security_config"
        android:largeHeap="true"`,
    ],
    [/\s+android:roundIcon=".*"/, ''],
    ['android:name=".MainActivity"', '$&\n            android:screenOrientation="portrait"'],
    [
      '</application>',
      `    <meta-data
            android:name="com.google.firebase.messaging.default_notification_icon"
            android:resource="@drawable/drawableticon" />
    $&`,
    ],
    [
      '</manifest>',
      [...permissions, ...optionalFeatures].map((line) => `    ${line}\n`).join('') + '$&',
    ],
  );

  edit(join(main, 'java', ...deployment.appId.split('.'), 'MainActivity.java'), [
    'BridgeActivity {}',
    `BridgeActivity {

    {
        registerPlugin(kx.mobile.SendingOnce.class);
    }
}`,
  ]);

  // The template's own icons and splash pictures would win over ours wherever they fit a screen better.
  for (const path of globSync(['drawable*', 'mipmap*', 'values/ic_launcher*'], { cwd: res }))
    rmSync(join(res, path), { recursive: true });
  cpSync(join(import.meta.dirname, 'android'), main, { recursive: true });
  edit(join(res, 'values/styles.xml'), [
    '<item name="android:background">@drawable/splash</item>',
    `$&
        <item name="windowSplashScreenBackground">@color/paper</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/emblem</item>`,
  ]);
  writeFileSync(join(res, 'xml/network_security_config.xml'), networkSecurity(deployment));
}
