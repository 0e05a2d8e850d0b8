/*
 * Changes passwords and security pictures through the profile and proves each change at the next
 * login. An expired password forces the change and ends the login, whereas an ordinary change
 * leads back to the profile. The steps of a test depend on their order, since later ones log in
 * with the password set earlier or rely on entries left in the form. Further tests cover a form
 * that arrives late, a person without a mobile number and submissions that get no answer.
 */
import type { Page } from '@playwright/test';
import { people } from '../stand-in/operations/login-details.ts';
import { pictures } from '../stand-in/pictures.ts';
import { holdReply } from './support/late-reply.ts';
import {
  aminah,
  bodySentTo,
  checkScreen,
  enterTac,
  logIn,
  logInInEnglish,
  logInInMalay,
  logOutToLogin,
  openAddress,
  openFromProfile,
  openInEnglish,
  outcome,
  popup,
  press,
  yusof,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const { zainab } = people();
const box = (page: Page, name: RegExp | string) => page.getByRole('textbox', { name });
/**
 * These patterns fit the English and the Malay labels. The ^ matters: without it 'New Password'
 * would also match 'Confirm New Password', and the locator would find two boxes. The end is left
 * open for whatever else a label holds.
 */
const CURRENT = /^(Current Password|Kata Laluan Semasa)/;
const NEW = /^(New Password|Kata Laluan Baharu)/;
const REPEATED = /^(Confirm New Password|Sahkan Kata Laluan Baharu)/;

/**
 * An undefined current password becomes an empty entry, which suits people whose password is
 * optional. The new one is typed twice alike, so this helper cannot produce a mismatch.
 */
async function typePasswords(page: Page, current = '', next: string): Promise<void> {
  await box(page, CURRENT).fill(current);
  await box(page, NEW).fill(next);
  await box(page, REPEATED).fill(next);
}

test('an expired password is changed before anything else, and the new one logs in', async ({
  page,
}) => {
  const back = page.getByRole('button', { name: 'Back to My Profile' });
  await openInEnglish(page);
  await logIn(page, zainab);

  await test.step('the only other way out is the log-out', async () => {
    await expect(page.getByRole('heading', { name: 'Force Change Password' })).toBeAttached();
    await expect(popup(page)).toContainText('Your password has expired');
    await press(page, 'OK');
    await expect(page.getByRole('button', { name: 'MENU' })).toBeHidden();
    await expect(page.getByRole('link', { name: 'Log Out' })).toBeVisible();
    await expect(back).toBeHidden();
    await checkScreen(page, 'forced change of the password');
  });

  await test.step('her user name will not do', async () => {
    await typePasswords(page, zainab.password, 'Zainab1965');
    await expect(page.getByText('Password cannot be the same as username.')).toBeVisible();
  });

  await test.step('the change ends the login', async () => {
    await typePasswords(page, zainab.password, 'Baharu#65');
    await enterTac(page);
    await press(page, 'Submit');
    await expect(popup(page)).toContainText('Change Password Success. Please Login Again');
    await press(page, 'OK');
    await expect(box(page, 'Username')).toBeVisible();
    // Seeing the login form is not enough: a page behind the login has to lead back to it as well.
    await openAddress(page, '/secure/my-accounts');
    await expect(box(page, 'Username')).toBeVisible();
  });

  await test.step('the new password logs in, and the next change is an ordinary one', async () => {
    // The copy changes the password for this login and leaves the shared zainab as she was.
    await logIn(page, { ...zainab, password: 'Baharu#65' });
    await expect(page.getByText('Welcome, Zainab!')).toBeVisible();
    await openFromProfile(page, 'Change Password');
    await typePasswords(page, 'Baharu#65', 'Ketiga#65');
    await enterTac(page);
    await press(page, 'Submit');
    await expect(outcome(page)).toContainText('successfully changed your password');
    await expect(back).toBeVisible();
    // Paper has no use for it.
    await page.emulateMedia({ media: 'print' });
    await expect(back).toBeHidden();
    // Has to be undone before the click, because Playwright waits for a button to be visible and
    // this one is hidden in print.
    await page.emulateMedia({ media: null });
    await back.click();
    await expect(page.getByRole('button', { name: 'Update Particular' })).toBeVisible();
  });
});

test('a new password and a new picture hold at the next login', async ({ page }) => {
  const submit = page.getByRole('button', { name: 'Hantar' });
  // Finds a picture by the end of its address, so it does not matter what stands before the file.
  const picture = (key: string) => page.locator(`img[src$="${pictures[key]}"]`);
  await logInInMalay(page);
  await openAddress(page, '/secure/my-profile');
  // Waits for the whole menu before the screen is checked.
  await expect(page.getByRole('main').getByRole('button')).toHaveCount(5);
  await checkScreen(page, 'profile menu');

  await test.step('Clear empties the passwords and keeps the TAC', async () => {
    await press(page, 'Tukar Kata Laluan');
    await typePasswords(page, 'Salah#123', 'Baharu#88');
    await enterTac(page);
    // Typed again after the TAC, now with a weak new password, so that the form holds an error and
    // a valid TAC when Clear is pressed.
    await typePasswords(page, 'Salah#123', 'lemah123');
    await expect(submit).toBeDisabled();
    await checkScreen(page, 'change of the password');
    await press(page, 'Padam');
    for (const name of [CURRENT, NEW, REPEATED]) await expect(box(page, name)).toBeEmpty();
    await expect(page.locator('[aria-invalid=true]')).toHaveCount(0);
    // Clear must remove the three passwords and their errors without costing the user his TAC.
    await expect(box(page, 'TAC')).toHaveValue('123456');
  });

  await test.step('a wrong current password is refused, and the entries stay', async () => {
    await typePasswords(page, 'Salah#123', 'Baharu#88');
    await submit.click();
    await expect(popup(page)).toContainText('Kata laluan semasa tidak betul');
    await press(page, 'OK');
    // Corrects the current password alone. The change can succeed only if the new password, its
    // repetition and the TAC are still there after the refusal.
    await box(page, CURRENT).fill(aminah.password ?? '');
    const body = await bodySentTo(page, '/changepassword/update', () => submit.dblclick());
    // 512 hexadecimal digits are 256 bytes, for a password of nine characters. The pattern thus
    // rules out that any of the three is sent as typed.
    const encrypted: unknown = expect.stringMatching(/^[\da-f]{512}$/);
    expect(body).toEqual({
      result: { oldPassword: encrypted, newPassword: encrypted, confirmPassword: encrypted },
      authContext: expect.objectContaining({ trxType: 'CHANGE_PASSWORD' }),
    });
    await expect(outcome(page)).toContainText('berjaya menukar kata laluan');
    await checkScreen(page, 'password changed');
  });

  await test.step('Clear forgets the picture and the TAC', async () => {
    await press(page, 'Kembali ke Profil Saya');
    await press(page, 'Tukar Gambar Keselamatan');
    await expect(picture('moon')).toHaveCount(2);
    await picture('heart').click();
    await enterTac(page);
    await expect(submit).toBeEnabled();
    await press(page, 'Padam');
    await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
    await expect(box(page, 'TAC')).toBeEmpty();
  });

  await test.step('a wrong TAC changes nothing', async () => {
    await box(page, 'TAC').fill('654321');
    await expect(submit).toBeDisabled();
    // Even a disabled button has to answer the Enter key, with the message about the missing
    // picture.
    await submit.press('Enter');
    await expect(page.getByText('Gambar Keselamatan Baharu adalah wajib')).toBeVisible();
    await picture('flower').click();
    await checkScreen(page, 'change of the picture');
    await submit.click();
    await expect(popup(page)).toContainText('TAC tidak sah');
    await press(page, 'OK');
    // Replaces the TAC alone; the flower chosen before the refusal has to be kept, as the next
    // lines show.
    await box(page, 'TAC').fill('123456');
    await submit.click();
    await expect(outcome(page)).toContainText('berjaya menukar Gambar Keselamatan');
    await expect(picture('flower')).toBeVisible();
    await checkScreen(page, 'picture changed');
  });

  await logOutToLogin(page);
  // The login is done by hand here, because the picture appears between the user name and the
  // password, and the new one has to be seen there.
  await box(page, 'ID Pengguna').fill('aminah88');
  await press(page, 'Log Masuk');
  await expect(picture('flower')).toBeVisible();
  await press(page, 'Ya');
  await box(page, 'Kata Laluan').fill('Baharu#88');
  await press(page, 'Log Masuk');
  await expect(page.getByText('Selamat Datang, Aminah!')).toBeVisible();
});

test('a form that comes after its page was left locks nobody in', async ({ page }) => {
  await logInInEnglish(page);
  // The reply is held from before the page asks for it, and form.asked confirms that the request
  // is under way before the page is left.
  const form = await holdReply(page, '**/changepassword/form');
  await openFromProfile(page, 'Change Password');
  await form.asked;
  await expect(page.getByRole('button', { name: 'Request TAC' })).toBeHidden();
  await openAddress(page, '/secure/settings');
  await expect(page.getByRole('button', { name: 'Device Listing' })).toBeVisible();
  // On its own page this reply would start the forced change, which hides MENU. Arriving after the
  // page was left, it must not do so.
  await form.arrive({ json: { result: { passwordExpired: true } } });
  await expect(page.getByRole('button', { name: 'MENU' })).toBeVisible();
});

test('without a mobile number the entries of the profile do nothing', async ({ page }) => {
  await openInEnglish(page);
  await logIn(page, yusof);
  await press(page, 'OK');
  await openAddress(page, '/secure/my-profile');
  const entry = page.getByRole('button', { name: 'Change Password' });
  await expect(popup(page)).toContainText('your mobile number must be updated');
  await press(page, 'OK');
  // The entry stays disabled after the message is closed, so the message cannot simply be
  // dismissed to get on.
  await expect(entry).toBeDisabled();
});

testUnansweredSubmit({
  name: 'a new password',
  operation: 'PUT /changepassword/update',
  hasEmptyReply: true,
  advice: 'log in with the new password. If that does not work, use your old password.',
  async fillIn(page) {
    await openFromProfile(page, 'Change Password');
    await typePasswords(page, aminah.password, 'Baharu#88');
    await enterTac(page);
  },
  submit: (page) => press(page, 'Submit'),
  // An empty box shows its placeholder and drops out of this locator, so the entry is found as
  // long as something stands in the box.
  entry: (page) => box(page, NEW).and(page.locator(':not(:placeholder-shown)')),
  isCarriedOut: ({ depositors }) => depositors.aminah.password === 'Baharu#88',
});

testUnansweredSubmit({
  name: 'a new picture',
  operation: 'PUT /security-image/insert',
  async fillIn(page) {
    await openFromProfile(page, 'Change Security Picture');
    await page.getByRole('img', { name: 'New Security Picture 2' }).click();
    await enterTac(page);
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByRole('radio', { checked: true }),
  // The second picture offered has to be the heart for this to hold.
  isCarriedOut: ({ depositors }) => depositors.aminah.picture === 'heart',
});
