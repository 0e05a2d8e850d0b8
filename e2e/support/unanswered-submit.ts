import type { Locator, Page, Route } from '@playwright/test';
import type { Facts } from '../../stand-in/world.ts';
import { leaveFor } from './aside.ts';
import { checkScreen, expectPopup, logInInEnglish, press } from './steps.ts';
import { expect, test } from './test.ts';

/** A flow with a final submit, as a user of the English app goes through it. */
export interface SubmittingFlow {
  name: string;
  /** The submit's verb and the end of its path. */
  operation: `${'POST' | 'PUT'} /${string}`;
  /** From the start of the app, once. Without it Aminah logs in. */
  start?: (page: Page) => Promise<void>;
  /** From there to the last button. Where money moves it runs again from each acknowledgement. */
  fillIn: (page: Page) => Promise<void>;
  /** Presses the last button. */
  submit: (page: Page) => Promise<void>;
  /** The server has carried it out, once. */
  isCarriedOut: (now: Facts, before: Facts) => boolean;
  /** Something that the user entered or confirmed, which must still show whatever became of the submit. */
  entry: (page: Page) => Locator;
  movesMoney?: boolean;
  /** What the user is to do when no answer comes, where it is not the usual look at what was saved. */
  advice?: string;
  /** For this operation `{}` is a success. */
  hasEmptyReply?: boolean;
}

type Fate = (route: Route) => Promise<void>;

const REFUSAL = { error: 'E1', error_description: 'Refused for now.' };

/** The last one is carried out: only there does the server get the request, and the flow's tokens are used up. */
const UNANSWERED: Record<string, Fate> = {
  null: (route) => route.fulfill({ contentType: 'application/json', body: 'null' }),
  '{}': (route) => route.fulfill({ json: {} }),
  lost: (route) => route.abort(),
  'a breakdown': async (route) => {
    await route.fetch();
    // Its words sound like a refusal.
    await route.fulfill({ status: 500, json: { error: 'DB1', error_description: 'Not saved.' } });
  },
};

/** Notes a "try again" that stands on the page for however short a time. */
const watchForTryAgain = (): void =>
  new MutationObserver(() => {
    if (/please try again/i.test(document.querySelector('kx-popup')?.textContent ?? ''))
      console.error('The user was asked to try again.');
  }).observe(document, { subtree: true, childList: true, characterData: true });

/** The answer gets lost while the phone sleeps. By then her login, or the screen, has ended. */
function testSleep({ name, operation, advice = '', start, fillIn, submit }: SubmittingFlow): void {
  test(`${name}: who comes back late to a submit without an answer reads what to do`, async ({
    page,
  }) => {
    const [method, path] = operation.split(' ');
    const [asked, woken] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
    await page.route(`**${path}`, async (route) => {
      if (route.request().method() !== method) return route.fallback();
      asked.resolve();
      await woken.promise;
      await route.abort();
    });
    await (start ?? logInInEnglish)(page);
    await fillIn(page);
    await submit(page);
    await asked.promise;
    await leaveFor(page, 10);
    if (!start) await expectPopup(page, 'logout due to inactivity');
    woken.resolve();
    await expectPopup(page, advice);
    await expect(page.locator('kx-popup').getByRole('dialog')).toBeHidden();
  });
}

/** The journey that takes a flow's submit through a refusal, the replies `null` and `{}`, a lost reply and a breakdown. */
export function testUnansweredSubmit(flow: SubmittingFlow): void {
  if (flow.advice) testSleep(flow);
  test(`${flow.name}: a submit without an answer is not sent twice`, async ({ page, standIn }) => {
    test.slow(!!flow.movesMoney, 'A payment is filled in four times.');
    const [method, path] = flow.operation.split(' ');
    const popup = page.locator('kx-popup').getByRole('dialog');
    const main = page.getByRole('main');
    const fates: Fate[] = [];
    let sent = 0;

    async function submit(fate: Fate): Promise<void> {
      fates.push(fate);
      await flow.submit(page);
    }

    async function expectPopupAndEntries(text: string | RegExp): Promise<void> {
      await expect(popup).toContainText(text);
      await press(page, 'OK');
      await expect(flow.entry(page)).toBeVisible();
    }

    await page.addInitScript(watchForTryAgain);
    await (flow.start ?? logInInEnglish)(page);
    await page.route(`**${path}`, (route) =>
      route.request().method() === method ? fates[sent++]?.(route) : route.fallback(),
    );
    await flow.fillIn(page);
    const before = await standIn.facts();

    await test.step('a refusal is told, and the entries stay', async () => {
      await submit((route) => route.fulfill({ status: 400, json: REFUSAL }));
      await expectPopupAndEntries(REFUSAL.error_description);
      expect(flow.isCarriedOut(await standIn.facts(), before)).toBe(false);
    });

    for (const [reply, fate] of Object.entries(UNANSWERED)) {
      if (reply === '{}' && flow.hasEmptyReply) continue;
      await test.step(`the reply is ${reply}`, async () => {
        await submit(fate);
        if (!flow.movesMoney)
          return expectPopupAndEntries(
            flow.advice ?? /may have gone through\. .*before you submit it again/i,
          );

        await expect(main.getByRole('alert')).toContainText('may have gone through');
        await expect(flow.entry(page)).toBeVisible();
        await expect(main.getByRole('button', { name: /download|another|submit/i })).toHaveCount(0);
        if (fate === UNANSWERED['a breakdown']) await checkScreen(page, `${flow.name}, unknown`);
        else await flow.fillIn(page);
      });
    }

    if (!flow.movesMoney)
      await test.step('who leaves to look what became of it is not told that he sent nothing', async () => {
        // Some are sent from windows of the page's own.
        const windows = page.locator('dialog[open]');
        for (let open = await windows.count(); open > 0; open--) {
          await page.keyboard.press('Escape');
          await expect(windows).toHaveCount(open - 1);
        }
        await page.locator('.back, a.logo').last().click();
        await expect(flow.entry(page)).toBeHidden();
      });

    expect(sent).toBe(fates.length);
    expect(flow.isCarriedOut(await standIn.facts(), before)).toBe(true);
  });
}
