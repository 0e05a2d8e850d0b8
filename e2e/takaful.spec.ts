/*
 * Takes the takaful journeys through the browser: joining, refusal, change of beneficiary, status,
 * receipts and claim forms, and what outlasts Back, a full login or a failed load. The shared
 * steps drive the pages, bodySentTo catches the request that an action sends, and standIn.facts
 * tells what the server has recorded. Within a test each step starts from the page that the one
 * before it left, so steps cannot be moved or run alone. The two calls at the end register the
 * tests for a submit that gets no answer.
 */
import type { Page } from '@playwright/test';
import type { Facts } from '../stand-in/world.ts';
import {
  BOUND_PHONE,
  aminah,
  bodySentTo,
  checkScreen,
  choose,
  expectPopup,
  farid,
  fileBehind,
  loadAgain,
  logIn,
  logInByFinger,
  logInInEnglish,
  openFromMenu,
  press,
  rosnah,
  salmah,
  section,
  stepUp,
} from './support/steps.ts';
import {
  ACCOUNT,
  FIND,
  WITHOUT_PLANS,
  WITH_PLANS,
  answerQuestions,
  begin,
  chooseProduct,
  consentToPlan,
  fillApplicant,
  fillMaintenance,
  fillRegistration,
  findBeneficiary,
  findPlan,
  goOnTo,
  goOnToDeclaration,
  myKad,
  question,
} from './support/takaful-steps.ts';
import { expect, test } from './support/test.ts';
import { testUnansweredSubmit } from './support/unanswered-submit.ts';

const WARD = aminah.accounts[2].number;
/**
 * Takes the facts as an argument, so that the same question can be put to the state before and
 * after a submit.
 */
const plansOf = ({ depositors }: Facts) => depositors.aminah.takafulPlans;
const main = (page: Page) => page.getByRole('main');

