/*
 * Tests what TakafulService keeps of an application under way. The table of changes checks when
 * health answers and consents still count; the last test checks that a found application is tied
 * to its account and plan, and what Clear removes.
 */
import { TestBed } from '@angular/core/testing';
import { TakafulTransactionType } from '@core/tables/codes';
import { coverOf, statementOf } from './application';
import { TakafulRegistrationModel } from './takaful.records';
import { TakafulService } from './takaful.service';

/**
 * The flag says whether the health answers stay; left out, it counts as false.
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
      // TestBed is reset between tests, so no row sees the answers of another.
      const service = TestBed.inject(TakafulService);
      const application: TakafulRegistrationModel = {
        accNo: '1',
        beneIcNo: '1',
        questionList: [{ answer: 'N' }],
      };
      // Writes straight into the kept list, so finding one answer later proves that the same list
      // came back.
      service.health.about(coverOf(application)).push({ answer: 'N' });
      service.consents.about(statementOf(application)).termMarketing = 'Y';
      const changed = { ...application, ...change };
      expect([
        service.health.about(coverOf(changed)).length === 1,
        service.consents.about(statementOf(changed)).termMarketing === 'Y',
      ]).toEqual([keepsHealth, name === 'nothing']);
    },
  );

  it('is there only while the boxes hold what it was found for, and not after Clear', () => {
    const service = TestBed.inject(TakafulService);
    service.initSession(TakafulTransactionType.MAINTENANCE);
    service.tncContent = 'Terms';
    const { application, selectedKxAcc, selectedTakafulRecord } = service.entries();
    selectedKxAcc.set({ accNo: '1' });
    selectedTakafulRecord.set({ refNo: 'A' });
    application.set({ accNo: '1' });
    expect(application.record()).toEqual({ accNo: '1' });
    // Plan B has no application of its own, so nothing is found; returning to A finds the first
    // one again, which shows that it was hidden and not dropped.
    selectedTakafulRecord.set({ refNo: 'B' });
    expect(application.record()).toBeUndefined();
    selectedTakafulRecord.set({ refNo: 'A' });
    expect(application.record()).toEqual({ accNo: '1' });
    service.clear();
    // Asks for the entries anew instead of using the application taken out above, so the check
    // also holds if clear() replaces them. The terms were loaded for the flow and must outlast it.
    expect([service.entries().application.record(), service.tncContent]).toEqual([
      undefined,
      'Terms',
    ]);
  });
});
