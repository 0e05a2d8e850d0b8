/*
 * Drives guardTaps with made-up events on a clock that moves only when a test taps. The guard is
 * started once, and what it remembers lasts from case to case, so before each one the page is
 * drawn anew and a first tap lands on "Next". A case may then change the page, lets the observers
 * run, and taps again; a tap counts when its events have not been cancelled.
 */
import { Injector, runInInjectionContext } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { guardTaps } from './tap-guard';

const screens = new Subject<NavigationEnd>();
/**
 * Never set back, since the guard keeps times from earlier cases. Both performance.now and the
 * events' timeStamp follow it, so the guard can compare them.
 */
let now = 0;

interface Tap {
  /** In ms, since whatever came before. */
  after: number;
  on?: string;
  x?: number;
  /**
   * The guard takes the kind of pointer from pointerdown. A voice tap sends none and has a detail
   * of 0.
   */
  by?: 'touch' | 'mouse' | 'voice';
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
function tap({ after, on, x = 100, by = 'touch', detail = 1 }: Tap): boolean[] {
  now += after;
  const options = {
    bubbles: true,
    cancelable: true,
    clientX: x,
    detail: by === 'voice' ? 0 : detail,
  };
  if (by !== 'voice') touch(by);
  return ['mousedown', 'click'].map(
    (type) => !send(new MouseEvent(type, options), on).defaultPrevented,
  );
}

const rename = () => (find('#next').textContent = 'Submit');
const move = () => (find('#next').getBoundingClientRect = () => new DOMRect(0, 50));
const add = () => document.body.insertAdjacentHTML('beforeend', '<button id="new">Delete</button>');
const slip = () => {
  add();
  touch();
  send(new PointerEvent('pointercancel', { bubbles: true }));
};
const openScreen = () => screens.next(new NavigationEnd(1, '/', '/'));
const openWindow = () => find('dialog').toggleAttribute('open');
const touchWithTwo = () => {
  touch();
  touch();
  openScreen();
};
/**
 * The tap on the loader renews the time and place of the last tap, but not what it hit. A tap 500
 * ms later is 1400 ms after "Next", beyond the 1250 limit, and is still compared with that button.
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
    runInInjectionContext(Injector.create({ providers }), guardTaps);
  });

  beforeEach(() => {
    vi.spyOn(performance, 'now').mockImplementation(() => now);
    document.body.innerHTML = `
      <button id="next">Next</button>
      <button id="clear">Clear</button>
      <dialog></dialog>`;
    // Far beyond both the 400 and the 1250 ms, so it counts whatever the case before has left, and
    // makes the new "Next" the thing last hit.
    tap({ after: 10_000 });
  });

  // On #new, 1200 ms is within the 1250 of a second tap and 1300 is not; x 150 lies 50 px from the
  // first tap at 100, past the 40 px of a finger. After a window opens, 350 ms is too soon and 450
  // is enough, as the limit is 400.
  it.each<[string, Tap, boolean, (() => void)?]>([
    ['the same button', { after: 100 }, true],
    ['another that stood there', { after: 100, on: '#clear' }, true],
    ['one that has come', { after: 1200, on: '#new' }, false, add],
    ['one that has come, later', { after: 1300, on: '#new' }, true, add],
    ['one that has come elsewhere', { after: 100, on: '#new', x: 150 }, true, add],
    ['one that has come, after a touch that was no tap', { after: 600, on: '#new' }, false, slip],
    ['the same button with other words', { after: 1200 }, false, rename],
    ['the same button at another place', { after: 1200 }, false, move],
    ['the like button of a new window', { after: 1200 }, false, openWindow],
    ['what only just came with a window', { after: 350, x: 300 }, false, openWindow],
    ['a window, in time', { after: 450, x: 300 }, true, openWindow],
    ['what only just came with a screen', { after: 350, x: 300 }, false, openScreen],
    ['what has come under the loader, after a tap on it', { after: 500, on: '#new' }, false, load],
    ['the same button, after a tap on the loader', { after: 500 }, true, load],
    [
      'anything, by voice, after two fingers at once',
      { after: 10, by: 'voice' },
      true,
      touchWithTwo,
    ],
    ['anything, with a mouse', { after: 10, by: 'mouse' }, true, openWindow],
    ['what has come, with a double click', { after: 90, by: 'mouse', detail: 2 }, false, rename],
  ])('%s: %j counts: %s', async (_, second, counts, between) => {
    between?.();
    // Mutation observers report in a microtask. Without this turn the guard would not know of an
    // opened window before the second tap.
    await Promise.resolve();
    expect(tap(second)).toEqual([counts, counts]);
  });
});
