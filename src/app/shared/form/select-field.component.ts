import { Component, Signal, booleanAttribute, computed, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FieldFrameComponent } from './field-frame.component';
import { Member, withLabel, writeMember } from './members';
import { isSameKey, keyOf, labelOf, setOption } from './options';
import { JOINS_FORM, RecordField } from './record-field';
import { Lines, SelectComponent } from './select.component';

/** What the record gets of a chosen entry: all of it, its key, or its key and, in member + "Desc", its label. */
export type Holds = 'entry' | 'key' | 'keyAndDesc';

export const SELECT_FIELD_IMPORTS = [FormsModule, FieldFrameComponent, SelectComponent] as const;

/** One entry of a list. The choice stays when the list is replaced. */
@Component({
  selector: 'kx-select-field',
  imports: [SELECT_FIELD_IMPORTS],
  viewProviders: [JOINS_FORM],
  templateUrl: './select-field.component.html',
})
export class SelectFieldComponent<R extends object, T> extends RecordField<R, T | null> {
  /** Nothing while the list is on its way. */
  readonly items = input.required<readonly T[] | null | undefined>();
  readonly holds = input<Holds>('entry');
  /** The entries' member that identifies them, where it is neither `key` nor `code`. */
  readonly identifiedBy = input<Member<T>>();
  /** The texts of an entry, where its `label`, `desc` or `name` won't do. */
  readonly lines = input<Lines<T>>();
  /** The labels are dictionary keys. */
  readonly translated = input(false, { transform: booleanAttribute });
  /** The server means the texts as markup. */
  readonly markup = input(false, { transform: booleanAttribute });
  readonly searchable = input(false, { transform: booleanAttribute });
  /** What an empty list says, where that can say where to go on. May hold markup. */
  readonly nothing = input<string>();
  /** Adds a cross that empties the choice. */
  readonly clearable = input(false, { transform: booleanAttribute });

  protected readonly emptyText = computed(() => this.asking('PLEASE_SELECT'));
  protected readonly linesOf: Signal<Lines<T>> = computed(
    () =>
      this.lines() ??
      ((item) => [this.translated() ? this.translate.text(labelOf(item)) : labelOf(item)]),
  );
  protected readonly identity: Signal<(item: T) => unknown> = computed(() => {
    const member = this.identifiedBy();
    return member ? (item: T) => item[member] : keyOf;
  });
  /** The entry with the record's key. A key that no list ever had counts as no choice. */
  private readonly entry = linkedSignal({
    source: () => ({ key: this.value(), items: this.items() ?? [], identity: this.identity() }),
    computation: ({ key, items, identity }, former): T | undefined =>
      [...items, former?.value].find((item) => item && isSameKey(identity(item), key)),
  });

  override members(): readonly string[] {
    return this.holds() === 'keyAndDesc' ? withLabel(this.member()) : [this.member()];
  }

  protected override keyOfChoice(value: unknown): unknown {
    return value && this.holds() === 'entry' ? this.identity()(value as T) : value;
  }

  protected override shown(): unknown {
    return this.holds() === 'entry' ? this.value() : this.entry();
  }

  protected override store(entry: T | null): void {
    if (this.holds() === 'entry') return super.store(entry);
    const key = entry && this.identity()(entry);
    if (this.holds() === 'key') return writeMember(this.record(), this.member(), key);
    setOption(this.record(), this.member(), entry && { key, label: this.linesOf()(entry)[0] });
  }
}
