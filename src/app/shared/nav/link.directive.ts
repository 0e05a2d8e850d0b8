import { Directive, inject, input } from '@angular/core';
import { Router } from '@angular/router';

/**
 * A link to a screen of the app; the visible address stays as it is. The router's own link works its address out
 * anew with every move, and the bar has twenty.
 */
@Directive({
  selector: 'a[kxLink]',
  host: { '[href]': 'kxLink()', '(click)': 'follow($event)' },
})
export class LinkDirective {
  private readonly router = inject(Router);

  readonly kxLink = input.required<string>();

  protected follow(tap: Event): void {
    tap.preventDefault();
    void this.router.navigateByUrl(this.kxLink(), { skipLocationChange: true });
  }
}
