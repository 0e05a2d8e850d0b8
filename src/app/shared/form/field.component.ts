import { Component, booleanAttribute, contentChild, input } from '@angular/core';
import { NgControl } from '@angular/forms';
import { Field } from './field';
import { FieldFrameComponent } from './field-frame.component';

/** Label and messages around a control with `ngModel` that the kit has no field for. */
@Component({
  selector: 'kx-field',
  imports: [FieldFrameComponent],
  template: `<kx-field-frame [field]="this" [group]="group()"><ng-content /></kx-field-frame>`,
})
export class FieldComponent extends Field {
  /** Several controls under one label. */
  readonly group = input(false, { transform: booleanAttribute });

  override readonly whole = input(false, { transform: booleanAttribute });

  protected readonly model = contentChild(NgControl);
}
