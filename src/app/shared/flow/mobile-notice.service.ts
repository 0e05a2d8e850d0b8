import { Injectable, inject } from '@angular/core';
import { SharedService } from '@core/shared.service';
import { PopupsService } from '../popups.service';

/** Tells a user without a mobile number that he needs one, and then goes on. */
@Injectable({ providedIn: 'root' })
export class MobileNoticeService {
  private readonly popups = inject(PopupsService);
  private readonly shared = inject(SharedService);

  /** What follows runs at once when there is a number, otherwise after "OK". */
  afterMobileNotice(next: () => void): void {
    if (!this.shared.isMobileNoEmpty()) {
      next();
      return;
    }
    this.popups.tell('COMMON.EMPTY_MOBILE_NO_MESSAGE', next);
  }
}
