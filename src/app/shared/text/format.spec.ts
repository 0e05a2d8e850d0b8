import { amountText, emptyPlaceholder, mask, maskEmail, replaceLineSpacing } from './format';

describe('texts on the screen', () => {
  it.each([
    [0, '0.00'],
    [5, '5.00'],
    [1234.5, '1,234.50'],
    ['1234567.89', '1,234,567.89'],
    ['1234.5678', '1,234.5678'],
    [-1234, '-1,234.00'],
    [-123, '-123.00'],
    ['1,234.50', '1,234.50'],
    ['', ''],
    [null, ''],
    [NaN, ''],
  ])('an amount: %s reads "%s"', (amount, text) => {
    expect(amountText(amount)).toBe(text);
  });

  it.each([
    ['aminah88@example.com', 'am*****88@e****m'],
    ['abc@example.com', 'ab*****bc@e****m'],
    ['a@example.com', 'a*****a@e****m'],
    ['a.b.cdef@example.com', 'a.*****ef@e****m'],
    [null, ''],
  ])('an e-mail address: %s reads "%s"', (address, text) => {
    expect(maskEmail(address)).toBe(text);
  });

  it('a number shows all but its last digits, and never more than it has', () => {
    expect(mask('880214105566')).toBe('880214******');
    expect(mask('0125550188', 4)).toBe('012555****');
    expect(mask('123', 4)).toBe('***');
    expect(mask(undefined)).toBe('');
  });

  it('an empty value reads as a dash, and nought does not', () => {
    expect([null, '', '  ', ' Iman ', 0].map((value) => emptyPlaceholder(value))).toEqual([
      '-',
      '-',
      '-',
      'Iman',
      '0',
    ]);
  });

  it('line breaks become markup; empty blocks only in a text without them', () => {
    expect(replaceLineSpacing('a\r\nb\r\n<div> </div>')).toBe('a<br>b<br><div> </div>');
    expect(replaceLineSpacing('a<div> </div>b<div></div>')).toBe('a<br>b<br>');
  });
});
