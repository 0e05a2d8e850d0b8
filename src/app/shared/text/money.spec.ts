/*
 * Checks that amounts are read, added and written without binary rounding errors, with one table
 * for each of the three functions. Unreadable input must come out as NaN, or as a dash once
 * written.
 */
import { amountOf, moneyText, sumAmounts } from './money';

describe('money', () => {
  it.each([
    { amounts: [], sum: 0 },
    { amounts: [0.1, 0.2], sum: 0.3 },
    { amounts: ['10.10', 20.2], sum: 30.3 },
    { amounts: [1.005, 1.005], sum: 2.01 },
    { amounts: Array<number>(1000).fill(0.07), sum: 70 },
    { amounts: [999_999_999.99, 0.01], sum: 1_000_000_000 },
    { amounts: [5, null, undefined, ''], sum: 5 },
    { amounts: ['12,000.50', 1], sum: 12_001.5 },
    { amounts: [5, 'not known'], sum: NaN },
  ])('adds $amounts', ({ amounts, sum }) => {
    // `toBe` compares by `Object.is`: the sum must be exactly 0.3, and NaN matches NaN.
    expect(sumAmounts(amounts)).toBe(sum);
  });

  // A comma is dropped only before exactly three digits, so '12,50' keeps it and gives NaN.
  it.each([
    [12.5, 12.5],
    ['-0.5', -0.5],
    ['12,000.50', 12_000.5],
    ['1,234,567', 1_234_567],
    ['12,50', NaN],
    ['1,2345', NaN],
    ['12 ringgit', NaN],
    [' ', NaN],
    [null, NaN],
  ])('reads %j as %d', (text, amount) => {
    expect(amountOf(text)).toBe(amount);
  });

  // 8.345 becomes 834.5 cents, rounds to 835 and reads 8.35.
  it.each([
    [0, '0.00'],
    [1234.5, '1,234.50'],
    [1_234_567.89, '1,234,567.89'],
    [1.005, '1.01'],
    [8.345, '8.35'],
    [1.00499, '1.00'],
    [-1234.5, '-1,234.50'],
    [-0.001, '0.00'],
    [NaN, '-'],
  ])('writes %d as %s', (amount, text) => {
    expect(moneyText(amount)).toBe(text);
  });
});
