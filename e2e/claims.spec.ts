import type { Page } from '@playwright/test';
import { sleep } from './support/aside.ts';
import {
  CERTIFICATE,
  CLAIMS,
  FATHER,
  GRANDMOTHER,
  HIBAH,
  PHOTO,
  PUSAKA,
  asKept,
  asSent,
  attach,
  enterDeath,
  fillInHibah,
  lookUp,
  openClaims,
  pdf,
  pick,
} from './support/claim-steps.ts';
import { holdReply } from './support/late-reply.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  checkScreen,
  choose,
  fileBehind,
  loadAgain,
  logIn,
  logInByFinger,
  logInInEnglish,
  press,
  stepUp,
  tapGrey,
} from './support/steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const LETTER = pdf('surat.pdf');

/**
 * What both kinds of claim send from their first step. The names that differ from one deceased to
 * the other are left open, while the date is fixed: 5 March 2024 is sent as 2024-03-05, though the
 * receipt shows it as 05/03/2024.
 */
const FIRST_STEP = {
  depositorName: expect.any(String),
  depositorDateOfDeath: '2024-03-05',
  depositorDeathCertNo: 'MT00588024',
  nomineeName: aminah.fullName,
  nomineeIc: aminah.identityNumber,
  nomineeAccNo: '100200300400501',
  relationshipDesc: expect.any(String),
  creditedAccNo: '100200300400501',
};

/**
 * Expects the confirmation with its declaration ticked, as Next is disabled without it; Yes then
 * answers the question that follows.
 */
async function submit(page: Page): Promise<void> {
  await press(page, 'Next');
  await press(page, 'Yes');
}

