/*
 * Shows the form section in which a person declares where else he pays tax. The parent owns the
 * record and passes it with the name of the member for the country, the choices and the keys of
 * the answers. Entries go into that same object, so the class has no outputs.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { OptionModel } from '@core/tables/models';
import { TranslatePipe } from '@core/text/translate.service';
import { FormSectionComponent } from '../form/form-section.component';
import { Member } from '../form/members';
import { OptionComponent, RadioFieldComponent } from '../form/radio-field.component';
import { Holds, SelectFieldComponent } from '../form/select-field.component';
import { TextFieldComponent } from '../form/text-field.component';
import { Declaration } from './particulars-rules';
import { PARTICULARS } from './particulars.records';

/**
 * The least that a record must offer. The country is not among these members, because its name may
 * differ between records; the `country` input names it.
 */
export interface TaxDeclaration {
  declaration?: string | null;
  taxIdentificationNo?: string | null;
}

/** Section H: where else he pays tax, and under which number. */
@Component({
  selector: 'kx-tax-declaration',
  imports: [
    FormSectionComponent,
    OptionComponent,
    RadioFieldComponent,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './tax-declaration.component.html',
})
export class TaxDeclarationComponent<R extends TaxDeclaration> {
  readonly record = input.required<R>();
  /** Holds the country of a foreign taxpayer. */
  readonly country = input.required<Member<R>>();
  readonly countries = input.required<readonly OptionModel[] | undefined>();
  readonly holds = input<Holds>('entry');
  /** Keys of the three answers. */
  readonly answers = input<readonly string[]>(
    [1, 2, 3].map((number) => `${PARTICULARS}.SECTION_H_OPTION_${number}`),
  );
  /**
   * The transform lets a bare `required` attribute count as true.
   */
  readonly required = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  protected readonly texts = PARTICULARS;
  protected readonly Declaration = Declaration;

  /**
   * Gives the generic record its plain type, so that reading the declaration does not depend on R.
   */
  protected declared(): TaxDeclaration {
    return this.record();
  }
}
