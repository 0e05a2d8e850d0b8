import { basename, join } from 'node:path';
import { AxeBuilder } from '@axe-core/playwright';
import { type Page, expect, test } from '@playwright/test';

/** The sizes at which a screen is seen; `text` is the phone's text size in per cent. */
interface View {
  width: number;
  height: number;
  text?: number;
}

const NARROW: View = { width: 320, height: 640 };
const LARGE_TEXT: View = { width: 360, height: 640, text: 200 };
const PICTURES: Record<string, View> = {
  phone: { width: 390, height: 844 },
  desk: { width: 1280, height: 800 },
  'large-text': LARGE_TEXT,
};

const TIME_FOR_A_CHECK = 5000;

const WCAG_22_AA = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/**
 * Checks that everybody can use what the page shows now, be it a screen or a window over it: the rules of WCAG 2.2
 * AA, a heading, buttons of 44 px, no key in the place of a text, and nothing that overflows sideways on the narrowest
 * phone or with text twice as large. Call it once the screen has what it is to show, and not while the page's clock is
 * paused. `name` names its pictures, which are saved when the variable SCREENS names a folder.
 */
export const checkScreen = (page: Page, name: string): Promise<void> =>
  test.step(
    `everybody can use "${name}"`,
    async () => {
      // A journey keeps its own time, however many screens it checks.
      test.setTimeout(test.info().timeout && test.info().timeout + TIME_FOR_A_CHECK);
      const own = page.viewportSize() ?? NARROW;
      const top = await page.evaluate(() => scrollY);
      await loaderHasGone(page);
      if (process.env.SCREENS) await savePictures(page, process.env.SCREENS, name);

      let faults = await findFaults(page);
      // A reply may have changed the screen in the middle of the check. A real fault is still there afterwards.
      if (faults.length) {
        await loaderHasGone(page);
        faults = await findFaults(page);
      }
      await show(page, own);
      await page.evaluate((y) => scrollTo(0, y), top);
      expect(faults, `Faults of "${name}"`).toEqual([]);
    },
    { box: true },
  );

async function findFaults(page: Page): Promise<string[]> {
  await show(page, LARGE_TEXT);
  const large = await page.evaluate(layoutFaults);
  const squeezed = await page.evaluate(squeezedWords);
  await show(page, NARROW);
  const narrow = await page.evaluate(layoutFaults);
  return [
    ...[...large, ...squeezed].map((fault) => `with text at 200 %: ${fault}`),
    ...narrow.map((fault) => `at 320 px: ${fault}`),
    ...(await page.evaluate(rawKeys)).map((key) => `${key} stands in the place of a text`),
    ...(await brokenRules(page)),
  ];
}

async function loaderHasGone(page: Page): Promise<void> {
  await page.evaluate(comeToRest, '');
  const loader = page.locator('kx-loader > :is(:popover-open, [open])');
  await expect(loader).toHaveCount(0);
}

async function show(page: Page, { width, height, text }: View): Promise<void> {
  await page.setViewportSize({ width, height });
  await page.evaluate(comeToRest, text ? `${text}%` : '');
}

async function savePictures(page: Page, folder: string, name: string): Promise<void> {
  const file = `${basename(test.info().file, '.spec.ts')}-${name.replace(/\W+/g, '-')}`;
  const menuIsOpen = await page.locator('.menu-is-open').isVisible();
  const fullPage = !menuIsOpen && !(await page.locator('dialog:modal').count());
  for (const [kind, view] of Object.entries(PICTURES)) {
    // A desk would close the menu under the journey's hands.
    if (menuIsOpen && kind === 'desk') continue;
    await show(page, view);
    await page.evaluate(() => scrollTo(0, 0));
    await page.screenshot({
      path: join(folder, `${file}.${kind}.png`),
      fullPage,
      scale: 'css',
      // In a picture of the whole page the main button would stand in the middle, over a field.
      style: '.foot { position: static !important }',
    });
  }
}

