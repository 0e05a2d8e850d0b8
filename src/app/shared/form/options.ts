import { writeMember } from './members';

/** An entry of a list as the server sends it: key and label, or code and desc. */
interface Option {
  key?: unknown;
  code?: unknown;
  label?: string;
  desc?: string;
  name?: string;
}

/** What the server knows an entry by. One without a key is itself; a date is its time. */
export function keyOf(entry: unknown): unknown {
  if (entry instanceof Date) return entry.getTime();
  const { key, code } = (entry ?? {}) as Option;
  return key ?? code ?? entry;
}

export function labelOf(entry: unknown): string | undefined {
  if (typeof entry === 'string' || typeof entry === 'number') return String(entry);
  const { label, desc, name } = (entry ?? {}) as Option;
  return label ?? desc ?? name;
}

/** A number and its decimal text are the same key. */
export const isSameKey = (one: unknown, other: unknown): boolean =>
  (typeof one === 'number' ? String(one) : one) ===
  (typeof other === 'number' ? String(other) : other);

/** The list's entry for a key, or for an entry with that key; nothing where the list has none. */
export const findOption = <T>(
  key: unknown,
  options: readonly T[] | null | undefined,
): T | undefined =>
  key ? options?.find((option) => isSameKey(keyOf(option), keyOf(key))) : undefined;

/** Writes an entry's key into a member and its label into that member + "Desc"; no entry empties both. */
export function setOption<R extends object>(
  record: R,
  member: keyof R & string,
  option: unknown,
): void {
  writeMember(record, member, option && keyOf(option));
  writeMember(record, `${member}Desc`, option && labelOf(option));
}
