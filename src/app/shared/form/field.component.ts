import { Component, booleanAttribute, contentChild, input } from '@angular/core';
import { NgControl } from '@angular/forms';
import { Field } from './field';
import { LabelledComponent } from './labelled.component';

/** Label and messages around a control with `ngModel` that the kit has no field for. */
@Component({
  selector: 'kx-field',
  imports: [LabelledComponent],
  template: `<kx-labelled [field]="this" [group]="group()"><ng-content /></kx-labelled>`,
})
export class FieldComponent extends Field {
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });

  protected readonly model = contentChild(NgControl);
}
