import {
  ChangeDetectorRef,
  Directive,
  DoCheck,
  OnDestroy,
  Provider,
  booleanAttribute,
  computed,
  inject,
  input,
  isWritableSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ControlContainer, NgForm, NgModel } from '@angular/forms';
import { withoutMarkup } from './fault-texts';
import { Field } from './field';
import { ShownFieldsDirective, keptBeside } from './kept-entries';
import { Member, withLabel, writeMember } from './members';
import { keyOf } from './options';

/** For `viewProviders`: the control joins the form around the field, however many components lie between. */
export const JOINS_FORM: Provider = {
  provide: ControlContainer,
  useFactory: () => inject(NgForm, { optional: true }),
};

let controls = 0;

/**
 * A field that shows one member of a record and writes straight into it. Its template binds one control:
 * `[name]="name" [ngModel]="shown()" (ngModelChange)="write($event)"`.
 */
@Directive()
export abstract class RecordField<R extends object, T> extends Field implements DoCheck, OnDestroy {
  private readonly view = inject(ChangeDetectorRef);

  readonly record = input.required<R>();
  /** Holds the value, or a signal that does. */
  readonly member = input.required<Member<R>>();
  override readonly required = input(false, { transform: booleanAttribute });
  /** A disabled field takes part in no check. */
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Key of what the empty field asks for, where that is not its own name. */
  readonly asksFor = input<string>();
  /** The whole text of the empty field, where "Please enter ..." or "Please select ..." won't do. */
  readonly placeholder = input<string>();
  /** Members of the record of which each choice here has its own: they go and come back with it, as do their labels. */
  readonly perChoice = input<readonly Member<R>[]>([]);
  /** What tells one choice from another, where that is not the whole value. Nothing is no choice. */
  readonly choiceOf = input<(value: unknown) => unknown>(keyOf);
  /** Every edit of the user, once the record has it. Clear and the screen's own writing are silent. */
  readonly changed = output<T>();

  /** Not the member's name: two records may have the same one. */
  readonly name = `field-${controls++}`;
  override readonly hasMark = computed(() => this.mark() ?? this.required());

  protected readonly model = viewChild(NgModel);
  private readonly held = signal<unknown>(undefined);
  /** What the record holds. */
  protected readonly value = computed(() => {
    const held = this.held();
    return isWritableSignal(held) ? held() : held;
  });

  private readonly shownFields = inject(ShownFieldsDirective, {
    optional: !inject(NgForm, { optional: true }),
  });

  /** Screens change their records in place, which no input tells. */
  ngDoCheck(): void {
    this.followRecord();
    this.shownFields?.show(this, this.disabled() ? undefined : this.record());
  }

  ngOnDestroy(): void {
    this.shownFields?.show(this);
  }

  /** All that the field writes, first its own. */
  members(): readonly string[] {
    return [this.member()];
  }

  /** What the control holds, where that is not what the record does. */
  protected shown(): unknown {
    return this.value();
  }

  protected store(value: T | null): void {
    writeMember(this.record(), this.member(), value);
  }

  protected keyOfChoice(value: unknown): unknown {
    return this.choiceOf()(value);
  }

  protected write(value: T): void {
    const former = this.value();
    this.store(value);
    this.followRecord();
    if (this.model()?.dirty) {
      const [record, members] = [this.record(), this.perChoice().flatMap(withLabel)];
      const [from, to] = [former, this.value()].map((choice) => this.keyOfChoice(choice));
      keptBeside(record).exchange(this.member(), members, from, to);
      // Once the screen's handler has had its say.
      queueMicrotask(() => this.shownFields?.settle(record, members));
      this.changed.emit(value);
    } else if (value === null) keptBeside(this.record()).forget();
    queueMicrotask(() => this.catchUp());
  }

  private followRecord(): void {
    this.held.set(this.record()[this.member()]);
  }

  /** "Please enter ..." and the like, by its key in COMMON.PLACEHOLDER. */
  protected asking(key: 'PLEASE_ENTER' | 'PLEASE_SELECT'): string {
    const wanted = this.asksFor() ?? this.called() ?? this.label();
    return (
      this.placeholder() ?? withoutMarkup(this.translate.text(`COMMON.PLACEHOLDER.${key}`, wanted))
    );
  }

  /** The former value put back at once changes no binding: a default after Clear, in the same record or a new one. */
  catchUp(): void {
    this.followRecord();
    const [model, shown] = [this.model(), this.shown()];
    if (!model || Object.is(shown ?? null, model.viewModel ?? null)) return;
    model.viewModel = shown;
    model.control.setValue(shown, { emitViewToModelChange: false });
    this.view.markForCheck();
  }
}
