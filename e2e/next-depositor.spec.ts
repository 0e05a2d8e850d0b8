/*
 * Plays people who use one phone after another, and checks that nothing one of them did or entered
 * reaches the next. A Flow says how to get deep into a task, which text gives it away, where to
 * look for it and what a fresh start looks like there. For each row of TURNS the loop logs the
 * first person in, lets him leave his flows, hands the phone over and looks for those flows as the
 * next person. A look reads the whole page and the requests sent meanwhile. The tests at the end
 * cover a reload, a restored page and an account opening.
 */
import type { Page, Request } from '@playwright/test';
import { people } from '../stand-in/operations/club-membership.ts';
import type { Person } from '../stand-in/world.ts';
import {
  FATHER,
  HIBAH,
  PHOTO,
  PUSAKA,
  attach,
  enterDeath,
  fillInHibah,
  lookUp,
  openClaims,
} from './support/claim-steps.ts';
import {
  CLUB,
  askForTransferAlerts,
  enterQurban,
  enterSadaqah,
  enterSalmah,
  enterStudies,
  enterTelegraphicTransfer,
  fillInComplaint,
  fillInDistribution,
  fillInTransfer,
} from './support/entry-steps.ts';
import { decide, openPayment, preparePayment } from './support/fpx-steps.ts';
import {
  confirmParticulars,
  enterOwnDam,
  fillInGeneralAppeal,
  fillInOwnRegistration,
  fillInWardsRegistration,
  khadijah,
  openHajj,
  zaiton,
} from './support/hajj-steps.ts';
import { openUpcoming, rowsOf } from './support/history-steps.ts';
import { MYKAD, passStep1 } from './support/opening-steps.ts';
import {
  aminah,
  box,
  button,
  choose,
  enterTac,
  expectPopup,
  farid,
  handOverTo,
  logIn,
  logInInEnglish,
  openAddress,
  openFromMenu,
  openFromProfile,
  openInEnglish,
  outcome,
  popup,
  press,
  rosnah,
  stepAside,
} from './support/steps.ts';
import { fillMaintenance, fillRegistration, myKad } from './support/takaful-steps.ts';
import { expect, test } from './support/test.ts';
import { findSarah, reviewChild } from './support/trustee-steps.ts';

/** A flow behind the login, as a user of the English app meets it. */
interface Flow {
  /**
   * Completes the titles of the test steps, as in "leaves a transfer" and "looks for a transfer".
   */
  name: string;
  /** Goes as deep into it as one gets without ending it. */
  leave: (page: Page) => Promise<unknown>;
  /** Something of his that shows there, and that nobody after him may see or send. */
  telling?: RegExp;
  /** Where the next one looks, below "/secure". The latest step comes first: a first screen may reset its flow. */
  addresses: string[];
  /** Waits for what he finds at each of them. */
  finds: (page: Page) => Promise<unknown>;
}

const { alya } = people();
const main = (page: Page) => page.getByRole('main');
/**
 * Returns a check that still needs its page, so it can stand as the finds of a flow or be called
 * at once with (page). The expectation retries until the text is there, which makes it a wait as
 * well.
 */
const shows = (text: string | RegExp) => (page: Page) => expect(main(page)).toContainText(text);
/**
 * Fails when no field has this label, so it also proves that the form has opened, not just that
 * nothing stands in it.
 */
const isEmpty = (label: string) => (page: Page) => expect(page.getByLabel(label)).toHaveValue('');
/**
 * Keeps the order of the steps: below('kx-transfer/fpx', 'confirm', 'submit') gives
 * kx-transfer/fpx/confirm and then kx-transfer/fpx/submit.
 */
const below = (flow: string, ...steps: string[]) => steps.map((step) => `${flow}/${step}`);

/** The payment network answers "no content", so the app stays open, as it does on a phone. */
async function goToBank(page: Page, ...buttons: string[]): Promise<void> {
  // A navigation answered with 204 leaves the current document in place, and with it all that the
  // app holds in memory. The route serves one request and then no longer applies.
  await page.route('**/fpx-network/**', (route) => route.fulfill({ status: 204 }), { times: 1 });
  // The wait begins before the first press, because begun afterwards it could miss a quick answer.
  // The buttons are pressed in turn, as 'Proceed' and then 'Yes' for the change of a direct debit.
  const posted = page.waitForResponse((response) => response.status() === 204);
  for (const name of buttons) await press(page, name);
  await posted;
}

