/**
 * What was entered stays, whatever was tapped in between. A record holds what its open fields show. What belongs to
 * another choice, or to a field that is gone or disabled, is kept beside the record: it is neither shown nor sent, and
 * comes back. With the record it is gone.
 */
import { ChangeDetectorRef, Directive, OnDestroy, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { readMember, writeMember } from './members';
import { keyOf } from './options';
import type { RecordField } from './record-field';

class KeptEntries {
  /** What the members that ever had an open field hold without one. */
  private readonly without = new Map<string, unknown>();
  /** What was entered for those that have none now. */
  private readonly away = new Map<string, unknown>();
  private readonly choices = new Map<unknown, Map<unknown, unknown>>();

  constructor(private readonly record: object) {}

  /** Where only a choice has brought the field up, what came with the record is sent as it came without that choice. */
  open(member: string, isByChoice: boolean): void {
    if (this.without.has(member)) return;
    this.without.set(member, isByChoice ? readMember(this.record, member) : undefined);
  }

  /**
   * Brings back what is shown, and puts away what isn't. What was written in the meantime holds, and what holds nothing
   * stays: a screen may have written that "no" because the field has gone. Null is nothing, too: so a server may answer
   * for what it wasn't sent.
   */
  settle(member: string, isShown: boolean): void {
    if (!this.without.has(member) || isShown !== this.away.has(member)) return;
    const [held, without] = [readMember(this.record, member), this.without.get(member)];
    if (isShown) {
      if ((keyOf(held) ?? null) === (keyOf(without) ?? null))
        writeMember(this.record, member, this.away.get(member));
      this.away.delete(member);
    } else if (held) {
      this.away.set(member, held);
      writeMember(this.record, member, without);
    }
  }

  /** Puts aside what some members hold under one choice, and brings back what they held under another. */
  exchange(chooser: unknown, members: readonly string[], former: unknown, chosen: unknown): void {
    const entries = this.under<readonly unknown[]>(chooser);
    const own = entries.get(chosen);
    // What was entered before any choice belongs to the first one.
    if (!members.length || former === chosen || (!isChoice(former) && !own)) return;
    const entered = (member: string) =>
      this.away.has(member) ? this.away.get(member) : readMember(this.record, member);
    if (isChoice(former)) entries.set(former, members.map(entered));
    members.forEach((member, index) => {
      this.away.delete(member);
      writeMember(this.record, member, own?.[index]);
    });
  }

  /** By each choice, what belongs to it. */
  under<T>(chooser: unknown): Map<unknown, T> {
    const entries = this.choices.get(chooser) ?? new Map<unknown, unknown>();
    this.choices.set(chooser, entries);
    return entries as Map<unknown, T>;
  }

  /** For Clear. */
  forget(): void {
    for (const member of this.without.keys()) this.without.set(member, undefined);
    for (const entries of [this.away, this.choices]) entries.clear();
  }
}

const isChoice = (value: unknown): boolean => (value ?? '') !== '';

const kept = new WeakMap<object, KeptEntries>();

export function keptBeside(record: object): KeptEntries {
  const entries = kept.get(record) ?? new KeptEntries(record);
  kept.set(record, entries);
  return entries;
}

type ShownField = Pick<RecordField<object, unknown>, 'members' | 'catchUp'>;

/** Knows what the fields of a form show, and whether one has gone by a choice or all of them with the screen. */
@Directive({ selector: 'form, [ngForm]' })
export class ShownFieldsDirective implements OnDestroy {
  private readonly form = inject(NgForm);
  private readonly view = inject(ChangeDetectorRef);
  private readonly records = new Map<ShownField, object>();
  private isLeft = false;

  ngOnDestroy(): void {
    this.isLeft = true;
  }

  /** The record that an open field shows; none once the field is disabled or gone. */
  show(field: ShownField, record?: object): void {
    const former = this.records.get(field);
    if (former === record) return;
    this.records.delete(field);
    const members = field.members();
    if (record) {
      this.records.set(field, record);
      for (const member of members) keptBeside(record).open(member, !!this.form.dirty);
    }
    // Not during the redraw that has brought the field up or taken it away: others have read the record already.
    queueMicrotask(() => {
      for (const one of [former, record]) if (one) this.settle(one, members);
      // The form has yet to give the control what the record held until now.
      queueMicrotask(() => field.catchUp());
    });
  }

  settle(record: object, members: readonly string[]): void {
    if (this.isLeft || !members.length) return;
    const shown = [...this.records].flatMap(([field, one]) =>
      one === record ? field.members() : [],
    );
    for (const member of members) keptBeside(record).settle(member, shown.includes(member));
    this.view.markForCheck();
  }
}
