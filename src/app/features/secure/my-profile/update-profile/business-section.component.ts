/*
 * Declares the section for the company: the record and the texts come from FormPart, and
 * isBusinessOwner is a member because a template reaches only its class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FORM_KIT } from '@shared/form/form-kit';
import { isBusinessOwner } from '@shared/particulars/coded-members';
import { FormPart } from './form-part';

/** Section C: his company, if he owns one. */
@Component({
  selector: 'kx-business-section',
  imports: [FORM_KIT],
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './business-section.component.html',
})
export class BusinessSectionComponent extends FormPart {
  protected readonly isBusinessOwner = isBusinessOwner;
}
