import { Component, computed, input } from '@angular/core';
import { ICONS, IconName } from './icons';

/**
 * A small picture in the colour of the text around it. It says nothing to a screen reader. Drawn in place: a sheet
 * of icons in a file is read anew, into a document of its own, for every screen that uses it.
 */
@Component({
  selector: 'kx-icon',
  template: `
    <svg aria-hidden="true" viewBox="0 0 24 24">
      <path class="lines" [attr.d]="paths()[0]" />
      <path [attr.d]="paths()[1]" />
    </svg>
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }

    svg {
      width: var(--icon-size, 1.5em);
      height: var(--icon-size, 1.5em);
      fill: currentColor;
    }

    .lines {
      fill: none;
      stroke: currentColor;
      stroke-width: 2;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
})
export class IconComponent {
  readonly name = input.required<IconName>();

  protected readonly paths = computed<readonly string[]>(() => ICONS[this.name()]);
}
