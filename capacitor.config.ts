import type { CapacitorConfig } from '@capacitor/cli';
import { readFileSync } from 'node:fs';

/** The package identifier (KX_APP_ID) as the last build compiled it into the app. */
const { appId } = JSON.parse(readFileSync('src/environment.json', 'utf8')) as { appId: string };

const config: CapacitorConfig = {
  appId,
  appName: 'Velmora',
  webDir: 'dist-phone',
  plugins: {
    CapacitorHttp: { enabled: true },
    PushNotifications: {
      // While the app is in front, iOS shows a notification and Android only hands it over. The setting is one
      // for both, so each phone project gets its own by "cap sync android" and "cap sync ios".
      presentationOptions: process.argv.includes('android') ? [] : ['alert', 'badge', 'sound'],
    },
  },
};

export default config;
