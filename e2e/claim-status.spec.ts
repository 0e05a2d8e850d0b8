import {
  CERTIFICATE,
  HIBAH,
  PHOTO,
  PUSAKA,
  asKept,
  asSent,
  attach,
  lookUp,
  openClaims,
  pdf,
} from './support/claim-steps.ts';
import {
  BOUND_PHONE,
  bodySentTo,
  checkScreen,
  logInByFinger,
  press,
  stepUp,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const WAITING = { pusaka: '330812105102', hibah: '630514105202' };

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('how her claims stand, and more documents for the one that waits', async ({
    page,
    standIn,
  }) => {
    const main = page.getByRole('main');
    await logInByFinger(page, standIn);
    await openClaims(page, PUSAKA, 'Application Status Checking');

    for (const [deceased, message] of [
      ['300405105101', 'is in process'],
      ['550223105103', 'is successful'],
      ['581130105104', 'is rejected'],
    ]) {
      // Claims in process, successful or rejected take no more documents, so the upload must be
      // missing for all three.
      await lookUp(page, deceased);
      await expect(main.getByRole('alert')).toContainText(message);
      await expect(page.getByRole('button', { name: 'Death Certificate' })).toHaveCount(0);
    }

    // Used before and after the documents are handed in: the same question has to bring "is
    // incomplete" first and "is in process" later.
    const checkAgain = () => bodySentTo(page, 'status-check', () => lookUp(page, WAITING.pusaka));
    expect(await checkAgain()).toEqual({ depositorIc: WAITING.pusaka });
    await expect(main.getByRole('alert')).toContainText('is incomplete');

    await attach(page, 'MyKad', pdf('wrong.pdf'));
    await attach(page, 'Death Certificate', CERTIFICATE);
    // The certificate moves up under the second half of a double tap.
    await page.getByRole('button', { name: 'Remove wrong.pdf' }).dblclick({ delay: 100 });
    // The MyKad is missing again, so Submit is off. That the second click spared the certificate
    // shows in the body sent later, which still holds it.
    await expect(page.getByRole('button', { name: 'Submit' })).toBeDisabled();
    await checkScreen(page, 'documents wanted');
    await attach(page, 'MyKad', PHOTO);

    // The key that closes a phone's keyboard sends nothing.
    await page.getByRole('textbox', { name: 'MyKad' }).press('Enter');

    // They outlast the full login that is asked for now.
    await press(page, 'Submit');
    await stepUp(page);

    // The documents belong to this claim: they go and come back with it, and are not left without a question.
    const submit = page.getByRole('button', { name: 'Submit' });
    await lookUp(page, '581130105104');
    await expect(main.getByRole('alert')).toContainText('is rejected');
    await expect(submit).toHaveCount(0);
    await expect(page.getByText(CERTIFICATE.name)).toHaveCount(0);
    await press(page, `Back to ${PUSAKA}`);
    // Leaving with unsent documents raises a question even from another claim's result; No stays
    // on the screen.
    await press(page, 'No');
    // Typing the number again brings the claim and its documents back, without pressing Find.
    await page.getByRole('textbox', { name: 'MyKad' }).fill(WAITING.pusaka);
    // Files go by slot, MyKad first and death certificate second, with null for the other three.
    // The button is clicked twice to see that haste does no harm.
    expect(await bodySentTo(page, 'update-nomination-info', () => submit.dblclick())).toEqual({
      result: expect.objectContaining({
        depositorIc: WAITING.pusaka,
        depositorName: 'Halimah binti Salleh',
        status: '02',
        transactionType: 'M',
        fileName1: PHOTO.name,
        fileName2: CERTIFICATE.name,
        nominationFileModel: [asSent(PHOTO), asSent(CERTIFICATE), null, null, null],
      }),
    });
    await expect(page.locator(':focus')).toHaveText(/^All your documents have been submitted/);
    await expect(submit).toHaveCount(0);
    await expect(main).not.toContainText('is incomplete');
    await checkScreen(page, 'documents handed in');
    const { documents } = (await standIn.facts()).estates[WAITING.pusaka].claim ?? {};
    expect(documents).toEqual([asKept(PHOTO), asKept(CERTIFICATE), null, null, null]);

    expect(await checkAgain()).toEqual({ depositorIc: WAITING.pusaka });
    await expect(main.getByRole('alert')).toContainText('is in process');
    await expect(page.getByText(CERTIFICATE.name)).toHaveCount(0);
  });
});

testUnansweredSubmit({
  name: 'more documents for a claim',
  operation: 'PUT /update-hibah-info',
  fillIn: async (page) => {
    await openClaims(page, HIBAH, 'Application Status Checking');
    await lookUp(page, WAITING.hibah);
    await attach(page, 'MyKad', PHOTO);
    await attach(page, 'Death Certificate', CERTIFICATE);
  },
  submit: (page) => press(page, 'Submit'),
  entry: (page) => page.getByRole('button', { name: `Remove ${CERTIFICATE.name}` }),
  // An estate may have no claim, which counts as not carried out.
  isCarriedOut: ({ estates }) => estates[WAITING.hibah].claim?.status === '01',
});
