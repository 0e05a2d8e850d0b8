// Apart from the other dates: the first screen loads a file whole, and needs only this.

/** The fund's clock is eight hours ahead of Greenwich, all year and in every year: in milliseconds. */
export const AHEAD = 8 * 3_600_000;

/**
 * A time as it reads at the fund, or by a clock that is `ahead` of Greenwich, with English names. Knows EEE, dd, MM,
 * MMM, yyyy, HH, hh, mm and ss.
 */
export function formatDate(date: Date, pattern: string, ahead = AHEAD): string {
  const time = new Date(date.getTime() + ahead);
  // "Tue, 05 Mar 2024 13:05:09 GMT"
  const [EEE, dd, MMM, yyyy, HH, mm, ss] = time.toUTCString().split(/\W+/);
  const two = (value: number): string => String(value).padStart(2, '0');
  const MM = two(time.getUTCMonth() + 1);
  const hh = two(Number(HH) % 12 || 12);
  const parts: Record<string, string> = { EEE, dd, MM, MMM, yyyy, HH, hh, mm, ss };
  return pattern.replace(/EEE|yyyy|MMM|MM|dd|HH|hh|mm|ss/g, (token) => parts[token]);
}