/**
 * The pattern takes the amount as typed or as formatted: 1250.5 and 1,250.50 both match. Since
 * finds expects an account of Rosnah, her turn has to follow the one with this flow in TURNS.
 * Other flows whose finds name a person are bound to their place in the same way.
 */
const transfer: Flow = {
  name: 'a transfer',
  leave: fillInTransfer,
  telling: /1,?250\.5|Rent/,
  addresses: ['kx-transfer/transfer/validation'],
  async finds(page) {
    await expect(page.getByLabel('From Account')).toContainText('Rosnah');
    await isEmpty('Amount')(page);
  },
};

const bankPayment: Flow = {
  name: 'a payment from a bank',
  async leave(page) {
    await openPayment(page, 'Transfer - Bank to KX Account');
    await choose(page, 'Select KX Account', 'Favourite');
    await choose(page, 'Crediting Account', 'Farid');
    await page.getByLabel('Amount').fill('75');
    await page.getByLabel('Recipient Reference').fill('Books');
    await press(page, 'Next');
    await choose(page, 'Please select Bank', 'Bank Seri');
  },
  telling: /Books/,
  addresses: below('kx-transfer/fpx', 'confirm', 'submit'),
  async finds(page) {
    await isEmpty('Recipient Reference')(page);
    // The flow was left with 'Favourite' chosen, so 'Own' shows that the choice has gone back too,
    // and not just the text.
    await expect(page.getByLabel('Select KX Account')).toContainText('Own');
  },
};

const newMandate: Flow = {
  name: 'a new direct debit',
  async leave(page) {
    await openPayment(page, /^Direct Debit Registration/);
    await choose(page, 'Crediting Account', '100200300400502');
    await page.getByLabel('Direct Debit Amount').fill('47.35');
    await choose(page, 'Please select Bank', 'Bank Seri');
    await page.getByRole('checkbox').check();
    // With the request to the bank sent and no result back, the registration is neither finished
    // nor given up when the phone changes hands.
    await goToBank(page, 'Proceed');
  },
  telling: /47\.35/,
  addresses: ['kx-transfer/emandate-registration/submit'],
  finds: isEmpty('Direct Debit Amount'),
};

const changedMandate: Flow = {
  name: 'a change of a direct debit',
  async leave(page) {
    await openPayment(page, /^Direct Debit Maintenance/);
    // Needs exactly one radio button on the screen, since Playwright refuses to act on a locator
    // that matches several.
    await page.getByRole('radio').check();
    await press(page, 'Maintenance');
    await page.getByLabel('Direct Debit Amount').fill('61.85');
    await page.getByRole('checkbox').check();
    await goToBank(page, 'Proceed', 'Yes');
  },
  telling: /61\.85/,
  addresses: below(
    'kx-transfer/emandate-maintenance',
    'maintenance',
    'maint-submit',
    'termination',
    'termination-submit',
  ),
  // Runs at each of the four addresses. Pressing Termination with no record chosen has to bring
  // the request to select one; a record still chosen from before would not lead to that message.
  async finds(page) {
    await shows('No Records Found')(page);
    await press(page, 'Termination');
    await expectPopup(page, 'Select eMandate record to proceed');
  },
};

const telegraphicTransfer: Flow = {
  name: 'a telegraphic transfer',
  async leave(page) {
    await enterTelegraphicTransfer(page);
    await enterTac(page);
  },
  telling: /5140123456|School fees/,
  addresses: ['kx-transfer/tteapp/confirmation'],
  async finds(page) {
    // The address of the confirmation has to lead back to the start, where Agree comes before the
    // form with its empty purpose.
    await press(page, 'Agree');
    await isEmpty('Purpose of Transfer')(page);
  },
};

