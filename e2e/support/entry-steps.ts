/** How Aminah goes through the shorter flows in English, from anywhere inside. */
import { type Page, expect } from '@playwright/test';
import { openPayment } from './fpx-steps.ts';
import {
  aminah,
  choose,
  enterTac,
  openAddress,
  openFromMenu,
  press,
  rosnah,
  salmah,
} from './steps.ts';

/** A form that begins with terms. */
export interface TermedForm {
  /**
   * Leads as far as the terms. The button "Agree" must be what comes next.
   */
  open: (page: Page) => Promise<void>;
  /**
   * Starts once the terms are accepted and stops short of "Next", which agreeAndEnter presses.
   */
  fillIn: (page: Page) => Promise<void>;
}

export async function fillTermedForm(page: Page, { open, fillIn }: TermedForm): Promise<void> {
  await open(page);
  await press(page, 'Agree');
  await fillIn(page);
}

export async function agreeAndEnter(page: Page, form: TermedForm): Promise<void> {
  await fillTermedForm(page, form);
  await press(page, 'Next');
}

/** Like all that say "form": up to its main button. */
export async function fillTransferForm(page: Page): Promise<void> {
  await openFromMenu(page, 'Fund Transfer');
  await press(page, 'Transfer - KX to KX');
  // The form is filled only after the sender's account has appeared in it, so that nothing is
  // typed into a form still loading.
  await expect(page.getByLabel('From Account')).toContainText('100200300400501');
  await choose(page, 'To', 'Third Party KX Account');
  // Here the recipient's account is typed into a text box. The flows that start from a row choose
  // it from a list instead.
  await page.getByRole('textbox', { name: 'Crediting Account' }).fill(rosnah.accounts[0].number);
  await page.getByLabel('Amount').fill('1250.50');
  await page.getByLabel('Recipient Reference').fill('Rent');
}

/**
 * Takes whatever names the row: a nickname in the list of favourites, an account number in the
 * list of accounts. It leaves the other side of the transfer to the caller.
 */
async function openTransferFrom(page: Page, row: string): Promise<void> {
  await press(page, `Actions for ${row}`);
  await press(page, 'KX Fund Transfer');
  await page.getByLabel('Amount').fill('75');
  await page.getByLabel('Recipient Reference').fill('Books');
}

/** The list of favourites opens the form with her as the recipient. */
export async function fillTransferToRosnah(page: Page): Promise<void> {
  await openFromMenu(page, 'Fund Transfer');
  await page.getByText('My Favourites').click();
  await openTransferFrom(page, 'Rosnah');
}

export async function enterTransferToFarid(page: Page): Promise<void> {
  await fillTransferToRosnah(page);
  // Replaces the recipient with whom the row opened the form, after the amount and the reference
  // have been typed.
  await choose(page, 'Crediting Account', 'Farid');
  await press(page, 'Next');
}

/** The list of accounts opens the form with the second one to send from. */
export async function fillTransferFromSecondAccount(page: Page): Promise<void> {
  await openFromMenu(page, 'Account Overview');
  await openTransferFrom(page, aminah.accounts[1].number);
  await choose(page, 'Crediting Account', aminah.accounts[0].number);
}

/**
 * Turns the transfer round. The form arrives with the second account as sender and the first as
 * recipient; the sender becomes the first, and then the recipient has to become the second, or
 * both sides would name the same account.
 */
export async function enterTransferFromFirstAccount(page: Page): Promise<void> {
  await fillTransferFromSecondAccount(page);
  await choose(page, 'From Account', aminah.accounts[0].number);
  await choose(page, 'Crediting Account', aminah.accounts[1].number);
  await press(page, 'Next');
}

export async function enterTransfer(page: Page): Promise<void> {
  await fillTransferForm(page);
  await press(page, 'Next');
}

/**
 * The longest of three stages: fillTransferForm stops at the main button, enterTransfer presses
 * it, and this one also enters the TAC.
 */
export async function fillInTransfer(page: Page): Promise<void> {
  await enterTransfer(page);
  await enterTac(page);
}

export async function fillDirectDebitForm(page: Page): Promise<void> {
  await openPayment(page, /^Direct Debit Registration/);
  // The kind of account comes first, then the favourite who is credited.
  await choose(page, 'Select KX Account', 'Favourite');
  await choose(page, 'Crediting Account', 'Rosnah');
  await page.getByLabel('Direct Debit Amount').fill('45');
  await choose(page, 'Please select Bank', 'Bank Seri');
  await page.getByRole('checkbox').check();
}

export async function enterDirectDebit(page: Page): Promise<void> {
  await fillDirectDebitForm(page);
  await press(page, 'Proceed');
}

export const TELEGRAPHIC_TRANSFER: TermedForm = {
  open: (page) => openPayment(page, 'eTelegraphic Transfer Application'),
  async fillIn(page) {
    // Without `exact`, "Registered" would match any label that contains the word, and check()
    // fails when it finds more than one field.
    await page.getByLabel('Registered', { exact: true }).check();
    await choose(page, 'Recipient Bank Account', '5140123456');
    await page.getByLabel('Amount').fill('300');
    await page.getByLabel('Purpose of Transfer').fill('School fees');
  },
};

