import { TranslateService } from '@core/text/translate.service';

/**
 * What a field says for each fault: a key of COMMON.VALIDATION, or a whole key. Null says nothing. Each text gets
 * the field's name as "{0}" and the limit that was broken as "{1}".
 */
export type FieldMessages = Readonly<Record<string, string | null>>;

/** Faults by name, as validators report them; a length carries its limit. */
export type Faults = Readonly<Record<string, true | { requiredLength?: number }>>;

const MESSAGES: FieldMessages = {
  required: 'IS_REQUIRED',
  noSpaceAtStart: 'IS_REQUIRED',
  minlength: 'AT_LEAST_CHARS_LENGTH',
  maxlength: 'MUST_NOT_BE_MORE_THAN_CHARS_LENGTH',
  pattern: 'MUST_BE_DIGITS',
  email: 'INVALID_EMAIL_FORMAT',
  appEmailValidator: 'INVALID_EMAIL_FORMAT',
  appNameValidator: 'MUST_NOT_BE_SPACE_ONLY',
};

/** The lines for a field's faults, each once. `name` is the key by which they call the field. */
export function faultTexts(
  translate: TranslateService,
  name: string,
  faults: Faults,
  messages: FieldMessages = {},
): string[] {
  const lines = Object.entries(faults).map(([fault, detail]) => {
    const key = { ...MESSAGES, ...messages }[fault];
    const limit = detail === true ? undefined : detail.requiredLength;
    return (
      key && translate.text(key.includes('.') ? key : `COMMON.VALIDATION.${key}`, name, limit ?? '')
    );
  });
  return [...new Set(lines)].filter((line) => !!line) as string[];
}
