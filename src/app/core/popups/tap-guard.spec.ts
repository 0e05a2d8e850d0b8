import { Injector, runInInjectionContext } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { guardTaps } from './tap-guard';

const screens = new Subject<NavigationEnd>();
let now = 0;

interface Tap {
  /** In ms, since whatever came before. */
  after: number;
  on?: string;
  x?: number;
  by?: 'touch' | 'mouse' | 'key';
  detail?: number;
}

/** Whether it counts. */
function tap({ after, on = '#next', x = 100, by = 'touch', detail = 1 }: Tap): boolean {
  now += after;
  const options = { bubbles: true, cancelable: true, clientX: x, detail };
  const events = [new MouseEvent('click', options)];
  if (by !== 'key')
    events.unshift(new PointerEvent('pointerdown', { ...options, pointerType: by }));
  const target = document.querySelector(on);
  for (const event of events) {
    Object.defineProperty(event, 'timeStamp', { value: now });
    target?.dispatchEvent(event);
  }
  return !events.at(-1)?.defaultPrevented;
}

const find = (selector: string) => document.querySelector(selector) as HTMLElement;
const rename = () => (find('#next').textContent = 'Submit');
const openScreen = () => screens.next(new NavigationEnd(1, '/', '/'));
const openWindow = () => find('dialog').toggleAttribute('open');
const load = () => {
  document.body.ariaDisabled = 'true';
  tap({ after: 900 });
  document.body.ariaDisabled = null;
};

describe('A tap after another on "Next"', () => {
  beforeAll(() => {
    const providers = [{ provide: Router, useValue: { events: screens } }];
    runInInjectionContext(Injector.create({ providers }), guardTaps);
  });

  beforeEach(() => {
    vi.spyOn(performance, 'now').mockImplementation(() => now);
    document.body.innerHTML = `
      <button id="next">Next</button>
      <button id="clear">Clear</button>
      <label><input type="checkbox" /><span>I agree</span></label>
      <dialog></dialog>`;
    tap({ after: 10_000 });
  });

  it.each<[string, Tap, boolean, (() => void)?]>([
    ['the same button', { after: 100 }, true],
    ['another button in its place', { after: 1200, on: '#clear' }, false],
    ['another button, later', { after: 1300, on: '#clear' }, true],
    ['another button elsewhere', { after: 100, on: '#clear', x: 150 }, true],
    ['the same button with other words', { after: 1200 }, false, rename],
    ['the like button of a new window', { after: 1200 }, false, openWindow],
    ['what only just came with a window', { after: 350, x: 300 }, false, openWindow],
    ['a window, in time', { after: 450, x: 300 }, true, openWindow],
    ['what only just came with a screen', { after: 350, x: 300 }, false, openScreen],
    ['what the loader has covered, after a tap on it', { after: 500, on: '#clear' }, false, load],
    ['the same button, after a tap on the loader', { after: 500 }, true, load],
    ['anything, with a key', { after: 10, on: '#clear', by: 'key' }, true, openWindow],
    ['anything, with a mouse', { after: 10, on: '#clear', by: 'mouse' }, true, openWindow],
    ['another button, double', { after: 90, on: '#clear', by: 'mouse', detail: 2 }, false],
  ])('%s: %j counts: %s', async (_, second, counts, between) => {
    between?.();
    await Promise.resolve();
    expect(tap(second)).toBe(counts);
  });

  it('ticks a box by its label, and may take the tick back', () => {
    const box = find('input') as HTMLInputElement;
    expect(tap({ after: 2000, on: 'span' })).toBe(true);
    expect(box.checked).toBe(true);
    expect(tap({ after: 200, on: 'input' })).toBe(true);
    expect(box.checked).toBe(false);
  });
});