export const enterTelegraphicTransfer = (page: Page): Promise<void> =>
  agreeAndEnter(page, TELEGRAPHIC_TRANSFER);

export async function fillFavouriteForm(page: Page): Promise<void> {
  await openFromMenu(page, 'Fund Transfer');
  await page.getByText('My Favourites').click();
  await press(page, 'Add to Favourite');
  await choose(page, 'Transaction Type', 'KX Fund Transfer');
  await page.getByLabel('Beneficiary Account Number').fill(salmah.accounts[0].number);
  await page.getByLabel('Nickname').fill('Salmah');
}

export async function enterSalmah(page: Page): Promise<void> {
  await fillFavouriteForm(page);
  await press(page, 'Next');
}

export async function fillSadaqahForm(page: Page): Promise<void> {
  await openFromMenu(page, 'Sadaqah');
  await choose(page, 'Select Sadaqah', 'Meals for Pilgrims');
  await page.getByLabel('Amount').fill('75.50');
}

export async function enterSadaqah(page: Page): Promise<void> {
  await fillSadaqahForm(page);
  await press(page, 'Next');
}

export const QURBAN: TermedForm = {
  open: (page) => openFromMenu(page, 'Qurban 1448H'),
  async fillIn(page) {
    await choose(page, /^Qurban Type/, 'One share of a cow');
    await page.getByLabel('Name 1').fill('Abdul Rahman');
  },
};

export const enterQurban = (page: Page): Promise<void> => agreeAndEnter(page, QURBAN);

export async function fillDistributionForm(page: Page): Promise<void> {
  await openFromMenu(page, 'Distribution of Salary Deduction');
  // Waits for the number that the app fills in by itself. Were it to arrive after the next line,
  // it could overwrite what is typed there.
  await expect(page.getByLabel('Staff ID')).toHaveValue('SM-20417');
  await page.getByLabel('Staff ID').fill('SM-7');
}

/**
 * Goes past the form: the tick box and the TAC come only after "Next".
 */
export async function fillInDistribution(page: Page): Promise<void> {
  await fillDistributionForm(page);
  await press(page, 'Next');
  await page.getByRole('checkbox').check();
  await enterTac(page);
}

export const CLUB = 'Kelab Nobi/Nobi@U';

/**
 * Stops with the last choice made and presses no button to send the form, unlike enterTransfer or
 * enterSadaqah.
 */
export async function enterStudies(page: Page): Promise<void> {
  await openFromMenu(page, CLUB);
  await press(page, 'Kelab Nobi@U Registration');
  await press(page, 'Agree');
  await page.getByLabel('Matric No.').fill('B-22 0417');
  await choose(page, 'Institution', 'Kolej Islam');
  await choose(page, 'Major of Study', 'Accounting');
  await choose(page, 'Registered State', 'Johor');
  // Must be a branch in the state chosen above: Muar lies in Johor.
  await choose(page, 'Registered Branch', 'Muar');
}

export async function askForTransferAlerts(page: Page): Promise<void> {
  await page.getByRole('radio', { name: 'Please alert Me' }).check();
  // The end of the pattern matters: "MYR 500" followed by spaces fits, "MYR 5000" doesn't.
  await choose(page, 'for amounts above', /MYR 500\s*$/);
}

/**
 * The line break is part of the text, so a test that compares what was sent must expect it there
 * too.
 */
export const COMPLAINT = 'The queue was long.\nPlease open a second counter.';
export const complaint = (page: Page) => page.getByRole('textbox', { name: 'Complaint' });

/**
 * Fills in the form and on the way tries a telephone number that is too short. It ends with a
 * valid number and leaves "Submit" to the caller.
 */
export async function fillInComplaint(page: Page): Promise<void> {
  await openAddress(page, '/secure/services/customer-feedback');
  await expect(page.getByLabel('NRIC No.')).toHaveValue(aminah.identityNumber);
  await page.getByRole('textbox', { name: 'Address', exact: true }).fill('12 Jalan Melati');
  await page.getByLabel('Postal Code').fill('01000');
  await page.getByLabel('State').fill('Perlis');
  await choose(page, 'Category', 'Complaint');
  await complaint(page).fill(COMPLAINT);
  // The complaint is written by now, but the other telephone number is still untouched, and the
  // button has to stay disabled.
  await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
  // Seven digits, one fewer than the eight that the message below asks for. The number typed at
  // the end has nine.
  await page.getByLabel('Other Telephone No.').fill('0497600');
  // Moves the focus out of the telephone box, as a user does who goes on to another field, before
  // the message is looked for.
  await page.getByLabel('State').focus();
  await expect(page.getByText('Other Telephone No. must be at least 8 digits')).toBeVisible();
  await page.getByLabel('Other Telephone No.').fill('049760000');
}
