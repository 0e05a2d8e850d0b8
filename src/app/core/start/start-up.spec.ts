import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { stubNetwork } from '@testing/network';
import { CommonModalService } from '../popups/common-modal.service';
import { SessionService } from '../session/session.service';
import { SharedService } from '../shared.service';
import { ApiConstant } from '../tables/api.constant';
import { BaseService } from '../transport/base.service';
import { RequestFailure } from '../transport/request-failure';
import { InitResponseModel, InitService } from './init.service';
import { StartUp } from './start-up';

const DICTIONARY = 'assets/i18n/bm.json';
const INIT = '/mbgw/api/v1/public/init';

type Reply = object | null | Promise<object>;

/** Starts the app against a server that gives these replies, by address. */
function start(replies: Record<string, Reply> = {}) {
  const sent = stubNetwork(({ url }) => replies[url] ?? (url in replies ? null : {}));
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
  TestBed.inject(StartUp).run();
  return sent;
}

interface Init {
  requestHeader: { deviceId: string };
  requestBody: Record<string, unknown>;
}

describe('The start of the app', () => {
  it('opens the login, then shakes hands, registers the phone and sends the public init', async () => {
    localStorage.setItem('kx.uuid', 'P1');
    const sent = start({ '/mbgw/v1/init': { appAuthToken: 'A1' } });
    const session = TestBed.inject(SessionService);
    expect(await TestBed.inject(InitService).initEvent).toBe(true);

    expect(sent.map(({ url }) => url)).toEqual([
      DICTIONARY,
      '/pinning',
      '/mbgw/v1/init',
      '/mbgw/v1/push/register',
      INIT,
    ]);
    expect(TestBed.inject(Router).url).toBe('/public/login');
    expect(localStorage.getItem('lang')).toBe('bm');

    const [, , , push, init] = sent;
    const { requestHeader, requestBody } = JSON.parse(init.text) as Init;
    expect(init.headers).toMatchObject({ 'App-Auth-Code': 'A1', 'Channel-Auth-Code': '' });
    expect(requestHeader.deviceId).toBe(session.deviceId);
    expect(requestBody).toEqual({
      hashKey: expect.stringMatching(/^[\da-f]{512}$/),
      pushNotificationToken: (JSON.parse(push.text) as Record<string, string>)[
        'pushNotificationToken'
      ],
      deviceBinded: false,
      deviceKey: 'P1',
    });
    // In clear it stays on the phone.
    expect(session.hashKey).toMatch(
      /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
    );
  });

  it.each<[string, InitResponseModel, string[]]>([
    [
      'keeps what the server still knows',
      { isValidDevice: true, isDeviceBinded: true },
      ['deviceBinded', 'deviceSecret'],
    ],
    [
      'forgets a secret that is no longer valid',
      { isValidDevice: false, isDeviceBinded: true },
      ['deviceBinded'],
    ],
    [
      'forgets a binding that the server does not have',
      { isDeviceBinded: false },
      ['deviceSecret'],
    ],
  ])('%s', async (_, reply, kept) => {
    localStorage.setItem('kx.push', 'refused');
    localStorage.setItem('kx.deviceBinded', 'true');
    localStorage.setItem('kx.deviceSecret', 'S1');
    const sent = start({ [INIT]: reply });
    const init = TestBed.inject(InitService);
    await init.initEvent;
    await vi.waitFor(() => {
      const stored = ['deviceBinded', 'deviceSecret'].filter((key) =>
        localStorage.getItem(`kx.${key}`),
      );
      expect(stored).toEqual(kept);
    });
    const { requestBody } = JSON.parse(sent.at(-1)?.text ?? '') as Init;
    expect(requestBody).toMatchObject({
      deviceBinded: true,
      deviceSecret: expect.stringMatching(/^[\da-f]{512}$/),
    });
    expect(requestBody).not.toHaveProperty('pushNotificationToken');
    expect(init.deviceInfo.pushNotificationPermission).toBe(false);
  });

  it('tells a failed hand-shake in words, also when the texts come late, and sends nothing more', async () => {
    vi.stubGlobal('alert', () => undefined);
    const texts = { COMMON: { ERROR: { SERVER_ERR: 'Maintenance' } } };
    const late = new Promise<object>((resolve) => setTimeout(() => resolve(texts), 50));
    const sent = start({ '/pinning': null, [DICTIONARY]: late });
    const modal = TestBed.inject(CommonModalService);
    await vi.waitFor(() => expect(modal.popup()?.body).toBe('Maintenance'), 10_000);
    expect(sent).toHaveLength(2);
  });

  it.each<[string, Record<string, Reply>, string]>([
    ['the init', {}, INIT],
    ['a failed init', { [INIT]: null }, INIT],
    ['a failed hand-shake', { '/mbgw/v1/init': null }, '/mbgw/v1/init'],
    ['a forced update', { '/mbgw/v1/init': { versionNumber: '99' } }, '/mbgw/v1/init'],
  ])('holds an early call back until it has ended with %s', async (_, replies, last) => {
    vi.stubGlobal('alert', () => undefined);
    vi.spyOn(console, 'error').mockReturnValue();
    const sent = start(replies);
    await TestBed.inject(StartUp).whenOpened;
    // The update has a screen of its own, which takes the place of the one that asks.
    await TestBed.inject(BaseService)
      .get(ApiConstant.MAILBOX)
      .catch(() => undefined);
    expect(sent.slice(-2).map(({ url }) => url)).toEqual([last, '/mbgw/api/v1/enquiry/mailbox']);
  });

  it('opens the payment that the bank sends the user back from', async () => {
    history.replaceState(null, '', '/public/login?fpxTxnId=123');
    start();
    await TestBed.inject(InitService).initEvent;
    expect(TestBed.inject(SharedService).fpxTxnId).toBe('123');
    expect(TestBed.inject(Router).url).toBe('/public/acknowledgement');
    expect(location.pathname).toBe('/');
    history.replaceState(null, '', '/');
  });
});

describe('InitService', () => {
  const request = { hashKey: 'H', deviceBinded: false, deviceKey: 'P1' };

  it('tells those who wait of a failure, and has lengths for a new password even then', async () => {
    stubNetwork(() => new Response('', { status: 500 }));
    const init = TestBed.inject(InitService);
    await expect(init.performInit(request)).rejects.toBeInstanceOf(RequestFailure);
    expect(await init.initEvent).toBe(false);
    expect(init.initResModel()).toEqual({});
    expect(init.passwordLimits()).toEqual({ minLength: 8, maxLength: 12 });
  });

  it('reads the lengths as numbers', async () => {
    stubNetwork(() => ({ passwordLength: { minLength: '10', maxLength: 16 } }));
    const init = TestBed.inject(InitService);
    await init.performInit(request);
    expect(init.passwordLimits()).toEqual({ minLength: 10, maxLength: 16 });
  });
});
