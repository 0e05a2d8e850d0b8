import { COMPLAINT, complaint, fillInComplaint } from './support/entry-steps.ts';
import { BOUND_PHONE, aminah, checkScreen, logInByFinger, press, stepUp } from './support/steps.ts';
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
    await stepUp(page);
    await expect(complaint(page)).toHaveValue(COMPLAINT);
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
        content: COMPLAINT,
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
  fillIn: fillInComplaint,
  submit: (page) => press(page, 'Submit'),
  entry: complaint,
  isCarriedOut: ({ depositors }) => depositors.aminah.feedback.length === 1,
});
