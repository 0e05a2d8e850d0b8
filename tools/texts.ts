/**
 * Joins the texts of src/i18n into one dictionary for each language.
 *
 * The path of a file is the path of its group: `public/forgot-login-details.json` holds
 * PUBLIC.FORGOT_LOGIN_DETAILS; `secure/transfer.fpx.json` holds a share of SECURE.TRANSFER.
 * A value is `["English", "Malay"]`, `["the same in both"]`, a group of further
 * values, or the full key of another text: "COMMON.BUTTON.OK".
 */
import { globSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { root } from './root.ts';

const languages = ['en', 'bm'] as const;

/** What can be told before anything else has loaded, or when that got lost. These texts also go into the first bundle. */
const FIRST_TEXTS = [
  'PUBLIC.LOGIN.TITLE',
  'PUBLIC.LOGIN.USERNAME',
  'COMMON.BUTTON.LOGIN',
  'COMMON.PLACEHOLDER.PLEASE_ENTER',
  'COMMON.VALIDATION.IS_REQUIRED',
  'COMMON.VALIDATION.AT_LEAST_CHARS_LENGTH',
  'FLOW.MAYBE_PAID',
];

interface Entry {
  file: string;
  value: string | string[];
}
interface Dictionary {
  [key: string]: string | Dictionary;
}

const isGroup = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isPair = (value: unknown): value is string[] =>
  Array.isArray(value) &&
  (value.length === 1 || value.length === 2) &&
  value.every((text) => typeof text === 'string');

/**
 * Gives the dictionary of each language, in the order of `languages`. `files` maps a path to its content; `only`
 * keeps it to these keys.
 */
export function joinTexts(files: Record<string, string>, only?: readonly string[]): Dictionary[] {
  const entries = new Map<string, Entry>();

  const collect = (file: string, key: string, value: unknown): void => {
    if (isGroup(value)) {
      for (const [name, member] of Object.entries(value)) {
        if (!/^\w+$/.test(name)) throw new Error(`${file}: "${name}" in ${key} is not a name.`);
        collect(file, `${key}.${name}`, member);
      }
      return;
    }
    const other = entries.get(key);
    if (other) throw new Error(`${file}: ${key} is in ${other.file} too.`);
    if (typeof value !== 'string' && !isPair(value))
      throw new Error(
        `${file}: ${key} is not ["English", "Malay"], a group or the key of another text.`,
      );
    entries.set(key, { file, value });
  };

  for (const [file, content] of Object.entries(files)) {
    const key = file.replace(/\..*$/, '').replaceAll('/', '.').replaceAll('-', '_').toUpperCase();
    let value: unknown;
    try {
      value = JSON.parse(content);
    } catch (error) {
      throw new Error(`${file}: ${(error as Error).message}`, { cause: error });
    }
    if (!isGroup(value)) throw new Error(`${file}: ${key} is not a group.`);
    collect(file, key, value);
  }

  const resolve = (key: string, { file, value }: Entry, seen: string[] = []): string[] => {
    if (typeof value !== 'string') return value;
    const named = entries.get(value);
    if (!named) throw new Error(`${file}: ${key} names the unknown text "${value}".`);
    if (seen.includes(value)) throw new Error(`${file}: ${key} names itself.`);
    return resolve(value, named, [...seen, value]);
  };

  return languages.map((_, language) => {
    const dictionary: Dictionary = {};
    for (const [key, entry] of entries) {
      if (only && !only.includes(key)) continue;
      const texts = resolve(key, entry);
      const path = key.split('.');
      const name = path.splice(-1)[0];
      let group = dictionary;
      for (const step of path) {
        const next = (group[step] ??= {});
        if (typeof next === 'string') throw new Error(`${entry.file}: ${key} lies inside a text.`);
        group = next;
      }
      if (name in group) throw new Error(`${entry.file}: ${key} is a text and a group.`);
      group[name] = texts[language] ?? texts[0];
    }
    return dictionary;
  });
}

/** The app's dictionaries, in the order of `languages`. */
export function readTexts(only?: readonly string[]): Dictionary[] {
  const source = join(root, 'src/i18n');
  const paths = globSync('**/*.json', { cwd: source }).sort();
  return joinTexts(
    Object.fromEntries(
      paths.map((path) => [path.split(sep).join('/'), readFileSync(join(source, path), 'utf8')]),
    ),
    only,
  );
}

export function writeTexts(): void {
  const target = join(root, 'src/assets/i18n');
  const dictionaries = readTexts();
  mkdirSync(target, { recursive: true });
  languages.forEach((language, index) =>
    writeFileSync(join(target, `${language}.json`), JSON.stringify(dictionaries[index])),
  );
  const [en, bm] = readTexts(FIRST_TEXTS);
  writeFileSync(join(root, 'src/first-texts.json'), JSON.stringify({ en, bm }));
}

if (import.meta.main) writeTexts();
