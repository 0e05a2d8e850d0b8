import type { Page } from '@playwright/test';
import {
  BOUND_PHONE,
  aminah,
  checkScreen,
  choose,
  logInByFinger,
  openAddress,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const LETTER = 'The queue was long.\nPlease open a second counter.';
const letter = (page: Page) => page.getByRole('textbox', { name: 'Complaint' });

async function fillIn(page: Page): Promise<void> {
  await openAddress(page, '/secure/services/customer-feedback');
  await expect(page.getByLabel('NRIC No.')).toHaveValue(aminah.identityNumber);
  await page.getByRole('textbox', { name: 'Address', exact: true }).fill('12 Jalan Melati');
  await page.getByLabel('Postal Code').fill('01000');
  await page.getByLabel('State').fill('Perlis');
  await choose(page, 'Category', 'Complaint');
  await letter(page).fill(LETTER);
  await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await page.getByLabel('Other Telephone No.').fill('0497600');
  await page.getByLabel('State').focus();
  await expect(page.getByText('Other Telephone No. must be at least 8 digits')).toBeVisible();
  await page.getByLabel('Other Telephone No.').fill('049760000');
}

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('a complaint reaches the fund, across a step-up login', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await fillIn(page);
    await checkScreen(page, 'entry');
    await press(page, 'Submit');
    await stepUp(page);
    await expect(letter(page)).toHaveValue(LETTER);
    await page.getByRole('button', { name: 'Submit' }).dblclick();
    await expect(page.getByRole('main')).toContainText('Thank you for the feedback.');
    await checkScreen(page, 'thanks');
    expect((await standIn.facts()).depositors.aminah.feedback).toEqual([
      {
        name: aminah.fullName,
        icNo: aminah.identityNumber,
        telephoneNo: '0125550188',
        otherTelephoneNo: '049760000',
        email: aminah.email,
        address: '12 Jalan Melati',
        postalCode: '01000',
        state: 'Perlis',
        date: expect.stringMatching(/^\w{3} \w{3} \d\d \d{4}$/),
        category: 'Complaint',
        content: LETTER,
      },
    ]);
    await press(page, 'Back To Dashboard');
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  });
});

testUnansweredSubmit({
  name: 'a feedback',
  operation: 'POST /services/customer-feedback',
  hasEmptyReply: true,
  fillIn,
  submit: (page) => press(page, 'Submit'),
  entry: letter,
  isCarriedOut: ({ depositors }) => depositors.aminah.feedback.length === 1,
});
