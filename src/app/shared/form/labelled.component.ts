import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

let count = 0;

/** Controls with a label, the mark of a mandatory one, and lines that say what is wrong. The login uses it: keep it small. */
@Component({
  selector: 'kx-labelled',
  imports: [NgTemplateOutlet, TranslatePipe],
  template: `
    <ng-template #name>
      @let text = label() | translate;
      <!-- The sanitizer is slow for eighty labels, and few have markup. -->
      @if (text.includes('<') || text.includes('&')) {
        <span [innerHTML]="text"></span>
      } @else {
        <span>{{ text }}</span>
      }
      @if (mark()) {
        <span class="mark" aria-hidden="true">&nbsp;*</span>
      }
    </ng-template>
    <ng-template #control><ng-content /></ng-template>

    @if (group()) {
      <fieldset>
        <legend [class]="look()"><ng-container [ngTemplateOutlet]="name" /></legend>
        <ng-container [ngTemplateOutlet]="control" />
      </fieldset>
    } @else if (beside()) {
      <label class="choice">
        <ng-container [ngTemplateOutlet]="control" />
        <span><ng-container [ngTemplateOutlet]="name" /><ng-content select="[words]" /></span>
      </label>
    } @else {
      <label>
        <span [class]="look()"><ng-container [ngTemplateOutlet]="name" /></span>
        <ng-container [ngTemplateOutlet]="control" />
      </label>
    }
    <ng-content select="kx-hint" />
    <div class="messages" aria-live="polite" [id]="messagesId">
      @for (line of lines(); track $index) {
        <p>{{ line }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    .label {
      display: block;
      width: 100%;
      margin-bottom: var(--space-1);
      padding: 0;
      font-weight: 600;
    }

    :host(.hinted) > * > .label,
    :host(.hinted) > .choice {
      min-height: var(--touch);
      margin: 0;
      padding-inline-end: var(--touch);
      align-content: center;
    }

    .mark,
    .messages {
      color: var(--bad);
    }

    .messages p {
      margin-top: var(--space-1);
      font-size: var(--text-small);
    }
  `,
})
export class LabelledComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Dictionary key; its text may hold markup. */
  readonly label = input.required<string>();
  readonly mark = input(false, { transform: booleanAttribute });
  /** The label is only spoken. */
  readonly quiet = input(false, { transform: booleanAttribute });
  readonly lines = input<readonly string[]>([]);
  /** Where the lines don't tell: a fault without words, or words that are only a warning. */
  readonly wrong = input<boolean>();
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });
  /** The label stands behind the control, as for a tick. */
  readonly beside = input(false, { transform: booleanAttribute });

  protected readonly messagesId = `messages-${count++}`;
  protected readonly look = computed(() => (this.quiet() ? 'visually-hidden' : 'label'));
  private readonly speaks = computed(() => this.lines().length > 0);

  constructor() {
    // The controls are other templates' elements, so no binding reaches them.
    afterRenderEffect((ended) => {
      const isWrong = this.wrong() ?? this.speaks();
      if (!isWrong && !this.speaks()) return;
      const controls = Array.from(this.host.querySelectorAll('input, textarea, button.control'));
      for (const control of controls) {
        if (control.closest('kx-labelled, dialog') !== this.host) continue;
        const before = control.getAttribute('aria-describedby');
        control.setAttribute('aria-describedby', `${this.messagesId} ${before ?? ''}`.trim());
        if (isWrong) control.setAttribute('aria-invalid', 'true');
        ended(() => {
          control.removeAttribute('aria-invalid');
          if (before) control.setAttribute('aria-describedby', before);
          else control.removeAttribute('aria-describedby');
        });
      }
    });
  }
}
