import { standInSettings, variableOf } from './environment.ts';

/** Made-up settings of a deployment, as the variables that a build reads. */
export function sampleVariables(): Record<string, string> {
  const settings = {
    ...standInSettings(),
    mbgwUrl: 'https://fund.example/mbgw',
    apiUrl: 'https://fund.example/mbgw/api',
    pinningServer: 'https://fund.example',
    registerUrl: 'https://www.fund.example',
    surveyUrl: 'https://survey.example/s/kx',
    resourceUrl: 'https://fund.example',
    fpxArAdMessageUrl: 'https://fpx.example/receiver',
    prayerTimesUrl: 'https://prayers.example',
  };
  return Object.fromEntries(
    Object.entries(settings).map(([name, value]) => [variableOf(name), String(value)]),
  );
}
