import { Component, input } from '@angular/core';

/** A picture of the icon sheet, in the colour of the text around it. It says nothing to a screen reader. */
@Component({
  selector: 'kx-icon',
  template: `<svg aria-hidden="true"><use [attr.href]="'assets/icon/ui.svg#' + name()" /></svg>`,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }

    svg {
      width: var(--icon-size, 1.5em);
      height: var(--icon-size, 1.5em);
    }
  `,
})
export class IconComponent {
  readonly name = input.required<string>();
}
