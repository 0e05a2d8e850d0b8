import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

/** In ms: nobody reacts sooner to what has come. */
const REACTION = 400;
/** In ms and px: a tap so soon and so near belongs to the one before it. */
const SECOND_TAP = 1250;
const FINGER = 40;

/**
 * A finger that taps twice hits what has come in the meantime. So a tap counts only
 * - once a screen, a window or the loader has been there, or been gone, for long enough to be seen;
 * - if it hits the same thing as the one just before it at the same spot.
 *
 * It is for fingers, and for the second click of a double click. Start it before anybody else listens to clicks.
 */
export function guardTaps(): void {
  let pointer: PointerEvent | undefined;
  let changedAt = -REACTION;
  /** The last tap that counted, and what it has hit. */
  let last: { time: number; x: number; y: number } | undefined;
  let hit: Element | undefined;
  let words: string | undefined;

  /** What comes with another screen or window is another thing, even where it is drawn with the same button. */
  const noteNew = (): void => {
    changedAt = performance.now();
    hit = undefined;
  };
  inject(Router).events.subscribe((event) => event instanceof NavigationEnd && noteNew());
  new MutationObserver((changes) => {
    for (const { target } of changes)
      if (target instanceof HTMLDialogElement) noteNew();
      else if (target === document.body) changedAt = performance.now();
  }).observe(document, { subtree: true, attributeFilter: ['open', 'aria-disabled'] });

  addEventListener('pointerdown', (event) => (pointer = event), true);
  // Whoever has typed or scrolled in between has seen what is there.
  for (const type of ['keydown', 'pointercancel'])
    addEventListener(type, () => (pointer = last = undefined), true);

  addEventListener(
    'click',
    (event) => {
      // Keys, screen readers and the label that passes a tap on to its box come without a pointer of their own.
      if (!pointer) return;
      const { timeStamp, pointerType } = pointer;
      pointer = undefined;
      const { clientX: x, clientY: y } = event;
      const tap = { time: event.timeStamp, x, y };
      if (document.body.ariaDisabled) {
        // The loader stands: the tap was for what she has tapped before.
        last = tap;
        return;
      }

      const target = controlAt(event.target as Element);
      const text = target.textContent + target.ariaLabel;
      const isSecond =
        last && timeStamp - last.time < SECOND_TAP && Math.hypot(x - last.x, y - last.y) < FINGER;
      const isMeant =
        timeStamp - changedAt > REACTION && (!isSecond || (target === hit && text === words));
      if (isMeant || (pointerType === 'mouse' && event.detail < 2)) {
        last = tap;
        hit = target;
        words = text;
      } else {
        event.preventDefault();
        event.stopImmediatePropagation();
      }
    },
    true,
  );
}

/** A label and its box are one. */
function controlAt(target: Element): Element {
  const control = target.closest('a, button, input, label, summary') ?? target;
  return (control instanceof HTMLLabelElement && control.control) || control;
}
