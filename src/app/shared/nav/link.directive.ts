import { Directive, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { RouteConstant } from '@core/tables/route.constant';
import { NavService } from './nav.service';

/**
 * A link to a screen of the app; the visible address stays as it is. The router's own link works its address out
 * anew with every move, and the bar has twenty. Only the log-out drops entries without a question.
 */
@Directive({
  selector: 'a[kxLink]',
  host: { '[href]': 'kxLink()', '(click)': 'follow($event)' },
})
export class LinkDirective {
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);

  readonly kxLink = input.required<string>();

  protected follow(tap: Event): void {
    tap.preventDefault();
    const address = this.kxLink();
    const move = () => void this.router.navigateByUrl(address, { skipLocationChange: true });
    const isAsked = address !== `${RouteConstant.PUBLIC_LOGOUT}` && address !== this.nav.address();
    if (isAsked) this.nav.leave(move);
    else move();
  }
}