const favourite: Flow = {
  name: 'a new favourite',
  async leave(page) {
    await enterSalmah(page);
    // The TAC is entered but nothing is submitted, so the favourite is still pending when the next
    // person comes.
    await enterTac(page);
  },
  telling: /Salmah/,
  addresses: ['favorites/add-fav/validation'],
  finds: isEmpty('Nickname'),
};

const sadaqah: Flow = {
  name: 'a sadaqah',
  async leave(page) {
    await enterSadaqah(page);
    await enterTac(page);
  },
  telling: /75\.5/,
  addresses: ['sadaqah/confirmation'],
  async finds(page) {
    await expect(page.getByLabel('From Account')).toContainText('Rosnah');
    await isEmpty('Amount')(page);
  },
};

const qurban: Flow = {
  name: 'a qurban',
  async leave(page) {
    await enterQurban(page);
    await page.getByRole('checkbox').check();
  },
  telling: /Abdul Rahman/,
  addresses: ['qurban/validation'],
  async finds(page) {
    await press(page, 'Agree');
    await shows('Rosnah')(page);
    // toBeHidden also passes when the field is not there yet, so the line before first waits for
    // the form to show the new person.
    await expect(page.getByLabel('Name 1')).toBeHidden();
  },
};

const distribution: Flow = {
  name: 'a distribution of the salary',
  leave: fillInDistribution,
  telling: /SM-7/,
  addresses: ['distribution/validation'],
  finds: (page) => expect(button(page, 'Add Applicant')).toBeVisible(),
};

const ownHajj: Flow = {
  name: 'a hajj registration',
  async leave(page) {
    await openFromMenu(page, 'Home');
    await fillInOwnRegistration(page);
  },
  telling: /Aminah/,
  addresses: ['hajj-services/hajj-registration-index/registration/validation'],
  async finds(page) {
    await confirmParticulars(page, rosnah);
    await expect(popup(page)).toContainText('registering for hajj');
    // Applicants of the person before would show up in place of this text. The look then declines,
    // so that Rosnah does not start a registration of her own.
    await shows('You have not added any applicants')(page);
    await press(page, 'Disagree');
    await expect(button(page, 'Hajj Course')).toBeVisible();
  },
};

const wardsHajj: Flow = {
  name: 'a hajj registration of wards',
  leave: fillInWardsRegistration,
  telling: /Iman/,
  addresses: ['hajj-services/hajj-registration-index/trustee-hajj-registration/confirmation'],
  async finds(page) {
    await confirmParticulars(page, farid);
    await press(page, 'Agree');
    // Aisyah has to be listed for Farid as well, but unticked: the expectation fails when there is
    // no such checkbox.
    await expect(page.getByRole('checkbox', { name: 'Aisyah' })).not.toBeChecked();
  },
};

const dam: Flow = {
  name: 'a dam payment',
  async leave(page) {
    await enterOwnDam(page);
    await page.getByLabel('I appoint Quorvald').check();
  },
  telling: /MYR 900\.00/,
  addresses: ['hajj-services/dam/confirmation'],
  async finds(page) {
    await press(page, 'Agree');
    await expect(page.getByLabel('Own')).not.toBeChecked();
  },
};

const appeal: Flow = {
  name: 'a hajj appeal',
  leave: fillInGeneralAppeal,
  telling: /General appeal/,
  addresses: below('hajj-services/appeal', 'apply/validation', 'apply'),
  finds: (page) => expect(page.getByLabel('Apply Hajj Appeal')).toBeVisible(),
};

const offer: Flow = {
  name: 'the letter of a hajj offer',
  async leave(page) {
    await openHajj(page, 'Hajj Offer Checking', 'Check Offer', 'OK');
    await expect(button(page, 'Download Hajj Offer Letter')).toBeVisible();
  },
  telling: /630518/,
  addresses: ['hajj-services/offer-accept/details'],
  async finds(page) {
    // The sum and the acknowledgement letter are what the next person has to see. They are awaited
    // first, because the check for the hidden offer letter would also pass on a page that is still
    // empty.
    await shows('MYR 33,300.00')(page);
    await expect(button(page, 'Download Acknowledgement Letter')).toBeVisible();
    await expect(button(page, 'Download Hajj Offer Letter')).toBeHidden();
  },
};