test('a guardian joins for a ward, from the notice to the receipt', async ({ page, standIn }) => {
  test.slow();
  await logInInEnglish(page);
  await openFromMenu(page, 'KX Solvane');
  await checkScreen(page, 'menu');

  await test.step('who disagrees is back at the menu', async () => {
    await press(page, 'Registration');
    await expect(page.getByRole('dialog')).toContainText('RM28 a year');
    await checkScreen(page, 'notice');
    await press(page, 'OK');
    await press(page, 'Disagree');
    // Disagreeing has led back to the menu, so the flow begins again from its first button.
    await begin(page, 'Registration');
  });

  await test.step('Clear empties the step', async () => {
    await fillApplicant(page);
    await press(page, 'Clear');
    // The field shows only after an account was found, so its absence tells that Clear took the
    // found details away too.
    await expect(myKad(page)).toBeHidden();
    await choose(page, ACCOUNT, WARD);
  });

  await test.step('applicant, office and beneficiary', async () => {
    await press(page, FIND);
    // The numbers are shown in part: 150612 is followed by six stars and 012555 by four. The birth
    // date 12/06/2015 agrees with those first six digits.
    await expect(section(page, 'Applicant Information')).toContainText(
      /150612\*{6}.*12\/06\/2015.*012555\*{4}.*Email \(Trustee\)/,
    );
    await page.getByRole('radio', { name: 'Other KX Office' }).check();
    await choose(page, /^State/, 'Federal Territory');
    await choose(page, /^KX Office/, 'Ibu Pejabat');
    await page.getByRole('textbox', { name: 'Introducer' }).fill('KT1234');
    // A number that nobody has comes first, to show that the step recovers: once the message is
    // closed, the next search works.
    await findBeneficiary(page, '111111111111');
    await expect(page.getByRole('dialog')).toContainText('No depositor has this MyKad number.');
    await press(page, 'OK');
    const lookup = await bodySentTo(page, '/infaq-beneficiary-query', () =>
      findBeneficiary(page, farid.identityNumber),
    );
    // A registration has no earlier beneficiary, so the account goes out empty. In the maintenance
    // flow the same query carries the old one.
    expect(lookup).toMatchObject({ beneIcNo: farid.identityNumber, beneAccNo: '' });
    await expect(main(page)).toContainText(farid.fullName);
    await checkScreen(page, 'registration 1');
  });

  await test.step('product and questions', async () => {
    await chooseProduct(page);
    await expect(main(page)).toContainText(/28\.00.*12,000\.00.*2,000\.00/);
    await checkScreen(page, 'registration 2');
    // The request is set off by the Next with which answerQuestions starts, so the whole step is
    // wrapped. With toEqual a field too many would fail as well.
    expect(await bodySentTo(page, '/reg-limit', () => answerQuestions(page, /^Yes$/))).toEqual({
      accNo: WARD,
      takafulTypeID: 1,
      takafulProviderID: 2,
      takafulProvider: 'HLMT',
      takafulType: 'KX Solvane',
    });
    await checkScreen(page, 'registration 3');
    await goOnTo(page, 'Terms and Conditions');
    await page.getByRole('checkbox', { name: 'Marketing Consent for Hong Leong' }).check();
  });

  await test.step('Back leads through all steps as they were', async () => {
    // From the last step Back lands on the first, not on the one before, so the steps between are
    // walked through again with Next.
    await press(page, 'Back');
    await expect(page.getByLabel(/^KX Office/)).toContainText('Ibu Pejabat');
    await expect(myKad(page)).toHaveValue(farid.identityNumber);
    await goOnTo(page, 'Product Details');
    await expect(page.getByLabel('Takaful Provider')).toContainText('Hong Leong');
    await goOnTo(page, 'General Question');
    await expect(question(page, /Cancer/).getByRole('radio', { name: 'Yes' })).toBeChecked();
    await goOnTo(page, 'Terms and Conditions');
    // The one tick is the marketing consent given above; the two that the plan requires have not
    // been touched yet.
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1);
  });

  await test.step('another answer is declared anew', async () => {
    await press(page, 'Back');
    for (const step of ['Product Details', 'General Question']) await goOnTo(page, step);
    await question(page, /Cancer/)
      .getByRole('radio', { name: 'No' })
      .check();
    await goOnTo(page, 'Terms and Conditions');
    // A changed answer takes back even the marketing consent, which had outlasted Back while the
    // answers were the same.
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
    await page.getByRole('checkbox', { name: 'Marketing Consent for Hong Leong' }).check();
  });

  await test.step('a link in a consent opens its page and ticks nothing', async () => {
    // Set on the context because the link opens a page of its own, which a route of this page
    // would not cover. The outside site is never asked.
    await page.context().route('https://*.example/**', (route) => route.fulfill({ body: 'Page' }));
    // The wait begins before the click, as the event could otherwise pass unheard.
    const opened = page.waitForEvent('popup');
    await page.getByRole('link', { name: 'Privacy Notice' }).first().click();
    await expect(await opened).toHaveURL('https://www.hlmt.example/en/privacy-notice');
    await (await opened).close();
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1);
    await page.getByRole('checkbox').first().check();
    // One of the two required consents is not enough, and the marketing consent does not make up
    // for the other.
    await expect(page.getByRole('button', { name: 'Confirm' })).toBeDisabled();
    // Ticks the first box a second time, which changes nothing, since check leaves a ticked box
    // ticked.
    await consentToPlan(page);
    // Nobody has chosen the guardian's account, so it is named too.
    await expect(section(page, 'Applicant Information')).toContainText(
      new RegExp(`${WARD}.*${WITHOUT_PLANS}`),
    );
    await checkScreen(page, 'registration confirmation');
  });

  // These parts must be the same in the submit and in the later request for the receipt. Both
  // answers are N, although the first was Yes before the applicant went back.
  const kept = {
    tncContent: expect.stringContaining('joining a takaful plan'),
    questionList: [
      { id: 1, answer: 'N' },
      { id: 2, answer: 'N' },
    ],
  };
  // Only the fields named here are compared. An empty object stands for any entry, so such a list
  // fixes just its length: three accounts, two operators, two questions. The introducer typed as
  // KT1234 goes out as 1234.
  expect(await bodySentTo(page, '/infaq-update', () => press(page, 'Confirm'))).toMatchObject({
    result: {
      ...kept,
      transactionType: 'N',
      initFormModel: { accounts: [{ accNo: WITH_PLANS }, {}, {}] },
      accNo: WARD,
      accType: 'TA',
      accName: 'Iman binti Hafiz',
      primaryAccNo: WITHOUT_PLANS,
      kxBranchCategoryCode: 'O',
      registeredState: '07',
      registeredKXOffice: 'HQ',
      introducerNumber: '1234',
      beneName: farid.fullName,
      queryResult: { takafulList: [{}], providerList: [{}, {}], questionList: [{}, {}] },
      takafulTypeModel: { id: 1, infaqOptAmountDisplay: '2,000.00' },
      takafulProviderModel: { id: 2, hostIndicator: 'HLMT' },
      infaqOptFlag: 'Y',
      termConditions: true,
      dataProtectionAct: true,
      termMarketing: 'Y',
    },
  });

  await expect(main(page).getByRole('alert')).toContainText('Thank you!');
  // The new plan is expected at the head of the list.
  const [plan] = plansOf(await standIn.facts());
  expect(plan).toMatchObject({ accNo: WARD, status: '01' });
  await expect(main(page)).toContainText(plan.refNo);
  // The acknowledgement repeats the three consents as given, and they can no longer be changed.
  await expect(page.getByRole('checkbox', { checked: true, disabled: true })).toHaveCount(3);
  await checkScreen(page, 'registration acknowledgement');
  // One press yields both checks: fileBehind gives the name of the file while bodySentTo catches
  // the request for it.
  const receipt = await bodySentTo(page, '/registration/ack-download', async () =>
    expect(await fileBehind(page, 'Download')).toBe('KXSolvaneRegistrationReceipt.pdf'),
  );
  expect(receipt).toMatchObject({ result: kept, userTransactionHistory: { status: 'S' } });

  await openFromMenu(page, 'Log Out');
  await expect(page.locator('kx-session-transaction')).toContainText(
    /KX Solvane Registration.*MYR 28\.00/,
  );
});

