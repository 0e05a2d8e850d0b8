import { browser } from './platform/abilities';

const ALLOWED = ['http:', 'https:', 'tel:', 'mailto:', 'market:', 'itms-apps:', 'geo:', 'maps:'];

/**
 * The only way out of the app: web, telephone, mail, store and map addresses, nothing else. "_blank" shows a page
 * inside the app, "_system" hands the address to the phone.
 */
export function openExternal(address: string, target: '_blank' | '_system' = '_blank'): void {
  // Letters name the web as people do. Left as it is, "www.velmora.example" would be a page of the app.
  const whole = address.replace(/^\s*(?=www\.)/i, 'https://');
  const { protocol, href } = new URL(whole, document.baseURI);
  if (ALLOWED.includes(protocol)) browser.open(href, target);
  else console.info('An address was not opened: its kind is not allowed.');
}

/** Listens to the taps of the whole page. Followed by the browser, a link inside a text would replace the app. */
export function openTappedLink(tap: MouseEvent): void {
  const link = (tap.target as Element).closest<HTMLAnchorElement>('a[href], area[href]');
  // The app's own links have been followed already.
  if (!link || tap.defaultPrevented) return;
  tap.preventDefault();
  const address = link.getAttribute('href') ?? '';
  if (!/^(#|$)/.test(address))
    openExternal(address, link.target === '_system' ? '_system' : '_blank');
}
