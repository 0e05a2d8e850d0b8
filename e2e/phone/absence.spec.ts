/*
 * Leaves each screen for a while and checks what is there on return. Screens in OPENED survive a
 * short absence but give way to an empty login overnight, whereas those in KEPT are still there in
 * the morning.
 */
import { leaveFor } from '../support/aside.ts';
import { KEPT, OPENED } from '../support/opened-screens.ts';
import { press } from '../support/steps.ts';
import { expect } from '../support/test.ts';
import { test } from './phone.ts';

/**
 * Eight hours in minutes, 480.
 */
const NIGHT = 8 * 60;

for (const { name, open, shows } of OPENED)
  test(`${name} waits for its owner, and not for whoever finds the phone`, async ({
    page,
    phone,
  }) => {
    await phone.launch();
    await press(page, /English/);
    await open(page);
    await expect(shows(page)).toBeVisible();
    await leaveFor(page, 1);
    await expect(shows(page)).toBeVisible();
    await leaveFor(page, NIGHT);
    // Awaited first, as the check for the hidden screen would also pass on an empty page.
    await expect(page.getByRole('textbox', { name: 'Username' })).toHaveValue('');
    await expect(shows(page)).toBeHidden();
  });

for (const { name, open, shows } of KEPT)
  test(`${name} stays overnight`, async ({ page, phone }) => {
    await phone.launch();
    await press(page, /English/);
    await open(page);
    await expect(shows(page)).toBeVisible();
    await leaveFor(page, NIGHT);
    await expect(shows(page)).toBeVisible();
  });
