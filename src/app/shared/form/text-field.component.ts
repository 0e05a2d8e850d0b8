import { Component, computed, input } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { TranslatePipe } from '@core/text/translate.service';
import { FieldMessages } from './fault-texts';
import { FieldComponent } from './field.component';
import { RestrictInputDirective } from './restrict-input.directive';
import { EmailValidatorDirective } from './validators';

/** One line of text that the user types into a member of a record. */
export interface TextField {
  /** The record's member. */
  name: string;
  /** Dictionary key of the label; its text may hold markup. */
  label: string;
  /** The same name as plain text, for the placeholder and the messages. */
  plain?: string;
  /** What the empty field asks for, where that is not its own name. */
  asksFor?: string;
  /** What stands beside the field says its name already: the label is only spoken. */
  quiet?: boolean;
  required?: boolean;
  /** The red star, where it does not follow `required`. */
  mark?: boolean;
  min?: number;
  max?: number;
  /** Pattern of the characters that are kept (`KEEP`). */
  keep?: string;
  capitals?: boolean;
  /** The quotes that phone keyboards write are sent as apostrophes; see `straightenQuotes`. */
  straightQuotes?: boolean;
  /** Pattern of the whole value. */
  pattern?: string;
  /** "number" and "tel" bring up digits; "email" is checked as an address. */
  kind?: 'text' | 'email' | 'tel' | 'number';
  messages?: FieldMessages;
}

/** A row of a form, written as data. It joins the form around it and writes straight into the record. */
@Component({
  selector: 'kx-text-field',
  imports: [
    EmailValidatorDirective,
    FieldComponent,
    FormsModule,
    RestrictInputDirective,
    TranslatePipe,
  ],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    @let field = this.field();
    @let plain = field.plain ?? field.label;
    <kx-field
      [label]="field.label"
      [name]="plain"
      [mark]="field.mark ?? !!field.required"
      [quiet]="field.quiet"
      [messages]="field.messages ?? {}"
    >
      <input
        [type]="field.kind === 'email' ? 'email' : 'text'"
        [attr.inputmode]="inputMode()"
        [name]="field.name"
        [(ngModel)]="values()[field.name]"
        [disabled]="disabled()"
        [required]="!!field.required"
        [minlength]="field.min ?? null"
        [maxlength]="field.max ?? null"
        [pattern]="field.pattern ?? ''"
        [email]="field.kind === 'email'"
        [appEmailValidator]="field.kind === 'email'"
        [appRestrictInputTo]="field.keep"
        [capitals]="field.capitals"
        [straightQuotes]="field.kind === 'email'"
        [placeholder]="'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: [field.asksFor ?? plain]"
        autocomplete="off"
        [attr.autocapitalize]="field.capitals ? 'characters' : 'off'"
        autocorrect="off"
        spellcheck="false"
      />
    </kx-field>
  `,
})
export class TextFieldComponent {
  readonly field = input.required<TextField>();
  /** The record that is sent. */
  readonly record = input.required<object>();
  readonly disabled = input(false);
  protected readonly values = computed(() => this.record() as Record<string, unknown>);

  protected readonly inputMode = computed(
    () =>
      ({ text: null, email: 'email', tel: 'tel', number: 'numeric' })[this.field().kind ?? 'text'],
  );
}