test('a nominee claims the savings of her father', async ({ page, standIn }) => {
  test.slow();
  const main = page.getByRole('main');
  const next = page.getByRole('button', { name: 'Berikutnya' });
  const find = page.getByRole('button', { name: 'Cari' });
  await page.goto('/');
  await logIn(page);
  await openClaims(page, PUSAKA);
  await checkScreen(page, 'pusaka menu');
  await press(page, 'Permohonan Tuntutan');

  await test.step('finds him, and says what is wrong', async () => {
    // With its first digit cut off the number is too short, and Find stays disabled.
    await page.getByRole('textbox', { name: 'MyKad' }).fill(FATHER.slice(1));
    await expect(find).toBeDisabled();
    // A complete number of someone who didn't name her gets past the button and is refused by the
    // reply.
    await lookUp(page, '111111111111');
    await expect(page.getByRole('dialog')).toContainText('Anda tidak dinamakan');
    await press(page, 'OK');
    expect(await bodySentTo(page, 'pusaka-claim-query', () => lookUp(page, FATHER))).toEqual({
      depositorIc: FATHER,
      transactionType: 'N',
    });
    // 2023 is no leap year, so 29 February doesn't exist; the three parts are valid one by one but
    // not together.
    await enterDeath(page, '29', '2', '2023');
    await expect(page.getByText('Format tarikh kematian tidak sah')).toBeVisible();
    await expect(next).toBeDisabled();
    // The address on record is shown masked until she types one of her own.
    await expect(page.getByLabel('E-mel')).toHaveValue('am*****ah@e****m');
    await checkScreen(page, 'first step');
    await enterDeath(page);
    await page.getByLabel('E-mel').press('a');
    await page.getByLabel('E-mel').fill('aminah@contoh.my');
  });

  await test.step('with another number in the box he is gone', async () => {
    const number = page.getByRole('textbox', { name: 'MyKad' });
    // A result belongs to the number it was found with. Changing the number hides the deceased and
    // the Next button, so no claim can go on under another number.
    await number.fill('111111111111');
    await expect(main).not.toContainText('Abdul Rahman');
    await expect(next).toHaveCount(0);
    await find.click();
    await press(page, 'OK');
    // Typing the first number again restores the result, with the date and e-mail already entered,
    // without a new search.
    await number.fill(FATHER);
    await expect(page.getByPlaceholder('yyyy')).toHaveValue('2024');
    await expect(page.getByLabel('E-mel')).toHaveValue('aminah@contoh.my');
  });

  await test.step('refusing the terms keeps what she typed', async () => {
    await press(page, 'Berikutnya');
    await checkScreen(page, 'terms');
    await press(page, 'Tidak Setuju');
    await expect(page.getByRole('textbox', { name: 'MyKad' })).toHaveValue(FATHER);
    await expect(page.getByPlaceholder('yyyy')).toHaveValue('2024');
    await expect(page.getByLabel('E-mel')).toHaveValue('aminah@contoh.my');
    // Agreeing comes only after the refusal has been checked, as it leads on to the documents.
    await press(page, 'Berikutnya');
    await press(page, 'Setuju');
    await checkScreen(page, 'no documents');
  });

  await test.step('a film is refused', async () => {
    await press(page, /^MyKad/);
    // The size is 15 × 1,024 × 1,024 + 1 = 15,728,641 bytes, one byte over 15 MiB, so both the
    // format and the size are complained of.
    await pick(page, { name: 'tahlil.mp4', mimeType: 'video/mp4', buffer: Buffer.alloc(15728641) });
    await expect(page.getByRole('dialog')).toContainText(
      /tahlil.mp4.*Format fail salah.*Melebihi had saiz/s,
    );
    await expect(page.getByRole('button', { name: 'Hantar' })).toBeDisabled();
    await checkScreen(page, 'refused file');
    await press(page, 'Tutup');
  });

  await test.step('the grey button tells which document is missing', async () => {
    await attach(page, 'MyKad', PHOTO);
    await attach(page, 'Dokumen Lain (jika berkenaan)', LETTER);
    // The optional letter is attached but the certificate is not. A tap on the disabled-looking
    // button must therefore move the focus to the missing document and leave the page where it is.
    await tapGrey(next);
    await expect(page.getByRole('button', { name: 'Sijil Kematian adalah wajib' })).toBeFocused();
    await checkScreen(page, 'documents');
    await attach(page, 'Sijil Kematian', CERTIFICATE);
    await choose(page, 'Negeri', 'Selangor');
    // The state is chosen first, because the branch is picked from those of Selangor.
    await page.getByRole('button', { name: /^Cawangan KX Pilihan/ }).click();
    await page.getByRole('option', { name: 'Shah Alam' }).click();
  });

  // The complete claim as validated, reused for the filing and, through its terms, for the
  // receipt. The documents keep their slots: MyKad in 1, certificate in 2 and the optional letter
  // in 5, so the file list has null at the third and fourth place and no names go with them.
  const claim = {
    ...FIRST_STEP,
    depositorIc: FATHER,
    nomineeEmail: 'aminah@contoh.my',
    tncContent: expect.stringContaining('tuntutan penama'),
    preferredBranchState: '06',
    preferredBranchStateDesc: 'Selangor',
    preferredBranch: '0603',
    preferredBranchDesc: 'Shah Alam',
    fileName1: PHOTO.name,
    fileName2: CERTIFICATE.name,
    fileName5: LETTER.name,
    nominationFileModel: [asSent(PHOTO), asSent(CERTIFICATE), null, null, asSent(LETTER)],
  };

  await test.step('Back from the confirmation loses nothing', async () => {
    expect(await bodySentTo(page, 'validate-form', () => press(page, 'Berikutnya'))).toEqual(claim);
    await expect(main).toContainText('Selangor - Shah Alam');
    // Next stays disabled until the declaration is ticked.
    await expect(next).toBeDisabled();
    await page.getByRole('checkbox', { name: 'Saya mengaku' }).check();
    await checkScreen(page, 'confirmation');
    await press(page, `Kembali ke ${PUSAKA}`);
    // No cancels leaving for the menu; the Back after it goes one step back, to the documents.
    await press(page, 'Tidak');
    await press(page, 'Kembali');
    // The pattern asks for a character after "Padam ", so it counts the three buttons that remove
    // a file and not a plain Padam.
    await expect(page.getByRole('button', { name: /^Padam ./ })).toHaveCount(3);
    await expect(main).toContainText('Shah Alam');
    await press(page, 'Berikutnya');
    // Nothing was changed on the way, so the declaration still holds. Replacing the documents
    // clears it, as the hibah test shows.
    await expect(page.getByRole('checkbox')).toBeChecked();
  });

  await test.step('is filed once, with whole documents', async () => {
    await press(page, 'Berikutnya');
    // Exact, because a loose match would also take any button with "ya" somewhere in its name.
    const yes = page.getByRole('button', { name: 'Ya', exact: true });
    // The double click tries to file twice; the count of transactions below proves that one claim
    // came of it.
    expect(await bodySentTo(page, 'pusaka-claim-application', () => yes.dblclick())).toEqual({
      result: {
        ...claim,
        disclaimerMessage: {
          disclaimerEn: expect.stringContaining('I declare'),
          disclaimerBm: expect.any(String),
        },
        termConditions: true,
      },
    });
    await expect(main.getByRole('alert')).toContainText(/Berjaya.*telah diterima/s);
    await expect(main.getByRole('button', { name: 'Muat Turun' })).toBeInViewport();
    // The number keeps its first six digits and hides the other six behind stars. The s flag lets
    // the pattern run across line breaks.
    await expect(main).toContainText(/520101\*{6}.*05\/03\/2024.*surat\.pdf.*tuntutan penama/s);
    await checkScreen(page, 'outcome');
    const { estates, depositors } = await standIn.facts();
    expect(estates[FATHER].claim?.documents).toEqual([
      asKept(PHOTO),
      asKept(CERTIFICATE),
      null,
      null,
      asKept(LETTER),
    ]);
    expect(
      depositors.aminah.transactions.filter(({ type }) => type.endsWith('claim')),
    ).toHaveLength(1);
  });

  await test.step('the receipt holds the terms that she agreed to', async () => {
    // The download is the action whose request is caught, so one press checks both the name of the
    // file and the body behind it.
    const body = await bodySentTo(page, 'ack-download', async () =>
      expect(await fileBehind(page, 'Muat Turun')).toBe('PusakaClaimApplicationReceipt.pdf'),
    );
    expect(body).toMatchObject({
      result: { tncContent: claim.tncContent },
      userTransactionHistory: { status: 'S' },
    });
  });
});

