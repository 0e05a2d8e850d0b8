/*
 * Checks how groupNominees splits a list and adds up shares. In the first case B and C make 33.333
 * + 20 = 53.333, given as 53.33; the others include an empty share, a nominee without members and
 * a null list.
 */
import { Nominee, groupNominees } from './nominees';

const A: Nominee = { category: '01', percentage: '25' };
const B: Nominee = { category: '02', percentage: '33.333' };
const C: Nominee = { category: '03', percentage: 20 };
const WITHOUT_SHARE: Nominee = { category: '02', percentage: '' };

describe('Nominees', () => {
  it.each([
    ['2', [B, A, C], [A], [B, C], '53.33'],
    ['2', [WITHOUT_SHARE, C, {}], [], [WITHOUT_SHARE, C, {}], '20.00'],
    ['2', [A], [A], [], '0.00'],
    ['1', [B, A, C], [B, A, C], [], '0.00'],
    ['2', null, [], [], '0.00'],
  ])('of type %s are grouped: %j', (nomineeType, nomineeList, group1, group2, group2Total) => {
    expect(groupNominees({ nomineeType, nomineeList })).toEqual({ group1, group2, group2Total });
  });
});
