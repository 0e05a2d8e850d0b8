import { Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';

/** Brings the user to each new result of a search: on a phone it would stand unseen below the form. */
@Directive({ selector: '[kxSearchResult]', host: { tabindex: '-1', style: 'outline: none' } })
export class SearchResultDirective {
  readonly kxSearchResult = input.required<object>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      this.kxSearchResult();
      host.focus({ preventScroll: true });
      host.scrollIntoView({ block: 'start' });
    });
  }
}