test('a refused registration says why, and stands in the status list', async ({ page }) => {
  await page.goto('/');
  await logIn(page);
  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Pendaftaran');
  await fillApplicant(page);
  await checkScreen(page, 'pendaftaran 1');
  await chooseProduct(page);
  await answerQuestions(page, /^Ya$/);
  await goOnTo(page, 'Terma & Syarat');
  await consentToPlan(page);
  await press(page, 'Balik ke KX Solvane');
  await expect(page.getByRole('dialog')).toContainText('belum melengkapkan pendaftaran');
  // No to the question about leaving keeps the user on the confirmation with all that was entered,
  // so the submit below still works.
  await press(page, 'Tidak');

  // Only the two required consents were ticked and no introducer was named, so marketing goes out
  // as N and the introducer as an empty string.
  expect(await bodySentTo(page, '/infaq-update', () => press(page, 'Sah'))).toMatchObject({
    result: { termMarketing: 'N', introducerNumber: '', registeredBranch: '0603' },
  });
  await expect(main(page).getByRole('alert')).toContainText(/telah gagal\.\s+\[TK21\] Pengendali/);
  await expect(main(page)).toContainText('TK21 - Pengendali');
  // Three boxes were offered; the consent that was not given has no box in the acknowledgement.
  await expect(page.getByRole('checkbox')).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'Muat Turun' })).toBeHidden();
  await checkScreen(page, 'refused');

  await press(page, 'Balik ke KX Solvane');
  await press(page, 'Semak Status');
  await choose(page, ACCOUNT, WITHOUT_PLANS);
  // The refusal is not only a message: the server keeps the attempt, and the list shows it under
  // the same account.
  await expect(page.getByRole('table')).toContainText('Pendaftaran tidak berjaya');
  await checkScreen(page, 'semak status');
});

