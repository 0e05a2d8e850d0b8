import { isWritableSignal } from '@angular/core';

/** The name of a member of a record; the compiler refuses any other. */
export type Member<R> = NoInfer<keyof R & string>;

/** A member that holds a key, with the one that has its label. */
export const withLabel = <M extends string>(member: M): M[] => [member, `${member}Desc` as M];

/** What a member holds, or the signal in it. */
export function readMember(record: object, member: string): unknown {
  const held = (record as Record<string, unknown>)[member];
  return isWritableSignal(held) ? held() : held;
}

export function writeMember(record: object, member: string, value: unknown): void {
  const members = record as Record<string, unknown>;
  const held = members[member];
  if (isWritableSignal(held)) held.set(value);
  else members[member] = value;
}
