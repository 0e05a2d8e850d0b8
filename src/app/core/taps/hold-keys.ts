/**
 * Keeps all keys from the page; the function that it gives ends this and puts the focus back. Making the page inert
 * would also stop a screen that opens meanwhile from placing the focus.
 */
export function holdKeys(): () => void {
  const held = new AbortController();
  const options = { capture: true, signal: held.signal };
  let place: HTMLElement | undefined;

  // The keyboard of a phone sends no keys that could be stopped: it needs a box without the focus.
  const notePlace = (element: EventTarget | null): void => {
    if (!(element instanceof HTMLElement)) return;
    place = element;
    if (element.matches('input, textarea'))
      queueMicrotask(() => held.signal.aborted || blurUnnoticed(element));
  };

  addEventListener('keydown', swallow, options);
  addEventListener('focusin', ({ target }) => notePlace(target), options);
  document.body.setAttribute('aria-disabled', 'true');
  notePlace(document.activeElement);

  return () => {
    held.abort();
    document.body.removeAttribute('aria-disabled');
    if (document.activeElement === document.body) place?.focus({ preventScroll: true });
  };
}

/** The user has not left the box, so it must not begin to tell him what it lacks. */
function blurUnnoticed(box: HTMLElement): void {
  const done = new AbortController();
  for (const type of ['blur', 'focusout'])
    addEventListener(type, swallow, { capture: true, signal: done.signal });
  box.blur();
  // Text would still go to where the caret stands. The box remembers the place.
  getSelection()?.removeAllRanges();
  done.abort();
}

/** Nobody hears of it. */
export function swallow(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
