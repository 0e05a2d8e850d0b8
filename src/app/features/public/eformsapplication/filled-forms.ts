import { signal } from '@angular/core';
import { EForm } from './eform';
import { FormRecord, membersIn } from './items/form-items';

/** A form as its three screens share it. */
export class FilledForm {
  /** One object from first to last, since what a choice has hidden comes back with it; each reply is told anew. */
  readonly record = signal<FormRecord>({}, { equal: () => false });
  /** The server has accepted the form. An opened one may have a record already, of presets alone. */
  isChecked = false;

  constructor(private readonly form: EForm) {}

  /** What the form's own controls have written. */
  entries(): FormRecord {
    const record = this.record();
    const written = membersIn(this.form.sections).filter((name) => name in record);
    return Object.fromEntries(written.map((name) => [name, record[name]]));
  }

  /** What the server adds while somebody fills in the form, such as a list. What he has entered stays his. */
  add(reply: FormRecord): void {
    this.record.set(Object.assign(this.record(), reply, this.entries()));
  }

  /** The server's reply takes the place of all values. */
  take(reply: FormRecord): void {
    const record = this.record();
    for (const member of Object.keys(record)) delete record[member];
    this.record.set(Object.assign(record, reply));
  }
}

/** The forms that a visitor fills in. */
export class FilledForms {
  private readonly forms = new Map<EForm, FilledForm>();

  of(form: EForm): FilledForm {
    const filled = this.forms.get(form) ?? new FilledForm(form);
    this.forms.set(form, filled);
    return filled;
  }
}
