/*
 * Checks the functions that fill in a takaful application, mostly by tables of input and expected
 * result. They cover the guardian, the offices offered in a state, the place of registration, the
 * text of the infaq amount and the effective date before a change. Only the place needs a
 * TakafulDraft; the others work on plain records.
 */
import { beforeTheChange, guardianOf, officesIn, placeOf, writeInfaqAmount } from './application';
import { TakafulDraft } from './takaful-draft';
import { TakafulTypeModel } from './takaful.records';

const option = (key: string) => ({ key, label: `Place ${key}` });

describe('A takaful application', () => {
  // For the TA account '7' the last PA account, '2', is taken. An account that isn't TA, or a TA
  // one with no PA beside it, gives an empty object, so spreading the result adds nothing.
  it("names the last of the user's own accounts as guardian, and only for a minor", () => {
    const own = (accNo: string) => ({ accNo, accType: 'PA', icNo: '88', accHolderName: 'Aminah' });
    const ward = { accNo: '7', accType: 'TA' };
    const accounts = [own('1'), own('2'), ward];
    expect(guardianOf(ward, { accounts })).toEqual({
      primaryAccNo: '2',
      primaryIdNo: '88',
      primaryName: 'Aminah',
    });
    expect(guardianOf(own('1'), { accounts })).toEqual({});
    expect(guardianOf(ward, { accounts: [ward] })).toEqual({});
  });

  it.each([
    ['07', ['A', 'B'], ['A', 'B']],
    ['06', ['A', 'B'], ['B']],
    [undefined, ['A', 'B'], []],
    ['07', undefined, []],
  ])('in state %s offers of the offices %j: %j', (state, offices, offered) => {
    const found = officesIn(state ? option(state) : null, offices?.map(option));
    expect(found.map(({ key }) => key)).toEqual(offered);
  });

  // No branch is chosen in the draft, so placeOf writes the branch members as undefined and the
  // spread wipes out 'B1'. toEqual counts an undefined member as absent, which is why the expected
  // object doesn't name them.
  it('loses the place of an earlier choice, and has an empty introducer', () => {
    const draft = new TakafulDraft();
    draft.selectedState.set(option('07'));
    draft.selectedKXOffice.set(option('O1'));
    const earlier = { registeredBranch: 'B1', registeredBranchDesc: 'Place B1' };
    expect({ ...earlier, ...placeOf(draft) }).toEqual({
      introducerNumber: '',
      registeredState: '07',
      registeredStateDesc: 'Place 07',
      registeredKXOffice: 'O1',
      registeredKXOfficeDesc: 'Place O1',
    });
  });

  it.each([
    [2000, '2,000.00'],
    ['1234.565', '1,234.57'],
    [0.5, '0.50'],
    [null, '-'],
  ])('writes the infaq of %s as %s', (infaqOptAmount, text) => {
    const type: TakafulTypeModel = { infaqOptAmount };
    writeInfaqAmount(type);
    expect(type.infaqOptAmountDisplay).toBe(text);
  });

  it.each([
    ['2026-03-05T12:00:00', '05/03/2026'],
    ['05/03/2026', '05/03/2026'],
    [undefined, undefined],
  ])('keeps the effective date %s as %s', (effDate, kept) => {
    expect(beforeTheChange({ effDate }).effDate).toBe(kept);
  });
});
