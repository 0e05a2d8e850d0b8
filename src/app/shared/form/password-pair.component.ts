/*
 * Draws two password inputs from one computed list of fields and binds them straight to members of
 * the record. Each rule depends on something outside its own control: the first on the user name
 * and the length limits, the second on the first control's value. Angular reruns a control's
 * validators only for that control, so typing in either field and a change of the component's
 * inputs both go through `checkAgain`, which judges the two anew.
 */
import { Component, OnChanges, computed, inject, input, viewChildren } from '@angular/core';
import { FormsModule, NgModel, ValidatorFn, Validators } from '@angular/forms';
import { InitService } from '@core/start/init.service';
import { TranslatePipe } from '@core/text/translate.service';
import { FieldMessages } from './fault-texts';
import { FieldComponent } from './field.component';
import { JOINS_FORM } from './record-field';
import { SecretDirective } from './secret.directive';
import { RuleDirective } from './validators';

/** At least three of the four kinds: capital, small letter, digit, anything else. */
const PATTERN =
  '^((?=.*?[A-Z])(?=.*?[a-z])(?=.*?[0-9])|(?=.*?[A-Z])(?=.*?[a-z])(?=.*?[^a-zA-Z0-9])|(?=.*?[A-Z])(?=.*?[0-9])(?=.*?[^a-zA-Z0-9])|(?=.*?[a-z])(?=.*?[0-9])(?=.*?[^a-zA-Z0-9])).*$';

interface PasswordField {
  /** The record's member. */
  name: string;
  label: string;
}

interface CheckedField extends PasswordField {
  rule: ValidatorFn;
  messages: FieldMessages;
}

/** A new password and its repetition. They join the form around them and write straight into the record. */
@Component({
  selector: 'kx-password-pair',
  imports: [FieldComponent, FormsModule, RuleDirective, SecretDirective, TranslatePipe],
  viewProviders: [JOINS_FORM],
  template: `
    <div id="password-hint" class="soft small">
      {{ 'COMMON.TOOLTIP.PASSWORD' | translate }}
      <ul>
        @for (kind of kinds; track kind) {
          <li>{{ 'COMMON.TOOLTIP.' + kind | translate }}</li>
        }
      </ul>
    </div>
    <!-- A browser keeps a password without a name as everybody's. -->
    <input hidden autocomplete="username" [value]="username() ?? ''" />
    @for (field of fields(); track field.name) {
      <kx-field [label]="field.label" mark [messages]="field.messages">
        <input
          type="password"
          [name]="field.name"
          [(ngModel)]="values()[field.name]"
          (ngModelChange)="checkAgain()"
          required
          [minlength]="limits().minLength"
          [kxRule]="field.rule"
          [attr.aria-describedby]="$first ? 'password-hint' : null"
          [placeholder]="'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: [field.label]"
          autocomplete="new-password"
          autocapitalize="off"
        />
      </kx-field>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PasswordPairComponent implements OnChanges {
  private readonly init = inject(InitService);

  readonly password = input.required<PasswordField>();
  readonly confirmation = input.required<PasswordField>();
  /** The record that holds both in clear; the screen sends them encrypted. */
  readonly record = input.required<object>();
  /** The password must be another word than this. */
  readonly username = input<string>();

  protected readonly limits = computed(() => this.init.passwordLimits());
  /**
   * The template assigns into this very object, so the screen's record changes in place and no
   * signal tells of it.
   */
  protected readonly values = computed(() => this.record() as Record<string, unknown>);
  /**
   * Endings of the dictionary keys for the hint. They name the four kinds that `PATTERN` tells
   * apart, of which three are enough, so a change to one list must be made in the other.
   */
  protected readonly kinds = [
    'UPPERCASE_CHARACTER',
    'LOWERCASE_CHARACTER',
    'NUMBER',
    'SPECIAL_CHARACTER',
  ];
  /**
   * The password must stay first, because `differs` takes the first control as the one to compare
   * with. The rules are declared further down; that works because a computed runs only when it is
   * first read, after the fields are set. `minlength: null` keeps the repetition from reporting a
   * short password a second time.
   */
  protected readonly fields = computed((): CheckedField[] => [
    {
      ...this.password(),
      rule: this.isNoPassword,
      messages: { pattern: 'INVALID_PASSWORD_FORMAT', isUsername: 'PASSWORD_SAME_AS_USERNAME' },
    },
    {
      ...this.confirmation(),
      rule: this.differs,
      messages: { minlength: null, differs: 'PASSWORD_NOT_MATCH' },
    },
  ]);
  private readonly models = viewChildren(NgModel);

  ngOnChanges(): void {
    // Before the view exists `models()` is empty, and this does nothing.
    this.checkAgain();
  }

  /** Each field is right or wrong by what stands elsewhere. */
  protected checkAgain(): void {
    for (const { control } of this.models()) control.updateValueAndValidity();
  }

  /** `maxlength` would cut it, unseen behind its dots. */
  private readonly isNoPassword: ValidatorFn = (control) => ({
    ...Validators.pattern(PATTERN)(control),
    ...(control.value && control.value === this.username()
      ? { isUsername: true }
      : Validators.maxLength(this.limits().maxLength)(control)),
  });

  /**
   * An empty repetition gets no fault here, so that `required` alone speaks. With `Ab#456` first
   * and `Ab#457` second the result is `differs`; correcting either one clears it, since
   * `checkAgain` runs for both.
   */
  private readonly differs: ValidatorFn = ({ value }) =>
    value && value !== this.models()[0].control.value ? { differs: true } : null;
}