test('another type asks for operator and infaq again, and stays with them', async ({ page }) => {
  const provider = page.getByLabel('Takaful Provider');
  // Matches whichever radio button is ticked, so it means the infaq answer only on the product
  // step. Locators look anew each time they are used.
  const infaq = page.getByRole('radio', { checked: true });
  // The amounts test the formatting: 56.5 must show as 56.50, 1250000 as 1,250,000.00 and 4000.5
  // as 4,000.50.
  const family = {
    id: 2,
    takafulType: 'Family Cover',
    annualPayment: 56.5,
    sumCovered: 1250000,
    infaqOptAmount: 4000.5,
    infaqProviders: [{ id: 1, hostIndicator: 'STMKB', takafulProvider: 'Takaful Malaysia' }],
  };
  // The server still answers, and the second type is added to its list, so the first type keeps
  // its real data and can be chosen before the switch.
  await page.route('**/retrieve-takaful-list', async (route) => {
    const { takafulList } = (await (await route.fetch()).json()) as { takafulList: unknown[] };
    await route.fulfill({ json: { takafulList: [...takafulList, family] } });
  });
  await logInInEnglish(page);
  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Registration');
  await fillApplicant(page);
  await chooseProduct(page);
  // Going on and coming back makes sure that the first choice was accepted and kept, before it is
  // replaced.
  await goOnTo(page, 'General Question');
  await press(page, 'Back');

  await choose(page, 'Type of Takaful', family.takafulType);
  await expect(main(page)).toContainText(/56\.50.*1,250,000\.00.*4,000\.50/);
  await expect(provider).toContainText('Please select');
  await expect(infaq).toHaveCount(0);
  // Without an operator and an infaq answer the step is incomplete; the choices for the former
  // type must not let it pass.
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();

  await provider.click();
  // The new type has one operator of its own, so those of the former type may no longer be
  // offered.
  await expect(page.getByRole('option')).toHaveText(['Takaful Malaysia']);
  await page.getByRole('option').click();
  await page.getByRole('radio', { name: 'No' }).check();

  // The product step is left and entered again, to show that the new choices replaced the old ones
  // for good.
  await press(page, 'Back');
  await expect(myKad(page)).toBeVisible();
  await goOnTo(page, 'Product Details');
  await expect(main(page)).toContainText(/56\.50.*Takaful Malaysia.*4,000\.50/);
  await expect(infaq).toHaveAccessibleName('No');
  await answerQuestions(page);
  // Besides what was chosen, the list of operators must be that of the new type, and the amount
  // goes along as the text shown on the page.
  expect(await bodySentTo(page, '/validate-form', () => press(page, 'Next'))).toMatchObject({
    queryResult: { providerList: family.infaqProviders },
    takafulTypeModel: { ...family, infaqOptAmountDisplay: '4,000.50' },
    takafulProviderModel: family.infaqProviders[0],
    infaqOptFlag: 'N',
  });
});