const clubRegistration: Flow = {
  name: 'a club registration',
  async leave(page) {
    await enterStudies(page);
    await press(page, 'Next');
    await shows('Please check')(page);
  },
  telling: /B220417|Kolej Islam/,
  addresses: ['kelab-nobi/registration/validation'],
  async finds(page) {
    // The address of the last step must not open the filled form. The registration is started
    // again from its entry and begins with an empty number.
    await press(page, 'Kelab Nobi@U Registration');
    await press(page, 'Agree');
    await isEmpty('Matric No.')(page);
  },
};

const clubMaintenance: Flow = {
  name: 'a club maintenance',
  async leave(page) {
    await openFromMenu(page, CLUB, 'Kelab Nobi@U Maintenance');
    await choose(page, 'Major of Study', 'Medicine');
    await press(page, 'Next');
    // Stops where the entries are shown for checking, without confirming them, so the new major is
    // still only an entry.
    await shows('Please check')(page);
  },
  telling: /Medicine/,
  addresses: ['kelab-nobi/maintenance/validation', 'kelab-nobi/maintenance'],
  finds: shows('E-Membership Card'),
};

const clubCard: Flow = {
  name: "a club member's card",
  async leave(page) {
    await openFromMenu(page, CLUB, /E-Membership Card/);
    await choose(page, 'KX Account Number', 'Iman');
  },
  telling: /KN00400503/,
  addresses: ['kelab-nobi/membership-card'],
  finds: shows('KX Account Number'),
};

const childsAccount: Flow = {
  name: "a child's account",
  leave: reviewChild,
  telling: /Alya Humaira/i,
  addresses: below('trustee-account/account-opening-trustee', 'validation', 'input2'),
  finds: isEmpty('Full Name (as per MyKid/MyKad)'),
};

const conversion: Flow = {
  name: "a conversion to an adult's account",
  async leave(page) {
    await findSarah(page);
    await press(page, 'Next');
    await shows('Guardian Acknowledgement')(page);
  },
  telling: /Sarah/,
  addresses: ['trustee-account/trustee-adult-conversion/confirmation'],
  finds: (page) => expect(button(page, 'Find')).toBeVisible(),
};

/**
 * The last step comes first: for 'registration' the list begins with
 * takaful-saving-plan/registration/confirmation and ends with
 * takaful-saving-plan/registration/input2.
 */
const takafulSteps = (flow: string) =>
  below(`takaful-saving-plan/${flow}`, 'confirmation', 'input3', 'input2');

/**
 * The name Rosnah gives this flow away, so her own turn must not follow it: she would see her name
 * rightly, and the look would fail. In TURNS Farid comes next.
 */
const takafulRegistration: Flow = {
  name: 'a takaful registration',
  leave: fillRegistration,
  telling: /Rosnah/,
  addresses: takafulSteps('registration'),
  async finds(page) {
    // Expected at each of the three addresses, so all of them have to lead back to the beginning
    // of the registration.
    await expectPopup(page, 'RM28 a year');
    await press(page, 'Agree');
  },
};

const takafulMaintenance: Flow = {
  name: 'a change of a takaful beneficiary',
  leave: fillMaintenance,
  telling: /Rosnah/,
  addresses: takafulSteps('maintenance'),
  async finds(page) {
    await press(page, 'OK');
    await press(page, 'Agree');
    await shows('Takaful Record')(page);
  },
};

const CLAIM = 'nomination-hibah-services';

/**
 * One alternative of telling is enough for leave to pass, whereas look fails on any of the three.
 */
const pusakaClaim: Flow = {
  name: 'a pusaka claim',
  async leave(page) {
    await openClaims(page, PUSAKA, 'Claim Application');
    await lookUp(page, FATHER);
    await enterDeath(page);
    await press(page, 'Next');
    await press(page, 'Agree');
    await attach(page, 'MyKad', PHOTO);
  },
  telling: /arwah_ayah|520101|MT00588024/,
  addresses: [`${CLAIM}/nomination/claim-application/input2`],
  // The hibah claim and the further documents for a claim reuse this check, so a change here
  // changes what all three flows prove.
  finds: (page) => expect(myKad(page)).toHaveValue(''),
};

