import type { CapacitorConfig } from '@capacitor/cli';

/** What tools/phones/projects.ts hands to each call of Capacitor's command line. */
export interface Project {
  platform: 'android' | 'ios';
  appId: string;
  path: string;
  webDir: string;
}

// A "cap sync" by hand would copy whatever app was built last, and leave pins and version as they were.
if (!process.env.PHONE_PROJECT) throw new Error('"npm run build" makes and renews the projects.');
const { platform, appId, path, webDir } = JSON.parse(process.env.PHONE_PROJECT) as Project;

const config: CapacitorConfig = {
  appId,
  appName: 'Velmora',
  webDir,
  // A debug build would write bodies, tokens and the key store's values into the phone's log.
  loggingBehavior: 'none',
  android: { path, minWebViewVersion: 119 },
  ios: { path },
  // Shown in the place of the app by a web view that is older than that. On iOS the store sees to the version.
  server: platform === 'android' ? { errorPath: 'update.html' } : {},
  plugins: {
    SystemBars: { style: 'LIGHT' },
    PushNotifications: {
      // While the app is in front, iOS shows a notification and Android only hands it over.
      presentationOptions: platform === 'ios' ? ['alert', 'badge', 'sound'] : [],
    },
  },
};

export default config;
