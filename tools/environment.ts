/** The settings that a build compiles into the app: the stand-in server's, or a deployment's. */
import { createPrivateKey, createPublicKey } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { loadKeys } from '../stand-in/keys.ts';
import { root } from './root.ts';

export type Settings = Record<string, string | boolean>;

export type Variables = Record<string, string | undefined>;

/** What an app must know for the stand-in server on this machine to answer it. */
export function standInKeys(): Settings {
  const keys = loadKeys();
  const { n } = createPrivateKey(keys.api).export({ format: 'jwk' });
  return {
    authorization: keys.authorization,
    nvalue: Buffer.from(n ?? '', 'base64url')
      .toString('hex')
      .toUpperCase(),
    gatewayPublicKey: createPublicKey(keys.gateway)
      .export({ type: 'spki', format: 'der' })
      .toString('base64'),
    biometricClientSecret: keys.biometricClientSecret,
  };
}

/** What no deployment can share with the stand-in. Its addresses are relative, so that one build serves any port. */
const standInOnly = (): Settings => ({
  ...standInKeys(),
  mbgwUrl: '/mbgw',
  apiUrl: '/mbgw/api',
  oldFingerprint: Array(32).fill('01').join(':'),
  newFingerprint: Array(32).fill('02').join(':'),
  f5Fingerprint: Array(32).fill('03').join(':'),
  pinningServer: '/pinning',
  registerUrl: '/website',
  surveyUrl: '/survey',
  resourceUrl: '/resources',
  fpxArAdMessageUrl: '/fpx-network/receiver',
  fpxTermsUrl: '/fpx-network/terms',
  iosStoreUrl: 'itms-apps://apps.apple.com/my/app/id0000000000',
  prayerTimesUrl: '/prayer-times',
});

export const standInSettings = (): Settings => ({
  evalue: '10001',
  ...standInOnly(),
});

interface Rule {
  form: string;
  holds: (value: string, settings: Record<string, string>) => boolean;
}

export const matches = (form: string, pattern: RegExp): Rule => ({
  form,
  holds: (value) => pattern.test(value),
});
const address = matches(
  'an https address without a "/" at its end',
  /^https:\/\/[^\s/]+(\/[^\s/]+)*$/,
);
const host = matches('an https address without a path', /^https:\/\/[^\s/?#]+$/);
const fingerprint = matches(
  '32 upper-case hex pairs joined by ":"',
  /^[\dA-F]{2}(:[\dA-F]{2}){31}$/,
);

/** Read as strictly as in the app: Node.js also takes stray characters and the URL-safe form. */
const isBase64 = (value: string): boolean =>
  Buffer.from(value, 'base64').toString('base64') === value;

const isGatewayKey = (value: string): boolean => {
  try {
    const key = createPublicKey({ key: Buffer.from(value, 'base64'), type: 'spki', format: 'der' });
    const isRsa = key.asymmetricKeyType === 'rsa';
    return isRsa && key.asymmetricKeyDetails?.modulusLength === 1024 && isBase64(value);
  } catch {
    return false;
  }
};

export const appRules: Record<string, Rule> = {
  mbgwUrl: address,
  apiUrl: {
    form: 'KX_MBGW_URL followed by "/api"',
    holds: (value, { mbgwUrl }) => value === `${mbgwUrl}/api`,
  },
  authorization: {
    form: '"Basic", a blank and 32 Base64 characters that hold the client\'s name and secret',
    holds: (value) =>
      /^Basic .{32}$/.test(value) && isBase64(value.slice(6)) && atob(value.slice(6)).includes(':'),
  },
  oldFingerprint: fingerprint,
  newFingerprint: fingerprint,
  f5Fingerprint: fingerprint,
  pinningServer: {
    form: 'the scheme and host of KX_MBGW_URL',
    holds: (value, { mbgwUrl }) => URL.canParse(mbgwUrl) && value === new URL(mbgwUrl).origin,
  },
  registerUrl: host,
  nvalue: matches('512 upper-case hex digits', /^[89A-F][\dA-F]{510}[13579BDF]$/),
  evalue: matches('"10001"', /^10001$/),
  surveyUrl: matches('an https address', /^https:\/\/\S+$/),
  resourceUrl: host,
  fpxArAdMessageUrl: matches('an https address', /^https:\/\/\S+$/),
  fpxTermsUrl: matches('an https address', /^https:\/\/\S+$/),
  gatewayPublicKey: { form: 'the Base64 text of a 1024-bit RSA public key', holds: isGatewayKey },
  iosStoreUrl: matches('an address that begins with "itms-apps://"', /^itms-apps:\/\/\S+$/),
  biometricClientSecret: matches('a text', /\S/),
  prayerTimesUrl: address,
};

/** "mbgwUrl" is set by KX_MBGW_URL. */
export const variableOf = (setting: string): string =>
  'KX_' + setting.replace(/[A-Z]/g, '_$&').toUpperCase();

/** Gives the value of each setting that has a rule. Throws with the names of all that are missing or don't fit. */
export function readSettings(
  rules: Record<string, Rule>,
  variables: Variables,
): Record<string, string> {
  const standIn = standInOnly();
  const settings = Object.fromEntries(
    Object.keys(rules).map((name) => [name, variables[variableOf(name)]?.trim() ?? '']),
  );
  const faults = Object.entries(rules).flatMap(([name, { form, holds }]) => {
    const value = settings[name];
    if (value === standIn[name]) return `${variableOf(name)} is the stand-in server's.`;
    if (holds(value, settings)) return [];
    return `${variableOf(name)} ${value ? 'must be' : 'is missing:'} ${form}.`;
  });
  if (faults.length) throw new Error(faults.join('\n'));
  return settings;
}

/** The phone build has a file of its own, which angular.json puts in the place of the other. */
export const environmentFiles = {
  desk: 'src/environment.json',
  phone: 'tmp/environment.json',
};

export function writeEnvironment(settings: Settings, build: 'desk' | 'phone' = 'desk'): void {
  const file = join(root, environmentFiles[build]);
  const text = JSON.stringify(settings, null, 2) + '\n';
  // A file that says the same is left alone: a running watch build would start again.
  if (existsSync(file) && readFileSync(file, 'utf8') === text) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text);
}

if (import.meta.main) writeEnvironment(standInSettings());
