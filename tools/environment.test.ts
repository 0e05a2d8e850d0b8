/*
 * Reads a deployment's settings from a full set of sample variables, then spoils one variable at a
 * time and expects an error that names it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { deploymentSettings } from './environment.ts';
import { sampleVariables } from './sample-variables.ts';

void test('a deployment takes every setting from its variable', () => {
  const variables = sampleVariables();
  const settings = deploymentSettings(variables);
  assert.equal(settings.mbgwUrl, 'https://fund.example/mbgw');
  assert.equal(settings.production, true);
  assert.equal(Object.keys(settings).length, Object.keys(variables).length);
});

void test('a setting that is missing or does not fit stops the build and is named', () => {
  // Some of these are well formed and fail only beside KX_MBGW_URL, such as the API address on
  // another host.
  const wrong = {
    KX_MBGW_URL: 'http://fund.example/mbgw',
    KX_API_URL: 'https://other.example/mbgw/api',
    KX_AUTHORIZATION: 'Basic abc',
    KX_OLD_FINGERPRINT: 'AB CD',
    KX_PINNING_SERVER: 'https://other.example',
    KX_NVALUE: 'ABCDEF',
    KX_GATEWAY_PUBLIC_KEY: 'MIGf',
    KX_SURVEY_URL: undefined,
  };
  // The pattern lets lines about other settings stand before the one that begins with this name.
  for (const [name, value] of Object.entries(wrong))
    assert.throws(
      () => deploymentSettings({ ...sampleVariables(), [name]: value }),
      new RegExp(`^Error: (.*\n)*${name} `),
    );
});
