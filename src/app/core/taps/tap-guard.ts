import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { swallow } from './hold-keys';

/** In ms: nobody reacts sooner to what has come. */
const REACTION = 400;
/** In ms and px: a tap so soon after another, and so near, may be meant for what lay there before. */
const SECOND_TAP = 1250;
const FINGER = 40;
/** In px: no keyboard is lower, and no address bar that hides is as high. */
const KEYBOARD = 100;

const CONTROLS = 'a, button, input, label';

/**
 * A finger that taps twice hits what has come in the meantime. So a tap always counts on what stood there at the tap
 * before: the same thing, at the same place, with the same words. Anything else must have been there for long enough to
 * be seen, and takes no second tap.
 *
 * It is for fingers, for the second click of a double click, and for Enter that is held down. Start it before anybody
 * else listens to clicks.
 */
export function guardTaps(): void {
  let pointer = new PointerEvent('pointerdown');
  /** How each control looks: taken while the finger still rests on the glass, so that the tap needn't wait. */
  let seen = new Map<Element, string>();
  /** The last tap that counted, and how each control looked then. */
  let last: MouseEvent | undefined;
  let looks = new Map<Element, string>();
  let counts = true;

  let changedAt = -REACTION;
  /** It can be seen once it is drawn. On a slow phone that alone may take as long as a reaction. */
  const noteChange = (): void => {
    changedAt = Infinity;
    requestAnimationFrame(() => requestAnimationFrame(() => (changedAt = performance.now())));
  };
  /** Another screen or window may be drawn with the same buttons. */
  const noteNew = (): void => {
    noteChange();
    looks.clear();
  };
  inject(Router).events.subscribe((event) => event instanceof NavigationEnd && noteNew());
  new MutationObserver(noteNew).observe(document, { subtree: true, attributeFilter: ['open'] });
  // The loader.
  new MutationObserver(noteChange).observe(document.body, { attributeFilter: ['aria-disabled'] });
  // A keyboard that closes moves the page.
  const view = window.visualViewport as VisualViewport;
  let { height } = view;
  view.addEventListener('resize', () => {
    // It may come in steps.
    if (Math.abs(view.height - height) < KEYBOARD) return;
    noteChange();
    ({ height } = view);
  });

  addEventListener(
    'pointerdown',
    (event) => {
      pointer = event;
      seen = new Map([...document.querySelectorAll(CONTROLS)].map((one) => [one, lookOf(one)]));
    },
    true,
  );

  // A finger's tap gives this too, and no other touch does. It moves the focus, and the click follows at once.
  addEventListener(
    'mousedown',
    (event) => {
      if (document.body.ariaDisabled) {
        // The loader stands: the tap was for what she has tapped before.
        last = event;
        return;
      }
      // Screen readers, voice and switch control don't count their clicks.
      const isFinger = event.detail > (pointer.pointerType === 'mouse' ? 1 : 0);
      const control = (event.target as Element).closest(CONTROLS);
      const isSecond =
        last &&
        pointer.timeStamp - last.timeStamp < SECOND_TAP &&
        Math.hypot(event.clientX - last.clientX, event.clientY - last.clientY) < FINGER;
      // A double click on a text selects it.
      const stoodThere = control
        ? looks.get(control) === lookOf(control)
        : event.target === last?.target;
      counts = !isFinger || stoodThere || (!isSecond && pointer.timeStamp - changedAt > REACTION);
      if (!counts) return event.preventDefault();
      last = event;
      looks = seen;
    },
    true,
  );
  // A reader's click comes without a pointer, and through the loader.
  const isVain = ({ detail }: MouseEvent): boolean =>
    !!document.body.ariaDisabled || (!counts && detail > 0);
  addEventListener('click', (event) => isVain(event) && swallow(event), true);

  // A held key is one press, whatever comes under it. Only a text of several lines takes more.
  const isHeld = ({ key, repeat, target }: KeyboardEvent): boolean =>
    key === 'Enter' && repeat && !(target instanceof HTMLTextAreaElement);
  addEventListener('keydown', (event) => isHeld(event) && swallow(event), true);
}

/** Its place, its words, and whether it is covered. What can't be seen can't be tapped next, and isn't looked at. */
function lookOf(control: Element): string {
  const box = control.getBoundingClientRect();
  if (box.bottom <= 0 || box.top >= innerHeight || box.right <= 0) return '';
  const top = document.elementFromPoint(box.x + box.width / 2, box.y + box.height / 2);
  return JSON.stringify([box, control.textContent, control.ariaLabel, control.contains(top)]);
}
