/*
 * Binds the signals of a Field to `kx-labelled` and projects the control into it, so a template
 * only has to supply the control. It keeps no state: faults and lines are worked out in Field and
 * show up here as its signals change. A hint lies over the top right corner, and `--hint` is 0
 * without one.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { Field } from './field';
import { HintComponent } from './hint.component';
import { LabelledComponent } from './labelled.component';

/** Draws a field around its control, for the kit's own templates. */
@Component({
  selector: 'kx-field-frame',
  imports: [HintComponent, LabelledComponent],
  template: `
    @let field = this.field();
    <kx-labelled
      [label]="field.label()"
      [mark]="field.hasMark()"
      [required]="field.required()"
      [quiet]="field.quiet()"
      [group]="group()"
      [beside]="beside()"
      [lines]="field.said()"
      [wrong]="field.isWrong()"
      [style.--hint]="field.hint() ? 'var(--touch)' : 0"
    >
      <ng-content />
      <ng-container words><ng-content select="[words]" /></ng-container>
      @if (field.hint(); as hint) {
        <kx-hint [text]="hint" [about]="field.label()" />
      }
    </kx-labelled>
  `,
  styles: `
    kx-labelled {
      position: relative;
    }

    kx-hint {
      position: absolute;
      inset: 0 0 auto auto;
    }
  `,
})
export class FieldFrameComponent {
  /**
   * The field component itself, as FieldComponent passes `this`.
   */
  readonly field = input.required<Field>();
  readonly group = input(false, { transform: booleanAttribute });
  readonly beside = input(false, { transform: booleanAttribute });
}
