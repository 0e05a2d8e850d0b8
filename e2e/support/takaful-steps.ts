/*
 * Drives the takaful pages for the journeys in both languages, from the menu up to the last
 * button, which is left to the caller. The small steps fill one page each, and fillRegistration
 * and fillMaintenance chain them into a whole flow. Their order is that of the app: goOnTo presses
 * Next and waits for the following section, so the current step must be complete before it is
 * called.
 */
import { type Page, expect } from '@playwright/test';
import { aminah, choose, openFromMenu, press, rosnah, salmah, section } from './steps.ts';

export const WITH_PLANS = aminah.accounts[0].number;
export const WITHOUT_PLANS = aminah.accounts[1].number;
export const ACCOUNT = /KX Account No|Nombor Akaun KX/;
const NEXT = /^(Next|Berikutnya)$/;
export const myKad = (page: Page) => page.getByRole('textbox', { name: /MyKad/ });
export const question = (page: Page, about: RegExp) => page.getByRole('group', { name: about });
/** The main button while an account or a plan is still to be found. */
export const FIND = /^(Find|Cari)$/;

/** Opens a flow from the plans' menu, through its notice and its terms. */
export async function begin(page: Page, flow: string): Promise<void> {
  await press(page, flow);
  await press(page, 'OK');
  await press(page, /^(Agree|Setuju)$/);
}

/**
 * Returns once the search is pressed. The caller waits for what it expects, be it a name, a
 * message or the request itself.
 */
export async function findBeneficiary(page: Page, identityNumber: string): Promise<void> {
  await myKad(page).fill(identityNumber);
  await press(page, /^(Find Beneficiary|Cari Benefisiari)$/);
}

/** Presses Next and waits for the step with this section. */
export async function goOnTo(page: Page, name: string | RegExp): Promise<void> {
  await press(page, NEXT);
  await expect(section(page, name)).toBeVisible();
}

export async function fillApplicant(page: Page, account = WITHOUT_PLANS): Promise<void> {
  await choose(page, ACCOUNT, account);
  await press(page, FIND);
  await page.getByRole('radio', { name: /^(KX Branch|Cawangan KX)$/ }).check();
  await choose(page, /^(State|Negeri)/, 'Selangor');
  // The further word in the pattern keeps it from matching the radio button ticked above, whose
  // whole name is the part before it.
  await choose(page, /^(KX Branch|Cawangan KX) (Please|Sila)/, 'Shah Alam');
  await findBeneficiary(page, rosnah.identityNumber);
  // The name comes with the reply to the search; going on earlier would leave the step without a
  // beneficiary.
  await expect(page.getByRole('main')).toContainText(rosnah.fullName);
}

export async function chooseProduct(page: Page): Promise<void> {
  await goOnTo(page, /Product Details|Butiran Produk/);
  await choose(page, /Type of Takaful|Jenis Takaful/, 'KX Solvane');
  await choose(page, /Takaful Provider|Pengendali Takaful/, 'Hong Leong');
  await page.getByRole('radio', { name: /^(Yes|Ya)$/ }).check();
}

export async function answerQuestions(page: Page, wasIll?: RegExp): Promise<void> {
  await goOnTo(page, /General Question|Soalan Umum/);
  await tickAnswers(page, wasIll);
}

/**
 * wasIll decides the answer about cancer only; the one about hospital is No throughout. Left out
 * or undefined, it means No for both.
 */
export async function tickAnswers(page: Page, wasIll = /^(No|Tidak)$/): Promise<void> {
  await question(page, /Cancer|Kanser/)
    .getByRole('radio', { name: wasIll })
    .check();
  await question(page, /hospital/)
    .getByRole('radio', { name: /^(No|Tidak)$/ })
    .check();
}

/**
 * Ticks the first two boxes. The third, the consent to marketing, stays as it is because the plan
 * can be confirmed without it.
 */
export async function consentToPlan(page: Page): Promise<void> {
  await page.getByRole('checkbox').nth(0).check();
  await page.getByRole('checkbox').nth(1).check();
}

export async function fillRegistration(page: Page): Promise<void> {
  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Registration');
  await fillApplicant(page);
  await chooseProduct(page);
  await answerQuestions(page);
  await goOnTo(page, 'Terms and Conditions');
  await consentToPlan(page);
}

export async function findPlan(page: Page): Promise<void> {
  await choose(page, ACCOUNT, WITH_PLANS);
  await choose(page, 'Takaful Record', 'SLV2600003');
  await press(page, FIND);
  // This is the present beneficiary of the plan, whose name shows that the details have arrived.
  await expect(page.getByRole('main')).toContainText(salmah.fullName);
}

export async function goOnToDeclaration(page: Page): Promise<void> {
  for (const step of ['Product Details', 'General Question', 'Terms and Conditions'])
    await goOnTo(page, step);
  // The locator names no box, so this works only while the declaration is the single one on the
  // page.
  await page.getByRole('checkbox').check();
}

/**
 * Can start wherever the menu is within reach. It ends before Confirm, with the new beneficiary
 * found and the declaration ticked.
 */
export async function fillMaintenance(page: Page): Promise<void> {
  await openFromMenu(page, 'KX Solvane');
  await begin(page, 'Maintenance');
  await findPlan(page);
  await findBeneficiary(page, rosnah.identityNumber);
  await expect(page.getByRole('main')).toContainText(rosnah.fullName);
  await goOnToDeclaration(page);
}
