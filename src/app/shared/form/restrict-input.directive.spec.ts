/*
 * Tests a text box that drops characters its pattern doesn't allow, by writing into it and
 * comparing three things: the text in the box, the value in the record and the caret. Box and
 * record may differ for a while: the record gets the cleaned or meant text at once, the box
 * follows when a composition ends or the focus leaves. The groups under `WAYS` repeat their cases
 * for each way of writing, so that a rule can't hold for single keys only.
 */
import { WAYS, showField, typeInto } from '@testing/field';
import { KEEP } from './patterns';
import { RestrictInputDirective } from './restrict-input.directive';

/**
 * The attributes become part of the template as they stand, so a bare `capitals` switches that
 * input on. The control is called "value" after the input's `name`.
 */
const show = (keep: string | undefined, attributes = '') =>
  showField(
    `<input name="value" [(ngModel)]="record.value" [appRestrictInputTo]="keep" ${attributes} />`,
    [RestrictInputDirective],
    { keep },
  );

/** "1[23]4": it holds "1234", of which "23" is selected. */
async function showHolding(before: string, keep: string | undefined, attributes: string) {
  const shown = await show(keep, attributes);
  // The text comes through the form control, as a stored value does, so it isn't cleaned as typed
  // text is.
  shown.form.controls['value'].setValue(before.replace(/[[\]]/g, ''));
  // The closing bracket counts one less because the opening one before it is gone from the text:
  // "1[23]4" has them at 1 and 4, which selects 1 to 3.
  shown.input.setSelectionRange(before.indexOf('['), before.indexOf(']') - 1);
  return shown;
}

