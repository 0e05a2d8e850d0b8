/*
 * Checks the pure functions on the list of new daily limits with plain records, without Angular's
 * test bed. Short texts such as "c=300 a=0" are played through withChoice one pick after another,
 * and the outcome is compared by label, order and amount.
 */
import { UserLimitModel } from '../my-profile.records';
import { namedLimits, newLimits, updateRequest, withChoice } from './user-limits';

const type = (key: string) => ({ key, label: `Type ${key}`, debitingType: `from ${key}` });

/** "b=300" picks a limit for the type b, "b=" clears it. */
const picked = (picks: string): UserLimitModel[] =>
  picks.split(' ').reduce<UserLimitModel[]>((list, pick) => {
    const [key, limit] = pick.split('=');
    // For "b=" the split gives an empty limit, so the choice becomes null, which withChoice takes
    // as clearing; "a=0" still picks, since the text "0" is truthy.
    const chosenOption = limit ? { key: limit, label: 'Some' } : null;
    return withChoice(list, { ...type(key), chosenOption });
  }, []);

describe('New daily limits', () => {
  // The amount that holds may be a number or a formatted text: '5,000.00' must match the key
  // '5000'. With undefined nothing is removed, not even the key '0'.
  it.each([
    [300, ['0', '5000']],
    ['5,000.00', ['0', '300']],
    [undefined, ['0', '300', '5000']],
  ])('are those on offer but the one that holds: %s', (selectedValue, offered) => {
    const trxLimitSubOptions = ['0', '300', '5000'].map((key) => ({ key, label: key }));
    const limits = newLimits({ ...type('a'), selectedValue, trxLimitSubOptions });
    expect(limits?.map(({ key }) => key)).toEqual(offered);
  });

  it.each([
    ['c=300 a=0', 'Type c 300, Type a 0'],
    ['c=300 a=1000 c=5000', 'Type c 5000, Type a 1000'],
    ['c=300 a=1000 c=', 'Type a 1000'],
    ['c=300 c= b=', ''],
  ])('the picks %s give "%s"', (picks, expected) => {
    const transactionLimitList = ['a', 'b', 'c'].map(type);
    const limits = namedLimits({ transactionLimitList, userLimitList: picked(picks) });
    expect(limits.map(({ label, maxLimit }) => `${label} ${maxLimit}`).join(', ')).toBe(expected);
  });

  it('go out in the record of the form, without its list of types', () => {
    const result = { transactionLimitList: [type('a')], unknown: 'stays' };
    const form = { result, trxTimestamp: 'then', activeTokenList: { activeTokenTypes: ['SMS'] } };
    const authContext = { authType: { otp: '123456' } };
    expect(updateRequest(form, picked('a=300'), authContext)).toStrictEqual({
      authContext,
      trxTimestamp: 'then',
      result: {
        transactionLimitList: [],
        unknown: 'stays',
        userLimitList: [{ serviceType: 'a', debitingType: 'from a', maxLimit: 300 }],
      },
    });
    // The list is emptied only in the request's own copy; the form's record keeps its type.
    expect(result.transactionLimitList).toHaveLength(1);
  });
});
