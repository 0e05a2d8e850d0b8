/**
 * Whoever mistaps and corrects it sends what he would have sent without that, and Back changes no choice. A new form
 * needs one row here, and so does each way into it that brings something along.
 */
import type { Page } from '@playwright/test';
import { people } from '../stand-in/operations/club-membership.ts';
import {
  CERTIFICATE,
  FATHER,
  PHOTO,
  PUSAKA,
  attach,
  enterDeath,
  lookUp,
  openClaims,
} from './support/claim-steps.ts';
import { fillIndemnity, fillNomination } from './support/eform-steps.ts';
import {
  CLUB,
  QURBAN,
  TELEGRAPHIC_TRANSFER,
  askForTransferAlerts,
  enterStudies,
  fillDirectDebitForm,
  fillDistributionForm,
  fillFavouriteForm,
  fillInComplaint,
  fillSadaqahForm,
  fillTermedForm,
  fillTransferForm,
  fillTransferFromSecondAccount,
  fillTransferToRosnah,
} from './support/entry-steps.ts';
import { openPayment } from './support/fpx-steps.ts';
import { OWN_DAM, confirmParticulars, openAppealForm, openHajj } from './support/hajj-steps.ts';
import { type ChoosingForm, testMistaps } from './support/mistaps.ts';
import {
  answerCaptcha,
  consent,
  fillStep1,
  fillStep2,
  passStep1,
} from './support/opening-steps.ts';
import {
  choose,
  farid,
  openFromMenu,
  openFromProfile,
  openInEnglish,
  press,
  rosnah,
} from './support/steps.ts';
import {
  answerQuestions,
  begin,
  chooseProduct,
  fillApplicant,
  findBeneficiary,
  findPlan,
  tickAnswers,
} from './support/takaful-steps.ts';
import { describeChild, findSarah, nameChild } from './support/trustee-steps.ts';

/**
 * Fits only screens with a single checkbox, as Playwright refuses a locator that matches several.
 * A box that is already ticked stays ticked.
 */
const tick = (page: Page) => page.getByRole('checkbox').check();

/** The app's start. It remembers a language. */
async function startInEnglish(page: Page): Promise<void> {
  await page.goto('/');
  // Storage belongs to the address that is open, so the app has to be loaded before the entry can
  // be removed. Without the removal, a start could come up in the language of an earlier one.
  await page.evaluate(() => localStorage.removeItem('lang'));
  await openInEnglish(page);
}

async function pressTimes(page: Page, name: string, times: number): Promise<void> {
  // Each press is awaited before the next. With 0 times nothing is pressed, which enterTakaful
  // needs for step 3.
  for (let time = 0; time < times; time++) await press(page, name);
}

/** Through the three steps of a registration, and back to the one with this number. */
async function enterTakaful(page: Page, step: number): Promise<void> {
  // All three steps are filled in first, whichever is asked for, so the later ones already hold
  // answers when the test goes back. Step 1 takes two presses of Back, step 2 takes one, step 3
  // none.
  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Registration');
  await fillApplicant(page);
  await chooseProduct(page);
  await answerQuestions(page);
  await pressTimes(page, 'Back', 3 - step);
}

async function nameChildAndGoOn(page: Page): Promise<void> {
  // Ends on the first step with the child named. The row for step 1 starts there, and the one for
  // step 2 presses Next and goes on.
  await openFromMenu(page, 'Trustee Account', 'Opening Trustee Account');
  await nameChild(page);
}

/**
 * One row for each form or way into it. A row brings the page to the filled form and names the
 * request by which its input is sent; testMistaps does the rest. Several rows may share a request,
 * as the three transfers do, when they differ in how the account was chosen. Where a screen wants
 * consent, another button or another user, the row says so.
 */
