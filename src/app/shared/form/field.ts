import {
  Directive,
  ElementRef,
  Signal,
  afterRenderEffect,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { NgControl } from '@angular/forms';
import { TranslateService } from '@core/text/translate.service';
import { Faults, FieldMessages, faultTexts } from './fault-texts';
import { goToField, keepFocusInSight } from './form-errors';

/** What every field has: a label, and lines that say what is wrong once the user has been there. */
@Directive({ host: { class: 'field', '(input)': 'goOn()' } })
export abstract class Field {
  protected readonly translate = inject(TranslateService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Dictionary key; its text may hold markup. */
  readonly label = input.required<string>();
  /** Key by which the messages and the placeholder name the field, where the label won't do. */
  readonly called = input<string>();
  /** The red star. A field of a record has it while it is required, unless this says otherwise. */
  readonly mark = input(undefined, {
    transform: (mark: boolean | '' | undefined) => (mark === '' ? true : mark),
  });
  /** What stands beside the control says its name already: the label is only spoken. */
  readonly quiet = input(false, { transform: booleanAttribute });
  /** Key of an explanation behind a "?" beside the label. */
  readonly hint = input<string>();
  readonly messages = input<FieldMessages>();
  /** Faults that only the screen can see. They make the form invalid; `messages` has their texts. */
  readonly faults = input<Readonly<Record<string, boolean>>>();
  /** Key of a line that stands there at once, alone, and stops nobody. */
  readonly warning = input<string | null>();

  /** Half of it is no fault while it is being typed, also again, only once it was left. */
  readonly whole: Signal<boolean> = signal(false);

  protected abstract readonly model: Signal<NgControl | undefined>;
  /** What this kind of field says where `messages` is silent. */
  protected readonly ownMessages: Signal<FieldMessages> = signal({});

  private readonly changes = signal(0);
  private readonly state = computed(() => {
    this.changes();
    const { errors, enabled, dirty, touched } = this.model()?.control ?? {};
    return { errors, enabled, dirty, touched };
  });
  private readonly found = computed(() => this.findFaults(), {
    equal: (one, other) => one.join() === other.join(),
  });

  readonly hasMark: Signal<boolean> = computed(() => !!this.mark());
  readonly required: Signal<boolean> = this.hasMark;
  /** For a button that needs this field alone. A disabled field is valid. */
  readonly isValid = computed(() => !this.state().errors);
  private readonly warned = computed(() => this.state().enabled && this.findWarning());
  /** Warned of, or invalid and the user has been there. */
  readonly isWrong = computed(() => {
    const { dirty, touched } = this.state();
    return !!this.warned() || (!this.isValid() && !!(touched || (dirty && !this.whole())));
  });
  /** The lines under the control. */
  readonly said = computed(() => {
    const warning = this.warned();
    if (warning) return [this.translate.text(warning)];
    if (!this.isWrong()) return [];
    const messages = { ...this.ownMessages(), ...this.messages() };
    const faults = this.state().errors as Faults;
    return faultTexts(this.translate, this.called() ?? this.label(), faults, messages);
  });

  private readonly words = computed(() => this.said().join());

  constructor() {
    afterRenderEffect(() => {
      if (this.words()) keepFocusInSight();
    });
    effect((ended) => {
      const control = this.model()?.control;
      const events = control?.events.subscribe(() => this.changes.update((count) => count + 1));
      ended(() => events?.unsubscribe());
    });
    effect((ended) => {
      const [control, found] = [this.model()?.control, this.found()];
      if (!control || !found.length) return;
      const rule = () => Object.fromEntries(found.map((fault) => [fault, true]));
      control.addValidators(rule);
      untracked(() => control.updateValueAndValidity());
      ended(() => {
        control.removeValidators(rule);
        control.updateValueAndValidity();
      });
    });
  }

  /** Lets the field say what is wrong with it. */
  touch(): void {
    this.model()?.control?.markAsTouched();
  }

  /** Takes the user here, to read what is wrong. */
  reveal(): void {
    this.touch();
    goToField(this.host);
  }

  /** Whoever types has yet to leave. */
  protected goOn(): void {
    if (this.whole()) this.model()?.control?.markAsUntouched();
  }

  protected findFaults(): string[] {
    return Object.entries(this.faults() ?? {}).flatMap(([fault, isSo]) => (isSo ? fault : []));
  }

  protected findWarning(): string | null | undefined {
    return this.warning();
  }
}
