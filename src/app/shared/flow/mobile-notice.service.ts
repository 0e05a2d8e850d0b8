import { Injectable, inject } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SharedService } from '@core/shared.service';
import { TranslateService } from '@core/text/translate.service';

/** Tells a user without a mobile number that he needs one, and then goes on. */
@Injectable({ providedIn: 'root' })
export class MobileNoticeService {
  private readonly modal = inject(CommonModalService);
  private readonly shared = inject(SharedService);
  private readonly translate = inject(TranslateService);

  /** What follows runs at once when there is a number, otherwise after "OK". */
  afterMobileNotice(next: () => void): void {
    if (!this.shared.isMobileNoEmpty()) {
      next();
      return;
    }
    this.modal.showConfirmPopup({
      content: this.translate.text('COMMON.EMPTY_MOBILE_NO_MESSAGE'),
      buttons: { primary: 'COMMON.BUTTON.OK' },
      callback: { primary: next },
    });
  }
}
