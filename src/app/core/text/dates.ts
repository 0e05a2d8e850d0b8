const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

const two = (value: number): string => String(value).padStart(2, '0');

/** A date in the phone's zone and with English month names. Knows dd, MM, MMM, yyyy, HH, hh, mm and ss. */
export function formatDate(date: Date, pattern: string): string {
  const parts: Record<string, string> = {
    yyyy: String(date.getFullYear()),
    MMM: MONTHS[date.getMonth()],
    MM: two(date.getMonth() + 1),
    dd: two(date.getDate()),
    HH: two(date.getHours()),
    hh: two(date.getHours() % 12 || 12),
    mm: two(date.getMinutes()),
    ss: two(date.getSeconds()),
  };
  return pattern.replace(/yyyy|MMM|MM|dd|HH|hh|mm|ss/g, (token) => parts[token]);
}

/**
 * A date as the server sent it. The platform would read a text that begins "dd/MM/yyyy" as month first, and a day
 * without a time as midnight in Greenwich, which west of it is the day before.
 */
export function readDate(value: Date | string | number): Date {
  const text = String(value);
  const [, day, month, year] = /^(\d{1,2})\/(\d{1,2})\/(\d{4})/.exec(text) ?? [];
  if (year) return new Date(Number(year), Number(month) - 1, Number(day));
  return new Date(/^\d{4}-\d\d-\d\d$/.test(text) ? `${text}T00:00` : value);
}

/**
 * A date as the server sent it, for the screen. Nothing for an absent one; a text that begins "dd/MM/yyyy"
 * and one that can't be read stay as they came.
 */
export function showDate(
  value: Date | string | number | null | undefined,
  pattern: string,
): string {
  if (value === null || value === undefined || value === '') return '';
  if (typeof value === 'string' && /^\d{1,2}\/\d{1,2}\/\d{4}/.test(value)) return value;
  const date = readDate(value);
  if (!Number.isNaN(date.getTime())) return formatDate(date, pattern);
  return value instanceof Date ? '' : String(value);
}
