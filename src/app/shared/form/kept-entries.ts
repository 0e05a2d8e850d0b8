/**
 * What was entered stays, whatever was tapped in between. An entry that belongs to another choice, or whose field a
 * choice has taken off the screen, is not in the record, so it is neither shown nor sent; it comes back with the choice.
 * It is kept beside the record itself: whoever comes back to that finds it, and with it, it is gone.
 */
import { DestroyRef, inject } from '@angular/core';
import { NgForm } from '@angular/forms';
import { readMember, writeMember } from './members';
import { keyOf } from './options';

/** By the choice under which they were entered. */
type Entries = Map<unknown, readonly unknown[]>;

const kept = new WeakMap<object, Map<string, Entries>>();

const SHOWN = Symbol('while their field is shown');
const HIDDEN = Symbol('while it is not');

function entriesOf(record: object, members: readonly string[]): Entries {
  const all = kept.get(record) ?? new Map<string, Entries>();
  const entries = all.get(members.join()) ?? new Map<unknown, readonly unknown[]>();
  kept.set(record, all.set(members.join(), entries));
  return entries;
}

const held = (record: object, members: readonly string[]): unknown[] =>
  members.map((member) => readMember(record, member));

/** Puts away what some members of a record hold under one choice, and brings back what they held under another. */
export function exchangeEntries(
  record: object,
  members: readonly string[],
  former: unknown,
  chosen: unknown,
): void {
  const entries = entriesOf(record, members);
  entries.set(keyOf(former) ?? null, held(record, members));
  const own = entries.get(keyOf(chosen) ?? null) ?? [];
  members.forEach((member, index) => writeMember(record, member, own[index]));
}

/** For Clear. */
export function forgetEntries(record: object): void {
  kept.delete(record);
}

interface ShownField {
  readonly record: () => object;
  /** All that it writes; the first says whether it holds anything. */
  members(): readonly string[];
}

interface Fields {
  shown: Set<ShownField>;
  /** Another choice has taken them off the screen. */
  gone: Set<ShownField>;
}

const forms = new WeakMap<NgForm, Fields>();

/** Call it where the field is constructed. What it gives is to be called once the field has its record. */
export function noteShownField(field: ShownField): () => void {
  const form = inject(NgForm, { optional: true });
  if (!form) return () => undefined;
  const fields = forms.get(form) ?? { shown: new Set(), gone: new Set() };
  forms.set(form, fields);
  fields.shown.add(field);
  inject(DestroyRef).onDestroy(() => {
    fields.shown.delete(field);
    fields.gone.add(field);
  });
  return () => bringBack(field, !!form.dirty);
}

function bringBack(field: ShownField, isByChoice: boolean): void {
  const [record, members] = [field.record(), field.members()];
  const entries = entriesOf(record, members);
  if (entries.has(SHOWN)) {
    exchangeEntries(record, members, HIDDEN, SHOWN);
    entries.delete(SHOWN);
  } else if (!entries.has(HIDDEN))
    // Where only a choice has brought the field up, what came with the record is sent as it came without that choice.
    entries.set(HIDDEN, isByChoice ? held(record, members) : []);
}

/**
 * Takes out of the records what the user has entered and no longer sees. It waits until he goes on, since the screen
 * itself may still read it. Another field may show the same member. What holds nothing stays: a screen may have written
 * that "no" because the field has gone.
 */
export function putUnseenAway(form: NgForm): void {
  const { shown, gone } = forms.get(form) ?? { shown: new Set(), gone: new Set() };
  for (const field of gone) {
    const [record, members] = [field.record(), field.members()];
    const isShown = [...shown].some(
      (other) => other.record() === record && other.members()[0] === members[0],
    );
    if (!isShown && readMember(record, members[0])) exchangeEntries(record, members, SHOWN, HIDDEN);
  }
  gone.clear();
}
