import { COMPLAINT, complaint, fillInComplaint } from './support/entry-steps.ts';
import {
  BOUND_PHONE,
  aminah,
  box,
  checkScreen,
  choose,
  expectPopup,
  loadAgain,
  logInByFinger,
  logInInEnglish,
  openAddress,
  press,
  stepAside,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

test.describe('on a bound phone', () => {
  test.use({ kept: BOUND_PHONE });

  test('a complaint reaches the fund, across a step-up login', async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await fillInComplaint(page);
    await checkScreen(page, 'entry');
    await press(page, 'Submit');
    // The first Submit leads to the login and not to a sent complaint. The text must be back
    // afterwards, and it takes another Submit to send it.
    await stepUp(page);
    await expect(complaint(page)).toHaveValue(COMPLAINT);
    await page.getByRole('button', { name: 'Submit' }).dblclick();
    await expect(page.getByRole('main')).toContainText('Thank you for the feedback.');
    await checkScreen(page, 'thanks');
    // The list is compared as a whole, so a second entry from the double click would fail it. The
    // date has to look like "Thu Jan 01 1970", with no time of day.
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
        content: COMPLAINT,
      },
    ]);
    await press(page, 'Back To Dashboard');
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
  });
});

test('a complaint can be written and sent without what the fund knows of him', async ({
  page,
  standIn,
}) => {
  const form = '**/customer-feedback/form';
  await logInInEnglish(page);
  // Without `times` this goes on failing until `unroute` takes it away.
  await page.route(form, (route) => route.abort());
  await openAddress(page, '/secure/services/customer-feedback');
  await expectPopup(page, 'unexpected error');
  // Keyed by label, so the same object serves to fill the fields and to check them later. The
  // email is left out on purpose of the next step: its value can come only from the form's reply.
  const entries = {
    'Telephone No.': '0195550123',
    'Other Telephone No.': '049760000',
    Address: '12 Jalan Melati',
    'Postal Code': '01000',
    State: 'Perlis',
  };
  for (const [name, entry] of Object.entries(entries)) await box(page, name).fill(entry);
  await choose(page, 'Category', 'Complaint');
  await complaint(page).fill(COMPLAINT);
  await checkScreen(page, 'entry without the form');

  await test.step('asking again wipes nothing, and fills what is still empty', async () => {
    // The first repeat still fails and the second one succeeds. What was typed must outlive both.
    await loadAgain(page);
    await expectPopup(page, 'unexpected error');
    await page.unroute(form);
    await loadAgain(page);
    await expect(box(page, 'Email Address')).toHaveValue(aminah.email);
    for (const [name, entry] of Object.entries(entries))
      await expect(box(page, name)).toHaveValue(entry);
    await expect(complaint(page)).toHaveValue(COMPLAINT);
  });

  await test.step('while it keeps failing, the complaint goes out all the same', async () => {
    await stepAside(page);
    await page.route(form, (route) => route.abort());
    await openAddress(page, '/secure/services/customer-feedback');
    await expectPopup(page, 'unexpected error');
    // The email has to be typed this time, since the reply that would fill it is aborted again.
    for (const [name, entry] of Object.entries({ ...entries, 'Email Address': 'a@kx.my' }))
      await box(page, name).fill(entry);
    await choose(page, 'Category', 'Complaint');
    await complaint(page).fill(COMPLAINT);
    await press(page, 'Submit');
    await expect(page.getByRole('main')).toContainText('Thank you for the feedback.');
    // An array must match in length too, so this also shows that the entries written earlier in
    // the test were not sent.
    expect((await standIn.facts()).depositors.aminah.feedback).toMatchObject([
      { telephoneNo: '0195550123', content: COMPLAINT },
    ]);
  });
});

testUnansweredSubmit({
  name: 'a feedback',
  operation: 'POST /services/customer-feedback',
  hasEmptyReply: true,
  fillIn: fillInComplaint,
  submit: (page) => press(page, 'Submit'),
  entry: complaint,
  // Feedbacks are a list, so a repeated one would add an entry. Exactly one is right, and both
  // none and two count as not carried out.
  isCarriedOut: ({ depositors }) => depositors.aminah.feedback.length === 1,
});
