import { OptionModel } from './models';

/** The option with a key; a number and its decimal text count as equal. */
export const findOption = <T extends Pick<OptionModel, 'key'>>(
  key: string | number | null | undefined,
  options: readonly T[] | null | undefined,
): T | undefined =>
  key ? options?.find((option) => String(option.key) === String(key)) : undefined;
