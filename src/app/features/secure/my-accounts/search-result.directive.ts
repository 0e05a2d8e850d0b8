import { Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';

/**
 * Brings the user to each new result of a search: on a phone it would stand unseen below the form. Its heading, or the
 * sentence that there is nothing, is read out.
 */
@Directive({ selector: '[kxSearchResult]' })
export class SearchResultDirective {
  readonly kxSearchResult = input.required<object>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      this.kxSearchResult();
      const words = host.querySelector<HTMLElement>('h3, p');
      if (words) words.tabIndex = -1;
      words?.focus({ preventScroll: true });
      host.scrollIntoView({ block: 'start' });
    });
  }
}
