/*
 * Tests what a type begins with and how a season is named. With noOfName at 3, code 1 offers 1 to
 * 3 if the user may choose and otherwise fixes 3, while code 2 is a quantity of 1 with three
 * names.
 */
import { quantityOptions, seasonOf, unitsOf } from './qurban-order';

describe('a qurban order', () => {
  it.each([
    [1, true, [1, 2, 3], undefined, 0],
    ['1', true, [1, 2, 3], undefined, 0],
    ['1', false, undefined, 3, 3],
    [2, true, undefined, 1, 3],
  ])('of the code %j (choice: %s)', (qurbanByCode, allowChoose, options, quantity, names) => {
    const type = { qurbanByCode, allowChoose, noOfName: 3 };
    const units = unitsOf(type);
    expect([quantityOptions(type), units.quantity]).toEqual([options, quantity]);
    // Each name is a record of its own.
    expect(new Set(units.qurbanTrxNames).size).toBe(names);
  });

  it('names the season only when both years are known', () => {
    expect(seasonOf({ currHijriYear: '1448', currModernYear: '2027' }).hajjSeason).toBe(
      '1448H / 2027M',
    );
    expect(seasonOf({ currHijriYear: '1448' })).toStrictEqual({ hajjSeason: '' });
  });
});