test('the beneficiary of a plan is changed', async ({ page, standIn }) => {
  await logInInEnglish(page);
  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Maintenance');

  await test.step('plans that failed to come are asked for again', async () => {
    const fail = { status: 400, json: { error: 'E1' } };
    // Fails the first listing only, so the request that follows loadAgain reaches the server.
    await page.route('**/infaq-listing', (route) => route.fulfill(fail), { times: 1 });
    await choose(page, ACCOUNT, WITH_PLANS);
    await expectPopup(page, 'E1');
    await loadAgain(page);
    await choose(page, 'Takaful Record', 'SLV2600002');
    await findPlan(page);
  });

  await test.step('another plan in force takes the details away', async () => {
    await page.getByLabel('Takaful Record').click();
    // The account has more records, as the status list shows, but only these two can be changed.
    await expect(page.getByRole('option')).toHaveText([/SLV2600002/, /SLV2600003/]);
    await page.getByRole('option').first().click();
    // The details belonged to the other plan. If they stayed, a beneficiary could be changed on a
    // plan that was not looked up.
    await expect(myKad(page)).toBeHidden();
    await expect(page.getByRole('button', { name: 'Next' })).toBeHidden();
    await press(page, 'Clear');
    await findPlan(page);
  });

  await test.step('a new number is looked up with the old account, each time', async () => {
    // The old beneficiary's number is shown with its last six digits hidden, whereas the submit at
    // the end carries it in full.
    await expect(myKad(page)).toHaveValue('600411******');
    await checkScreen(page, 'maintenance 1');
    for (const { identityNumber, fullName } of [rosnah, farid]) {
      const lookup = await bodySentTo(page, '/maintenance/infaq-beneficiary-query', () =>
        findBeneficiary(page, identityNumber),
      );
      // The second search must still name the beneficiary on record, not the one found a moment
      // before: a change is always measured against the saved plan.
      expect(lookup).toMatchObject({
        beneIcNo: identityNumber,
        beneAccNo: salmah.accounts[0].number,
        beneName: salmah.fullName,
      });
      await expect(main(page)).toContainText(fullName);
    }
  });

  await test.step('a number that was only typed is nobody', async () => {
    await myKad(page).fill('800101105533');
    // Typing drops the person found before, and Next with him, so a number without a search cannot
    // be submitted.
    await expect(main(page)).not.toContainText(farid.fullName);
    await expect(page.getByRole('button', { name: 'Next' })).toBeHidden();
    await myKad(page).fill(farid.identityNumber);
    // With the found number back in the field the person returns without another search.
    await expect(main(page)).toContainText(farid.fullName);
    await goOnTo(page, 'Product Details');
    await checkScreen(page, 'maintenance 2');
    await goOnTo(page, 'General Question');
    await checkScreen(page, 'maintenance 3');
    await goOnTo(page, 'Terms and Conditions');
    await expect(section(page, 'Applicant Information')).toContainText(WITH_PLANS);
    await expect(section(page, 'Beneficiary')).toContainText(/SLV2600003.*GT-STMKB-4803/);
    await checkScreen(page, 'maintenance confirmation');
    await press(page, 'Back');
    // Here the full number shows, since it was entered by the user and not taken from the record.
    await expect(myKad(page)).toHaveValue(farid.identityNumber);
  });

  await test.step('a look at the wrong plan changes nothing', async () => {
    await choose(page, 'Takaful Record', 'SLV2600002');
    await press(page, FIND);
    await expect(myKad(page)).toBeVisible();
    await choose(page, 'Takaful Record', 'SLV2600003');
    // Choosing the former plan again brings back its details and the new beneficiary, with neither
    // Find nor another search.
    await expect(myKad(page)).toHaveValue(farid.identityNumber);
    await goOnToDeclaration(page);
  });

  // The submit carries the previous beneficiary beside the plan's number. M marks a change, where
  // a registration sends N.
  expect(await bodySentTo(page, '/infaq-update', () => press(page, 'Confirm'))).toMatchObject({
    result: {
      transactionType: 'M',
      kxRefNo: 'SLV2600003',
      effDate: expect.stringMatching(/^\d\d\/\d\d\/\d{4}$/),
      previousBeneIcNo: salmah.identityNumber,
      previousBeneAccNo: salmah.accounts[0].number,
      previousBeneName: salmah.fullName,
      takafulTypeModel: { infaqOptAmountDisplay: '2,000.00' },
      queryResult: {},
      tncContent: expect.stringContaining('changing a takaful plan'),
      termConditions: true,
    },
  });
  await expect(main(page).getByRole('alert')).toContainText('Thank you!');
  await expect(section(page, 'Terms and Conditions')).toContainText('changing a takaful plan');
  await checkScreen(page, 'maintenance acknowledgement');
  // The body is not compared; it is enough that the request goes out and a file comes back.
  await bodySentTo(page, '/maintenance/ack-download', () => fileBehind(page, 'Download'));
  // Filtering all plans by the new name shows that one was changed and the other ones were left
  // alone.
  const changed = plansOf(await standIn.facts()).filter((plan) => plan.beneName === farid.fullName);
  expect(changed).toMatchObject([{ refNo: 'SLV2600003' }]);
});