test('a beneficiary claims her share, without a branch', async ({ page }) => {
  const main = page.getByRole('main');
  await logInInEnglish(page);
  await fillInHibah(page);
  await expect(main).toContainText('Percentage Allocation(%)40.00');
  await checkScreen(page, 'hibah confirmation');

  await test.step('other documents are declared anew', async () => {
    await press(page, 'Back');
    // Clear removes the attached documents, and the declaration made for them must not carry over
    // to the new ones.
    await press(page, 'Clear');
    await expect(main).toContainText('You have not uploaded any document');
    await attach(page, 'MyKad', LETTER);
    await attach(page, 'Death Certificate', CERTIFICATE);
    await press(page, 'Next');
    await expect(page.getByRole('checkbox')).not.toBeChecked();
    await page.getByRole('checkbox').check();
  });

  // This claim has no branch fields, and toEqual fails if the body holds a value for one. The rest
  // differs from the pusaka claim by the percentage and the wording of the terms.
  expect(await bodySentTo(page, 'hibah-amanah-claim-application', () => submit(page))).toEqual({
    result: {
      ...FIRST_STEP,
      depositorIc: GRANDMOTHER,
      nomineeEmail: aminah.email,
      percentageAllocate: '40.00',
      tncContent: expect.stringContaining('hibah beneficiary'),
      fileName1: LETTER.name,
      fileName2: CERTIFICATE.name,
      nominationFileModel: [asSent(LETTER), asSent(CERTIFICATE), null, null, null],
      disclaimerMessage: expect.any(Object),
      termConditions: true,
    },
  });
  await expect(main.getByRole('alert')).toContainText(
    'Your Hibah Amanah Claim Application has been',
  );
  expect(await fileBehind(page, 'Download')).toBe('HibahAmanahClaimApplicationReceipt.pdf');

  await press(page, `Back to ${HIBAH}`);
  await press(page, 'Application Status Checking');
  await lookUp(page, GRANDMOTHER);
  await expect(main.getByRole('alert')).toContainText('hibah claim is in process');
});

test('a claim that is not accepted, in large text on a small phone', async ({ page }) => {
  const main = page.getByRole('main');
  // The message contains markup on purpose. The checks look for the literal tags in the text,
  // which would be gone if the page had rendered them as bold.
  const userTransactionHistory = { status: 'P', exceptionId: 'E01', exceptionMsg: '<b>Held</b>' };
  await page.route('**/hibah-amanah-claim-application', (route) =>
    route.fulfill({ json: { userTransactionHistory } }),
  );
  await page.setViewportSize({ width: 360, height: 640 });
  await logInInEnglish(page);
  // Set after the login, since a style put on the running page would be lost with a fresh load.
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  await fillInHibah(page);
  await submit(page);
  await expect(main.getByRole('alert')).toContainText(
    /Failed.*not successful\. \[E01\] <b>Held<\/b>/s,
  );
  await expect(main).toContainText(/E01 - <b>Held<\/b>.*Hajah Khadijah/s);
  // A claim that failed has no receipt to download.
  await expect(page.getByRole('button', { name: 'Download' })).toHaveCount(0);
  await checkScreen(page, 'failed claim');
});

