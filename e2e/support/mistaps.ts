import { type Page, expect } from '@playwright/test';
import type { Person } from '../../stand-in/world.ts';
import { Choices } from './choices.ts';
import { settling } from './settling.ts';
import { logInInEnglish, openAddress, press, timelessBody } from './steps.ts';
import { test } from './test.ts';

/** A form that offers choices, as a depositor goes through it. */
export interface ChoosingForm {
  name: string;
  /** To the form, filled in so that it can be sent: from anywhere inside, or from the start of the app. */
  enter: (page: Page) => Promise<unknown>;
  /** The end of the address that it is sent to first. */
  request: string;
  /** The main button's name, where it isn't "Next". */
  next?: string;
  /** Nobody is logged in. Otherwise it is Aminah, or this depositor. */
  isPublic?: boolean;
  who?: Person;
  /** What has to be agreed to anew after Back. */
  agree?: (page: Page) => Promise<void>;
  /** Where the form is sent only after further steps: through these, to the last button. */
  onwards?: (page: Page) => Promise<unknown>;
  /** How many of those steps there are; that often Back leads to the form again. */
  steps?: number;
  /** Nothing leads back from what follows the form. */
  isFinal?: boolean;
}

type Mistaps = Record<string, (choice: string) => Promise<unknown>>;

const REFUSAL = { status: 400, json: { error: 'E1', error_description: 'Refused for now.' } };

/** What differs by nature: the answer to a picture, and the time of the request. */
const isNew = (member: string): boolean => ['captcha', 'currentDate'].includes(member);

/** The members that are not the same in both records, each with its two values. */
function differences(was: unknown, is: unknown, path = ''): string[] {
  const isRecord = (value: unknown): value is object => typeof value === 'object' && !!value;
  if (isRecord(was) && isRecord(is))
    return Object.keys({ ...was, ...is })
      .filter((member) => !isNew(member))
      .flatMap((member) => {
        const [before, now] = [was, is].map((record) => record[member as keyof object]);
        return differences(before, now, path ? `${path}.${member}` : member);
      });
  const show = (value: unknown) => JSON.stringify(value)?.slice(0, 60) ?? 'absent';
  return was === is ? [] : [`${path} ${show(was)} → ${show(is)}`];
}

/** One journey through the form: what is changed and changed back goes out as if nobody had touched it. */
export function testMistaps(form: ChoosingForm): void {
  test(`${form.name}: what is changed and changed back was never changed`, async ({ page }) => {
    // It is long only where it has faults to tell.
    test.setTimeout(600_000);
    const settle = settling(page);
    const choices = new Choices(page, settle);
    const next = page.getByRole('button', {
      name: form.next ?? /^(Next|Berikutnya)$/,
      exact: true,
    });
    const faults: string[] = [];
    let goesOn = false;
    let sent: unknown;

    async function enter(): Promise<void> {
      if (!form.isPublic) await openAddress(page, '/secure/settings');
      await form.enter(page);
      await settle();
    }

    async function goBack(): Promise<void> {
      await press(page, /^(Back|Kembali|Amend)$/);
      await settle();
    }

    /** Gives what the form sends now, or the reason why it can't be sent, and stays on its screen. */
    async function send(): Promise<unknown> {
      await form.agree?.(page);
      await settle();
      if (!(await next.isVisible()) || !(await next.isEnabled()))
        return `can't be sent, it lacks "${(await choices.missing()).join('", "')}"`;
      sent = 'sends nothing';
      await next.click();
      await settle();
      await form.onwards?.(page);
      await settle();
      for (let step = 0; step < (form.steps ?? 0); step++) await goBack();
      return sent;
    }

    /** Through Next and Back. Tells whether it got there: the form may be incomplete, or the server refuse it. */
    async function goOnAndBack(): Promise<boolean> {
      if (!(await next.isVisible())) return false;
      const button = await next.elementHandle();
      // Where it is sent later, the way on and back is behind it.
      goesOn = !form.onwards;
      const body = await send();
      goesOn = false;
      if (form.onwards) return typeof body !== 'string';
      if (await button?.evaluate((element) => element.isConnected)) return false;
      await goBack();
      const changed = differences(body, await send());
      if (changed.length) throw new Error(`Back alone changes ${changed.join(', ')}`);
      return true;
    }

    async function change(choice: string, goOn?: () => Promise<boolean>): Promise<void> {
      const { chosen, others } = await choices.tapChosen(choice);
      if (chosen === undefined) return;
      for (const other of others.length > 5 ? [others[0], others.at(-1) ?? 0] : others) {
        await choices.choose(choice, other);
        if (await goOn?.()) break;
      }
      await choices.choose(choice, chosen);
    }

    const onTheSpot: Mistaps = {
      'tapped once more': (choice) => choices.tapChosen(choice),
      'changed and changed back': (choice) => change(choice),
    };
    const onTheWay: Mistaps = {
      'changed, sent, and changed back': (choice) => change(choice, goOnAndBack),
    };

    /** Does something, and tells how the request then differs. */
    async function faultAfter(action: () => Promise<unknown>): Promise<string> {
      try {
        await action();
        const body = await send();
        return typeof body === 'string' ? body : differences(untouched, body).join(', ');
      } catch (error) {
        return (error as Error).message.split('\n', 1)[0];
      }
    }

    /** Makes the mistaps on every choice in turn. Only where that shows, each on a form of its own. */
    async function check(
      when: string,
      arrive: () => Promise<unknown>,
      mistaps: Mistaps,
    ): Promise<void> {
      const note = (what: string, fault: string): void => {
        faults.push(`${form.name}, ${when}: ${what}: ${fault}`);
        // At once: the search for further ones may take minutes.
        console.log(faults.at(-1));
      };
      await arrive();
      // From the last one up: a change further up would begin anew below.
      const all = (await choices.names()).reverse().flatMap((choice) =>
        Object.entries(mistaps).map(([mistap, make]) => ({
          name: `"${choice}" ${mistap}`,
          make: () => make(choice),
        })),
      );
      const together = await faultAfter(async () => {
        for (const { make } of all) await make();
      });
      if (!together) return;

      await arrive();
      let fault = await faultAfter(async () => undefined);
      if (fault) return note('nothing touched', fault);
      const known = faults.length;
      for (const { name, make } of all) {
        if (fault) await arrive();
        fault = await faultAfter(make);
        if (fault) note(name, fault);
      }
      if (faults.length === known) note('all choices in turn', together);
    }

    await page.emulateMedia({ reducedMotion: 'reduce' });
    await page.route(`**${form.request}`, (route) => {
      if (route.request().method() === 'GET') return route.fallback();
      sent = timelessBody(route.request());
      return goesOn ? route.fallback() : route.fulfill(REFUSAL);
    });
    if (!form.isPublic) await logInInEnglish(page, form.who);
    await enter();
    const untouched = await send();
    expect(untouched, 'The form can be sent.').toBeInstanceOf(Object);
    await check('on the first visit', enter, onTheSpot);
    if (!form.isFinal) {
      const comeBack = () => enter().then(goOnAndBack);
      await check('after Next and Back', comeBack, { ...onTheSpot, ...onTheWay });
    }
    expect(faults.join('\n')).toBe('');
  });
}
