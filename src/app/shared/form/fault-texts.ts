import { TranslateService } from '@core/text/translate.service';

/** A message with arguments of its own. */
export interface Message {
  /** A key of COMMON.VALIDATION, or a whole key. */
  text: string;
  /** Key for "{0}", in the place of the field's name. */
  name?: string;
  /** For "{1}", in the place of the limit that was broken: "10 or 12". */
  limit?: string | number;
  /** Stands behind a text that ends open: a balance. */
  suffix?: string;
}

/**
 * What a field says for each fault; null says nothing. A key alone gets the field's name as "{0}" and the limit that
 * was broken as "{1}".
 */
export type FieldMessages = Readonly<Record<string, string | Message | null>>;

/** Faults by name, as validators report them; a length carries its limit. */
export type Faults = Readonly<Record<string, true | { requiredLength?: number }>>;

const MESSAGES: FieldMessages = {
  required: 'IS_REQUIRED',
  minlength: 'AT_LEAST_CHARS_LENGTH',
  maxlength: 'MUST_NOT_BE_MORE_THAN_CHARS_LENGTH',
  pattern: 'MUST_BE_DIGITS',
  email: 'INVALID_EMAIL_FORMAT',
  appEmailValidator: 'INVALID_EMAIL_FORMAT',
  appNameValidator: 'MUST_NOT_BE_SPACE_ONLY',
};

/** A dictionary text for a place that takes no markup: a placeholder, a message, a spoken name. */
export const withoutMarkup = (text: string): string => text.replace(/<[^>]*>/g, '');

/** The lines for a field's faults, each once. `called` is the key by which they name the field. */
export function faultTexts(
  translate: TranslateService,
  called: string,
  faults: Faults,
  messages: FieldMessages = {},
): string[] {
  const lines = Object.entries(faults).flatMap(([fault, detail]) => {
    const message = { ...MESSAGES, ...messages }[fault];
    if (!message) return [];
    const broken = detail === true ? '' : (detail.requiredLength ?? '');
    const own: Message = typeof message === 'string' ? { text: message } : message;
    const { text, name = called, limit = broken, suffix = '' } = own;
    const key = text.includes('.') ? text : `COMMON.VALIDATION.${text}`;
    return translate.breakable(withoutMarkup(translate.text(key, name, limit))) + suffix;
  });
  return [...new Set(lines)];
}
