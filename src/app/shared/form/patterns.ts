/** Characters that a field keeps while the user types, one tested at a time; for `appRestrictInputTo`. */
export const KEEP = {
  text: "[a-zA-Z0-9 @/'.,()-]",
  digits: '\\d',
  alphanumeric: '[a-zA-Z0-9]',
  document: '[0-9a-zA-Z/ -]',
  /** An e-mail address has no curly quote. */
  email: '[^‘’]',
  /** Names, with the quotes that phone keyboards write. */
  name: "[a-zA-Z @/'‘’.,()-]",
  nameAndDigits: "[a-zA-Z0-9 @/'‘’.,()-]",
  /** The purpose of a telegraphic transfer takes no "0". */
  purpose: "[a-zA-Z1-9 @/'‘’.,()-]",
} as const;

/** The lengths that a bank's rule for its account numbers names: "10,12". None without a rule. */
export const lengthsIn = (rule: string | null | undefined): number[] =>
  (rule?.match(/\d+/g) ?? []).map(Number);

/** A field's `pattern` for digits of one of these lengths. */
export const digitsPattern = (lengths: readonly number[]): string =>
  lengths.map((length) => `[0-9]{${length}}`).join('|');
