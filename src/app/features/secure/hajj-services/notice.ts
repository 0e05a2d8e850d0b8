import { inject } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { TranslateService } from '@core/text/translate.service';

/** Gives the function that shows a text with "OK" under it. Call it where the component is constructed. */
export function notice(): (key: string, ...args: string[]) => void {
  const modal = inject(CommonModalService);
  const translate = inject(TranslateService);

  return (...words) =>
    modal.showConfirmPopup({
      content: translate.text(...words),
      buttons: { primary: 'COMMON.BUTTON.OK' },
      callback: {},
    });
}
