import { FormsModule } from '@angular/forms';
import { AccountFieldComponent } from './account-field.component';
import { AddressComponent } from './address.component';
import { AmountFieldComponent } from './amount-field.component';
import { DateBoxesComponent } from './date-boxes.component';
import { DateFieldComponent } from './date-field.component';
import { FieldComponent } from './field.component';
import { FindComponent } from './find.component';
import { FormFootComponent } from './form-foot.component';
import { FormSectionComponent } from './form-section.component';
import { ShownFieldsDirective } from './kept-entries';
import { MaskedFieldComponent } from './masked-field.component';
import { OptionComponent, RadioFieldComponent } from './radio-field.component';
import { SelectFieldComponent } from './select-field.component';
import { StateBranchComponent } from './state-branch.component';
import { TextFieldComponent } from './text-field.component';
import { TickFieldComponent } from './tick-field.component';

/** What a form's template needs, as one entry of its `imports`. */
export const FORM_KIT = [
  AccountFieldComponent,
  AddressComponent,
  AmountFieldComponent,
  DateBoxesComponent,
  DateFieldComponent,
  FieldComponent,
  FindComponent,
  FormFootComponent,
  FormSectionComponent,
  FormsModule,
  MaskedFieldComponent,
  OptionComponent,
  RadioFieldComponent,
  SelectFieldComponent,
  ShownFieldsDirective,
  StateBranchComponent,
  TextFieldComponent,
  TickFieldComponent,
] as const;

// The compiler takes the pieces from where a screen took the list.
export {
  AccountFieldComponent,
  AddressComponent,
  AmountFieldComponent,
  DateBoxesComponent,
  DateFieldComponent,
  FieldComponent,
  FindComponent,
  FormFootComponent,
  FormSectionComponent,
  FormsModule,
  MaskedFieldComponent,
  OptionComponent,
  RadioFieldComponent,
  SelectFieldComponent,
  ShownFieldsDirective,
  StateBranchComponent,
  TextFieldComponent,
  TickFieldComponent,
};
