import { Directive, ElementRef, inject } from '@angular/core';

/** A tap beside the window does what Escape and the Back key do. Only new browsers have this of their own. */
@Directive({
  selector: 'dialog[kxClosesBeside]',
  host: { '(pointerdown)': 'look($event)', '(click)': 'leave($event.target)' },
})
export class ClosesBesideDirective {
  private readonly dialog = inject<ElementRef<HTMLDialogElement>>(ElementRef).nativeElement;
  /** Where the finger came down. An empty part of the window, too, is the `<dialog>` itself. */
  private isBeside = false;

  protected look({ clientX: x, clientY: y }: PointerEvent): void {
    const { left, right, top, bottom } = this.dialog.getBoundingClientRect();
    this.isBeside = x < left || x > right || y < top || y > bottom;
  }

  protected leave(tapped: EventTarget | null): void {
    if (tapped !== this.dialog || !this.isBeside) return;
    if (this.dialog.dispatchEvent(new Event('cancel', { cancelable: true }))) this.dialog.close();
  }
}