test('an upload that outlasts the time without input loses nothing', async ({ page }) => {
  const popup = page.getByRole('dialog');
  const loader = page.getByRole('img', { name: /wait/i });
  // Lets 275 seconds pass without input, which is enough for the warning to show.
  const waitForWarning = async () => {
    await sleep(page, 275_000);
    await expect(popup).toContainText('due to inactivity');
  };
  // Put into a running page, the other clock would show another year for a moment, and end the login.
  await page.clock.install();
  await logInInEnglish(page);
  await fillInHibah(page);
  // Goes back to the documents, so that the next press sends them for validation once more.
  await press(page, 'Back');
  // From here on the clock stands, until the page's own has caught up: a slow machine brings the warning no sooner.
  await sleep(page, 200_000);

  await test.step('the warning is answered over the loader, and the upload goes on', async () => {
    const validation = await holdReply(page, '**/hibah/validate-form');
    await press(page, 'Next');
    // Waiting until the request is out makes sure that the time runs during the upload and not
    // before it.
    await validation.asked;
    await waitForWarning();
    await press(page, 'Yes');
    await expect(loader).toBeVisible();
    // The warning comes a second time after the same span, so the first Yes renewed the time
    // although the upload was still running. This one is answered by keyboard.
    await waitForWarning();
    await popup.getByRole('button', { name: 'Yes' }).press('Enter');
    await expect(loader).toBeVisible();
    await validation.arrive();
    // The documents are the same as before, so the declaration is still ticked when the late reply
    // arrives.
    await expect(page.getByRole('checkbox')).toBeChecked();
  });

  await test.step('she still learns that a claim without an answer may have been filed', async () => {
    const filing = await holdReply(page, '**/hibah-amanah-claim-application');
    await submit(page);
    await filing.asked;
    await waitForWarning();
    // The failure arrives while the warning is still open. It must wait behind it and not get lost
    // when the warning is answered.
    await filing.arrive({ status: 504 });
    await press(page, 'Yes');
    await expect(popup).toContainText('may have gone through');
    await press(page, 'OK');
    // The documents are still there after the uncertain outcome.
    await expect(page.getByText(CERTIFICATE.name)).toBeVisible();
  });
});

test('late terms are read once, though the states were asked for again', async ({ page }) => {
  await logInInEnglish(page);
  await openClaims(page, PUSAKA, 'Claim Application');
  await lookUp(page, FATHER);
  await enterDeath(page);
  // Both are set before Next: the terms are held back and the first call for the states fails. The
  // error is thus closed and the states are loaded again while the terms are still on their way.
  const terms = await holdReply(page, '**/termsConditions.NCA');
  await page.route('**/options/STATE*', (route) => route.abort(), { times: 1 });
  await press(page, 'Next');
  await press(page, 'OK');
  await loadAgain(page);
  await terms.arrive();
  // Agree is pressed once. Terms shown a second time would cover the form and block the steps that
  // follow.
  await press(page, 'Agree');
  await attach(page, 'MyKad', PHOTO);
  await choose(page, 'State', 'Perlis');
});

testUnansweredSubmit({
  name: 'a claim',
  operation: 'PUT /hibah-amanah-claim-application',
  fillIn: fillInHibah,
  submit,
  entry: (page) => page.getByText(CERTIFICATE.name),
  isCarriedOut: ({ estates }) => !!estates[GRANDMOTHER].claim,
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test('a claim outlasts the full login and an empty list', async ({ page, standIn }) => {
    // Only the first call for the branches comes back empty; the repeat further down gets the real
    // list.
    await page.route('**/pusaka/branch', (route) => route.fulfill({ json: {} }), { times: 1 });
    await logInByFinger(page, standIn);
    await openClaims(page, PUSAKA, 'Claim Application');
    await lookUp(page, FATHER);
    // The search calls for the full login. The number typed before it is kept, but the search has
    // to be started again.
    await stepUp(page);
    await expect(page.getByRole('textbox', { name: 'MyKad' })).toHaveValue(FATHER);
    await press(page, 'Find');
    await enterDeath(page);
    await press(page, 'Next');

    // The failure and the terms cover each other in either order; the terms are asked until they are answered.
    const agree = page.getByRole('button', { name: 'Agree', exact: true });
    // Playwright runs this handler whenever the error window is in the way of an action, so the
    // click on Agree works whichever of the two shows first.
    await page.addLocatorHandler(page.getByRole('dialog').getByText('unexpected error'), () =>
      press(page, 'OK'),
    );
    await agree.click();
    await attach(page, 'MyKad', PHOTO);
    // The branches are still missing, so they are asked for again before state and branch can be
    // chosen.
    await loadAgain(page);
    await choose(page, 'State', 'Perlis');
    await page.getByRole('button', { name: /^Preferred KX Branch/ }).click();
    await page.getByRole('option', { name: 'Kangar' }).click();
  });
});

test('the entries of a claim that is closed for maintenance do nothing', async ({
  page,
  standIn,
}) => {
  // Only the hibah claim is closed. The pusaka claim is opened afterwards to show that the closure
  // doesn't spread to its neighbour.
  await standIn.change({ downtime: { 's-hibah-amanah-claim': { global: false } } });
  await logInInEnglish(page);
  await openClaims(page, HIBAH);
  // The closure is told in a window first; once that is gone, the entry behind it must be
  // disabled.
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Claim Application' })).toBeDisabled();
  await press(page, `Back to ${CLAIMS}`);
  await press(page, PUSAKA);
  await press(page, 'Claim Application');
  await expect(page.getByRole('button', { name: 'Find' })).toBeVisible();
});