const hibahClaim: Flow = {
  name: 'a hibah claim',
  leave: fillInHibah,
  telling: /arwah_ayah|400707|MT00588024/,
  addresses: below(`${CLAIM}/hibah-amanah/claim-application`, 'confirmation', 'input2'),
  finds: pusakaClaim.finds,
};

const claimDocuments: Flow = {
  name: 'more documents for a claim',
  async leave(page) {
    await openClaims(page, HIBAH, 'Application Status Checking');
    // The first six digits of this number are part of telling, so they are looked for as the next
    // person.
    await lookUp(page, '630514105202');
    await attach(page, 'MyKad', PHOTO);
  },
  telling: /arwah_ayah|630514/,
  addresses: [`${CLAIM}/hibah-amanah/status-checking`],
  finds: pusakaClaim.finds,
};

const nominees: Flow = {
  name: 'the nominees',
  async leave(page) {
    await openClaims(page, 'Semak Status Penamaan/Hibah Amanah');
    await choose(page, 'KX Account Number', '100200300400501');
    await press(page, 'Check');
  },
  telling: /Siti Mariam/,
  addresses: [`${CLAIM}/nominee`],
  finds: (page) => expect(button(page, 'Check')).toBeVisible(),
};

const particulars: Flow = {
  name: 'an update of the particulars',
  async leave(page) {
    await openFromProfile(page, 'Update Particular');
    await box(page, 'Employer Name').fill('Kolej Bestari');
    await page.getByRole('radio', { name: 'hereby agree' }).check();
    await press(page, 'Next');
    await enterTac(page);
  },
  telling: /Kolej Bestari/,
  addresses: ['my-profile/update-profile/validation'],
  finds: shows(farid.fullName),
};

const alerts: Flow = {
  name: 'a change of the alerts',
  async leave(page) {
    await openFromProfile(page, 'Alert');
    await askForTransferAlerts(page);
    await press(page, 'Submit');
    await enterTac(page);
  },
  telling: /above:\s*MYR\s500/,
  addresses: ['my-profile/alerts-maintenance/validation'],
  async finds(page) {
    // This is Rosnah's own setting, with her address ticked and the alerts off. Had Aminah's
    // entries stayed, another choice would be checked here.
    await expect(page.getByRole('checkbox', { name: 'rosnah@example.com' })).toBeChecked();
    await expect(page.getByRole('radio', { name: "Don't Alert Me" })).toBeChecked();
  },
};

/**
 * The word boundaries keep longer numbers from matching 123456: the 5140123456 of the telegraphic
 * transfer ends in these digits, but there is no boundary before them. The addresses are three
 * different pages that all offer a TAC, so a code typed on one of them is looked for on the other
 * two as well.
 */
const password: Flow = {
  name: 'a new password, and its TAC',
  async leave(page) {
    await openFromProfile(page, 'Change Password');
    for (const name of ['Current Password', 'New Password', 'Confirm New Password'])
      await box(page, name).fill('Rahsia#2027');
    await enterTac(page);
  },
  telling: /Rahsia#2027|\b123456\b/,
  addresses: below('my-profile', 'change-password', 'change-secure-image', 'daily-limit'),
  finds: (page) => expect(button(page, 'Request TAC')).toBeVisible(),
};

/**
 * Has no telling, because the state of a switch is not text: contentOf reads texts and values, not
 * whether something is on. The proof lies in finds, which expects the switch to be on again.
 */
const access: Flow = {
  name: 'MY ACCESS',
  async leave(page) {
    await openFromMenu(page, 'MY ACCESS', 'Disable Velmora Services');
    await page.getByRole('switch', { name: 'Own KX Account' }).click();
    await expect(page.getByRole('switch', { name: 'Own KX Account' })).not.toBeChecked();
  },
  addresses: ['accessible-services/disable'],
  finds: (page) => expect(page.getByRole('switch', { name: 'Own KX Account' })).toBeChecked(),
};

