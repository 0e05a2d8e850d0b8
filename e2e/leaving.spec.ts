/*
 * Checks that the app asks before it drops what somebody has entered, and stays silent where
 * nothing would be lost. The main test takes each page of a table through the same course: left
 * untouched, then filled and left by the browser's way back and by a way of its own, answered
 * first with No and then with Yes. Questions come in two forms, as a dialog of the browser and as
 * the app's popup, and the tests tell them apart.
 */
import { type Locator, type Page } from '@playwright/test';
import { GRANDMOTHER, HIBAH, PHOTO, attach, lookUp, openClaims } from './support/claim-steps.ts';
import { decide, preparePayment } from './support/fpx-steps.ts';
import {
  box,
  checkScreen,
  logInInEnglish,
  logInInMalay,
  openFromMenu,
  openFromProfile,
  outcome,
  popup,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';

/** Pages with something to lose, each left another way. */
const PAGES: {
  name: string;
  open: (page: Page) => Promise<void>;
  /**
   * A function, because the table is built before any test has a page to search.
   */
  entry: (page: Page) => Locator;
  /**
   * Has to stay in the field exactly as typed, since the test compares the whole value after each
   * refusal to leave.
   */
  text: string;
  question: string;
  /**
   * Only sets off the leaving. It must not wait for the next page, because the popup may hold it
   * back.
   */
  leave: (page: Page) => Promise<void>;
}[] = [
  {
    name: 'particulars',
    open: (page) => openFromProfile(page, 'Update Particular'),
    entry: (page) => page.getByLabel('House Phone No.').first(),
    text: '0312345678',
    question: 'You have not completed your user profile update.',
    leave: (page) => openFromMenu(page, 'Account Overview'),
  },
  {
    name: "a child's account",
    open: (page) => openFromMenu(page, 'Trustee Account', 'Opening Trustee Account'),
    entry: (page) => box(page, 'Full Name (as per MyKid/MyKad)'),
    text: 'Nur Alya',
    question: "You have not completed your child's account opening.",
    leave: (page) => page.getByRole('link', { name: 'Velmora' }).click(),
  },
  {
    name: 'a claim',
    open: (page) => openClaims(page, HIBAH, 'Claim Application'),
    entry: (page) => page.getByRole('textbox', { name: /MyKad/ }),
    text: GRANDMOTHER,
    question: 'You have not submitted your claim.',
    leave: (page) => openFromMenu(page, /^Mailbox/),
  },
];

test('a look at the status of a claim has nothing to lose but documents', async ({ page }) => {
  const status = 'Application Status Checking';
  await logInInEnglish(page);
  await openClaims(page, HIBAH, status);
  // Fails the first look-up only: the route is used up after one call, and the second look-up gets
  // through.
  await page.route('**/status-check', (route) => route.abort(), { times: 1 });
  await lookUp(page, GRANDMOTHER);
  await press(page, 'OK');
  // An identity number alone is nothing to lose, so no popup may stand between this press and the
  // next one.
  await press(page, /^Back to/);
  await press(page, status);
  await lookUp(page, '630514105202');
  await attach(page, 'MyKad', PHOTO);
  await press(page, /^Back to/);
  await expect(popup(page)).toContainText('You have not submitted your documents.');
  await press(page, 'Yes');
  await press(page, status);
  await expect(page.getByRole('textbox', { name: /MyKad/ })).toHaveValue('');
});

/** Runs in the page: whether the browser may leave the app without a question. */
const endsQuietly = () => dispatchEvent(new Event('beforeunload', { cancelable: true }));

test('no way out drops entries without a question', async ({ page }) => {
  await logInInEnglish(page);
  for (const { name, open, entry, text, question, leave } of PAGES)
    await test.step(name, async () => {
      const isLeft = () => expect(entry(page)).toBeHidden();
      await open(page);
      await expect(entry(page)).toBeEditable();
      // dispatchEvent returns false once a listener has cancelled the event, so true means that
      // the browser would let the page go.
      expect(await page.evaluate(endsQuietly)).toBe(true);
      await leave(page);
      await isLeft();

      await open(page);
      await entry(page).fill(text);
      // Starts to wait before the step back, or the dialog could open and be dismissed by
      // Playwright before anybody looked for it.
      const asked = page.waitForEvent('dialog');
      await page.evaluate(() => history.back());
      await (await asked).dismiss();
      await expect(entry(page)).toHaveValue(text);
      await leave(page);
      await expect(popup(page)).toContainText(question);
      await press(page, 'No');
      await expect(entry(page)).toHaveValue(text);
      await leave(page);
      await press(page, 'Yes');
      await isLeft();
    });

  await test.step('the log-out asks nothing', async () => {
    await PAGES[1].open(page);
    await PAGES[1].entry(page).fill(PAGES[1].text);
    await openFromMenu(page, 'Log Out');
    await expect(page.getByRole('button', { name: 'Log In Again' })).toBeAttached();
    // The entry was filled a moment ago, so this also shows that the log-out has lifted the guard
    // against leaving.
    expect(await page.evaluate(endsQuietly)).toBe(true);
    await checkScreen(page, 'left');
  });
});

test('nothing stops a depositor on the way to her bank', async ({ page }) => {
  const questions: string[] = [];
  // Once a listener is set, it has to answer every dialog itself, or the page would hang.
  // Accepting lets the payment run on, and the list tells at the end whether anything was asked.
  page.on('dialog', (question) => {
    questions.push(question.type());
    void question.accept();
  });
  await logInInMalay(page);
  await preparePayment(page, '250');
  await press(page, 'Teruskan');
  await decide(page, 'Approve');
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  expect(questions).toEqual([]);
});
