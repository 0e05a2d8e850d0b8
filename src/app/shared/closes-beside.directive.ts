import { Directive, ElementRef, inject } from '@angular/core';

/** A tap beside the window does what Escape and the Back key do. Only new browsers have this of their own. */
@Directive({ selector: 'dialog[kxClosesBeside]', host: { '(click)': 'leave($event.target)' } })
export class ClosesBesideDirective {
  private readonly dialog = inject<ElementRef<HTMLDialogElement>>(ElementRef).nativeElement;

  protected leave(tapped: EventTarget | null): void {
    if (tapped !== this.dialog) return;
    if (this.dialog.dispatchEvent(new Event('cancel', { cancelable: true }))) this.dialog.close();
  }
}
