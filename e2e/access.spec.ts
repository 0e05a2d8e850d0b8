import type { Page } from '@playwright/test';
import {
  BOUND_PHONE,
  checkScreen,
  expectPopup,
  logIn,
  logInByFinger,
  logInInEnglish,
  openAddress,
  openFromMenu,
  openInEnglish,
  press,
  stepUp,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const ownTransfer = (page: Page) => page.getByRole('switch', { name: /Own KX Account/ });

test('a depositor switches services off and is refused there', async ({ page, standIn }) => {
  await standIn.change({ depositors: { aminah: { access: { 's-fpx': false } } } });
  await logInInEnglish(page);
  await openFromMenu(page, 'MY ACCESS');

  await test.step('leaving the screen changes nothing', async () => {
    await checkScreen(page, 'list');
    await press(page, 'Disable Velmora Services');
    // Two ways out, by the button and by the menu. Both ask first, because a switch has been
    // moved, and Yes gives the move up; the next round therefore starts from a switch that is on
    // again.
    for (const leave of [
      () => press(page, 'Back to MY ACCESS'),
      () => openFromMenu(page, 'MY ACCESS'),
    ]) {
      await ownTransfer(page).click();
      await leave();
      await press(page, 'Yes');
      await press(page, 'Disable Velmora Services');
    }
    await expect(ownTransfer(page)).toBeChecked();
  });

  await test.step('what is restricted can not be opened here', async () => {
    const fpx = page.getByRole('switch', { name: 'Transfer - Bank to KX Account' });
    await expect(fpx).not.toBeChecked();
    await expect(fpx).toBeDisabled();
    await checkScreen(page, 'switches');
  });

  await test.step('without a moved switch nothing is spent', async () => {
    const disable = page.getByRole('button', { name: 'Disable', exact: true });
    // The first round touches nothing; the second moves a switch away and back, which enables
    // Disable for a moment and then greys it again. What counts is the difference from the start,
    // not the touch.
    for (const isMovedBack of [false, true]) {
      if (isMovedBack) {
        await ownTransfer(page).click();
        await expect(disable).toBeEnabled();
        await ownTransfer(page).click();
      }
      await tapGrey(disable);
      await expectPopup(page, 'switch off each service that you want to disable');
    }
  });

  await test.step('both kinds of transfer take the transfer with them', async () => {
    await ownTransfer(page).click();
    await page.getByRole('switch', { name: /Third Party/ }).click();
    await press(page, 'Disable');
    await checkScreen(page, 'question');
    await press(page, 'Yes');
    const restricted = page.locator('section').filter({ hasText: 'RESTRICTED' });
    // The list is compared whole and in order. Two entries come from the switches just moved and
    // the last from the setup; Fund Transfer has no move of its own here and follows once both
    // kinds are off.
    await expect(restricted.getByRole('listitem')).toHaveText([
      'Fund Transfer',
      'Transfer to own account',
      'Transfer to third party account',
      'Transfer from bank',
    ]);
    // Once a day.
    await expect(page.getByRole('button', { name: 'Disable Velmora Services' })).toBeDisabled();
    await checkScreen(page, 'restricted');
  });

  await test.step('the transfer refuses him and leads back to its menu', async () => {
    await openFromMenu(page, 'Fund Transfer');
    const transfer = page.getByRole('button', { name: 'Transfer - KX to KX' });
    await transfer.click();
    await expect(page.getByRole('dialog')).toContainText('restricted');
    await press(page, 'OK');
    await expect(transfer).toBeVisible();
  });

  await test.step('where nothing is open any more, there is nothing to disable', async () => {
    const { access } = (await standIn.facts()).depositors.aminah;
    for (const service in access) access[service] = false;
    // The date is set back to null because the change made above counts as the one for today and
    // would keep the button to this screen disabled.
    await standIn.change({ depositors: { aminah: { access, accessChangedOn: null } } });
    await openFromMenu(page, 'Home');
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await openFromMenu(page, 'MY ACCESS', 'Disable Velmora Services');
    await expect(ownTransfer(page)).toBeDisabled();
    await expect(page.getByRole('button', { name: 'Disable', exact: true })).toHaveCount(0);
  });
});

test('what the Call Centre has opened or shut meanwhile stays so', async ({ page, standIn }) => {
  const fpx = page.getByRole('switch', { name: 'Transfer - Bank to KX Account' });
  const atCallCentre = (access: Record<string, boolean>) =>
    standIn.change({ depositors: { aminah: { access } } });
  await atCallCentre({ 's-fpx': false });
  await logInInEnglish(page);
  await openFromMenu(page, 'MY ACCESS');
  await atCallCentre({ 's-fpx': true });
  await press(page, 'Disable Velmora Services');
  // The list was opened while this service was shut, so a switch that is on shows that the record
  // is asked again on the way here.
  await expect(fpx).toBeChecked();
  // She calls from here too.
  await atCallCentre({ 's-fpx': false, 's-tteapp': false });
  await ownTransfer(page).click();
  await press(page, 'Disable');
  // Checked before Yes: pressing Disable already brings in what was shut meanwhile, so the
  // question comes with the present state.
  await expect(fpx).not.toBeChecked();
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: 'Disable Velmora Services' })).toBeDisabled();
  const { access } = (await standIn.facts()).depositors.aminah;
  expect(access).toMatchObject({
    's-fpx': false,
    's-tteapp': false,
    's-sendMoney-own-acc': false,
    's-sendMoney-third-party-acc': true,
  });
});