const FORMS: ChoosingForm[] = [
  {
    name: 'a transfer',
    enter: fillTransferForm,
    request: '/fund-transfer/f-sendMoney',
  },
  {
    name: 'a transfer to a favourite from the list',
    enter: fillTransferToRosnah,
    request: '/fund-transfer/f-sendMoney',
  },
  {
    name: 'a transfer from an account of the list',
    enter: fillTransferFromSecondAccount,
    request: '/fund-transfer/f-sendMoney',
  },
  {
    name: 'a payment from a bank',
    // The favourites have to be picked as the kind of account before one of them can be chosen by
    // name.
    async enter(page) {
      await openPayment(page, 'Transfer - Bank to KX Account');
      await choose(page, 'Select KX Account', 'Favourite');
      await choose(page, 'Crediting Account', 'Farid');
      await page.getByLabel('Amount').fill('75');
      await page.getByLabel('Recipient Reference').fill('Books');
    },
    request: '/fpx-transfer/validate',
  },
  {
    name: 'a new direct debit',
    enter: fillDirectDebitForm,
    agree: tick,
    next: 'Proceed',
    request: '/eMandate/validate/input',
    isFinal: true,
  },
  {
    name: 'a change of a direct debit',
    // The one direct debit on the list is selected before Maintenance is pressed, and only the
    // amount is then entered. A second entry in the list would make the radio button ambiguous.
    async enter(page) {
      await openPayment(page, /^Direct Debit Maintenance/);
      await page.getByRole('radio').check();
      await press(page, 'Maintenance');
      await page.getByLabel('Direct Debit Amount').fill('61.85');
    },
    agree: tick,
    next: 'Proceed',
    request: '/eMandateMaintenance/update',
    isFinal: true,
  },
  {
    name: 'a telegraphic transfer',
    // Wrapped in a function, because the shared filler also has to be told which form it is to
    // open.
    enter: (page) => fillTermedForm(page, TELEGRAPHIC_TRANSFER),
    request: '/tteapp/activetokenlist',
  },
  {
    name: 'a new favourite',
    enter: fillFavouriteForm,
    request: '/favourite-maint/intrabank',
  },
  {
    name: 'a sadaqah',
    enter: fillSadaqahForm,
    request: '/sadaqah/activetokenlist',
  },
  {
    name: 'a qurban',
    // Two names are filled in to match the quantity of 2, so the quantity comes first. Both are
    // the same, as the row needs filled boxes and not different people.
    async enter(page) {
      await fillTermedForm(page, QURBAN);
      await choose(page, /^Qurban Type/, 'Qibas');
      await choose(page, 'Quantity', '2');
      for (const name of ['Name 1', 'Name 2']) await page.getByLabel(name).fill('Siti');
    },
    request: '/transaction/qurban',
  },
  {
    name: 'a distribution of the salary',
    enter: fillDistributionForm,
    request: '/transaction/distribution',
  },
  {
    name: 'a dam payment',
    enter: (page) => fillTermedForm(page, OWN_DAM),
    request: '/dam/validate',
  },
  {
    name: 'the particulars for a hajj registration',
    // Opening the screen is all there is to it: this row types nothing itself.
    enter: (page) => openHajj(page, 'Hajj Registration', 'Hajj Registration'),
    request: '/hajj/user/validate-profile',
    isFinal: true,
  },
  {
    name: 'a hajj registration of wards',
    // The particulars and the agreement come before the list of wards, so both have to be passed
    // before Iman can be ticked.
    async enter(page) {
      await openHajj(page, 'Hajj Registration', 'Hajj Registration for My Trustee only');
      await confirmParticulars(page);
      await press(page, 'Agree');
      await page.getByRole('checkbox', { name: 'Iman' }).check();
    },
    next: 'Submit',
    request: '/hajj/activetokenlist',
  },
  {
    name: 'a hajj appeal',
    who: farid,
    // The category is chosen ahead of the reason, and 'Old age' is a reason that goes with 'Age or
    // health'.
    async enter(page) {
      await openAppealForm(page);
      await choose(page, 'Hajj Appeal Category', 'Age or health');
      await page.getByLabel('Old age').check();
    },
    request: '/appeal/apply',
  },
  {
    name: 'an update of the particulars',
    // Nothing is typed here either. Consent is a radio button on this screen, so tick, which looks
    // for a checkbox, wouldn't find it.
    enter: (page) => openFromProfile(page, 'Update Particular'),
    agree: (page) => page.getByRole('radio', { name: 'hereby agree' }).check(),
    request: '/user-contact/update',
  },
  {
    name: 'a change of the alerts',
    async enter(page) {
      await openFromProfile(page, 'Alert');
      await askForTransferAlerts(page);
    },
    next: 'Submit',
    request: '/useralert',
  },
  {
    name: 'a first account, step 1',
    isPublic: true,
    // Only fills in the first step and stays there; the captcha is left to the agreement, apart
    // from the entries.
    async enter(page) {
      await startInEnglish(page);
      await fillStep1(page);
    },
    agree: answerCaptcha,
    request: '/accountopening/step1',
    isFinal: true,
  },
  {
    name: 'a first account, step 2',
    isPublic: true,
    // Here the first step is passed and not just filled in, so that the second is on the screen
    // when its own boxes are filled.
    async enter(page) {
      await startInEnglish(page);
      await passStep1(page);
      await fillStep2(page);
    },
    agree: consent,
    request: '/accountopening/validate',
  },
  {
    name: "a child's account, step 1",
    enter: nameChildAndGoOn,
    request: '/trustee/step1',
    isFinal: true,
  },
  {
    name: "a child's account, step 2",
    // The child's name from step 1 must be in place before Next leads to the description.
    async enter(page) {
      await nameChildAndGoOn(page);
      await press(page, 'Next');
      await describeChild(page);
    },
    agree: consent,
    request: '/trustee/step2',
  },
  {
    name: "a conversion to an adult's account",
    who: rosnah,
    enter: findSarah,
    request: '/conversion-to-adult/validate-input',
  },
  ...[1, 2, 3].map((step) => ({
    name: `a takaful registration, step ${step}`,
    // One row for each step: the number decides how far enterTakaful goes back after filling in
    // everything.
    enter: (page: Page) => enterTakaful(page, step),
    // Leads from the step under test to the last one, the only one marked as final. The presses of
    // Next match the row's steps, 3 - step: from step 1 there are two, from step 2 one, and from
    // step 3 none.
    async onwards(page: Page) {
      if (step === 3) return;
      // From step 1 this reaches step 2, where the answers have to be ticked again before going
      // on. A start at step 2 skips this press, as the page is already there.
      if (step === 1) await press(page, 'Next');
      // Another operator asks anew.
      await tickAnswers(page);
      await press(page, 'Next');
    },
    steps: 3 - step,
    request: '/registration/validate-form',
    isFinal: step === 3,
  })),
  {
    name: 'a change of a takaful plan',
    // The plan has to be found first, since the beneficiary is looked up within it, by Rosnah's
    // identity number.
    async enter(page) {
      await openFromMenu(page, 'KX Solvane');
      await begin(page, 'Maintenance');
      await findPlan(page);
      await findBeneficiary(page, rosnah.identityNumber);
    },
    // Two more steps follow the one that was changed, and the row's steps give the same number.
    onwards: (page) => pressTimes(page, 'Next', 2),
    steps: 2,
    request: '/maintenance/validate-form',
  },
  {
    name: 'a club registration',
    enter: enterStudies,
    request: '/transaction/kelabnobi',
  },
  {
    name: 'a club maintenance',
    who: people().alya,
    // Only the major is chosen; whatever else the form holds stays as it was opened.
    async enter(page) {
      await openFromMenu(page, CLUB, 'Kelab Nobi@U Maintenance');
      await choose(page, 'Major of Study', 'Medicine');
    },
    request: '/kelabnobi/maintenance/validate',
  },
  {
    name: 'a pusaka claim',
    // The claim goes through several screens in a fixed order: whose estate it is, the death, the
    // agreement, and then the papers. The state is chosen before the branch, and Shah Alam lies in
    // Selangor, so the two choices fit together.
    async enter(page) {
      await openClaims(page, PUSAKA, 'Claim Application');
      await lookUp(page, FATHER);
      await enterDeath(page);
      await press(page, 'Next');
      await press(page, 'Agree');
      await attach(page, 'MyKad', PHOTO);
      await attach(page, 'Death Certificate', CERTIFICATE);
      await choose(page, /^State/, 'Selangor');
      await choose(page, /^Preferred KX Branch/, 'Shah Alam');
    },
    request: '/pusaka/validate-form',
  },
  {
    name: 'a complaint',
    enter: fillInComplaint,
    next: 'Submit',
    request: '/services/customer-feedback',
    isFinal: true,
  },
  {
    name: 'an indemnity for another account',
    isPublic: true,
    enter: fillIndemnity,
    request: '/jp025/step1',
  },
  {
    name: 'a nomination',
    isPublic: true,
    enter: fillNomination,
    request: '/penamaanwaris/step1',
  },
];

// Runs while the file is being loaded, because Playwright has to know its tests before any of them
// starts. A row added to the table is therefore picked up without further code.
for (const form of FORMS) testMistaps(form);
