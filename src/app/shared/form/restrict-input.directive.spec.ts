import { pasteInto, showField, typeInto } from '@testing/field';
import { KEEP } from './patterns';
import { RestrictInputDirective } from './restrict-input.directive';

const show = (keep: string | undefined, attributes = '') =>
  showField(
    `<input name="value" [(ngModel)]="record.value" [appRestrictInputTo]="keep" ${attributes} />`,
    [RestrictInputDirective],
    { keep },
  );

describe('A field that keeps only some characters', () => {
  it.each([
    ['digits', KEEP.digits, '12a34', 3, '1234', 2],
    ['everything', undefined, 'é 密!', 4, 'é 密!', 4],
    ['documents', KEEP.document, 'A/12-3*', 7, 'A/12-3', 6],
    ['names', KEEP.name, "Nur'Ain‘s 7", 11, "Nur'Ain‘s ", 10],
  ])('%s', async (_, keep, typed, caret, kept, at) => {
    const { input, record } = await show(keep);
    typeInto(input, typed, caret);
    expect(input.value).toBe(kept);
    expect(record.value).toBe(kept);
    expect(input.selectionStart).toBe(at);
  });

  it('turns into capitals in the middle of a word', async () => {
    const { input, record } = await show(KEEP.name, 'capitals');
    typeInto(input, 'AbD', 2);
    typeInto(input, 'ABcD', 3);
    expect([record.value, input.selectionStart]).toEqual(['ABCD', 3]);
  });

  // Browsers tell the last text of a composition before its end, or after it.
  it.each([
    ['si:ti', 'si:ti'],
    ['si:t', 'si:ti'],
  ])('leaves a word alone while a keyboard composes it (%s, then %s)', async (typed, whole) => {
    const { input, record } = await show(KEEP.name, 'capitals');
    input.dispatchEvent(new Event('compositionupdate'));
    typeInto(input, typed);
    expect([input.value, record.value]).toEqual([typed, typed.replace(':', '').toUpperCase()]);
    input.value = whole;
    input.dispatchEvent(new Event('compositionend'));
    if (whole !== typed) typeInto(input, whole);
    expect([input.value, record.value]).toEqual(['SITI', 'SITI']);
  });

  it.each([
    ['at the caret', '12', [1, 1], '', '8-8', '1882'],
    ['over what is selected', '1234', [1, 3], '', 'a99b', '1994'],
    [
      'up to the length, counted without the dashes',
      '',
      [0, 0],
      'maxlength="6"',
      '1234-5678',
      '123456',
    ],
    ['nothing into a locked field', '12', [0, 2], 'readonly', '99', '12'],
  ] as const)('pastes %s', async (_, before, [start, end], attributes, pasted, after) => {
    const { input, record } = await show(KEEP.digits, attributes);
    typeInto(input, before);
    input.setSelectionRange(start, end);
    pasteInto(input, pasted);
    expect(input.value).toBe(after);
    expect(record.value).toBe(after);
  });

  it('leaves pasting to the browser where the field tells no caret', async () => {
    const { input } = await show(undefined, 'type="email"');
    expect(pasteInto(input, 'a@b.my')).toBe(false);
  });
});
