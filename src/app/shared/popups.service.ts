import { Injectable, inject } from '@angular/core';
import { CommonModalService } from '@core/popups/common-modal.service';
import { TransactionStatusModel } from '@core/tables/models';
import { TranslateService } from '@core/text/translate.service';

/** A dictionary key, alone or with its arguments. */
type Words = string | readonly [key: string, ...args: string[]];

const OK = { primary: 'COMMON.BUTTON.OK' };

/** The popups that most screens need. One with a title or with other buttons is made with `CommonModalService`. */
@Injectable({ providedIn: 'root' })
export class PopupsService {
  private readonly modal = inject(CommonModalService);
  private readonly translate = inject(TranslateService);

  /** A question with "Yes" and "No". */
  ask(words: Words, yes: () => void, no?: () => void): void {
    this.modal.showConfirmPopup({
      content: this.text(words),
      callback: { primary: yes, secondary: no },
    });
  }

  /** Whether entries may be lost. The main answer keeps them. */
  askToLeave(words: Words, leave: () => void): void {
    this.modal.showConfirmPopup({
      content: this.text(words),
      buttons: { primary: 'COMMON.BUTTON.NO', secondary: 'COMMON.BUTTON.YES' },
      callback: { secondary: leave },
    });
  }

  /** A notice with "OK". Like a question, it ends with its screen. */
  tell(words: Words): void {
    this.modal.showConfirmPopup({
      content: this.text(words),
      buttons: OK,
      callback: {},
    });
  }

  /** A notice that something waits for. */
  async tellAndWait(words: Words): Promise<void> {
    await this.modal.ask({ content: this.text(words), buttons: OK });
  }

  /** Stays until it was read, wherever the app leads him; `outlivesLogin`: also when his login ends before. */
  showError(words: Words, outlivesLogin?: boolean): void {
    this.modal.showErrorPopup(this.text(words), outlivesLogin);
  }

  /** Why an accepted reply says "failed"; the general error where it gives no reason. */
  showRefusal({ errorCode, errorMsg }: TransactionStatusModel = {}): void {
    this.modal.showErrorPopup({ error: errorCode, error_description: errorMsg });
  }

  private text(words: Words): string {
    return typeof words === 'string' ? this.translate.text(words) : this.translate.text(...words);
  }
}
