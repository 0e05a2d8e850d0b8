import { Component, computed, input } from '@angular/core';
import { IconComponent } from '../icon.component';
import { IconName } from '../icons';
import { Outcome } from './outcome';

const ICONS: Readonly<Record<Outcome, IconName>> = {
  success: 'success',
  processing: 'clock',
  failed: 'error',
  unknown: 'warning',
};

/** The head of an acknowledgement: how it ended, in colour, with a picture and in words, which are announced. */
@Component({
  selector: 'kx-outcome',
  imports: [IconComponent],
  host: { role: 'alert', '[class]': 'outcome()' },
  template: `
    <kx-icon [name]="icon()" />
    <h1 class="always" [innerHTML]="heading()"></h1>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-2);
      padding: var(--space-5) var(--space-4);
      border-radius: var(--radius-large);
      background: var(--tone-tint, var(--surface));
      text-align: center;
      overflow-wrap: anywhere;
    }

    kx-icon {
      color: var(--tone);
      font-size: 2rem;
    }

    h1 {
      color: var(--tone);
    }
  `,
})
export class OutcomeComponent {
  readonly outcome = input.required<Outcome>();
  /** May hold markup. */
  readonly heading = input.required<string>();
  protected readonly icon = computed(() => ICONS[this.outcome()]);
}