// Makes one registration by detours and the same one straight through, then compares what was
// sent. Anything that a changed answer left behind would show as a difference.
test('whatever is changed after Back, all requests are those of a fresh run', async ({ page }) => {
  test.slow();
  /** The last body that went to each address. */
  let sent: Record<string, unknown> = {};
  page.on('request', (request) => {
    if (!request.url().includes('/takaful/') || request.method() === 'GET') return;
    // A later request to the same address replaces the earlier one, so repeated lookups and checks
    // on the detour do not count, only their final state.
    sent[request.url()] = (request.postDataJSON() as { requestBody: unknown }).requestBody;
  });
  const finish = async () => {
    await answerQuestions(page);
    await goOnTo(page, 'Terms and Conditions');
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
    await consentToPlan(page);
  };
  const chooseOffice = async () => {
    await page.getByRole('radio', { name: 'Other KX Office' }).check();
    await choose(page, /^State/, 'Selangor');
    await choose(page, /^KX Office/, 'Pejabat KX Negeri');
  };
  const chooseOperator = async () => {
    await goOnTo(page, 'Product Details');
    await choose(page, 'Takaful Provider', 'Takaful Malaysia');
  };
  // The changes build on each other in this order. Together with the office chosen last they end
  // in the values that the fresh run enters at once: the ward's account, the second operator and
  // the last beneficiary.
  const changes: Record<string, () => Promise<void>> = {
    async 'another account'() {
      await choose(page, ACCOUNT, WARD);
      // Waiting for the field to go makes sure that the details of the former account are not
      // taken for those of the new one.
      await expect(myKad(page)).toBeHidden();
      await press(page, FIND);
      await findBeneficiary(page, rosnah.identityNumber);
      await chooseProduct(page);
    },
    'another operator': chooseOperator,
    async 'another beneficiary'() {
      await findBeneficiary(page, farid.identityNumber);
      await goOnTo(page, 'Product Details');
    },
  };

  await logInInEnglish(page);
  await fillRegistration(page);
  // The optional consent is ticked as well, so that the first change has to clear it.
  await page.getByRole('checkbox').nth(2).check();
  for (const [name, change] of Object.entries(changes))
    await test.step(name, async () => {
      await press(page, 'Back');
      await change();
      await goOnTo(page, 'General Question');
      // Each of these changes discards the answers to the questions, since they were given for
      // another person or product.
      await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
      // finish starts with Next from the product step, so the test has to return there first.
      await press(page, 'Back');
      await finish();
    });

  await press(page, 'Back');
  await chooseOffice();
  // Another office leaves the answers standing, as the steps pass without new ones, but the
  // consents must be given again.
  for (const step of ['Product Details', 'General Question', 'Terms and Conditions'])
    await goOnTo(page, step);
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
  await consentToPlan(page);
  // Both submits are refused before they reach the server. So the first run leaves no plan behind,
  // and the second starts from the same state.
  await page.route('**/infaq-update', (route) => route.fulfill({ status: 400, json: {} }));
  await press(page, 'Confirm');
  await press(page, 'OK');
  const changed = sent;
  // A new object is assigned rather than the old one emptied, because changed still refers to that
  // one.
  sent = {};

  await press(page, /Back to/);
  await press(page, 'Yes');
  await begin(page, 'Registration');
  await choose(page, ACCOUNT, WARD);
  await press(page, FIND);
  await page.getByRole('radio', { name: /^KX Branch/ }).check();
  await findBeneficiary(page, farid.identityNumber);
  await chooseOffice();
  await chooseProduct(page);
  // chooseProduct has picked the first operator, which is replaced here to match the end of the
  // detour.
  await choose(page, 'Takaful Provider', 'Takaful Malaysia');
  await finish();
  await press(page, 'Confirm');
  await press(page, 'OK');
  // Compares addresses as well as bodies, so a request that only one of the runs made would fail
  // too.
  expect(changed).toEqual(sent);
});

