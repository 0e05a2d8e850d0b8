/**
 * What was entered stays, whatever was tapped in between. A record holds what its open fields show. What belongs to
 * another choice, or to a field that is gone or disabled, is kept beside the record: it is neither shown nor sent, and
 * comes back. With the record it is gone.
 */
import { ChangeDetectorRef, DestroyRef, Directive, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { readMember, writeMember } from './members';
import { keyOf } from './options';

interface OpenField {
  /** All that it writes. */
  members(): readonly string[];
  /** Shows what the record holds now. */
  catchUp(): void;
}

class KeptEntries {
  /** Those that show a member now. A member without an entry here never had a field. */
  private readonly fields = new Map<string, Set<OpenField>>();
  /** What the record holds while a member has no open field. */
  private readonly without = new Map<string, unknown>();
  /** What was entered for the members that have none. */
  private readonly away = new Map<string, unknown>();
  private readonly choices = new Map<string, Map<unknown, readonly unknown[]>>();
  private readonly answers = new Map<object, unknown>();

  constructor(private readonly record: object) {}

  /** Where only a choice has brought the field up, what came with the record is sent as it came without that choice. */
  open(field: OpenField, members: readonly string[], isByChoice: boolean): void {
    for (const member of members) {
      const fields = this.fields.get(member) ?? new Set();
      this.fields.set(member, fields.add(field));
      if (!this.without.has(member))
        this.without.set(member, isByChoice ? readMember(this.record, member) : undefined);
    }
  }

  close(field: OpenField): void {
    for (const fields of this.fields.values()) fields.delete(field);
  }

  /**
   * Brings back what has an open field, and puts away what has none. What was written in the meantime holds, and what
   * holds nothing stays: a screen may have written that "no" because the field has gone.
   */
  settle(members: readonly string[]): void {
    for (const member of members) {
      const [fields, held] = [this.fields.get(member), readMember(this.record, member)];
      const isAway = this.away.has(member);
      if (!fields || isAway === !fields.size) continue;
      const [entered, without] = [this.away.get(member), this.without.get(member)];
      if (isAway) {
        this.away.delete(member);
        if (keyOf(held) === keyOf(without)) writeMember(this.record, member, entered);
      } else if (held) {
        this.away.set(member, held);
        writeMember(this.record, member, without);
      }
    }
  }

  /** Puts aside what some members hold under one choice, and brings back what they held under another. */
  exchange(chooser: string, members: readonly string[], former: unknown, chosen: unknown): void {
    const entries = this.choices.get(chooser) ?? new Map<unknown, readonly unknown[]>();
    this.choices.set(chooser, entries);
    const own = entries.get(chosen);
    // What was entered before any choice belongs to the first one.
    if (former === chosen || (!isChoice(former) && !own)) return;
    const entered = (member: string) =>
      this.away.has(member) ? this.away.get(member) : readMember(this.record, member);
    if (isChoice(former)) entries.set(former, members.map(entered));
    members.forEach((member, index) => {
      this.away.delete(member);
      writeMember(this.record, member, own?.[index]);
    });
    // By then the screen has told its handlers.
    queueMicrotask(() => this.settle(members));
  }

  /** What else is kept about the record, by whoever keeps it. */
  of<T>(keeper: object, first: () => T): T {
    if (!this.answers.has(keeper)) this.answers.set(keeper, first());
    return this.answers.get(keeper) as T;
  }

  /** For Clear. */
  forget(): void {
    for (const entries of [this.without, this.away, this.choices, this.answers]) entries.clear();
  }
}

const isChoice = (value: unknown): boolean => (value ?? '') !== '';

const kept = new WeakMap<object, KeptEntries>();

export function keptBeside(record: object): KeptEntries {
  const entries = kept.get(record) ?? new KeptEntries(record);
  kept.set(record, entries);
  return entries;
}

/** Tells the fields of a form whether one of them has gone by a choice, or all of them with the screen. */
@Directive({ selector: 'form, [ngForm]' })
export class ShownFieldsDirective {
  private readonly form = inject(NgForm);
  private readonly view = inject(ChangeDetectorRef);
  private readonly records = new Map<OpenField, object>();
  private isLeft = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isLeft = true));
  }

  /** The record that an open field shows; none once the field is closed or gone. */
  show(field: OpenField, record?: object): void {
    const former = this.records.get(field);
    if (former === record) return;
    if (record) this.records.set(field, record);
    else this.records.delete(field);
    const [left, shown] = [former && keptBeside(former), record && keptBeside(record)];
    const members = field.members();
    left?.close(field);
    shown?.open(field, members, !!this.form.dirty);
    // Not during the redraw that has brought the field up or taken it away: others have read the record already.
    queueMicrotask(() => {
      if (this.isLeft) return;
      left?.settle(members);
      shown?.settle(members);
      this.view.markForCheck();
      // The form has yet to give the control what the record held until now.
      queueMicrotask(() => field.catchUp());
    });
  }
}
