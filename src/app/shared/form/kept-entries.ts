/**
 * What was entered stays, whatever was tapped in between. Aminah is married, and types "Osman" as her spouse. After "No"
 * his box is gone or disabled, and "Osman" is kept beside the record: neither shown nor sent. After "Yes" he is back.
 */
import { ChangeDetectorRef, Directive, OnDestroy, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { readMember, writeMember } from './members';
import { keyOf } from './options';

class KeptEntries {
  /** What the record holds after "No": nothing, or what the server had sent for a box that only "Yes" brings up. */
  private readonly without = new Map<string, unknown>();
  /** "Osman", after "No". */
  private readonly away = new Map<string, unknown>();
  /** Where each choice has entries of its own, as each state has its branch. */
  private readonly choices = new Map<unknown, Map<unknown, unknown>>();

  constructor(private readonly record: object) {}

  open(member: string, isByChoice: boolean): void {
    if (this.without.has(member)) return;
    this.without.set(member, isByChoice ? readMember(this.record, member) : undefined);
  }

  /**
   * Puts "Osman" away, and brings him back unless another name was written in the meantime. Null is none: so a server
   * may answer for what it wasn't sent. What is empty, or false, stays in the record.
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

interface ShownField {
  members: () => readonly string[];
  catchUp: () => void;
}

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
