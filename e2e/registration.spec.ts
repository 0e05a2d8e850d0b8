/*
 * These tests take a new depositor through registration: identity, mobile number, TAC, login
 * details and outcome, then a login with what she chose. Along the way single requests are
 * answered with empty or failed replies, to show that she can go on without starting over. The
 * steps of the long test share one page and build on what was typed before. Two shorter parts
 * check that an abandoned registration cannot be resumed by address, and what happens when the
 * final submit stays unanswered.
 */
import {
  checkScreen,
  choose,
  enterTac,
  expectPopup,
  loadAgain,
  logIn,
  nabila,
  openAddress,
  openInEnglish,
  press,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test('whoever leaves a registration leaves nothing behind: a later step opens the first one', async ({
  page,
}) => {
  await openInEnglish(page);
  await openAddress(page, '/public/registration');
  await page.getByLabel('Identity Card (IC) No.').fill(nabila.identityNumber);
  await page.getByLabel('KX Account No.').fill(nabila.accounts[0].number);
  await press(page, 'Next');
  await expect(page.getByLabel('Registered Phone No.')).toBeVisible();
  for (const later of ['registration2', 'registration3', 'registration4', 'registration_ack']) {
    // Each round first leaves for the login page and waits until it shows. Only then is a later
    // step opened by its address, and it must lead to the identity card field, because the details
    // entered above are gone.
    await openAddress(page, '/public/login');
    await expect(page.getByLabel('Username')).toBeVisible();
    await openAddress(page, `/public/registration/${later}`);
    await expect(page.getByLabel('Identity Card (IC) No.')).toBeVisible();
  }
});

test('a depositor registers and logs in with what she chose', async ({ page }) => {
  const field = (name: string) => page.getByRole('textbox', { name });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await openInEnglish(page);
  await openAddress(page, '/public/registration');

  await test.step('she says who she is', async () => {
    await field('Identity Card (IC) No.').fill(nabila.identityNumber);
    const account = field('KX Account No.');
    // Once the field is left, the hyphen is dropped and 12 digits remain. That is short of 15, so
    // the message appears and Next stays disabled.
    await account.fill('1002-00300401');
    await account.blur();
    await expect(account).toHaveValue('100200300401');
    await expect(page.getByText('KX Account No. must be 15 characters long.')).toBeVisible();
    await checkScreen(page, 'identity');
    await expect(button('Next')).toBeDisabled();
    await account.fill(nabila.accounts[0].number);
    await press(page, 'Next');
  });

  await test.step('only her registered mobile number is accepted', async () => {
    const mobile = field('Registered Phone No.');
    await mobile.fill('0125550188');
    await press(page, 'Submit');
    await expect(page.getByText('The details do not match our records.')).toBeVisible();
    await press(page, 'OK');
    // The refused number stays in the field, so she can correct it rather than type it again.
    await expect(mobile).toHaveValue('0125550188');
    await checkScreen(page, 'mobile number');
    await mobile.fill(nabila.mobileNumber ?? '');
    await press(page, 'Submit');
  });

  await test.step('a wrong TAC is refused, the right one leads on', async () => {
    await expect(page.getByText(nabila.accounts[0].number)).toBeVisible();
    const tac = field('TAC');
    // With times: 1 the route answers a single request and then steps aside, so the second press
    // of Request TAC reaches the usual reply. The empty object has status 200, so the app has to
    // notice by its content that no TAC was sent.
    await page.route('**/requestOTAC', (route) => route.fulfill({ json: {} }), { times: 1 });
    await press(page, 'Request TAC');
    await expectPopup(page, 'unexpected error');
    await press(page, 'Request TAC');
    await expect(page.getByText('******0199')).toBeVisible();
    await checkScreen(page, 'TAC');
    // Five digits are too few to go on. Six digits enable Next even when wrong, and it is the
    // server that refuses 654321.
    await tac.fill('12345');
    await expect(button('Next')).toBeDisabled();
    await tac.fill('654321');
    await press(page, 'Next');
    await expect(page.getByText('The TAC is not valid.')).toBeVisible();
    await press(page, 'OK');
    await tac.fill('123456');
    // The next page needs the branches, and their first reply is empty. The route must be set
    // before Next, which is what leads to that request.
    await page.route('**/registration/branch', (route) => route.fulfill({ json: {} }), {
      times: 1,
    });
    await press(page, 'Next');
    await expectPopup(page, 'unexpected error');
    // The branches didn't come.
    await loadAgain(page);
  });

  // Names match by substring, so Password also finds Confirm Password; first picks the one that
  // stands earlier on the page.
  const password = field('Password').first();
  const confirmation = field('Confirm Password');
  const picture = page.getByRole('radio', { name: 'Security Picture 3' });

  await test.step('the password must be another word than the user name, whichever is typed last', async () => {
    const same = page.getByText('Password cannot be the same as username.');
    // The same word in both fields brings up the message as the password is typed, and changing
    // the user name alone takes it away, so the rule is checked from either field. The name
    // aminah88 then stays in place until the server refuses it as taken.
    await field('Username').fill('Nabila1999');
    await password.fill('Nabila1999');
    await expect(same).toBeVisible();
    await field('Username').fill('aminah88');
    await expect(same).toBeHidden();
    // This is one character short of Nabila1999, and the mismatch is looked for once the field has
    // been left.
    await confirmation.fill('Nabila199');
    await confirmation.blur();
    await expect(page.getByText('Confirm new password does not match')).toBeVisible();
    await password.fill('Setia#1999');
    await confirmation.fill('Setia#1999');
  });

  await test.step('the branches are those of the state', async () => {
    await field('Preferred Name').fill('Nabila');
    await page.getByRole('button', { name: 'Current State' }).click();
    await page.getByRole('option', { name: 'Johor' }).click();
    await page.getByRole('button', { name: 'Current Branch' }).click();
    // An array demands exactly these options in this order, so a branch of another state would
    // fail the check.
    await expect(page.getByRole('option')).toHaveText(['Batu Pahat', 'Johor Bahru', 'Muar']);
    await checkScreen(page, 'list of branches');
    await page.getByRole('option', { name: 'Muar' }).click();
  });

  await test.step('the terms and a picture are needed too', async () => {
    await page.getByLabel('Accept Terms & Conditions').check();
    // Everything but the picture is filled in by now, so the picture alone decides whether Submit
    // is enabled.
    await expect(button('Submit')).toBeDisabled();
    await picture.check();
    await expect(button('Submit')).toBeEnabled();
    await checkScreen(page, 'login details');
  });
  // The picture's source is remembered here, since the login at the end must show the same one.
  const chosen = await page.getByAltText('Security Picture 3').getAttribute('src');

  await test.step('a user name that is taken costs her none of her entries', async () => {
    // This reply comes with status 200 and even carries an image. Only the F in transactionStatus
    // marks it as a failure, so the app must look there before it reports success.
    const transactionStatus = { status: 'F', errorMsg: 'The registration is closed.' };
    await page.route(
      '**/ftr_form',
      (route) => route.fulfill({ json: { transactionStatus, secureWordImage: 'abc' } }),
      { times: 1 },
    );
    await press(page, 'Submit');
    await expectPopup(page, 'The registration is closed.');
    await press(page, 'Submit');
    await expect(page.getByText('This username is taken.')).toBeVisible();
    await press(page, 'OK');
    // After two refusals the password and the picture are still there, and only the user name has
    // to be changed.
    await expect(password).toHaveValue('Setia#1999');
    await expect(picture).toBeChecked();
    await field('Username').fill('nabila1999');
    await press(page, 'Submit');
  });

  await test.step('she reads her limits and logs in', async () => {
    await expect(page.getByRole('heading', { name: 'Successful Registration' })).toBeVisible();
    await expect(page.getByRole('row', { name: 'Hajj Registration' })).toContainText(
      'RM 10,000.50',
    );
    await checkScreen(page, 'outcome');
    await press(page, 'Login');
    await field('Username').fill('nabila1999');
    await press(page, 'Login');
    await expect(page.getByAltText('Security Picture')).toHaveAttribute('src', chosen ?? '');
    // The picture was all this first attempt had to show. After No the login is done in full with
    // the new name and password.
    await press(page, 'No');
    await logIn(page, { userName: 'nabila1999', password: 'Setia#1999' });
    await press(page, 'MENU');
    await expect(page.getByRole('link', { name: 'Log Out' })).toBeVisible();
  });
});

// The form is filled in completely before the submit that gets no answer. The picture still being
// chosen shows that her entries survived, and the new user name in the server data shows that the
// registration went through.
testUnansweredSubmit({
  name: 'the registration',
  operation: 'POST /ftr_form',
  advice: 'Please log in with your new username and password.',
  start: openInEnglish,
  async fillIn(page) {
    const field = (name: string) => page.getByRole('textbox', { name }).first();
    await openAddress(page, '/public/registration');
    await field('Identity Card (IC) No.').fill(nabila.identityNumber);
    await field('KX Account No.').fill(nabila.accounts[0].number);
    await press(page, 'Next');
    await field('Registered Phone No.').fill(nabila.mobileNumber ?? '');
    await press(page, 'Submit');
    await enterTac(page);
    await press(page, 'Next');
    await field('Username').fill('nabila1999');
    await field('Password').fill('Setia#1999');
    await field('Confirm Password').fill('Setia#1999');
    await field('Preferred Name').fill('Nabila');
    await choose(page, 'Current State', 'Johor');
    await choose(page, 'Current Branch', 'Muar');
    await page.getByRole('radio', { name: 'Security Picture 3' }).check();
    await page.getByLabel('Accept Terms & Conditions').check();
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByRole('radio', { name: 'Security Picture 3', checked: true }),
  isCarriedOut: ({ depositors }) => depositors.nabila.userName === 'nabila1999',
});
