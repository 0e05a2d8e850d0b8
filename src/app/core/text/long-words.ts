/** No line has room for these when the text is large, and browsers know no Malay syllables. */
const LONG_WORDS = [
  'acknowledge-ment',
  'bertanggung-jawab',
  'kewarga-negaraan',
  'pemberi-tahuan',
  'pengemas-kinian',
  'pengisy-tiharan',
  'penyeleng-garaan',
];
const SYLLABLE = new RegExp(
  LONG_WORDS.map((word) => `(?<=${word.replace('-', ')(?=')})`).join('|'),
  'gi',
);
const AFTER_SLASH = /(?<=\p{L}{4}\/)(?=\p{L}{4})/gu;

/** Marks, unseen, where a line may end inside a word. An address stays as it is. */
export const partLongWords = (text: string): string =>
  text.includes('://') ? text : text.replace(SYLLABLE, '\u00ad').replace(AFTER_SLASH, '\u200b');
