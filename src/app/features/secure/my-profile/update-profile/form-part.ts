import { Directive, input } from '@angular/core';
import { PARTICULARS, UpdateProfileFormModel } from '@shared/particulars/particulars.records';

/** A section of the input page. All write into one record in place, so each is checked eagerly. */
@Directive()
export abstract class FormPart {
  readonly record = input.required<UpdateProfileFormModel>();

  protected readonly texts = PARTICULARS;
}
