/*
 * Checks the display formats against tables of inputs and expected texts. The first table runs one
 * test for each function over its list of pairs; the second gives `codeText` a tiny dictionary.
 * The tests share no state, so a pair can be added without touching the others.
 */
import {
  amountText,
  codeText,
  decimals,
  emptyPlaceholder,
  mask,
  maskEmail,
  replaceLineSpacing,
  thousandsSeparator,
} from './format';
import { maskMiddle } from './mask-middle';

type Value = string | number | null | undefined;

// The name in the first column becomes the title of the test. Functions that take only a string
// are wrapped with `String(value)` to fit the common signature.
it.each<[string, (value: Value) => string, [Value, string][]]>([
  [
    'decimals',
    decimals,
    [
      ['12', '12.00'],
      ['12.5', '12.50'],
      ['12.345', '12.345'],
      [0, '0.00'],
      ['', ''],
      [null, ''],
      [NaN, ''],
    ],
  ],
  [
    'thousandsSeparator',
    thousandsSeparator,
    [
      [123, '123'],
      [1234, '1,234'],
      ['1234.5678', '1,234.5678'],
      [1234567, '1,234,567'],
      [-123456, '-123,456'],
      [undefined, ''],
    ],
  ],
  [
    'amountText',
    amountText,
    [
      [1234.5, '1,234.50'],
      ['1000000', '1,000,000.00'],
      [0, '0.00'],
      [null, ''],
    ],
  ],
  [
    'emptyPlaceholder',
    emptyPlaceholder,
    [
      [' Siti ', 'Siti'],
      ['  ', '-'],
      [null, '-'],
      [0, '0'],
    ],
  ],
  [
    'mask',
    mask,
    [
      ['880101145566', '880101******'],
      ['123', '***'],
      [null, ''],
    ],
  ],
  [
    'maskMiddle',
    (value) => maskMiddle(String(value)),
    [
      ['abcdefgh', 'ab****gh'],
      ['', ''],
    ],
  ],
  [
    'maskEmail',
    maskEmail,
    [
      ['siti.nur@example.com', 'si*****ur@e****m'],
      ['ahmad.a@example.com', 'ah*****.a@e****m'],
      ['abc@x.my', 'ab*****bc@x****y'],
      ['a@x.my', 'a*****a@x****y'],
      ['no address', 'no*****ss'],
      [undefined, ''],
    ],
  ],
  [
    'replaceLineSpacing',
    (value) => replaceLineSpacing(String(value)),
    [
      ['a\r\nb\r\n<div> </div>', 'a<br>b<br><div> </div>'],
      ['a<div></div>b<div>\n</div>', 'a<br>b<br>'],
      ['a\nb', 'a\nb'],
    ],
  ],
])('%s', (_, write, cases) => {
  // Each input stays beside its result, so a failure shows which value went wrong: '12.5' must
  // give back the pair '12.5' and '12.50'.
  expect(cases.map(([value]) => [value, write(value)])).toEqual(cases);
});

it.each([
  ['ACT', 'Active'],
  ['DOR', 'DOR'],
  ['', ''],
  [undefined, undefined],
])('the code %s reads %s', (code, shown) => {
  // Returns the key itself where it has no text: 'DOR' yields 'STATUS.DOR', which `codeText` takes
  // as not found and answers with 'DOR'.
  const text = (key: string) => (key === 'STATUS.ACT' ? 'Active' : key);
  expect(codeText(text, 'STATUS', code)).toBe(shown);
});
