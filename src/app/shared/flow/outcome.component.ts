import { Component, booleanAttribute, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { IconComponent } from '../icon.component';
import { IconName } from '../icons';
import { Outcome, outcomeWords } from './outcome';

const ICONS: Readonly<Record<Outcome, IconName>> = {
  success: 'success',
  processing: 'clock',
  failed: 'error',
  unknown: 'warning',
};

/**
 * The head of an acknowledgement: how it ended, in colour, with a picture and in words. All is announced but the page's
 * heading, which the focus tells.
 */
@Component({
  selector: 'kx-outcome',
  imports: [IconComponent, TranslatePipe],
  host: { '[class]': 'outcome()' },
  template: `
    <kx-icon [name]="icon()" />
    @let text = words() ?? usualWords() | translate;
    @if (isHeading()) {
      <h1 class="always" [innerHTML]="text"></h1>
    }
    <div role="alert">
      @if (!isHeading()) {
        <h2 [innerHTML]="text"></h2>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host,
    div {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-2);
    }

    :host {
      padding: var(--space-5) var(--space-4);
      border-radius: var(--radius-large);
      background: var(--tone-tint, var(--surface));
      text-align: center;
      overflow-wrap: anywhere;
    }

    div:empty {
      display: none;
    }

    kx-icon {
      color: var(--tone);
      font-size: 2rem;
    }

    :is(h1, h2) {
      color: var(--tone);
      font-size: var(--text-title);
      line-height: 1.25;
    }
  `,
})
export class OutcomeComponent {
  readonly outcome = input.required<Outcome>();
  /** Dictionary key, where it has words of its own. */
  readonly words = input<string>();
  /** The page has no other heading. Without this its own names the topic. */
  readonly isHeading = input(false, { transform: booleanAttribute });
  protected readonly icon = computed(() => ICONS[this.outcome()]);
  protected readonly usualWords = computed(() => outcomeWords(this.outcome()));
}
