/*
 * Lists screens in two tables, OPENED and KEPT, each with a way to reach it and a locator that
 * tells whether it is there. The ways build on one another: findName goes on from identify, and
 * chooseLogin from register. They expect the login screen in English and stop where somebody would
 * put the phone down, often with a form filled in but not sent.
 */
import type { Locator, Page } from '@playwright/test';
import { fillStep2, passStep1 } from './opening-steps.ts';
import {
  aminah,
  box,
  choose,
  enterTac,
  logIn,
  nabila,
  openAddress,
  openFromMenu,
  press,
} from './steps.ts';

/** A screen as somebody leaves it who has put the phone down. */
export interface LeftScreen {
  /**
   * Completes a sentence about the screen, hence the small letter and the article.
   */
  name: string;
  /** From the login screen, in English. */
  open: (page: Page) => Promise<unknown>;
  /**
   * A locator is looked up anew at each use, so the same one can prove that the screen is shown
   * and, later, that it is gone.
   */
  shows: (page: Page) => Locator;
  /** Its owner may take what she has entered for saved. */
  isForm?: boolean;
}

/**
 * Stops at the security picture, before it is confirmed; the typed password goes on from there.
 */
async function enterName(page: Page): Promise<void> {
  await box(page, 'Username').fill(aminah.userName ?? '');
  await press(page, 'Login');
}

/** On to the TAC that a forgotten user name asks for. */
async function identify(page: Page): Promise<void> {
  await press(page, 'Forgot Login Details');
  await box(page, 'Identity Card (IC) No.').fill(aminah.identityNumber);
  await box(page, 'KX Account No.').fill(aminah.accounts[0].number);
  await box(page, 'Mobile No.').fill(aminah.mobileNumber ?? '');
  await press(page, 'Submit');
}

/**
 * Ends on the screen that shows the user name, from where the password can be changed too.
 */
export async function findName(page: Page): Promise<void> {
  await identify(page);
  await enterTac(page);
  await press(page, 'Confirm');
}

/** On to the accepted TAC of a registration. */
export async function register(page: Page): Promise<void> {
  // Changes the address inside the running app, without loading the page anew.
  await openAddress(page, '/public/registration');
  await box(page, 'Identity Card (IC) No.').fill(nabila.identityNumber);
  await box(page, 'KX Account No.').fill(nabila.accounts[0].number);
  await press(page, 'Next');
  await box(page, 'Registered Phone No.').fill(nabila.mobileNumber ?? '');
  await press(page, 'Submit');
  await enterTac(page);
}

async function chooseLogin(page: Page): Promise<void> {
  await register(page);
  await press(page, 'Next');
  await box(page, 'Username').fill('nabila1999');
  // Both boxes need the same text. box() matches names exactly, so "Password" does not find
  // "Confirm Password" as well.
  for (const name of ['Password', 'Confirm Password']) await box(page, name).fill('Setia#1999');
}

/** What a login, or an accepted TAC, has opened. */
export const OPENED: readonly LeftScreen[] = [
  {
    name: 'the security picture',
    open: enterName,
    shows: (page) => page.getByText('Is this your Security Picture?'),
  },
  {
    name: 'a typed password',
    // The password is typed but Login is not pressed, so nobody is logged in yet.
    async open(page) {
      await enterName(page);
      await press(page, 'Yes');
      await box(page, 'Password').fill(aminah.password ?? '');
    },
    shows: (page) => box(page, 'Password'),
  },
  {
    name: 'the summary of a login',
    // The summary comes only after a full login and log-out, here Aminah's, the default of logIn.
    async open(page) {
      await logIn(page);
      await openFromMenu(page, 'Log Out');
    },
    shows: (page) => page.getByText('You have successfully logged out.'),
  },
  {
    name: 'a user name that was found',
    open: findName,
    shows: (page) => page.getByText('aminah88'),
  },
  {
    name: 'a new password',
    // Leaves the new password typed and unsent, which is why this counts as a form.
    async open(page) {
      await findName(page);
      await press(page, 'Change Password');
      await box(page, 'New Password').fill('Baharu#88');
    },
    isForm: true,
    shows: (page) => box(page, 'New Password'),
  },
  {
    name: 'the last step of a registration',
    open: chooseLogin,
    isForm: true,
    // The exact match passes over longer names such as "Security Picture 3".
    shows: (page) => page.getByText('Security Picture', { exact: true }).first(),
  },
  {
    name: 'the end of a registration',
    // Fills in what chooseLogin left open and submits, so this is the one registration here that
    // is completed.
    async open(page) {
      await chooseLogin(page);
      await box(page, 'Preferred Name').fill('Nabila');
      await choose(page, 'Current State', 'Johor');
      await choose(page, 'Current Branch', 'Muar');
      await page.getByRole('radio', { name: 'Security Picture 3' }).check();
      await page.getByLabel('Accept Terms & Conditions').check();
      await press(page, 'Submit');
    },
    shows: (page) => page.getByText('Your Security Picture is'),
  },
];

/** What somebody is still typing, while she looks for a card or waits for a TAC, and what says nothing of a depositor. */
export const KEPT: readonly LeftScreen[] = [
  {
    name: 'the TAC that a forgotten user name asks for',
    open: identify,
    // getByText does not see what is typed into a text box, so the number is found only where the
    // page itself prints it, not in the form before.
    shows: (page) => page.getByText(aminah.identityNumber),
  },
  {
    name: 'the TAC of a registration',
    open: register,
    shows: (page) => page.getByText(nabila.identityNumber),
  },
  {
    name: 'the result of an account opening',
    // Runs both steps of the opening and confirms them; no login and no TAC is involved.
    async open(page) {
      await passStep1(page);
      await fillStep2(page);
      await press(page, 'Next');
      await press(page, 'Confirm');
    },
    shows: (page) => page.getByText('is being processed'),
  },
  {
    name: "a form of the fund's",
    async open(page) {
      await press(page, 'eForms');
      // Only the start of the button's name is given, so the title behind the form's number may
      // vary.
      await press(page, /^JP025/);
      await box(page, 'Nama').fill('Siti Aminah');
    },
    shows: (page) => box(page, 'Nama'),
  },
];
