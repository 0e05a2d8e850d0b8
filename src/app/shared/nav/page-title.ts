import { effect, inject } from '@angular/core';
import { TranslateService } from '@core/text/translate.service';
import { NavService } from './nav.service';

/**
 * Shows the text of a key as the title of the page, in the current language, for as long as the screen lives.
 * A function gives a title that changes. Call it where the component is constructed.
 */
export function pageTitle(key: string | (() => string)): void {
  const nav = inject(NavService);
  const translate = inject(TranslateService);
  effect(() => {
    // Each move empties the title. Of a frame and its page the page sends its own last.
    nav.address();
    nav.navTitle.set(translate.text(typeof key === 'string' ? key : key()));
  });
}
