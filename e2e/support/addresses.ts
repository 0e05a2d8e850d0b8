import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';

const table = readFileSync('src/app/core/tables/route.constant.ts', 'utf8');
/** Every address of the app, and the steps that are appended to one. */
export const all = Array.from(table.matchAll(/ = '(.+)'/g), ([, address]) => address);
export const within = (area: string) => all.filter((address) => address.startsWith(area));

const PAYMENTS = '/secure/kx-transfer';
const CONFIRMED = ['/validation', '/acknowledgement'];

/** The table's steps, and the addresses that they are appended to. */
export const STEPS: Record<string, string[]> = {
  [PAYMENTS]: ['/transfer', '/fpx', ...within('/emandate')],
  [`${PAYMENTS}/transfer`]: CONFIRMED,
  [`${PAYMENTS}/fpx`]: ['/confirm', '/submit'],
  '/secure/favorites/add-fav': CONFIRMED,
  '/secure/my-profile/update-profile': CONFIRMED,
  '/secure/my-profile/alerts-maintenance': CONFIRMED,
  '/secure/my-profile/change-password': ['/acknowledgement'],
  '/secure/my-profile/change-secure-image': ['/acknowledgement'],
  '/secure/my-profile/daily-limit': ['/acknowledgement'],
  '/secure/hajj-services/hajj-registration-index/registration': CONFIRMED,
  '/secure/hajj-services/appeal/apply': CONFIRMED,
  '/secure/hajj-services/dam': ['/acknowledgement'],
  '/secure/kelab-nobi/registration': ['/input', ...CONFIRMED],
  '/secure/kelab-nobi/maintenance': CONFIRMED,
  '/secure/trustee-account/account-opening-trustee': CONFIRMED,
  '/secure/services/customer-feedback': ['/acknowledgement'],
  '/secure/qurban': CONFIRMED,
  '/secure/distribution': CONFIRMED,
};

export const stepAddresses = Object.entries(STEPS).flatMap(([flow, ends]) =>
  ends.map((end) => flow + end),
);

/** Addresses that lead on, most of them later steps without their record: [address, what takes its place]. */
const LEADS_ON: [RegExp, string][] = [
  [/^\/public(\/acknowledgement)?$/, '/public/login'],
  [/^\/secure$/, '/secure/dashboard'],
  [/^(\/public\/(registration|forgotidpwrd|account-opening|eformsapplication\/[^/]+))\/.+/, '$1'],
  [/(kelab-nobi)\/(registration\/|maintenance).*/, '$1'],
  [/(appeal)\/apply.*/, '$1'],
  [/(emandate-\w+|fpx|account-opening-trustee)\/.+/, '$1'],
  [/(takaful-saving-plan\/\w+|claim-application|trustee-adult-conversion)\/.+/, '$1/input1'],
  [/\/(validation|confirmation|acknowledgement)$/, ''],
];

/** Where an address leads. */
export function screenOf(address: string): string {
  const rule = LEADS_ON.find(([pattern]) => pattern.test(address));
  return rule ? address.replace(...rule) : address;
}

/** What a development build tells of an outlet. */
declare const ng: {
  getDirectives: (outlet: Element) => {
    isActivated: boolean;
    activatedRoute: { snapshot: { pathFromRoot: { url: unknown[] }[] } };
  }[];
};

/** The app keeps its moves out of the address bar, so the innermost outlet is asked what it shows. */
export const shownAddress = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const outlets = [...document.querySelectorAll('router-outlet')].flatMap(ng.getDirectives);
    const route = outlets.findLast(({ isActivated }) => isActivated)?.activatedRoute.snapshot;
    return `/${route?.pathFromRoot.flatMap(({ url }) => url).join('/')}`;
  });
