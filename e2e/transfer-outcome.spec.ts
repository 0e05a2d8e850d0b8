/*
 * Covers what the depositor sees when a reply is missing, incomplete or a failure. A shared
 * scenario tests a submit without an answer, and the tests here replace single replies through
 * page.route. Such a route has to be in place before the key or button that triggers its request.
 */
import { fillInTransfer } from './support/entry-steps.ts';
import { checkScreen, logInInEnglish, openFromMenu, outcome, press } from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const SUBMIT = '/fund-transfer/f-sendMoney';

testUnansweredSubmit({
  name: 'the transfer',
  operation: `PUT ${SUBMIT}`,
  movesMoney: true,
  fillIn: fillInTransfer,
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByText('MYR 1,250.50'),
  // Compares with the state before the submit, so a transfer booked twice adds 2501 and does not
  // count as carried out.
  isCarriedOut: ({ depositors }, before) =>
    depositors.rosnah.accounts[0].balance === before.depositors.rosnah.accounts[0].balance + 1250.5,
});

test('a successful transfer whose reply lacks its account and amount', async ({ page }) => {
  await logInInEnglish(page);
  await fillInTransfer(page);
  await page.route(`**${SUBMIT}`, async (route) => {
    // The request still reaches the server and the money moves. Just two fields of the reply are
    // blanked, so the account and amount on the screen have to come from what was entered.
    const { result } = (await (await route.fetch()).json()) as { result: object };
    await route.fulfill({ json: { result: { ...result, debitingAccount: null, amount: null } } });
  });
  await page.keyboard.press('Enter');
  const main = page.getByRole('main');
  await expect(outcome(page)).toHaveText('Successful Transfer');
  await expect(main).toContainText(/100200300400501.*MYR 1,250\.50.*Rosnah binti Ismail.*Rent/);
  await checkScreen(page, 'acknowledgement of a reply with gaps');
  // The balance before the transfer is not the current one.
  await expect(main).not.toContainText('1,234,567');
});

test('a login that ends at the list of banks stays ended', async ({ page }) => {
  const registration = /^Direct Debit Registration/;
  // With times: 1 the route answers a single request and is then gone, so the 500 of the first
  // round can't get in the way of the 401 in the second.
  const failBanks = (status: number) =>
    page.route('**/banklist', (route) => route.fulfill({ status, json: {} }), { times: 1 });
  await logInInEnglish(page);

  await test.step('another failure opens the registration all the same', async () => {
    await openFromMenu(page, 'Fund Transfer');
    await failBanks(500);
    await press(page, registration);
    await press(page, 'OK');
    await expect(page.getByRole('button', { name: 'Transfer - KX to KX' })).toBeHidden();
  });

  await openFromMenu(page, 'Fund Transfer');
  await failBanks(401);
  await press(page, registration);
  await press(page, 'OK');
  await expect(page.getByRole('textbox', { name: 'Username' })).toBeVisible();
});
