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
import { Field } from './field';
import { HintComponent } from './hint.component';

let count = 0;

/** How a field is drawn: label, star and hint over its controls, and its messages under them. */
@Component({
  selector: 'kx-labelled',
  imports: [HintComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @let field = this.field();
    <ng-template #name>
      <span [innerHTML]="field.label() | translate"></span>
      @if (field.hasMark()) {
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
    @if (field.hint(); as hint) {
      <kx-hint [text]="hint" [about]="field.label()" />
    }
    <div class="messages" aria-live="polite" [id]="messagesId">
      @for (line of field.said(); track $index) {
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
      margin-bottom: var(--space-1);
      padding: 0;
      font-weight: 600;
    }

    kx-hint {
      position: absolute;
      inset: 0 0 auto auto;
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
  host: { '[class.hinted]': 'field().hint()' },
})
export class LabelledComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly field = input.required<Field>();
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });
  /** The label stands behind the control, as for a tick. */
  readonly beside = input(false, { transform: booleanAttribute });

  protected readonly messagesId = `messages-${count++}`;
  protected readonly look = computed(() => (this.field().quiet() ? 'visually-hidden' : 'label'));
  private readonly speaks = computed(() => this.field().said().length > 0);

  constructor() {
    // The controls are other templates' elements, so no binding reaches them.
    afterRenderEffect((ended) => {
      const isWrong = this.field().isWrong();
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
