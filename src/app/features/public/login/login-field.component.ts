import { Component, computed, inject, input, model, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@core/text/translate.service';
import { Faults, faultTexts } from '@shared/form/fault-texts';
import { LabelledComponent } from '@shared/form/labelled.component';
import { RestrictedText, selectFilledIn, selectUnread } from '@shared/form/typed-text';

interface Limits {
  minLength: number;
  maxLength: number;
}

function lengthFaults(text: string, { minLength, maxLength }: Limits): Faults {
  if (!text) return { required: true };
  if (text.length < minLength) return { minlength: { requiredLength: minLength } };
  return text.length > maxLength ? { maxlength: { requiredLength: maxLength } } : {};
}

export const fits = (text: string, limits: Limits): boolean =>
  !Object.keys(lengthFaults(text, limits)).length;

/**
 * The user name or the password. This is the first screen: it does without the forms package, which is half as
 * large as all its own code.
 */
@Component({
  selector: 'kx-login-field',
  imports: [LabelledComponent, RestrictedText, TranslatePipe],
  template: `
    <kx-labelled [label]="label()" mark [lines]="lines()">
      <input
        [id]="isPassword() ? 'password' : 'user-id'"
        [type]="isPassword() ? 'password' : 'text'"
        #box
        [name]="name()"
        [(value)]="value"
        (input)="visited.set(true); selectFilledIn(box, $event)"
        (focus)="selectUnread(box, refused())"
        (click)="selectUnread(box, refused())"
        (blur)="visited.set(true)"
        [readOnly]="locked()"
        [limit]="isPassword() ? null : limits().maxLength"
        [appRestrictInputTo]="locked() ? undefined : keep()"
        [placeholder]="'COMMON.PLACEHOLDER.PLEASE_ENTER' | translate: [label()]"
        autocomplete="off"
        autocapitalize="off"
        autocorrect="off"
        spellcheck="false"
      />
    </kx-labelled>
  `,
})
export class LoginFieldComponent {
  private readonly translate = inject(TranslateService);

  readonly name = input.required<'username' | 'password'>();
  readonly value = model.required<string>();
  readonly limits = input.required<Limits>();
  /** Pattern of the characters that it takes; none takes all. */
  readonly keep = input<string>();
  /** Filled in by the app, and right as it stands. */
  readonly locked = input(false);

  /** Stays in the box, and is selected when that is entered: the right one takes its place. */
  readonly refused = input<string>();

  protected readonly selectFilledIn = selectFilledIn;
  protected readonly selectUnread = selectUnread;
  protected readonly isPassword = computed(() => this.name() === 'password');
  protected readonly label = computed(() => `PUBLIC.LOGIN.${this.name().toUpperCase()}`);
  /** The user has changed or left it: from now on it says what is wrong. */
  protected readonly visited = signal(false);
  protected readonly lines = computed(() =>
    this.visited() && !this.locked()
      ? faultTexts(this.translate, this.label(), lengthFaults(this.value(), this.limits()))
      : [],
  );
}
