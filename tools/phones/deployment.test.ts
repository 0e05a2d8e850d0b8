/*
 * Checks that settings from the sample file, with variables laid over them, either become a
 * complete deployment or fail with an error that names the culprit. Each case goes through
 * readDeployment, so the rules for single settings, the match of certificates to fingerprints and
 * the check of google-services.json are tried in the order in which the app's build meets them.
 * The last test works in a temporary copy of the sample's folder, because it spoils a file there.
 */
import assert from 'node:assert/strict';
import { cpSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { test } from 'node:test';
import { standInSettings } from '../environment.ts';
import { readDeployment } from './deployment.ts';
import { sampleFile } from './trial.ts';

void test('a deployment has every setting of the app, and a variable holds over the file', () => {
  // The sample itself says 57, so 58 can only come from the variable.
  const { settings, buildNumber } = readDeployment(sampleFile, { KX_BUILD_NUMBER: '58' });
  assert.equal(settings.mbgwUrl, 'https://fund.example/mbgw');
  // Compares both ways: a project rule that readDeployment forgets to take out of `settings` would
  // show up here as a surplus key.
  assert.deepEqual(Object.keys(settings).sort(), Object.keys(standInSettings()).sort());
  assert.equal(buildNumber, '58');
});

void test("a setting that is missing, does not fit or is the stand-in's is named", () => {
  const standIn = standInSettings();
  // A valid key, from which two nearly valid ones are made below. It must contain a "+": without
  // one, replaceAll would change nothing and that case would not throw.
  const gatewayKey = String(readDeployment(sampleFile).settings.gatewayPublicKey);
  // An undefined value counts as missing, since spreading the variables over the file's settings
  // overwrites the file's value with undefined.
  const wrong = [
    ['KX_MBGW_URL', 'http://fund.example/mbgw'],
    ['KX_API_URL', 'https://other.example/mbgw/api'],
    ['KX_AUTHORIZATION', 'Basic abc'],
    ['KX_OLD_FINGERPRINT', 'AB CD'],
    ['KX_PINNING_SERVER', 'https://other.example'],
    ['KX_NVALUE', 'ABCDEF'],
    ['KX_GATEWAY_PUBLIC_KEY', 'MIGf'],
    ['KX_GATEWAY_PUBLIC_KEY', `${gatewayKey};`],
    ['KX_GATEWAY_PUBLIC_KEY', gatewayKey.replaceAll('+', '-')],
    ['KX_SURVEY_URL', undefined],
    ['KX_APP_ID', 'org.example.my-app'],
    ['KX_IOS_APP_ID', 'org.example.my_app'],
    ['KX_IOS_TEAM', 'The fund'],
    ['KX_APP_VERSION', '1.0"'],
    ['KX_BUILD_NUMBER', '0'],
    ['KX_CERTIFICATES', 'certificates.pem, none.pem'],
    ['KX_CERTIFICATES', 'google-services.json'],
    ['KX_F5_FINGERPRINT', Array(32).fill('AB').join(':')],
    ['KX_NVALUE', String(standIn.nvalue)],
    ['KX_AUTHORIZATION', String(standIn.authorization)],
    ['KX_IOS_STORE_URL', String(standIn.iosStoreUrl)],
  ] as const;
  // The message may have several lines, and the name must begin one of them. The space after it
  // keeps a longer name from matching.
  for (const [name, value] of wrong)
    assert.throws(
      () => readDeployment(sampleFile, { [name]: value }),
      new RegExp(`^Error: (.*\n)*${name} `),
    );

  // All three addresses move together so that they still agree with each other. Only then does the
  // check get as far as the certificates, whose fingerprints are found but which do not cover the
  // new host.
  const server = 'https://other.example';
  const moved = { KX_PINNING_SERVER: server, KX_MBGW_URL: server, KX_API_URL: `${server}/api` };
  assert.throws(
    () => readDeployment(sampleFile, moved),
    /certificate that is not for other.example/,
  );
});

void test('google-services.json must be there, and for this app', (context) => {
  const folder = mkdtempSync(join(tmpdir(), 'kx-settings-'));
  context.after(() => rmSync(folder, { recursive: true }));
  cpSync(dirname(sampleFile), folder, { recursive: true });
  const read = (variables = {}) => readDeployment(join(folder, 'deployment.env'), variables);

  assert.throws(() => read({ KX_APP_ID: 'org.example.other' }), /google-services\.json is not/);
  // An empty file is not JSON. packagesIn turns that into an empty list, so the message is the
  // same as for another app's file.
  writeFileSync(join(folder, 'google-services.json'), '');
  assert.throws(read, /google-services\.json is not/);
  rmSync(join(folder, 'google-services.json'));
  assert.throws(read, /google-services\.json is missing/);
});
