/*
 * Types into an input that carries `AmountDirective` and compares three results that can part
 * ways: the text left in the box, the value sent to the record and the faults found. `show` builds
 * a fresh box for a case, with further attributes pasted into its tag; the test of changing limits
 * builds its own, as its template has to read them from an object. Where it matters whether a text
 * comes key by key or in one piece, `WAYS` does the typing instead of `typeInto`.
 */
import { WAYS, showField, typeInto } from '@testing/field';
import { AmountDirective } from './amount.directive';

const show = (attributes = '') =>
  showField(`<input kxAmount name="value" [(ngModel)]="record.value" ${attributes} />`, [
    AmountDirective,
  ]);

describe('The amount box', () => {
  // `clean` keeps the first point and joins what follows it, so "1.2.3" becomes 1 and 23, shown as
  // 1.23. The value doesn't wait for a faultless text: 0.125 has a decimal too many and 1234567890
  // a digit more than the default nine, yet both are sent along with their fault.
  it.each([
    ['1234.50', '1234.50', 1234.5, []],
    ['RM 1,234.50', '1,234.50', 1234.5, []],
    ['RM 1, 234.50', '1,234.50', 1234.5, []],
    ['-5', '5', 5, []],
    ['12.', '12.', 12, []],
    ['.5', '.5', 0.5, []],
    ['.', '.', null, []],
    ['', '', null, []],
    ['1.2.3', '1.23', 1.23, []],
    ['0.125', '0.125', 0.125, ['pattern']],
    ['1234567890', '1234567890', 1234567890, ['pattern']],
  ])('takes "%s" as "%s", sends %s and finds %j', async (typed, shown, sent, found) => {
    const { input, record, faults } = await show();
    // With an amount already sent, the rows that expect null show that it is taken back.
    typeInto(input, '9');
    typeInto(input, typed);
    expect(input.value).toBe(shown);
    expect(record).toEqual({ value: sent });
    expect(faults()).toEqual(found);
  });

  // In "1,234,50" the first comma stands before three digits and groups them, the last before two
  // and is the point: 1234.5. "0,500" stays in doubt because a grouped number has to begin with 1
  // to 9.
  it.each([
    ['12,50', 12.5, '12.50'],
    ['12,5', 12.5, '12.50'],
    [',5', 0.5, '0.50'],
    ['12,000', 12000, '12000.00'],
    ['1,234,567.8', 1234567.8, '1234567.80'],
    ['1,234,50', 1234.5, '1234.50'],
    ['007', 7, '7.00'],
    ['12,', null, '12,'],
    ['12,3456', null, '12,3456'],
    ['1,23,456', null, '1,23,456'],
    ['1,2.50', null, '1,2.50'],
    ['1.234,50', null, '1.234,50'],
    ['0,500', null, '0,500'],
    ['RM30 untuk 2 orang', null, 'RM30 untuk 2 orang'],
    ['RM50-00', null, 'RM50-00'],
    ['Ya, RM50', null, 'Ya, RM50'],
  ])(
    'keeps "%s" while one types, sends %s, and shows "%s" once left',
    async (typed, sent, left) => {
      const { input, record, faults } = await show('cut');
      typeInto(input, typed);
      expect([input.value, record.value]).toEqual([typed, sent]);
      expect(faults()).toEqual(sent === null ? ['pattern'] : []);
      input.dispatchEvent(new Event('blur'));
      // Leaving rewrites only the text, and only where it was understood; the record keeps what
      // typing sent.
      expect([input.value, record.value]).toEqual([left, sent]);
    },
  );

  it('lets an optional amount be empty, whatever its minimum', async () => {
    // An empty text would count as 0, below 5, but without `emptyIsTooLow` it isn't compared with
    // the minimum.
    expect((await show('[lowest]="5"')).faults()).toEqual([]);
  });

  it.each([
    ['key by key', '123.67', 123.67, []],
    ['in one piece', '12345.678', 12345.678, ['pattern']],
  ])(
    'takes no more keys than it has room for, but any text (%s)',
    async (way, shown, sent, found) => {
      const { input, record, faults } = await show('cut [digits]="3"');
      // Key by key, the 4 and 5 find three digits before the point and are refused, then 6 and 7
      // fit and the 8 doesn't: 123.67. In one piece nothing is cut off, and the length becomes a
      // fault.
      WAYS[way](input, '12345.678');
      expect([input.value, record.value, faults()]).toEqual([shown, sent, found]);
    },
  );

  it('leaves the caret behind the new digit', async () => {
    const { input } = await show();
    typeInto(input, '1x2.50', 2);
    // Once the x is dropped, only the 1 is left before the caret, so it belongs at 1 and not at
    // the end.
    expect([input.value, input.selectionStart]).toEqual(['12.50', 1]);
  });

  it('keeps to limits that change, and finds an empty box too low', async () => {
    const limits = { highest: 100 };
    const { input, faults, redraw } = await showField(
      '<input kxAmount name="value" [(ngModel)]="record.value" emptyIsTooLow [lowest]="10" [highest]="limits.highest" />',
      [AmountDirective],
      { limits },
    );
    expect(faults()).toEqual(['lowest']);
    const found = ['9.99', '10', '100', '100.01'].map((amount) => {
      typeInto(input, amount);
      return faults();
    });
    expect(found).toEqual([['lowest'], [], [], ['highest']]);
    // One amount, one message.
    limits.highest = 5;
    await redraw();
    // With 10 as the lowest and 5 as the highest, 7 breaks both limits and is only called too low.
    // The pattern is checked before either limit.
    const foundToo = ['7', '10', '10.555', '1234567890'].map((amount) => {
      typeInto(input, amount);
      return faults();
    });
    expect(foundToo).toEqual([['lowest'], ['highest'], ['pattern'], ['pattern']]);
    limits.highest = 200;
    typeInto(input, '100.01');
    // The redraw hands over the new limit, and the directive's effect then has the amount already
    // in the box checked again.
    await redraw();
    expect(faults()).toEqual([]);
  });

  it('shows what the record holds, without a say in it', async () => {
    const { input, record, redraw, form } = await show();
    form.controls['value'].setValue('75.5');
    await redraw();
    expect(input.value).toBe('75.50');
    // The record still holds the string: formatting it for the box must send nothing back.
    expect(record.value).toBe('75.5');
  });
});
