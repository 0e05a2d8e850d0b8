import { Injectable, Pipe, PipeTransform, inject, signal } from '@angular/core';

export type Language = 'en' | 'bm';
export interface Dictionary {
  [key: string]: string | Dictionary;
}

/** The text under a dotted key of up to five levels; the key itself when there is none. */
export function lookup(dictionary: Dictionary, key: string | null | undefined): string {
  if (!key) return '';
  const path = key.split('.');
  if (path.length > 5) return key;
  let level: string | Dictionary | undefined = dictionary;
  for (const name of path) level = typeof level === 'object' ? level[name] : undefined;
  return typeof level === 'string' && level ? level : key;
}

@Injectable({ providedIn: 'root' })
export class TranslateService {
  /** The current dictionary; empty until the first one has arrived. */
  readonly data = signal<Dictionary>({});
  /** While the phone's text is large: marks where a line may end inside a word. */
  readonly partWords = signal<((text: string) => string) | null>(null);
  private readonly langLibrary = new Map<Language, Dictionary>();
  private readonly loading = new Map<Language, Promise<Dictionary | undefined>>();

  /** The language of this run, whatever another tab chooses. The next run begins with the last choice of all. */
  language: Language = localStorage.getItem('lang') === 'en' ? 'en' : 'bm';

  /**
   * Switches to a language. Always resolves; without its dictionary, which is then asked for again at the next tap, the
   * texts stay as they are.
   */
  async use(language: Language): Promise<void> {
    this.language = language;
    localStorage.setItem('lang', language);
    document.documentElement.lang = language === 'en' ? 'en' : 'ms';
    const dictionary = this.langLibrary.get(language) ?? (await this.load(language));
    // Another language may have been chosen while this one was on its way.
    if (this.language !== language) return;
    if (dictionary) this.data.set(dictionary);
    else addEventListener('click', () => void this.use(this.language), { once: true });
  }

  /**
   * The text of a key, with "{0}", "{1}" ... replaced by the arguments. An argument may be a key itself, so that
   * a message can name a field.
   */
  text(key: string | null | undefined, ...args: readonly (string | number)[]): string {
    const data = this.data();
    return args.reduce<string>(
      (text, arg, index) => text.replace(`{${index}}`, () => lookup(data, String(arg)).trim()),
      lookup(data, key),
    );
  }

  /** A text for the page. */
  breakable(text: string): string {
    return this.partWords()?.(text) ?? text;
  }

  private load(language: Language): Promise<Dictionary | undefined> {
    let request = this.loading.get(language);
    if (!request) {
      request = fetch(`assets/i18n/${language}.json`)
        .then(async (reply) => {
          if (!reply.ok) return undefined;
          const dictionary = (await reply.json()) as Dictionary;
          this.langLibrary.set(language, dictionary);
          return dictionary;
        })
        .catch(() => undefined)
        .finally(() => this.loading.delete(language));
      this.loading.set(language, request);
    }
    return request;
  }
}

/** Impure, so that a change of language shows at once. */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(key: string | null | undefined, args: readonly (string | number)[] = []): string {
    return this.translate.breakable(this.translate.text(key, ...args));
  }
}
