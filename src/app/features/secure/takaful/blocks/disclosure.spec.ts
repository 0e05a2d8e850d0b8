/*
 * Checks which links and titles an operator's code leads to. The translator used here returns the
 * key without its common prefix, so that an expected address shows which text was looked up; a key
 * that ends in .TITLE gives a template to fill instead.
 */
import { Translate } from '@shared/flow/rows.component';
import { disclosureOf, getFormattedDisclaimer, providerInfoOf } from './disclosure';

const text: Translate = (key) =>
  key?.endsWith('.TITLE') ? 'For {{PROVIDER}}' : String(key).replace('SECURE.TAKAFUL.', '');

const disclosure = (code?: string) => disclosureOf(code, providerInfoOf(code, text), text);

describe("An operator's disclosure", () => {
  it('puts every value in literally', () => {
    // A replacement string would expand '$&', and a second pass would fill in the inner PHONE. A
    // replacing function run once leaves both as they are.
    const provider = { PROVIDER: 'A$& {{PHONE}}', PHONE: '03' };
    expect(getFormattedDisclaimer('{{PROVIDER}}, {{PROVIDER}}: {{PHONE}}', provider)).toBe(
      'A$& {{PHONE}}, A$& {{PHONE}}: 03',
    );
  });

  it.each(['STMKB', 'HLMT'])('links to the documents and pages of %s', (code) => {
    const { documents, marketing } = disclosure(code);
    expect(documents.map(([, { address }]) => address)).toEqual(
      [1, 2, 3].map((number) => `LINKS.${code}_LINK_${number}`),
    );
    expect(marketing.words.flatMap(({ address }) => address ?? [])).toEqual(
      ['NOTICE', 'WEBSITE_URL', 'NOTICE', 'WEBSITE_URL'].map((fact) => `${code}.${fact}`),
    );
  });

  // LINKS is a group of texts under the same prefix but no operator's code, so it must count as
  // unknown too.
  it.each(['OTHER', 'LINKS', undefined])('has no documents and no names for %s', (code) => {
    const { documents, marketing } = disclosure(code);
    expect([documents, marketing.title]).toEqual([[], 'For ']);
    expect(marketing.words.some(({ address }) => address)).toBe(false);
  });
});