describe('A field that keeps only some characters', () => {
  it.each([
    ['digits', KEEP.digits, '12a34', 3, '1234', 2],
    ['everything', undefined, 'é 密!', 4, 'é 密!', 4],
    ['documents', KEEP.document, 'A/12-3*', 7, 'A/12-3', 6],
    ['names', KEEP.name, "Nur'Ain‘s 7", 11, "Nur'Ain‘s ", 10],
    ['what is written otherwise', KEEP.text, 'No.\u00a03–5, O’Neil', 17, "No. 3-5, O'Neil", 15],
    ['addresses', KEEP.email, 'o’neil@kx.my', 6, "o'neil@kx.my", 6],
  ])('%s', async (_, keep, typed, caret, kept, at) => {
    const { input, record } = await show(keep);
    typeInto(input, typed, caret);
    expect(input.value).toBe(kept);
    expect(record.value).toBe(kept);
    // A character dropped before the caret moves it back by one: "12a34" with the caret at 3
    // becomes "1234" with the caret at 2.
    expect(input.selectionStart).toBe(at);
  });

  it('shows what the fund knows as it is sent', async () => {
    const { form, input, record } = await show(KEEP.digits, 'telephone');
    // Only what the user writes is turned into the "0" form. A stored "601…" stays as it is, even
    // after the blur.
    form.controls['value'].setValue('60123456789');
    input.dispatchEvent(new Event('blur'));
    expect([input.value, record.value]).toEqual(['60123456789', '60123456789']);
  });

  it('turns into capitals in the middle of a word', async () => {
    const { input, record } = await show(KEEP.name, 'capitals');
    typeInto(input, 'AbD', 2);
    // Replacing a box's text puts the caret at its end, here 4, so 3 shows that it was put back.
    typeInto(input, 'ABcD', 3);
    expect([record.value, input.selectionStart]).toEqual(['ABCD', 3]);
  });

  // Browsers tell the last text of a composition before its end, or after it.
  it.each([
    ['si:ti', 'si:ti'],
    ['si:t', 'si:ti'],
  ])('leaves a word alone while a keyboard composes it (%s, then %s)', async (typed, whole) => {
    const { input, record, redraw } = await show(KEEP.name, 'capitals');
    input.dispatchEvent(new Event('compositionupdate'));
    typeInto(input, typed);
    await redraw();
    // The record already has the clean capitals, while the box keeps even the colon, because
    // changing its text would disturb the keyboard's composition. Until the end, only the style
    // shows capitals.
    expect([input.value, record.value]).toEqual([typed, typed.replace(':', '').toUpperCase()]);
    expect(input.style.textTransform).toBe('uppercase');
    input.value = whole;
    input.dispatchEvent(new Event('compositionend'));
    // In the second case the last text arrives after `compositionend`, so the box must also clean
    // an input event that comes then.
    if (whole !== typed) typeInto(input, whole);
    await redraw();
    expect([input.value, record.value, input.style.textTransform]).toEqual(['SITI', 'SITI', '']);
  });

  describe.each(Object.entries(WAYS))('written %s', (_, write) => {
    it.each([
      ['its length counts the clean text', 'digits', 10, '', '', '012-345 6789', '0123456789', 10],
      [
        'a number loses all blanks and dashes',
        'digits',
        10,
        '',
        '',
        '012–345\u00a06\u2011789',
        '0123456789',
        10,
      ],
      ['what is selected makes room', 'digits', 4, '1[23]4', '', '9-9', '1994', 3],
      ['a mask takes no room', 'digits', 10, '019555****[]', '', '0185', '0195550185', 10],
    ] as const)('%s', async (_, keep, limit, before, attributes, written, after, caret) => {
      const limited = `[limit]="${limit}" ${attributes}`;
      const { input, record } = await showHolding(before, keep && KEEP[keep], limited);
      write(input, written);
      // The text is cleaned before its length counts. With a limit of 4, "9-9" becomes "99" and
      // replaces the selected "23" of "1234": "1994", with the caret at 3.
      expect([input.value, record.value, input.selectionStart]).toEqual([after, after, caret]);
    });

    it.each([
      ['blanks at the start take no room', 'name', 4, '[]', 'trimStart', '  Siti', 'Siti'],
      ['nor do those around a passport', 'document', 5, '[]', 'identity', ' A1-23 ', 'A1-23'],
      ['nor do those of an address', 'email', 6, '[]', 'address', '\u00a0a\u00a0@b.my', 'a@b.my'],
      ['a MyKad has no dashes', 'document', 12, '[]', 'identity', '990109-01-5580', '990109015580'],
      ['nor other gaps', undefined, 12, '', 'identity', ' 990109–015580 ', '990109015580'],
      ['nor half a one', 'document', 12, '[]', 'identity', '900101-14-556', '90010114556'],
      ['a passport keeps them', 'document', 12, '[]', 'identity', 'A 123456-78', 'A 123456-78'],
      ['60 is 0', 'digits', 11, '[]', 'telephone', '601123456789', '01123456789'],
      ['so is 600', 'digits', 11, '[]', 'telephone', '60060912345', '060912345'],
      ['an area code is missing', 'digits', 11, '[]', 'telephone', '60912345', '60912345'],
      ['and comes', 'digits', 11, '[]60912345', 'telephone', '03', '0360912345'],
      [
        'the first word comes anew',
        'name',
        20,
        '[Sity] Aminah',
        'trimStart',
        'Siti',
        'Siti Aminah',
      ],
    ] as const)('%s', async (_, keep, limit, before, attributes, written, meant) => {
      const limited = `[limit]="${limit}" ${attributes}`;
      const { input, record } = await showHolding(before, keep && KEEP[keep], limited);
      // What the box shows before the blur: the written text as it is, in the place of the
      // brackets, or alone where `before` is empty.
      const after = before.replace(/\[.*\]|^$/, written);
      // Empties the selection first, as a user does who deletes a word and then writes another.
      // The blank that " Aminah" now starts with has to stay in the box, or the new word would
      // stick to it.
      WAYS['in one piece'](input, '');
      write(input, written);
      // The limit counts the meant text: "601123456789" has twelve digits but passes a limit of
      // 11, since it means "01123456789".
      expect([input.value, record.value]).toEqual([after, meant]);
      input.dispatchEvent(new Event('blur'));
      expect(input.value).toBe(meant);
    });
  });

  it.each([
    ['key by key', '1234[]', '1234[]'],
    ['key by key', '12[]34', '1256[]34'],
    ['in one piece', '1234[]', '123456[]'],
    ['composed', '12[]34', '1256[]34'],
  ])('and is full refuses only a key at its end (%s, %s)', async (way, before, after) => {
    const { input } = await showHolding(before, KEEP.digits, '[limit]="4"');
    WAYS[way](input, '56');
    // Marks the caret in the text, so that one comparison covers both. A change by script fires no
    // input event, so the brackets aren't cleaned away.
    input.setRangeText('[]', input.selectionStart!, input.selectionEnd!);
    expect(input.value).toBe(after);
  });
});
