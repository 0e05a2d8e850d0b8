import {
  Directive,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
} from '@angular/core';

/**
 * Takes the focus when it appears: for a step that replaces another on the same screen, and with it the button
 * that was pressed. Of a field its control takes it; a text takes it to be read out.
 */
@Directive({ selector: '[kxTakeFocus]' })
export class TakeFocusDirective {
  /** False where the step is there from the start: the focus then belongs to the screen's heading. */
  readonly kxTakeFocus = input(true, { transform: booleanAttribute });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (!this.kxTakeFocus()) return;
      const target = host.querySelector<HTMLElement>('input, textarea, button') ?? host;
      if (target.tabIndex < 0) target.tabIndex = -1;
      target.focus();
      // Not every browser minds the margins of what it gives the focus to.
      target.scrollIntoView({ block: 'nearest' });
    });
  }
}