async function brokenRules(page: Page): Promise<string[]> {
  // What sticks to an edge covers something at any one moment, which the user simply scrolls into view.
  const sticky = await page.evaluateHandle(() => {
    const elements = [...document.querySelectorAll<HTMLElement>('body *')].filter(
      (element) => getComputedStyle(element).position === 'sticky',
    );
    for (const { style } of elements) style.position = 'static';
    return elements;
  });
  // Left to itself, the builder sends its megabyte of code with every check, and once more to a second page.
  const hasAxe = await page.evaluate(() => 'axe' in window);
  const { violations } = await new AxeBuilder({ page, axeSource: hasAxe ? ';' : undefined })
    .setLegacyMode()
    .options({
      runOnly: WCAG_22_AA,
      rules: { 'label-content-name-mismatch': { enabled: true } },
      resultTypes: ['violations'],
      iframes: false,
      preload: false,
    })
    .analyze();
  await sticky.evaluate((elements) => elements.forEach(({ style }) => (style.position = '')));
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html.slice(0, 160)} ${failureSummary}`),
  );
}

/** Runs in the page: sets the size of the text, lets the app redraw, and takes every transition to its end. */
async function comeToRest(textSize: string): Promise<void> {
  document.documentElement.style.fontSize = textSize;
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  for (const animation of document.getAnimations())
    if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
}

/** Runs in the page. */
function layoutFaults(): string[] {
  const { clientWidth: width, clientHeight: height, scrollWidth } = document.documentElement;
  const shown = [...document.querySelectorAll('body *')].filter((element) =>
    element.checkVisibility({ visibilityProperty: true }),
  );
  const called = ({ localName, textContent }: Element) =>
    `<${localName}> "${textContent.trim().replace(/\s+/g, ' ').slice(0, 60)}"`;
  /** The innermost element that passes the right edge of a box: the one to mend. */
  const culprit = (box: Element, edge: number) =>
    shown.findLast((element) => {
      const { left, right } = element.getBoundingClientRect();
      return box.contains(element) && Math.max(right, left + element.scrollWidth) > edge + 1;
    }) ?? box;

  const faults: string[] = [];
  if (scrollWidth > width) faults.push(`${called(culprit(document.body, width))} widens the page`);
  for (const element of shown) {
    const { overflowX, position, scrollSnapType } = getComputedStyle(element);
    const { left, right } = element.getBoundingClientRect();
    // A carousel is meant to move sideways.
    const scrolls = /auto|scroll/.test(overflowX) && scrollSnapType === 'none';
    if (scrolls && element.scrollWidth > element.clientWidth + 1)
      faults.push(`${called(culprit(element, right))} overflows its <${element.localName}>`);
    if (position === 'fixed' && (left < -1 || right > width + 1))
      faults.push(`${called(element)} leaves the screen`);
  }

  // A link inside a sentence is as high as its line.
  for (const target of shown.filter((element) =>
    element.matches('button, summary, a[class], kx-nav a'),
  )) {
    const box = target.getBoundingClientRect();
    if (Math.min(box.width, box.height) < 43.5 && !target.closest('.tappable, .visually-hidden'))
      faults.push(`${called(target)} is too small for a finger: ${box.width} × ${box.height} px`);
  }

  const bar = document.querySelector('kx-nav header');
  if (bar && bar.clientHeight > height / 6) faults.push(`the bar is ${bar.clientHeight} px high`);
  const title = document.querySelector<HTMLElement>('kx-nav .title');
  if (title && title.offsetHeight > 2.5 * parseFloat(getComputedStyle(title).lineHeight))
    faults.push('the title fills the bar');
  if (!document.querySelector('main h1, dialog:modal')) faults.push('the screen has no <h1>');
  if (document.querySelector('kx-nav .title:empty')) faults.push('the screen sends no pageTitle()');
  const heading = document.querySelector('main h1');
  const [inBar, own] = [title, heading].map((one) => one?.textContent.trim());
  if (title?.offsetHeight && heading?.checkVisibility() === false && inBar !== own)
    faults.push(`the bar says "${inBar}", and hides the heading "${own}"`);
  const foot = document.querySelector('main .foot:not(:empty, .page .page *, dialog *)');
  scrollTo(0, 0);
  if (foot && foot.getBoundingClientRect().bottom < height - 1)
    faults.push('the main button is not at the foot');
  // Whatever its text, nobody shall have to look for the answers of a window. A form inside it may have scrolled away.
  const answers = 'dialog:modal > .buttons > button, dialog:modal > .content > .foot > button';
  for (const answer of document.querySelectorAll(answers)) {
    const { top, bottom } = answer.getBoundingClientRect();
    if (answer.checkVisibility() && (top < 0 || bottom > height + 1))
      faults.push(`${called(answer)} is out of sight in its window`);
  }
  return faults;
}

/** Runs in the page. A key that the dictionary lacks shows as it is, also as a placeholder or a spoken name. */
function rawKeys(): string[] {
  const unseen = [...document.querySelectorAll('body *')].flatMap((element) =>
    ['aria-label', 'placeholder', 'alt'].map((name) => element.getAttribute(name) ?? ''),
  );
  const words = [document.title, document.body.textContent, ...unseen].join(' ');
  return words.match(/(?<![\w.])(?!WWW)[A-Z][A-Z_]+(\.[A-Z][A-Z_\d]+)+/g) ?? [];
}

/**
 * Runs in the page. Large text may break anywhere, so a column that is too narrow doesn't overflow: it shows here. A
 * longer word belongs among the LONG_WORDS of the translation.
 */
function squeezedWords(): string[] {
  const faults: string[] = [];
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const range = new Range();
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (!text.parentElement?.checkVisibility({ visibilityProperty: true })) continue;
    for (const { 0: word, index } of text.data.matchAll(/(?<![^\s(/])\p{L}{2,12}(?![^\s)/])/gu)) {
      range.setStart(text, index);
      range.setEnd(text, index + word.length);
      if (new Set([...range.getClientRects()].map(({ top }) => top)).size > 1)
        faults.push(`"${word}" of "${text.data.trim().slice(0, 60)}" is broken for want of room`);
    }
  }
  return faults;
}
