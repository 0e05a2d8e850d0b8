/*
 * Tests what a TakafulDraft remembers and for what. The first test fills in health answers and
 * consents for one application, changes one thing and looks whether they are still found. The
 * second moves between plans and beneficiary numbers and checks which found records come back.
 */
import { coverOf, statementOf } from './application';
import { TakafulDraft } from './takaful-draft';
import { TakafulRegistrationModel } from './takaful.records';

/**
 * Each row is a change and whether the health answers outlive it; a row without the flag expects
 * them to be gone.
 */
const CHANGES: Record<string, [change: TakafulRegistrationModel, keepsHealth?: boolean]> = {
  nothing: [{}, true],
  'another account': [{ accNo: '2' }],
  'another plan of the account': [{ kxRefNo: 'SLV2' }],
  'another beneficiary': [{ beneIcNo: '2' }],
  'another type': [{ takafulTypeModel: { id: 2 } }],
  'another operator': [{ takafulProviderModel: { id: 2 } }],
  'another branch': [{ registeredBranch: 'B2' }, true],
  'the infaq': [{ infaqOptFlag: 'N' }, true],
  'a health answer': [{ questionList: [{ answer: 'Y' }] }, true],
};

describe('A takaful application under way', () => {
  it.each(Object.entries(CHANGES))(
    'is answered and agreed to anew after %s has changed',
    (name, [change, keepsHealth = false]) => {
      const draft = new TakafulDraft();
      const application: TakafulRegistrationModel = {
        accNo: '1',
        beneIcNo: '1',
        questionList: [{ answer: 'N' }],
      };
      // The push goes into the very list that the draft keeps for this cover, so a length of 1
      // below means that the same list was found again.
      draft.health.about(coverOf(application)).push({ answer: 'N' });
      draft.consents.about(statementOf(application)).termMarketing = 'Y';
      const changed = { ...application, ...change };
      // Consents outlive only the row called nothing: another branch, for one, expects [true,
      // false].
      expect([
        draft.health.about(coverOf(changed)).length === 1,
        draft.consents.about(statementOf(changed)).termMarketing === 'Y',
      ]).toEqual([keepsHealth, name === 'nothing']);
    },
  );

  it('belongs to its account and plan, and its beneficiary to his number too', () => {
    const { application, beneficiary, beneIcNo, selectedKxAcc, selectedTakafulRecord } =
      new TakafulDraft();
    const found = () => [application.record()?.policy, beneficiary.record()?.beneName];
    selectedKxAcc.set({ accNo: '1' });
    selectedTakafulRecord.set({ refNo: 'A' });
    application.set({ policy: 'PA' });
    beneIcNo.set('9');
    beneficiary.set({ beneName: 'Siti' });
    // The plan's key is still '1,A', but the beneficiary's goes from '1,A,9' to '1,A,8', so only
    // the application is found.
    beneIcNo.set('8');
    expect(found()).toEqual(['PA', undefined]);
    beneIcNo.set('9');
    selectedTakafulRecord.set({ refNo: 'B' });
    expect(found()).toEqual([undefined, undefined]);
    application.set({ policy: 'PB' });
    selectedTakafulRecord.set({ refNo: 'A' });
    // Back on plan A with number 9, both old records return although one for B was set in between:
    // a new record doesn't push out that of another key.
    expect(found()).toEqual(['PA', 'Siti']);
  });
});
