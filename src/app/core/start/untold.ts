import { inject } from '@angular/core';
import { CommonModalService } from '../popups/common-modal.service';
import { clearKeystore, findInKeystore } from '../session/keystore';
import { KeystoreKey } from '../tables/codes';
import { TranslateService } from '../text/translate.service';

/** For whoever finds the app started anew, because the phone has ended it while he was at his bank. */
export async function tellUntold(): Promise<void> {
  const modal = inject(CommonModalService);
  const translate = inject(TranslateService);
  const untold = await findInKeystore(KeystoreKey.UNTOLD);
  if (!untold) return;
  clearKeystore(KeystoreKey.UNTOLD);
  // His finger may have logged him in before he has read it.
  modal.showErrorPopup(translate.text(untold), true);
}
