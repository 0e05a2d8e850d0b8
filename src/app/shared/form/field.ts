import {
  Directive,
  ElementRef,
  Signal,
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
import { goToField } from './form-errors';

/** What every field has: a label, and lines that say what is wrong once the user has been there. */
@Directive({ host: { class: 'field' } })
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
  /** For a button that needs this field alone. A disabled field is valid. */
  readonly isValid = computed(() => !this.state().errors);
  /** Invalid, and the user has been there. */
  readonly isWrong = computed(() => !this.isValid() && this.isVisited(this.state()));
  /** The lines under the control. */
  readonly said = computed(() => {
    const { errors, enabled } = this.state();
    const warning = enabled && this.findWarning();
    if (warning) return [this.translate.text(warning)];
    if (!this.isWrong()) return [];
    const messages = { ...this.ownMessages(), ...this.messages() };
    return faultTexts(this.translate, this.called() ?? this.label(), errors as Faults, messages);
  });

  constructor() {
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

  protected isVisited({ dirty, touched }: { dirty?: boolean; touched?: boolean }): boolean {
    return !!(dirty || touched);
  }

  protected findFaults(): string[] {
    return Object.entries(this.faults() ?? {}).flatMap(([fault, isSo]) => (isSo ? fault : []));
  }

  protected findWarning(): string | null | undefined {
    return this.warning();
  }
}
