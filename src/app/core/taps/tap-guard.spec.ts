/*
 * Checks which second taps guardTaps lets through. Its listeners are put on the shared page once;
 * before each case a first tap lands on "Next", then something may change and be drawn, and the
 * second tap counts if none of its events was prevented. Time is a variable here: it stamps the
 * events and answers performance.now, and frames wait in a list until draw() runs them.
 */
import { Injector, runInInjectionContext } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { guardTaps } from './tap-guard';

const screens = new Subject<NavigationEnd>();
const frames: FrameRequestCallback[] = [];
const view = Object.assign(new EventTarget(), { height: 500 });
/**
 * Runs on through all cases and is never set back, as the guard keeps its last tap and last change
 * between them.
 */
let now = 0;

/** Until what has changed can be seen. */
function draw(lasts = 0): void {
  now += lasts;
  // A frame may ask for another: the guard takes a change as drawn in the second of two nested
  // frames. Until then no wait is long enough.
  while (frames.length) frames.shift()?.(now);
}

interface Tap {
  /** In ms, since whatever came before. */
  after: number;
  /** In ms, until the finger is lifted. */
  lasts?: number;
  /** In ms, how long the phone takes to draw what has changed before. */
  drawing?: number;
  on?: string;
  /**
   * The first tap is at 100, so 150 lies 50 px away, beyond the 40 px within which a tap is a
   * second one.
   */
  x?: number;
  /** What a screen reader taps has no pointer; voice control only clicks. */
  by?: 'touch' | 'mouse' | 'reader' | 'voice';
  detail?: number;
}

const find = (selector: string) => document.querySelector(selector) as HTMLElement;

function send(event: Event, on = '#next'): Event {
  Object.defineProperty(event, 'timeStamp', { value: now });
  find(on).dispatchEvent(event);
  return event;
}

const touch = (pointerType = 'touch') =>
  send(new PointerEvent('pointerdown', { bubbles: true, pointerType }));

/** Whether it counts, and may take the focus. */
function tap({ after, lasts = 0, on, x = 100, by = 'touch', detail = 1 }: Tap): boolean[] {
  now += after;
  const hasPointer = by === 'touch' || by === 'mouse';
  if (hasPointer) touch(by);
  // The guard reckons from when the pointer went down: after 350 ms, a press of 200 ms more is
  // still too soon.
  now += lasts;
  const options = { bubbles: true, cancelable: true, clientX: x, detail: hasPointer ? detail : 0 };
  const types = by === 'voice' ? ['click'] : ['mousedown', 'click'];
  return types.map((type) => !send(new MouseEvent(type, options), on).defaultPrevented);
}

const rename = () => (find('#next').textContent = 'Submit');
const relabel = () => (find('#next').ariaLabel = 'Delete Rosnah');
const move = () => (find('#next').getBoundingClientRect = () => new DOMRect(0, 50));
const uncover = () => (document.elementFromPoint = () => find('#next'));
const add = () => document.body.insertAdjacentHTML('beforeend', '<button id="new">Delete</button>');
const openScreen = () => screens.next(new NavigationEnd(1, '/', '/'));
const openWindow = () => find('dialog').toggleAttribute('open');
/**
 * The touch takes a new look at the controls, the added button included, but without a mousedown
 * the next tap isn't compared with it.
 */
const slip = () => {
  add();
  touch();
  send(new PointerEvent('pointercancel', { bubbles: true }));
};
const closeKeyboard = () => {
  view.height += 300;
  view.dispatchEvent(new Event('resize'));
};
const stand = () => (document.body.ariaDisabled = 'true');
const touchWithTwo = () => {
  touch();
  touch();
  openScreen();
};
/**
 * Refused at 100 ms, so it mustn't make the new button familiar: 900 ms later the first tap, 1000
 * ms ago, still decides.
 */
const tapInVain = () => {
  add();
  tap({ after: 100, on: '#new' });
};
/**
 * The tap on the loader becomes the last one but leaves the known looks alone. So 500 ms later the
 * new button is refused as a second tap, though the first is 1400 ms ago, while "Next" still
 * counts.
 */
const load = () => {
  add();
  document.body.ariaDisabled = 'true';
  tap({ after: 900 });
  document.body.ariaDisabled = null;
};

