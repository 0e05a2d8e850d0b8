/** How values read on the screen. Nothing here rounds, throws or keeps state. */

type Shown = string | number | null | undefined;

const isNothing = (value: Shown): value is null | undefined | '' =>
  value === null || value === undefined || value === '' || Number.isNaN(value);

/** "," between the groups of three digits before the decimal point. */
export function thousandsSeparator(value: Shown): string {
  if (isNothing(value)) return '';
  const [whole, ...rest] = String(value).split('.');
  return [whole.replace(/\B(?=(\d{3})+(?!\d))/g, ','), ...rest].join('.');
}

/** At least two decimals; more of them stay. */
export function decimals(value: Shown): string {
  if (isNothing(value)) return '';
  const [whole, fraction = '', ...rest] = String(value).split('.');
  return [whole, fraction.padEnd(2, '0'), ...rest].join('.');
}

/** An amount as every screen shows it: 1234.5 reads 1,234.50. */
export const amountText = (value: Shown): string => decimals(thousandsSeparator(value));

/** The same with its currency: "MYR 1,234.50". Nothing where there is no amount. */
export const ringgit = (value: Shown): string => amountText(value) && `MYR ${amountText(value)}`;

/** The trimmed text, or a dash where there is none. */
export const emptyPlaceholder = (value: Shown, placeholder = '-'): string =>
  (isNothing(value) ? '' : String(value).trim()) || placeholder;

/** Hides the last characters: 6 of an identity number, 4 of a telephone number, 9 of an account number. */
export function mask(value: Shown, count = 6): string {
  const text = isNothing(value) ? '' : String(value);
  const kept = Math.max(text.length - count, 0);
  return text.slice(0, kept) + '*'.repeat(text.length - kept);
}

/**
 * Hides most of an e-mail address: two characters at each end of the local part and one at each end of the
 * domain remain. No address is ever shown in full.
 */
export function maskEmail(value: Shown): string {
  if (isNothing(value)) return '';
  const [local, domain] = String(value).split('@');
  const hidden = `${local.slice(0, 2)}*****${local.slice(-2)}`;
  return domain === undefined ? hidden : `${hidden}@${domain.slice(0, 1)}****${domain.slice(-1)}`;
}

/** The text of a code in a group of the dictionary. A code that has none stands for itself. */
export function codeText(
  text: (key: string) => string,
  group: string,
  code: string | undefined,
): string | undefined {
  const key = `${group}.${code}`;
  const found = text(key);
  return code && found !== key ? found : code;
}

/** Line breaks of a plain text as markup. */
export const replaceLineSpacing = (text: string): string =>
  text.includes('\r\n')
    ? text.replaceAll('\r\n', '<br>')
    : text.replace(/<div>\s*<\/div>/g, '<br>');