const feedback: Flow = {
  name: 'a complaint that did not get through',
  async leave(page) {
    await fillInComplaint(page);
    // Set up for one request, once the form is filled: the submission fails and the complaint
    // stays in the form, while later requests go through as usual.
    await page.route('**/customer-feedback', (route) => route.abort(), { times: 1 });
    await press(page, 'Submit');
    await press(page, 'OK');
  },
  telling: /second counter|Jalan Melati/,
  addresses: ['services/customer-feedback'],
  finds: (page) => expect(page.getByLabel('NRIC No.')).toHaveValue(rosnah.identityNumber),
};

const history: Flow = {
  name: 'a search in the history',
  leave: openUpcoming,
  telling: /Duit belanja/,
  addresses: ['my-accounts'],
  async finds(page) {
    await press(page, new RegExp(`${rosnah.accounts[0].number} Current`));
    await expect(page.getByLabel('Transaction Type')).not.toContainText('Upcoming');
    // A count of zero passes at once on a page without rows. The check of the transaction type
    // before it makes sure that the history of the account is open.
    await expect(rowsOf(page)).toHaveCount(0);
  },
};

const chart: Flow = {
  name: 'the chart of an account',
  async leave(page) {
    await openFromMenu(page, 'My Dashboard');
    await choose(page, 'KX Account Number', '100200300400501');
  },
  telling: /7,914\.50/,
  addresses: ['transaction-dashboard'],
  finds: shows('KX Account Number'),
};

const mail: Flow = {
  name: 'an open message',
  async leave(page) {
    await openFromMenu(page, /^Mailbox/);
    await page.getByRole('button', { name: 'hajj course' }).click();
    await expect(page.locator('kx-message')).toBeVisible();
  },
  telling: /hajj course/,
  addresses: ['mailbox'],
  finds: shows(/No /),
};

/**
 * Who has the phone, one after the other, and what each leaves behind. Flows whose records one service keeps
 * belong to different turns: the look at one would clear the other.
 */
const TURNS: [Person, ...Flow[]][][] = [
  [
    [aminah, transfer, bankPayment, changedMandate, favourite, dam, pusakaClaim, alerts, history],
    [rosnah, childsAccount, conversion],
    [aminah],
  ],
  [
    [
      aminah,
      newMandate,
      telegraphicTransfer,
      sadaqah,
      qurban,
      distribution,
      ownHajj,
      clubRegistration,
      hibahClaim,
      feedback,
    ],
    [rosnah],
  ],
  [
    [alya, clubMaintenance],
    [aminah, wardsHajj, takafulRegistration, particulars, claimDocuments, access, chart],
    [farid],
  ],
  [
    [farid, appeal],
    [aminah, takafulMaintenance, password, clubCard, nominees, mail],
    [zaiton, offer],
    [khadijah],
  ],
];

/** All that the page holds: texts, shown or hidden, and what stands in boxes. */
const contentOf = (page: Page): Promise<string> =>
  page.locator('body').evaluate((body) => {
    // textContent does not include what is typed into a field, so the values are read separately.
    // It does include text that styles hide, which would be a leftover all the same.
    const boxes = body.querySelectorAll<HTMLInputElement>('input, textarea');
    // The line breaks keep two neighbouring values from running together into a match that neither
    // of them holds.
    return [body.textContent, ...Array.from(boxes, ({ value }) => value)].join('\n');
  });

async function leave(page: Page, flow: Flow): Promise<void> {
  await flow.leave(page);
  // Proves that telling matches what the flow really shows. Without this, a mistaken pattern would
  // match nothing, and the later look would pass without proving anything. It polls because the
  // text may come late.
  if (flow.telling) await expect.poll(() => contentOf(page)).toMatch(flow.telling);
  await stepAside(page);
}

