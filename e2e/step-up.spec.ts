/*
 * Logs in by finger and then goes where the full login is wanted, to see where the user ends up
 * and what becomes of his entries. The demand comes from the server, in some tests through a 403
 * laid over a call. From there a test gives up with No, goes through with `stepUp`, or uses the
 * finger again. Giving up must not lead back to the page that asked, while going through must
 * bring the form back as it was left.
 */
import type { Page } from '@playwright/test';
import { leaveFor } from './support/aside.ts';
import { CLAIMS } from './support/claim-steps.ts';
import { CLUB, enterQurban, fillDistributionForm } from './support/entry-steps.ts';
import { enterOwnDam } from './support/hajj-steps.ts';
import { loseReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  aminah,
  box,
  enterTac,
  expectPopup,
  leaveSummary,
  logInByFinger,
  openFromMenu,
  openFromProfile,
  outcome,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

// Holds for the whole spec, since its tests all begin with a login by finger.
test.use({ kept: BOUND_PHONE });

const NIGHT = 8 * 60;

/** The server wants the full login for these calls too. */
const refuse = (page: Page, calls: string) =>
  page.route(calls, (route) => route.fulfill({ status: 403, json: {} }));

test('who gives up the login that a page asks for as it opens is not led back to it', async ({
  page,
  standIn,
}) => {
  await logInByFinger(page, standIn);
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  // One pattern covers five calls through its braces. It is laid after home has shown, so the
  // login and the first view of home run without it.
  await refuse(
    page,
    '**/{kelabnobi/state,accounts/summary*,nominee/init,device-binding/retrieve,registration/branch}',
  );

  for (const ways of [
    [CLUB, /Locator/],
    [CLUB, /E-Membership Card/],
    [CLAIMS, 'Semak Status Penamaan/Hibah Amanah'],
    ['Settings', 'Device Listing'],
    ['Account Overview'],
  ]) {
    // The first item is the menu entry and the rest are buttons pressed on the way. For 'Account
    // Overview' the rest is empty, so No is pressed as soon as the entry has been opened.
    const [entry, ...buttons] = ways;
    await openFromMenu(page, entry, ...buttons, 'No');
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  }

  await test.step('nor does the notice of that page lie over the login', async () => {
    await openFromMenu(page, 'KX Solvane', 'Registration', 'No');
    // Here the way back ends at the menu that offers Registration, not at home. Being able to see
    // the button shows that the login has gone.
    await expect(page.getByRole('button', { name: 'Registration' })).toBeVisible();
  });

  await test.step('where home itself is refused, his way on is out', async () => {
    // With home refused as well, falling back to it would ask for the login again. Settings is
    // opened first so that going Home is a real move.
    await refuse(page, '**/dashboard/get-user-info');
    await openFromMenu(page, 'Settings');
    await openFromMenu(page, 'Home', 'No');
    await leaveSummary(page);
    await expect(page.getByRole('button', { name: /biometric/ })).toBeVisible();
  });
});

test('who gives up the login that a forced update asks for is logged out', async ({
  page,
  standIn,
}) => {
  await page.route('**/dashboard/hajj-status', (route) =>
    route.fulfill({ json: { forceUpdateProfile: true } }),
  );
  // Both routes are laid before the login, because the forced update follows from it with no
  // further step. Its page then asks for the contacts and is refused.
  await refuse(page, '**/user-contact/list');
  await logInByFinger(page, standIn);
  await expectPopup(page, 'Please update your profile');
  await press(page, 'No');
  await leaveSummary(page);
  await expect(page.getByRole('button', { name: /biometric/ })).toBeVisible();
});

/** Pages of the profile whose entries no step before has kept. */
const ENTRIES: { entry: string; fillIn: (page: Page) => Promise<unknown> }[] = [
  {
    entry: 'Change Password',
    async fillIn(page) {
      await box(page, 'Current Password').fill(aminah.password ?? '');
      for (const name of ['New Password', 'Confirm New Password'])
        await box(page, name).fill('Baharu#88');
    },
  },
  {
    entry: 'Change Security Picture',
    fillIn: (page) => page.getByRole('img', { name: 'New Security Picture 2' }).click(),
  },
  {
    entry: 'Daily Limit Maintenance',
    async fillIn(page) {
      await page
        .getByRole('button', { name: /^New Limit/ })
        .first()
        .click();
      // Without `exact`, a longer amount such as MYR 3000 would match as well.
      await page.getByRole('option', { name: 'MYR 300', exact: true }).click();
    },
  },
];

for (const { entry, fillIn } of ENTRIES)
  test(`${entry}: the entries outlive the login that the TAC asks for`, async ({
    page,
    standIn,
  }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await openFromProfile(page, entry);
    await fillIn(page);
    await press(page, 'Request TAC');
    // The answer to the password login is lost, so the first attempt ends in an error popup.
    // Pressing Login again has to succeed without a new start.
    await loseReply(page, '**/oauth/token');
    await stepUp(page);
    await expectPopup(page, 'unexpected error');
    await press(page, 'Login');
    await enterTac(page);
    await press(page, 'Submit');
    // The form is not filled in a second time, so success shows that its entries came through both
    // the login and its failed attempt.
    await expect(outcome(page)).toContainText('You have successfully changed');
  });

test('they also do when the finger takes its place, and once that was switched off', async ({
  page,
  standIn,
}) => {
  // Takes the last of the entries, the daily limit. The checks for MYR 300 below depend on that,
  // so a new entry belongs before it.
  const [{ entry, fillIn }] = ENTRIES.slice(-1);
  const limit = page.getByRole('button', { name: /^New Limit/ }).first();
  await logInByFinger(page, standIn);
  await openFromProfile(page, entry);
  await fillIn(page);
  // The picture cannot be fetched this once, which blocks the way by password. The finger is
  // offered in its place and has to bring the chosen limit back.
  await page.route('**/secure-word', (route) => route.abort(), { times: 1 });
  await press(page, 'Request TAC');
  await expectPopup(page, 'unexpected error');
  await press(page, /biometric/);
  await expect(limit).toContainText('MYR 300');

  await press(page, 'Request TAC');
  await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
  // The same once more, now with a long absence while the login is open.
  await leaveFor(page, NIGHT);
  await press(page, /biometric/);
  await expect(limit).toContainText('MYR 300');

  await openFromMenu(page, 'Settings', 'Biometrics Settings');
  await page.getByRole('switch').click();
  await expect(page.getByRole('switch')).not.toBeChecked();
  // Opening the settings has left the form, so it is filled again. With the finger switched off,
  // the password is the way that remains.
  await openFromProfile(page, entry);
  await fillIn(page);
  await press(page, 'Request TAC');
  await stepUp(page);
  await expect(limit).toContainText('MYR 300');
});

test('her finger opens her home the next morning, and not what wanted the password', async ({
  page,
  standIn,
}) => {
  await logInByFinger(page, standIn);
  await openFromMenu(page, 'MY ACCESS');
  await expect(page.getByText('Is this your Security Picture?')).toBeVisible();
  await leaveFor(page, NIGHT);
  await press(page, /biometric/);
  // The form in the test before comes back after a night, but this entry does not: the finger
  // leads home and not on to MY ACCESS.
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
});

/** Confirmations without a TAC of their own, or with one: both want the full login. */
const CONFIRMATIONS: {
  name: string;
  path: string;
  enter: (page: Page) => Promise<void>;
  /**
   * Builds the server's answer from the body that the app has just sent, so the confirmation shows
   * what was entered.
   */
  reply: (body: object) => object;
}[] = [
  {
    name: 'a qurban',
    path: '/transaction/qurban',
    enter: enterQurban,
    reply: (order) => ({ ...order, totalAmountRM: 812.5 }),
  },
  {
    name: 'a dam payment',
    path: '/dam/validate',
    enter: enterOwnDam,
    reply: (dam) => ({ ...dam, amountRM: 900 }),
  },
  {
    name: 'a distribution',
    path: '/transaction/distribution',
    // The form helper stops at the filled form, so Next is pressed here to reach the confirmation
    // like the other two.
    async enter(page) {
      await fillDistributionForm(page);
      await press(page, 'Next');
    },
    reply: (result) => ({
      result,
      activeTokenList: { trxType: 'DISTRIBUTION', activeTokenTypes: ['SMS'] },
    }),
  },
];

for (const { name, path, enter, reply } of CONFIRMATIONS)
  test(`${name}: the tick of its confirmation outlives the login`, async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await page.route(`**${path}`, (route) => {
      // Other methods pass on to whatever would have answered without this route. They may carry
      // no body, and reading requestBody from it would fail.
      if (route.request().method() !== 'POST') return route.fallback();
      const { requestBody } = route.request().postDataJSON() as { requestBody: object };
      return route.fulfill({ json: reply(requestBody) });
    });
    await enter(page);
    await page.getByRole('checkbox').check();
    // The button's name differs between confirmations, so either of the two is accepted, anchored
    // at both ends.
    await press(page, /^(Submit|Request TAC)$/);
    await stepUp(page);
    // The box was ticked before the login, and nothing ticks it again afterwards.
    await expect(page.getByRole('checkbox')).toBeChecked();
  });

test('the alerts come back from a login as they were left', async ({ page, standIn }) => {
  await logInByFinger(page, standIn);
  await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  await openFromProfile(page, 'Alert');
  await page.getByRole('radio', { name: 'Please alert Me' }).check();
  // check() does nothing to a radio that is already set. Going over the other one first makes this
  // a real change.
  await page.getByRole('radio', { name: "Don't Alert Me" }).check();
  // A substring match that ignores case would also find a box such as 'After each successful
  // login'.
  const successful = page.getByRole('checkbox', { name: 'Successful', exact: true });
  // The other alerts are on, so the pair stays.
  await page.getByRole('checkbox', { name: 'Failed' }).check();
  await press(page, 'Submit');
  await stepUp(page);
  // Both states are checked, the empty box and the ticked one, so a form that came back with
  // everything on or everything off would fail.
  await expect(successful).not.toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'Failed' })).toBeChecked();
  await press(page, 'Clear');
  await expect(page.getByRole('radio', { name: "Don't Alert Me" })).toBeChecked();
});
