import { X509Certificate, createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { parseEnv } from 'node:util';
import {
  type Settings,
  type Variables,
  appRules,
  matches,
  readSettings,
  variableOf,
} from '../environment.ts';

/** Everything that differs from one deployment's app to another's. */
export interface Deployment {
  /** What is compiled into the app. */
  settings: Settings;
  appId: string;
  iosAppId: string;
  /** Signs the app for iOS. */
  iosTeam: string;
  version: string;
  buildNumber: string;
  /** The hosts of the gateway and the API. */
  hosts: string[];
  /** The public keys that those hosts may show: SHA-256 hashes, as Base64. */
  pins: string[];
  /** The text of google-services.json. */
  googleServices: string;
}

const projectRules = {
  appId: matches(
    'Android\'s package name, such as "org.example.my_app"',
    /^[a-z]\w*(\.[a-z]\w*)+$/i,
  ),
  iosAppId: matches(
    'a bundle identifier, such as "org.example.my-app"',
    /^[a-z\d-]+(\.[a-z\d-]+)+$/i,
  ),
  iosTeam: matches('the ten letters and digits of a signing team', /^[A-Z\d]{10}$/),
  appVersion: matches('three numbers such as "1.4.0"', /^\d+\.\d+\.\d+$/),
  buildNumber: matches('a whole number from 1 on, of up to nine digits', /^[1-9]\d{0,8}$/),
  certificates: matches('the names of PEM files, joined by ","', /\S/),
};

function readCertificates(file: string): X509Certificate[] {
  try {
    const blocks = readFileSync(file, 'utf8').match(/-+BEGIN CERTIFICATE-+[^-]+-+END \w+-+/g);
    if (!blocks) throw new Error('It holds none.');
    return blocks.map((block) => new X509Certificate(block));
  } catch (cause) {
    throw new Error(`KX_CERTIFICATES names ${file}, which is no PEM file of certificates.`, {
      cause,
    });
  }
}

/** Only the certificates that a fingerprint vouches for: a file may also hold those of their authority. */
function pinsOf(files: string[], settings: Record<string, string>): string[] {
  const certificates = files.flatMap(readCertificates);
  const { hostname } = new URL(settings.pinningServer);
  const pins = ['oldFingerprint', 'newFingerprint', 'f5Fingerprint'].map((name) => {
    const found = certificates.find(({ fingerprint256 }) => fingerprint256 === settings[name]);
    if (!found) throw new Error(`${variableOf(name)} belongs to none of KX_CERTIFICATES.`);
    if (!found.checkHost(hostname, { subject: 'never' }))
      throw new Error(`${variableOf(name)} belongs to a certificate that is not for ${hostname}.`);
    const key = found.publicKey.export({ type: 'spki', format: 'der' });
    return createHash('sha256').update(key).digest('base64');
  });
  return [...new Set(pins)];
}

interface GoogleServices {
  client: { client_info: { android_client_info?: { package_name: string } } }[];
}

function packagesIn(googleServices: string): (string | undefined)[] {
  try {
    const { client } = JSON.parse(googleServices) as GoogleServices;
    return client.map(({ client_info }) => client_info.android_client_info?.package_name);
  } catch {
    return [];
  }
}

/** Without it the app crashes on Android as soon as it registers for push messages. */
function readGoogleServices(file: string, appId: string): string {
  if (!existsSync(file))
    throw new Error(`${file} is missing: Firebase gives it for the Android app ${appId}.`);
  const text = readFileSync(file, 'utf8');
  if (!packagesIn(text).includes(appId))
    throw new Error(`${file} is not Firebase's file for the Android app ${appId}.`);
  return text;
}

/**
 * Reads a file of settings, and the certificates and google-services.json from its folder. `variables` hold over
 * the file. Throws with the names of what is missing or wrong.
 */
export function readDeployment(file: string, variables: Variables = {}): Deployment {
  const folder = dirname(file);
  const kept = existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) : {};
  const { appId, iosAppId, iosTeam, appVersion, buildNumber, certificates, ...settings } =
    readSettings({ ...appRules, ...projectRules }, { ...kept, ...variables });
  const { mbgwUrl, apiUrl, pinningServer } = settings;
  return {
    settings,
    appId,
    iosAppId,
    iosTeam,
    version: appVersion,
    buildNumber,
    hosts: [...new Set([mbgwUrl, apiUrl, pinningServer].map((url) => new URL(url).hostname))],
    pins: pinsOf(
      certificates.split(',').map((name) => resolve(folder, name.trim())),
      settings,
    ),
    googleServices: readGoogleServices(join(folder, 'google-services.json'), appId),
  };
}
