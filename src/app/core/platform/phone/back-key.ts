import { App } from '@capacitor/app';

/** The window on top: no other, and nothing below it, can be hit. */
const topWindow = (): HTMLDialogElement | undefined =>
  [...document.querySelectorAll<HTMLDialogElement>('dialog:modal')].find((dialog) => {
    const { left, top, width } = dialog.getBoundingClientRect();
    return dialog.contains(document.elementFromPoint(left + width / 2, top + 1));
  });

/**
 * Does what Escape does, and tells whether anything was open to take it. A key that a script presses reaches the
 * app's own listeners only, so the browser's part, with its menus and windows, is done here.
 */
function escape(): boolean {
  // The loader holds the page: nothing under it can be closed.
  if (document.body.ariaDisabled) return false;
  const dialog = topWindow();
  const menu = (dialog ?? document).querySelector<HTMLElement>(':popover-open:not(.loader-bg)');
  if (menu) menu.hidePopover();
  else if (dialog) {
    // A question refuses this and stays.
    if (dialog.dispatchEvent(new Event('cancel', { cancelable: true }))) dialog.close();
  } else {
    const key = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true });
    (document.activeElement ?? document).dispatchEvent(key);
    return key.defaultPrevented;
  }
  return true;
}

/** Android's Back key. With nothing open the app steps aside and keeps running, so nothing entered is lost. */
export async function listenToBackKey(): Promise<void> {
  await App.addListener('backButton', () => {
    if (!escape()) void App.minimizeApp();
  });
}
