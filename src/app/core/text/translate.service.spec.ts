/*
 * Checks the lookup of dotted keys, then the service that loads dictionaries and fills in
 * arguments. The network is stubbed, so a test decides when a file arrives or whether it fails.
 * The chosen language lives in the service and in localStorage, and the cases show which of the
 * two counts when they differ.
 */
import { TestBed } from '@angular/core/testing';
import { stubNetwork } from '@testing/network';
import { Dictionary, TranslateService, lookup } from './translate.service';

const ENGLISH: Dictionary = {
  YES: 'Yes',
  TAC: 'TAC',
  LENGTH: '{0} must be {1} characters long, {0}.',
  BLANK: ' ',
  TYPE: 'Type ',
  EMPTY: '',
  A: { B: { C: { D: { E: 'deep', F: { G: 'too deep' } } } } },
};

// A blank text counts as a text, an empty one doesn't. A key that ends at a branch, goes on past a
// text or has six levels comes back as it is.
it.each([
  ['YES', 'Yes'],
  ['BLANK', ' '],
  ['A.B.C.D.E', 'deep'],
  ['EMPTY', 'EMPTY'],
  ['A.B', 'A.B'],
  ['A.NONE.C', 'A.NONE.C'],
  ['YES.length', 'YES.length'],
  ['A.B.C.D.F.G', 'A.B.C.D.F.G'],
  [undefined, ''],
])('the text of %s is "%s"', (key, text) => {
  expect(lookup(ENGLISH, key)).toBe(text);
});

describe('TranslateService', () => {
  it('puts arguments in, which may be keys, and takes them literally', () => {
    const translate = TestBed.inject(TranslateService);
    translate.data.set(ENGLISH);
    // Each argument replaces the first place that names it, so the second "{0}" stays.
    expect(translate.text('LENGTH', 'TAC', 6)).toBe('TAC must be 6 characters long, {0}.');
    expect(translate.text('LENGTH', 'TYPE', 6)).toBe('Type must be 6 characters long, {0}.');
    // "$&" would mean the matched text if it were given to replace as a string. The "{0}" put in
    // by the second argument stays, because the first has had its turn.
    expect(translate.text('LENGTH', '$&', '{0}')).toBe('$& must be {0} characters long, {0}.');
  });

  it('shows the language chosen last, whichever file comes first', async () => {
    const arrive: Record<string, (text: Dictionary) => void> = {};
    const sent = stubNetwork(({ url }) => new Promise((resolve) => (arrive[url] = resolve)));
    const translate = TestBed.inject(TranslateService);
    const uses = [translate.use('en'), translate.use('bm')];
    arrive['assets/i18n/bm.json']({ YES: 'Ya' });
    await uses[1];
    arrive['assets/i18n/en.json'](ENGLISH);
    await uses[0];
    expect(translate.text('YES')).toBe('Ya');
    expect(localStorage.getItem('lang')).toBe('bm');
    expect(document.documentElement.lang).toBe('ms');

    await translate.use('en');
    expect(translate.text('YES')).toBe('Yes');
    // The second switch to English takes the dictionary from memory: one request for each
    // language.
    expect(sent).toHaveLength(2);
  });

  it("keeps its language when another tab chooses one, and the next run begins with that tab's", async () => {
    stubNetwork(() => ({ YES: 'Ya' }));
    const translate = TestBed.inject(TranslateService);
    const arrives = translate.use('bm');
    localStorage.setItem('lang', 'en');
    await arrives;
    expect(translate.text('YES')).toBe('Ya');
    expect(translate.language).toBe('bm');
    // A new injector builds the service anew, as the next run would, and only then is localStorage
    // read again.
    TestBed.resetTestingModule();
    expect(TestBed.inject(TranslateService).language).toBe('en');
  });

  it('keeps its texts after a failed load, and reads the file again at the next tap', async () => {
    let isThere = false;
    stubNetwork(() => (isThere ? ENGLISH : new Response('', { status: 404 })));
    const translate = TestBed.inject(TranslateService);
    translate.data.set({ YES: 'Ya' });
    await translate.use('en');
    expect(translate.text('YES')).toBe('Ya');
    isThere = true;
    // The failed load has left a listener for one click, which asks for the current language
    // again.
    document.body.click();
    await vi.waitFor(() => expect(translate.text('YES')).toBe('Yes'));
  });
});