test('what the Call Centre has shut already costs her no change', async ({ page, standIn }) => {
  await logInInEnglish(page);
  await openFromMenu(page, 'MY ACCESS', 'Disable Velmora Services');
  await ownTransfer(page).click();
  const atCallCentre = (isOpen: boolean) =>
    standIn.change({ depositors: { aminah: { access: { 's-sendMoney-own-acc': isOpen } } } });
  // Shut only after she has moved the same switch, so that on Disable nothing of her choice is
  // left to send. No question may then appear.
  await atCallCentre(false);
  const disable = page.getByRole('button', { name: 'Disable', exact: true });
  await disable.click();
  await expect(ownTransfer(page)).toBeDisabled();
  await expect(disable).toBeDisabled();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await checkScreen(page, 'shut already');

  await test.step('and what it opens again for her stays open', async () => {
    await atCallCentre(true);
    await page.getByRole('switch', { name: 'Favourites' }).click();
    await press(page, 'Disable');
    // Her earlier move was dropped when the service turned out to be shut. If it were still
    // remembered, this submit would switch off again what has just been opened.
    await expect(ownTransfer(page)).toBeChecked();
    await press(page, 'Yes');
    await expect(page.getByRole('button', { name: 'Disable Velmora Services' })).toBeDisabled();
    const { access } = (await standIn.facts()).depositors.aminah;
    expect(access).toMatchObject({ 's-sendMoney-own-acc': true, 's-favourite-list': false });
  });
});

test('an access list that got lost at the login comes with the screen', async ({ page }) => {
  await page.route('**/get-user-info', (route) => route.abort(), { times: 1 });
  await openInEnglish(page);
  await logIn(page);
  await expectPopup(page, 'unexpected error');
  await openFromMenu(page, 'MY ACCESS', 'Disable Velmora Services');
  await expect(ownTransfer(page)).toBeChecked();
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('what was switched off is still off after the step-up', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await openAddress(page, '/secure/accessible-services/disable');
    await ownTransfer(page).click();
    await press(page, 'Disable');
    await press(page, 'Yes');
    await stepUp(page);
    // The step-up comes between Yes and the change itself, so the choice has to survive it and is
    // then submitted a second time.
    await expect(ownTransfer(page)).not.toBeChecked();
    await press(page, 'Disable');
    await press(page, 'Yes');
    await expect(page.getByRole('button', { name: 'Disable Velmora Services' })).toBeDisabled();
    const { access } = (await standIn.facts()).depositors.aminah;
    expect(access['s-sendMoney-own-acc']).toBe(false);
  });
});

testUnansweredSubmit({
  name: 'MY ACCESS',
  operation: 'POST /accessible-services-disable',
  async fillIn(page) {
    await openFromMenu(page, 'MY ACCESS');
    await press(page, 'Disable Velmora Services');
    await ownTransfer(page).click();
  },
  async submit(page) {
    await press(page, 'Disable');
    await press(page, 'Yes');
  },
  // Matches the switch only while it is off, so it is found only if her choice is still on the
  // screen.
  entry: (page) => page.getByRole('switch', { name: /Own KX Account/, checked: false }),
  isCarriedOut: ({ depositors }) => !depositors.aminah.access['s-sendMoney-own-acc'],
});