test("an account's plans show their status, each with its receipt", async ({ page }) => {
  await logInInEnglish(page);
  await openFromMenu(page, 'KX Solvane');
  await press(page, 'Status Checking');
  await choose(page, ACCOUNT, WITH_PLANS);
  // An array asks for exactly these rows in this order, including the unsuccessful and terminated
  // ones.
  await expect(page.locator('tbody tr')).toHaveText([
    /Hong Leong.*Selangor - KX State Office.*Registered.*\d\d\/\d\d\/\d{4}/,
    /Shah Alam.*204518.*Renewed/,
    /SLV2600005 KX Office.*Unsuccessful registeration\s*Effective Date\s*$/,
    /Unsuccessful renewal/,
    /Terminated/,
  ]);
  await expect(page.getByRole('heading', { name: 'Takaful Record' })).toBeFocused();
  await checkScreen(page, 'status');

  const request = await bodySentTo(page, '/status-checking/ack-download', async () =>
    expect(await fileBehind(page, 'SLV2600002 / GT-HLMT-4802')).toBe('KXSolvaneStatusReceipt.pdf'),
  );
  // Compared in full: the receipt is asked for with the names shown in the list, and without the
  // ids that a registration sends.
  expect(request).toEqual({
    accNo: WITH_PLANS,
    refNo: 'SLV2600002',
    takafulProviderModel: { takafulProvider: 'Hong Leong MSIG Takaful' },
    takafulTypeModel: { takafulType: 'KX Solvane' },
    account: expect.objectContaining({ accNo: WITH_PLANS, accLabel: 'Simpanan Haji' }),
  });

  await choose(page, ACCOUNT, WARD);
  await expect(main(page)).toContainText('No Records Found');
  // The table of the account chosen before must not stay beside the message that there are no
  // records.
  await expect(page.getByRole('table')).toBeHidden();
});

test("a visitor opens an operator's claim form", async ({ page, context }) => {
  await context.route('https://*.example/**', (route) => route.fulfill({ body: 'Form' }));
  // Nobody logs in here; the claim forms are reached from the start page.
  await page.goto('/');
  await press(page, 'Tuntutan KX Solvane');
  await expect(main(page).getByRole('listitem')).toHaveText([/Takaful Malaysia/, /Hong Leong/]);
  await checkScreen(page, 'claim forms');
  const opened = page.waitForEvent('popup');
  await press(page, 'Hong Leong MSIG Takaful');
  await expect(await opened).toHaveURL('https://www.hlmt.example/claim-form');
});