async function look(page: Page, flow: Flow, last: Person): Promise<void> {
  const numbers = last.accounts.map(({ number }) => number);
  // Looked for after every flow, besides its own telling. The first six digits of the identity
  // number are enough, so that a number masked after them, in the manner of 610302******, is
  // caught too.
  const his = [last.preferredName, last.email, last.identityNumber.slice(0, 6), ...numbers];
  // Collects over all addresses of the flow, so a request sent at the first one is checked again
  // at the later ones.
  const sent: string[] = [];
  const note = (request: Request) => sent.push(`${request.url()} ${request.postData()}`);
  // Listens before the first address is opened, so that the requests made while loading it count
  // as well. The listener is taken off at the end, because the same page serves the looks that
  // follow.
  page.on('request', note);
  for (const address of flow.addresses) {
    await openAddress(page, `/secure/${address}`);
    // Has to come before the content is read: a page that is still loading shows nothing of
    // anybody and would pass.
    await flow.finds(page);
    const found = [await contentOf(page), ...sent].join('\n');
    // A flow without telling contributes an empty array, which flat() drops. new RegExp takes a
    // pattern, and keeps its flags, as well as a plain string. In a string the dot of an e-mail
    // address matches any character, which makes the check a little stricter.
    for (const telling of [flow.telling ?? [], his].flat())
      expect(found, address).not.toMatch(new RegExp(telling));
    await stepAside(page);
  }
  page.off('request', note);
}

for (const turns of TURNS) {
  // Playwright wants different titles within a file, so every row of TURNS needs its own sequence
  // of names.
  const names = turns.map(([who]) => who.preferredName).join(', ');
  test(`nobody finds anything of the depositor before him: ${names}`, async ({ page }) => {
    // Triples the time limit, as one test walks through many flows.
    test.slow();
    await logInInEnglish(page, turns[0][0]);
    // slice(1) shifts the entries by one, so index points at the person before next. In the first
    // row, index 0 pairs Rosnah with Aminah, who left eight flows, and index 1 pairs the returning
    // Aminah with Rosnah. Flows given to the last person of a row would not run, as nobody comes
    // after him.
    for (const [index, [next]] of turns.slice(1).entries()) {
      const [last, ...flows] = turns[index];
      for (const flow of flows) await test.step(`leaves ${flow.name}`, () => leave(page, flow));
      await handOverTo(page, next);
      // Begins once all flows have been left and the phone has changed hands, so what is looked
      // for has also outlasted the flows left after it.
      for (const flow of flows)
        await test.step(`looks for ${flow.name}`, () => look(page, flow, last));
    }
  });
}

test("at a shared browser nobody gets the last one's payment by loading the page anew", async ({
  page,
}) => {
  await page.goto('/');
  await logIn(page);
  await preparePayment(page, '149.50');
  await press(page, 'Teruskan');
  await decide(page, 'Approve');
  // The payment has to be through before the log-out, so that there is a result which the reload
  // could bring back.
  await expect(outcome(page)).toHaveText('Pindahan Berjaya');
  await openFromMenu(page, 'Balik ke Log Masuk');
  await logIn(page, rosnah);
  await expect(page.getByText('Rosnah!')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('textbox', { name: 'ID Pengguna' })).toBeVisible();
  // A query left in the address would be read again at every reload, so the address has to be
  // without one.
  expect(new URL(page.url()).search).toBe('');
});

test('a page that the browser has kept, with its login, starts anew after Back', async ({
  page,
}) => {
  await logInInEnglish(page);
  // A pageshow event with persisted set is what a page receives when the browser restores it from
  // its back/forward cache, with the memory of its scripts intact.
  await page.evaluate(() =>
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })),
  );
  await expect(page.getByRole('textbox', { name: 'Username' })).toBeVisible();
  // The login form could merely cover a login that still holds, so a page behind the login is
  // asked for as well.
  await openAddress(page, '/secure/my-accounts');
  await expect(page.getByRole('textbox', { name: 'Username' })).toBeVisible();
});

test('a visitor who leaves an account opening takes it with him', async ({ page }) => {
  await openInEnglish(page);
  await passStep1(page);
  // Makes sure that the number was taken in; otherwise the empty field at the end would prove
  // nothing.
  await expect(main(page)).toContainText(MYKAD);
  await openFromMenu(page, 'Back to Login');
  await expect(page.getByRole('textbox', { name: 'Username' })).toBeVisible();
  // Asks for the later step directly. It has to lead to a form with an empty number, not to the
  // visitor's entries.
  await openAddress(page, '/public/account-opening/account-opening-input2');
  await isEmpty('MyKad No.')(page);
});
