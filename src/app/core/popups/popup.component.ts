import { Component, ElementRef, computed, effect, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '../text/translate.service';
import { CommonModalService } from './common-modal.service';

const ANSWERED = 'answered';
/** In ms: nobody has read a window sooner. */
const READ = 1000;

/** The one popup window: a notice with "OK", or a question with its own buttons. */
@Component({
  selector: 'kx-popup',
  imports: [TranslatePipe],
  host: { '(keydown)': 'guard($event)' },
  template: `
    <dialog #dialog (cancel)="dismiss($event)" (close)="keepOpen()" aria-labelledby="popup-name">
      @if (modal.popup(); as popup) {
        <div #text class="text" tabindex="0">
          @if (popup.title) {
            <h2 id="popup-name" [innerHTML]="popup.title"></h2>
          }
          <div [id]="popup.title ? 'popup-rest' : 'popup-name'" [innerHTML]="popup.body"></div>
          <div id="popup-countdown">{{ popup.countdown }}</div>
        </div>
        <div class="buttons">
          @let buttons =
            popup.buttons ?? { primary: 'COMMON.BUTTON.YES', secondary: 'COMMON.BUTTON.NO' };
          @if (buttons.secondary; as label) {
            <!-- The focus is for the answer that changes nothing. -->
            <button
              type="button"
              class="secondary"
              [attr.autofocus]="popup.callback.primary && ''"
              (click)="answer('secondary')"
            >
              {{ label | translate }}
            </button>
          }
          <button type="button" class="primary" autofocus (click)="answer('primary')">
            {{ buttons.primary | translate }}
          </button>
        </div>
      }
    </dialog>
  `,
  styleUrl: './popup.component.scss',
})
export class PopupComponent {
  protected readonly modal = inject(CommonModalService);
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');
  private readonly text = viewChild<ElementRef<HTMLElement>>('text');
  /** When the last key came that was meant for the page, or the window itself. */
  private typedAt = 0;

  constructor() {
    // A countdown goes on telling its text, and stays the same popup.
    const answers = computed(() => this.modal.popupIsShown() && this.modal.popup()?.callback);
    effect(() => {
      const shown = answers();
      const { nativeElement: dialog } = this.dialog();
      // Once this redraw is done, the buttons are there and the focus has somewhere to go.
      queueMicrotask(() => {
        if (dialog.open) dialog.close();
        if (shown) this.open(dialog);
      });
    });
  }

  /** Closes at once, so that the page can be used before the next redraw. */
  protected answer(button: 'primary' | 'secondary'): void {
    const { nativeElement: dialog } = this.dialog();
    // A window that fades out can still be tapped, and the next popup may be waiting.
    if (!dialog.open) return;
    dialog.close(ANSWERED);
    this.modal.answer(button);
  }

  /** The phone's Back key, or Escape: closes an error that there was time to read. The rest waits for its answer. */
  protected dismiss(event: Event): void {
    event.preventDefault();
    const isRead = event.timeStamp - this.typedAt >= READ;
    if (isRead && this.modal.popupIsShown() === 'error') this.answer('primary');
  }

  /** The browser may close a window against our will. */
  protected keepOpen(): void {
    const { nativeElement: dialog } = this.dialog();
    if (this.modal.popupIsShown() && !dialog.open && dialog.returnValue !== ANSWERED)
      dialog.showModal();
  }

  /** Whoever types on has not seen the window yet: neither his blank nor his Tab must find a button. */
  protected guard(event: KeyboardEvent): void {
    if (!this.modal.popup()?.isUnexpected) return;
    const { key, timeStamp } = event;
    if (key.length === 1 && key !== ' ') {
      this.text()?.nativeElement.focus();
      this.typedAt = timeStamp;
    } else if (timeStamp - this.typedAt < READ) event.preventDefault();
  }

  /**
   * What fits is told with the name. A longer text is read from its beginning, not from the button at its end. The focus
   * is there as well where a key may come that was meant for the page.
   */
  private open(dialog: HTMLDialogElement): void {
    dialog.returnValue = '';
    dialog.showModal();
    const text = this.text()?.nativeElement as HTMLElement;
    const tooSmall = [dialog, text].filter((box) => box.scrollHeight > box.clientHeight);
    dialog.setAttribute('aria-describedby', tooSmall.length ? '' : 'popup-rest popup-countdown');
    if (tooSmall.length || this.modal.popup()?.isUnexpected) text.focus();
    this.typedAt = performance.now();
    for (const box of tooSmall) box.scrollTop = 0;
  }
}