describe('A tap after another on "Next"', () => {
  beforeAll(() => {
    const providers = [{ provide: Router, useValue: { events: screens } }];
    vi.stubGlobal('visualViewport', view);
    // Records the listeners, so that the function returned below, which Vitest runs after the last
    // case, can take them away.
    const listen = vi.spyOn(globalThis, 'addEventListener');
    runInInjectionContext(Injector.create({ providers }), guardTaps);
    const listeners = [...listen.mock.calls];
    // The tests of other files tap on the same page.
    return () => listeners.forEach((listener) => removeEventListener(...listener));
  });

  beforeEach(() => {
    vi.spyOn(performance, 'now').mockImplementation(() => now);
    vi.spyOn(globalThis, 'requestAnimationFrame').mockImplementation((frame) => frames.push(frame));
    // In sight.
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 99, 44));
    document.body.innerHTML = `
      <button id="next">Next</button>
      <button id="clear">Clear</button>
      <dialog></dialog>`;
    tap({ after: 10_000 });
  });

  afterEach(() => {
    document.elementFromPoint = () => null;
    document.body.ariaDisabled = null;
  });

  // 1200 and 1300 lie on either side of the 1250 ms for a second tap, 350 and 450 of the 400 ms
  // for a reaction. At x 300 a tap is too far off to be a second one, so the reaction time alone
  // decides about what is new.
  it.each<[string, Tap, boolean, (() => void)?]>([
    ['the same button', { after: 100 }, true],
    ['another that stood there', { after: 100, on: '#clear' }, true],
    ['one that has come', { after: 1200, on: '#new' }, false, add],
    ['one that has come, later', { after: 1300, on: '#new' }, true, add],
    ['one that has come elsewhere', { after: 100, on: '#new', x: 150 }, true, add],
    ['one that has come, after a touch that was no tap', { after: 600, on: '#new' }, false, slip],
    ['one that has come, after a tap in vain', { after: 900, on: '#new' }, false, tapInVain],
    ['the same button with other words', { after: 1200 }, false, rename],
    ['the same button with another spoken name', { after: 1200 }, false, relabel],
    ['the same button at another place', { after: 1200 }, false, move],
    ['what a menu has covered', { after: 1200 }, false, uncover],
    ['the like button of a new window', { after: 1200 }, false, openWindow],
    ['what only just came with a window', { after: 350, x: 300 }, false, openWindow],
    ['a window, in time', { after: 450, x: 300 }, true, openWindow],
    ['a window, too soon but slowly', { after: 350, lasts: 200, x: 300 }, false, openWindow],
    ['what only just came with a screen', { after: 350, x: 300 }, false, openScreen],
    ['a screen that is drawn late', { drawing: 600, after: 350, x: 300 }, false, openScreen],
    ['what only just came with a reply', { after: 350, on: '#new', x: 300 }, false, load],
    ['what came with a reply, soon after', { after: 500, on: '#new' }, false, load],
    [
      'what a keyboard that closes brings there',
      { after: 350, on: '#new', x: 300 },
      false,
      () => {
        add();
        closeKeyboard();
      },
    ],
    ['what stays there meanwhile', { after: 350, on: '#clear', x: 300 }, true, closeKeyboard],
    ['the same button, after a tap on the loader', { after: 100 }, true, load],
    ['nothing, by voice, while the loader stands', { after: 900, by: 'voice' }, false, stand],
    ['anything, by voice, after a tap in vain', { after: 10, by: 'voice' }, true, tapInVain],
    ['anything, with a screen reader', { after: 10, by: 'reader' }, true, touchWithTwo],
    ['anything, with a mouse', { after: 10, by: 'mouse' }, true, openWindow],
    ['what has come, with a double click', { after: 90, by: 'mouse', detail: 2 }, false, rename],
  ])('%s: %j counts: %s', async (_, second, counts, between) => {
    // Mutation observers report in a microtask, so one must pass before the drawing; otherwise no
    // frame would be waiting yet.
    between?.();
    await Promise.resolve();
    draw(second.drawing);
    // Where there is a mousedown, it must agree with the click: a mixed pair fails either way.
    expect(new Set(tap(second))).toEqual(new Set([counts]));
  });
});
