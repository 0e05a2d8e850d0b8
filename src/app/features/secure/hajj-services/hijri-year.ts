/** 1479 as it reads everywhere else, "1479H". Any other text stays as it came. */
export const hijriYear = (year?: string | number): string =>
  String(year ?? '').replace(/^1\d{3}$/, '$&H');
