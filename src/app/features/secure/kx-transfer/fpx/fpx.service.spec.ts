import { TestBed } from '@angular/core/testing';
import { Environment } from '@core/environment';
import { SessionService } from '@core/session/session.service';
import { stubNetwork } from '@testing/network';
import { FpxService } from './fpx.service';

describe('the result of a hand-off', () => {
  afterEach(() => vi.useRealTimers());

  it("is asked for with the login's token only while the login lasts", async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const sent = stubNetwork(() => ({}));
    const fpx = TestBed.inject(FpxService);
    TestBed.inject(SessionService).beginLogin({ token_type: 'Bearer', access_token: 'token' });
    await fpx.getFpxInfo('42');
    vi.setSystemTime(Date.now() + 3_600_000);
    await fpx.getFpxInfo('');
    expect(sent.map(({ url, headers }) => [url, headers['Authorization']])).toEqual([
      [`${Environment.apiUrl}/fpx/info/42`, 'Bearer token'],
      [`${Environment.apiUrl}/fpx/info/`, Environment.authorization],
    ]);
  });
});
