/*
 * Lists every form of `eforms` as a menu entry leading to its input screen, and ends the draft of
 * `FilledForms` as soon as the menu is built.
 */
import { Component, inject } from '@angular/core';
import { RouteConstant } from '@core/tables/route.constant';
import { Drafts } from '@shared/flow/drafts';
import { MenuFrame, MenuFrameComponent } from '@shared/flow/menu-frame.component';
import { eforms } from './eforms';
import { FilledForms } from './filled-forms';

/** The menu of the forms. Whoever comes back to it starts afresh. */
@Component({
  selector: 'kx-eformsapplication',
  imports: [MenuFrameComponent],
  template: `<kx-menu-frame [frame]="menu" />`,
})
export class EformsApplicationComponent {
  protected readonly menu: MenuFrame = {
    address: RouteConstant.PUBLIC_EFORMS_APPLICATION,
    title: 'PUBLIC.EFORMS_APPLICATION.TITLE',
    entries: eforms.map(({ id, input }) => ({
      name: `PUBLIC.EFORMS_APPLICATION.${id}`,
      address: input,
    })),
  };

  constructor() {
    // A field initialiser or constructor is where `inject` may run; called later, in an event
    // handler say, it would throw.
    inject(Drafts).end(FilledForms);
  }
}
