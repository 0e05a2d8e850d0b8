/**
 * Writes src/environment.json, the settings that a build compiles into the app.
 *
 *   node tools/environment.ts               settings for the stand-in server
 *   node tools/environment.ts deployment    settings from the variables KX_..., or from deployment.env
 */
import { createPrivateKey, createPublicKey } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseEnv } from 'node:util';
import { loadKeys } from '../stand-in/keys.ts';
import { root } from './root.ts';

export type Settings = Record<string, string | boolean>;

/** The stand-in's addresses are relative, so that one build serves any port. */
export function standInSettings(): Settings {
  const keys = loadKeys();
  const { n } = createPrivateKey(keys.api).export({ format: 'jwk' });
  return {
    production: false,
    mbgwUrl: '/mbgw',
    apiUrl: '/mbgw/api',
    authorization: keys.authorization,
    oldFingerprint: Array(32).fill('01').join(':'),
    newFingerprint: Array(32).fill('02').join(':'),
    f5Fingerprint: Array(32).fill('03').join(':'),
    pinningServer: '/pinning',
    registerUrl: '/website',
    nvalue: Buffer.from(n ?? '', 'base64url')
      .toString('hex')
      .toUpperCase(),
    evalue: '10001',
    surveyUrl: '/survey',
    resourceUrl: '/resources',
    fpxArAdMessageUrl: '/fpx-network/receiver',
    gatewayPublicKey: createPublicKey(keys.gateway)
      .export({ type: 'spki', format: 'der' })
      .toString('base64'),
    appId: 'my.velmora.kx',
    iosStoreUrl: 'itms-apps://apps.apple.com/my/app/id0000000000',
    biometricClientSecret: keys.biometricClientSecret,
    prayerTimesUrl: '/prayer-times',
  };
}

interface Rule {
  form: string;
  holds: (value: string, settings: Record<string, string>) => boolean;
}

const matches = (form: string, pattern: RegExp): Rule => ({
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

const isGatewayKey = (value: string): boolean => {
  try {
    const key = createPublicKey({ key: Buffer.from(value, 'base64'), type: 'spki', format: 'der' });
    return key.asymmetricKeyType === 'rsa' && key.asymmetricKeyDetails?.modulusLength === 1024;
  } catch {
    return false;
  }
};

const rules: Record<string, Rule> = {
  mbgwUrl: address,
  apiUrl: {
    form: 'KX_MBGW_URL followed by "/api"',
    holds: (value, { mbgwUrl }) => value === `${mbgwUrl}/api`,
  },
  authorization: {
    form: '"Basic", a blank and 32 Base64 characters that hold the client\'s name and secret',
    holds: (value) => /^Basic [\w+/=]{32}$/.test(value) && atob(value.slice(6)).includes(':'),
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
  gatewayPublicKey: { form: 'the Base64 text of a 1024-bit RSA public key', holds: isGatewayKey },
  appId: matches('a package name such as "org.example.app"', /^[a-z]\w*(\.[a-z]\w*)+$/i),
  iosStoreUrl: matches('an address that begins with "itms-apps://"', /^itms-apps:\/\/\S+$/),
  biometricClientSecret: matches('a text', /\S/),
  prayerTimesUrl: address,
};

/** "mbgwUrl" is set by KX_MBGW_URL. */
export const variableOf = (setting: string): string =>
  'KX_' + setting.replace(/[A-Z]/g, '_$&').toUpperCase();

export function deploymentSettings(variables: Record<string, string | undefined>): Settings {
  const settings = Object.fromEntries(
    Object.keys(rules).map((name) => [name, variables[variableOf(name)]?.trim() ?? '']),
  );
  const faults = Object.entries(rules)
    .filter(([name, rule]) => !rule.holds(settings[name], settings))
    .map(
      ([name, rule]) =>
        `${variableOf(name)} ${settings[name] ? 'must be' : 'is missing:'} ${rule.form}.`,
    );
  if (faults.length) throw new Error(faults.join('\n'));
  return { production: true, ...settings };
}

export function writeEnvironment(settings: Settings): void {
  const file = join(root, 'src/environment.json');
  const text = JSON.stringify(settings, null, 2) + '\n';
  // A file that says the same is left alone: a running watch build would start again.
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}

if (import.meta.main) {
  if (process.argv[2] === 'deployment') {
    const file = join(root, 'deployment.env');
    const kept = existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) : {};
    try {
      writeEnvironment(deploymentSettings({ ...kept, ...process.env }));
    } catch (error) {
      console.error((error as Error).message);
      process.exitCode = 1;
    }
  } else writeEnvironment(standInSettings());
}
