import { ElementRef, inject } from '@angular/core';

/**
 * Keeps the second half of a double tap from a component's buttons: the first half has put them where another one was.
 * Call it where the component is constructed.
 */
export function ignoreDoubleTaps(): void {
  const { nativeElement: host } = inject<ElementRef<HTMLElement>>(ElementRef);
  const ignore = (tap: MouseEvent) => {
    if (tap.detail < 2) return;
    tap.preventDefault();
    tap.stopPropagation();
  };
  host.addEventListener('click', ignore, { capture: true });
}
