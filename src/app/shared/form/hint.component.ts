/*
 * Shows a small button that opens a layer with a translated explanation. `isOpen` is the only
 * state: a click sets it, and the layer's `closed` event takes it back. `about` names the subject
 * in both the layer's heading and the button's spoken label, while `text` fills the layer.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { LayerComponent } from '../layer.component';
import { withoutMarkup } from './fault-texts';

/** An explanation behind a small button. Never inside a `<label>`, which would take the tap for its control. */
@Component({
  selector: 'kx-hint',
  imports: [LayerComponent, TranslatePipe],
  template: `
    <button
      type="button"
      aria-haspopup="dialog"
      [attr.aria-label]="spoken()"
      (click)="isOpen.set(true)"
    >
      <span [class]="sign() === '?' ? 'round' : 'small'">{{ sign() }}</span>
    </button>
    <kx-layer [open]="isOpen()" [heading]="heading()" (closed)="isOpen.set(false)">
      <div [innerHTML]="text() | translate"></div>
    </kx-layer>
  `,
  styles: `
    :host {
      flex: none;
      font-weight: 400;
      font-size: var(--text-body);
    }

    button {
      display: inline-grid;
      place-items: center;
      min-width: var(--touch);
      min-height: var(--touch);
      padding: 0;
      border: 0;
      background: none;
      color: var(--brand);
    }

    .round {
      width: 26px;
      font-weight: 700;
      font-size: 17px;
      line-height: 26px;
      border-radius: 50%;
      box-shadow: 0 0 0 1.5px;
    }
  `,
})
export class HintComponent {
  private readonly translate = inject(TranslateService);

  /** Dictionary key; its text may hold markup. */
  readonly text = input.required<string>();
  /** Key of what is explained. */
  readonly about = input.required<string>();
  /**
   * Also picks the look: '?' gets the round frame.
   */
  readonly sign = input<'?' | '(info)'>('?');

  /**
   * Must follow the layer when it closes; left at true, the next click would change nothing.
   */
  protected readonly isOpen = signal(false);
  /**
   * Markup is taken out here, while the explanation itself is drawn as HTML.
   */
  protected readonly heading = computed(() => withoutMarkup(this.translate.text(this.about())));
  /**
   * Needed because the sign alone doesn't tell a screen reader what is explained.
   */
  protected readonly spoken = computed(() =>
    withoutMarkup(this.translate.text('COMMON.LABEL.INFO_ABOUT', this.about())),
  );
}