test('an acknowledgement shows what a thin reply has', async ({ page }) => {
  await logInInEnglish(page);
  await fillRegistration(page);
  // Most of what an acknowledgement shows is absent, and the operator's code is not among those
  // that the other tests use. The page must get by with the name and the status.
  const reply = {
    result: { accName: aminah.fullName, takafulProviderModel: { hostIndicator: 'NEW' } },
    userTransactionHistory: { status: 'P' },
  };
  await page.route('**/infaq-update', (route) => route.fulfill({ json: reply }));
  await press(page, 'Confirm');
  // A P is told as a failure, not as thanks.
  await expect(main(page).getByRole('alert')).toContainText('is failed');
  await expect(section(page, 'Applicant Information')).toContainText(aminah.fullName);
  // Gaps must stay blank: no unfilled template, no bare key of a text and no undefined may reach
  // the user.
  await expect(main(page)).not.toContainText(/\{\{|SECURE\.|undefined/);
  await expect(page.getByRole('link', { name: 'Product Disclosure Sheet' })).toBeHidden();
});

test.describe('after a login by finger', () => {
  test.use({ kept: BOUND_PHONE });

  test.beforeEach(async ({ page, standIn }) => {
    await logInByFinger(page, standIn);
    await expect(page.getByText('Welcome, Aminah!')).toBeVisible();
    await openFromMenu(page, 'KX Solvane');
  });

  test('the answers outlast the full login', async ({ page }) => {
    await begin(page, 'Registration');
    await fillApplicant(page);
    await chooseProduct(page);
    await answerQuestions(page);
    // Pressed directly, because goOnTo would wait for the next section while the full login comes
    // in between.
    await press(page, 'Next');
    await stepUp(page);
    await expect(page.getByRole('radio', { name: 'No', checked: true })).toHaveCount(2);
    // The login returns to the questions and not to the step after them, so Next is pressed once
    // more.
    await goOnTo(page, 'Terms and Conditions');
    await expect(main(page)).toContainText(rosnah.fullName);
  });

  test('the new beneficiary outlasts the full login', async ({ page }) => {
    await begin(page, 'Maintenance');
    await findPlan(page);
    await findBeneficiary(page, farid.identityNumber);
    await expect(main(page)).toContainText(farid.fullName);
    // In this flow the full login already comes at the first step, when the found beneficiary is
    // not saved anywhere on the server.
    await press(page, 'Next');
    await stepUp(page);
    // Both the plan and the person found must be back, or the following Next would have nothing to
    // go on with.
    await expect(myKad(page)).toHaveValue(farid.identityNumber);
    await goOnToDeclaration(page);
    await expect(section(page, 'Terms and Conditions')).toContainText('changing a takaful plan');
  });
});

test('branches that failed to come are asked for again', async ({ page }) => {
  await page.route(
    '**/registration/branch',
    (route) => route.fulfill({ status: 400, json: { error: 'E1' } }),
    { times: 1 },
  );
  await logInInEnglish(page);
  await openFromMenu(page, 'KX Solvane', 'Registration');
  // The failure and the notice cover each other in either order; both have an OK.
  await page.addLocatorHandler(
    page.getByRole('dialog').getByText(/\[E1\]|RM28 a year/),
    () => press(page, 'OK'),
    { noWaitAfter: true },
  );
  // Names match by part unless exact is set, and Disagree contains agree. The steps of begin are
  // not used, as the handler above may already have pressed OK.
  await page.getByRole('button', { name: 'Agree', exact: true }).click();
  await choose(page, ACCOUNT, WITHOUT_PLANS);
  await loadAgain(page);
  // Chooses a state and a branch, which it can do only if the second request brought the list.
  await fillApplicant(page);
});

// As money moves, fillIn runs again after each unanswered submit; it can, because fillRegistration
// starts from the menu.
testUnansweredSubmit({
  name: 'a takaful registration',
  operation: 'PUT /registration/infaq-update',
  movesMoney: true,
  fillIn: fillRegistration,
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText(rosnah.fullName),
  // Exactly one plan more than before: none would mean that the submit was lost, two that it was
  // carried out twice.
  isCarriedOut: (now, before) => plansOf(now).length === plansOf(before).length + 1,
});

// The operation includes the part before infaq-update, since a registration ends in the same word.
// No money moves, so the form is filled in once and submitted again from where it stands.
testUnansweredSubmit({
  name: 'a change of beneficiary',
  operation: 'PUT /maintenance/infaq-update',
  fillIn: fillMaintenance,
  submit: (page) => press(page, 'Confirm'),
  entry: (page) => page.getByText(rosnah.fullName),
  // A change adds no plan, so the new name is looked for instead. A repeated change would look the
  // same here; the shared test counts the requests for that.
  isCarriedOut: (now) => plansOf(now).some(({ beneName }) => beneName === rosnah.fullName),
});
