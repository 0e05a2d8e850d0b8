import { ChangeDetectionStrategy, Component, booleanAttribute, input, signal } from '@angular/core';
import { TranslatePipe } from '@core/text/translate.service';
import { DateBoxesComponent, DateParts } from '../form/date-boxes.component';
import { OptionComponent, RadioFieldComponent } from '../form/radio-field.component';
import { TextFieldComponent } from '../form/text-field.component';
import { ApplicantIdentity, beginsWithBirthDate } from './application';

/** Keys inside `family`, which also has NAME, DOB, DOB_INVALID and the four answers. */
export interface IdentityTexts {
  family: string;
  name: string;
  /** What the messages call the name. */
  nameCalled: string;
  birthCertificate: string;
  number: string;
  /** What the message for an empty number calls it. */
  numberCalled: string;
  mismatch: string;
  religion: string;
  citizen: string;
}

/** Who applies for an account. Its content follows the identity number. */
@Component({
  selector: 'kx-applicant-identity',
  imports: [
    DateBoxesComponent,
    OptionComponent,
    RadioFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  // The record changes in place.
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './applicant-identity.component.html',
  styles: `
    :host {
      display: contents;
    }

    .mismatch p {
      margin-top: var(--space-1);
      color: var(--bad);
      font-size: var(--text-small);
    }
  `,
})
export class ApplicantIdentityComponent {
  readonly record = input.required<ApplicantIdentity>();
  readonly texts = input.required<IdentityTexts>();
  /** A child needs a birth certificate and a real day of birth, but no answer on religion and citizenship. */
  readonly child = input(false, { transform: booleanAttribute });
  /** Nothing can be typed. */
  readonly disabled = input(false);

  protected birthDate: DateParts | null = null;
  /** The number doesn't fit the date. That stops nobody. */
  protected readonly icDobMismatch = signal(false);

  /** For Clear, which the fields don't tell. */
  clear(): void {
    this.birthDate = null;
    this.icDobMismatch.set(false);
  }

  protected validateDOBIC(number: string): void {
    if (this.birthDate?.every(Boolean))
      this.icDobMismatch.set(!beginsWithBirthDate(number, this.birthDate));
  }
}
