/*
 * Gives each listed screen an empty first reply and checks that it reports an error, claims
 * nothing about the missing data and gets it with its main button. OPENINGS holds the way to each
 * screen, the call it depends on and a text that proves the data came. One test walks the whole
 * list within a single login, so each opening starts from the screen where the one before ended.
 */
import type { Page } from '@playwright/test';
import { CLUB } from './support/entry-steps.ts';
import { openHajj } from './support/hajj-steps.ts';
import {
  expectPopup,
  logInInEnglish,
  openAddress,
  openFromMenu,
  openFromProfile,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

interface Opening {
  name: string;
  /**
   * Must work from any screen of a logged-in page, since the entries run one after another without
   * a new login.
   */
  open: (page: Page) => Promise<void>;
  /** What the screen can't do without. */
  call: string;
  /** Shows once that is there. */
  shows: string | RegExp;
}

const OPENINGS: Opening[] = [
  {
    name: 'a new password',
    open: (page) => openFromProfile(page, 'Change Password'),
    call: '**/changepassword/form',
    shows: 'Request TAC',
  },
  {
    name: 'a new picture',
    open: (page) => openFromProfile(page, 'Change Security Picture'),
    call: '**/security-image/form',
    shows: 'Request TAC',
  },
  {
    name: 'the daily limits',
    open: (page) => openFromProfile(page, 'Daily Limit Maintenance'),
    call: '**/user-trx-limit/form',
    shows: 'Current Limit',
  },
  {
    name: 'the alerts',
    open: (page) => openFromProfile(page, 'Alert'),
    call: '**/useralert',
    shows: 'aminah@example.com',
  },
  {
    name: 'the own hajj registration',
    open: (page) => openHajj(page, 'Hajj Registration', 'Hajj Registration'),
    call: '**/hajj/user/profile',
    shows: 'Hafiz bin Kamaruddin',
  },
  {
    name: 'the hajj registration of wards',
    open: (page) => openHajj(page, 'Hajj Registration', 'Hajj Registration for My Trustee only'),
    call: '**/hajj/verify-profile',
    shows: 'Hafiz bin Kamaruddin',
  },
  {
    name: 'a complaint',
    open: (page) => openAddress(page, '/secure/services/customer-feedback'),
    call: '**/customer-feedback/form',
    shows: 'Customer Feedback',
  },
  {
    name: "the club's partners",
    open: (page) => openFromMenu(page, CLUB, /Locator/),
    call: '**/kelabnobi/state',
    shows: 'Please select State',
  },
  {
    name: 'the status of the takaful plans',
    open: (page) => openFromMenu(page, 'KX Solvane', 'Status Checking'),
    call: '**/status-checking/retrieve-acc',
    shows: 'KX Account Number',
  },
  {
    name: 'the branches',
    open: (page) => openAddress(page, '/secure/locate-us'),
    call: '**/locate-us/form',
    shows: 'Please select State',
  },
  {
    name: 'the mailbox',
    open: (page) => openAddress(page, '/secure/mailbox'),
    call: '**/mailbox?page=1',
    shows: 'from ',
  },
  {
    name: 'the bound phones',
    // This screen's rightful text begins with "No ", just what the check on the failed screen
    // forbids. It may appear only after the second reply has really brought an empty list.
    open: (page) => openFromMenu(page, 'Settings', 'Device Listing'),
    call: '**/device-binding/retrieve',
    shows: 'No Devices.',
  },
  {
    name: "the club's activities",
    open: (page) => openFromMenu(page, CLUB, /Activities/),
    call: '**/get-activities',
    shows: 'Nobi@U Activity',
  },
  {
    name: 'the status of an appeal',
    open: (page) => openAddress(page, '/secure/hajj-services/appeal/check-status'),
    call: '**/appeal/check-status/*',
    shows: 'No appeal is recorded.',
  },
  {
    name: 'MY ACCESS',
    open: (page) => openFromMenu(page, 'MY ACCESS'),
    call: '**/accessible-services-list',
    shows: 'Transfer to own account',
  },
];

test('what a screen lacks is told, and its main button asks for it again', async ({ page }) => {
  test.slow();
  await logInInEnglish(page);
  for (const { name, open, call, shows } of OPENINGS)
    await test.step(name, async () => {
      // The reply succeeds but holds nothing, so the screen has to notice the lack itself. It is
      // set before the screen opens and used up by one call, which lets the repeat through to the
      // usual reply.
      await page.route(call, (route) => route.fulfill({ json: {} }), { times: 1 });
      await open(page);
      await expectPopup(page, 'unexpected error');
      // What didn't come is never shown as empty.
      await expect(page.getByRole('main')).not.toContainText(/^No /m);
      const again = page.getByRole('button', { name: 'Try Again' });
      // The wait for the response starts together with the tap; started afterwards, it could miss
      // a quick reply.
      await Promise.all([page.waitForResponse(call), tapGrey(again)]);
      await expect(page.getByRole('main')).toContainText(shows);
      // The repeat must succeed without another error window.
      await expect(page.getByRole('dialog')).toBeHidden();
    });
});
