import { NgTemplateOutlet } from '@angular/common';
import { Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';

/** Controls with a label, the mark of a mandatory one, and lines that say what is wrong. */
@Component({
  selector: 'kx-labelled',
  imports: [NgTemplateOutlet, TranslatePipe],
  template: `
    <ng-template #name>
      <span [innerHTML]="label() | translate"></span>
      @if (mark()) {
        <span class="mark" aria-hidden="true"> *</span>
      }
    </ng-template>
    <ng-template #control><ng-content /></ng-template>

    @if (group()) {
      <fieldset>
        <legend class="label"><ng-container [ngTemplateOutlet]="name" /></legend>
        <ng-container [ngTemplateOutlet]="control" />
      </fieldset>
    } @else {
      <label>
        <span [class]="quiet() ? 'visually-hidden' : 'label'"
          ><ng-container [ngTemplateOutlet]="name"
        /></span>
        <ng-container [ngTemplateOutlet]="control" />
      </label>
    }
    <div class="messages" aria-live="polite">
      @for (line of lines(); track $index) {
        <p>{{ line }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      scroll-margin-top: calc(var(--bar-height) + var(--space-4));
    }

    .label {
      display: block;
      margin-bottom: var(--space-1);
      padding: 0;
      font-weight: 600;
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
  /** Dictionary key; its text may hold markup. */
  readonly label = input.required<string>();
  readonly mark = input(false, { transform: booleanAttribute });
  /** What stands beside the control says its name already: the label is only spoken. */
  readonly quiet = input(false, { transform: booleanAttribute });
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });
  readonly lines = input<readonly string[]>([]);
}
