/*
 * Checks that the result and the receipt of a payment still arrive when the server no longer
 * accepts the login. The network is stubbed to refuse one token and to answer any other call, so
 * the record of what was sent shows each call going out twice.
 */
import { TestBed } from '@angular/core/testing';
import { Environment } from '@core/environment';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SessionService } from '@core/session/session.service';
import { stubNetwork } from '@testing/network';
import { FpxService } from './fpx.service';

describe('the result of a hand-off', () => {
  const RESULT = { status: 'S', base64PdfStr: 'JVBERi0=' };
  const REFUSAL = { error: 'E1', error_description: 'Your session has ended.' };

  it.each<[string, object]>([
    ['a 401', Response.json(REFUSAL, { status: 401 })],
    ['an accepted reply that says 401', { ...REFUSAL, status: 401 }],
  ])('comes without the login that the server has ended meanwhile, as %s tells', async (_, no) => {
    // Both calls meet the refusal, and the body of a Response can be read only once, hence a clone
    // for each.
    const sent = stubNetwork(({ headers }) =>
      headers['Authorization'] === 'Bearer dead'
        ? no instanceof Response
          ? no.clone()
          : no
        : RESULT,
    );
    const fpx = TestBed.inject(FpxService);
    const login = { token_type: 'Bearer', access_token: 'dead' };
    TestBed.inject(SessionService).beginLogin(login);
    expect(await fpx.getFpxInfo('42')).toEqual(RESULT);
    expect(await fpx.downloadAck({ fpxTrxId: '42' })).toEqual(RESULT);
    const info = ['GET', `${Environment.apiUrl}/fpx/info/42`];
    const receipt = ['POST', `${Environment.apiUrl}/fpx/download`];
    // Four rows: the info call with the dead token, then with the app's own authorization, and the
    // receipt likewise.
    expect(sent.map(({ method, url, headers }) => [method, url, headers['Authorization']])).toEqual(
      [info, receipt].flatMap((call) => [
        [...call, 'Bearer dead'],
        [...call, Environment.authorization],
      ]),
    );
    // The refusal stays silent, and the login is left as it was.
    expect(TestBed.inject(CommonModalService).popup()).toBeNull();
    expect(TestBed.inject(SessionService).oauthSession()).toEqual(login);
  });
});
