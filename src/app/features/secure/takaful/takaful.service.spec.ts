import { TestBed } from '@angular/core/testing';
import { TakafulTransactionType } from '@core/tables/codes';
import { BaseService } from '@core/transport/base.service';
import { TakafulService } from './takaful.service';

const { REGISTRATION } = TakafulTransactionType;

/** A registration whose calls are answered when the test says so, each with what it sent and a name. */
function startRegistration() {
  const replies: (() => void)[] = [];
  const post = (_: string, body: object) =>
    new Promise((resolve) => replies.push(() => resolve({ ...body, beneName: 'Found' })));
  TestBed.overrideProvider(BaseService, { useValue: { post } });
  const service = TestBed.inject(TakafulService);
  service.initSession(REGISTRATION);
  return { service, replies };
}

describe('The takaful application under way', () => {
  it('takes the reply to the last lookup, in whatever order they arrive', async () => {
    const { service, replies } = startRegistration();
    const lookups = ['1', '2'].map((beneIcNo) => service.retrieveBeneficiaryInfo({ beneIcNo }));
    for (const reply of replies.reverse()) reply();
    expect(await Promise.all(lookups)).toEqual([false, true]);
    expect(service.takafulRegistrationModel()).toMatchObject({ beneIcNo: '2', beneName: 'Found' });
  });

  it('stays empty when a reply comes after Clear, which keeps the terms', async () => {
    const { service, replies } = startRegistration();
    service.tncContent = 'Terms';
    const lookup = service.retrieveUserDetail({ accNo: '1' });
    service.clear(REGISTRATION);
    replies[0]();
    expect(await lookup).toBe(false);
    expect([service.takafulRegistrationModel(), service.tncContent]).toEqual([
      { transactionType: 'N' },
      'Terms',
    ]);
  });
});
