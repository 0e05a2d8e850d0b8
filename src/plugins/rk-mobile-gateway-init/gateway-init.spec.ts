/*
 * Runs the hand-shake against a replaced network, `alert`, `window.open` and router, then compares
 * what was sent, shown, opened and navigated to. `shakeHands` prepares all of these, makes one
 * hand-shake as at the launch and returns its result together with the live log and spies. Tests
 * can go on with the same service through `shakeAgain` or `gateway`, which matters because the
 * token and the note of a store visit live in that instance. The table at the end checks the
 * version comparison alone.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Environment } from '@core/environment';
import { DroppedCall, RequestFailure } from '@core/transport/request-failure';
import { Sent, stubNetwork } from '@testing/network';
import { GatewayInit, isMajorUpdate } from './gateway-init';

/**
 * Both texts are written out again, as the service does not export them: a change of wording there
 * has to be made here too.
 */
const UPDATE_FIRST = 'Please make sure you are using latest version, kindly update before proceed.';
const MAJOR_UPDATE = 'Major update is available, kindly update before proceed';
const STORE = 'itms-apps://apps.example/kx';

/** Shakes hands and tells how it ended and what the user saw of it. */
async function shakeHands(platform: string, answer: (sent: Sent) => object | null) {
  const sent = stubNetwork(answer);
  const alert = vi.fn();
  vi.stubGlobal('alert', alert);
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  // The navigation fails on purpose. The service must swallow that rejection and still open the
  // store and end with `DroppedCall`.
  const navigateByUrl = vi.fn().mockRejectedValue(new Error('no such page'));
  TestBed.configureTestingModule({ providers: [{ provide: Router, useValue: { navigateByUrl } }] });
  const gateway = TestBed.inject(GatewayInit);

  const body = {
    deviceId: 'P1',
    channelTimestamp: '2024-03-05T01:02:03.456Z',
    authKey: '',
    platform,
    appId: 'my.kx',
  };
  // Later calls count as no launch unless told otherwise, and they reach the same service, so its
  // memory of the store visit carries over.
  const shakeAgain = (isLaunch = false) =>
    gateway
      .init({
        gateway: { url: '/gw', publicKey: Environment.gatewayPublicKey, body },
        pinning: { server: '/pinning', fingerprint: [] },
        iosUpdateUrl: STORE,
        isLaunch,
      })
      .then(
        ({ appAuthToken }) => `token ${appAuthToken}`,
        (failure: Error) => {
          // Whoever has read the alert needs no other word.
          if (failure instanceof DroppedCall) return 'update';
          // A refused certificate ends with its own text, which the failure carries as its body; a
          // failure without one becomes the plain word.
          return (failure instanceof RequestFailure && failure.body) || 'failure';
        },
      );
  // The order of these entries matters: `ending` awaits the first hand-shake, and only then are
  // `alerts`, `opened` and `moves` copied. Placed above it, they would be empty. `sent`, `alert`
  // and `open` stay live and also show later calls.
  return {
    gateway,
    sent,
    alert,
    open,
    shakeAgain,
    ending: await shakeAgain(true),
    alerts: alert.mock.calls.flat(),
    opened: open.mock.calls.map(([address]) => address),
    moves: navigateByUrl.mock.calls.map(([address]) => address as unknown),
  };
}

describe('The hand-shake with the gateway', () => {
  // The certificate request gets an empty record, so `reply` is used for the gateway's own calls
  // only. A `Response` can be read just once, which is enough for a row with a single hand-shake.
  const gateway = (reply: object | null) => (sent: Sent) => (sent.url === '/pinning' ? {} : reply);
  const market = 'market://details?id=my.kx';

  // The rows count on an installed major version of 1: 1.9.0 lets the app go on, 2.0.0 stops it.
  // The reply with status 500 is still JSON, so it is read as a record without a token, while
  // `<html>` fails in `JSON.parse`.
  it.each<[string, string, (sent: Sent) => object | null, object]>([
    [
      'hands out the token',
      'ANDROID',
      gateway({ appAuthToken: 'A1', versionNumber: '1.9.0' }),
      { ending: 'token A1' },
    ],
    [
      'goes on without a token',
      'ANDROID',
      gateway(Response.json({ error: 'E' }, { status: 500 })),
      { ending: 'token undefined' },
    ],
    ['fails without a reply', 'ANDROID', gateway(null), { ending: 'failure' }],
    [
      'fails on a reply that is no record',
      'ANDROID',
      gateway(new Response('<html>')),
      { ending: 'failure' },
    ],
    [
      'sends nothing before it has seen the certificate',
      'ANDROID',
      () => null,
      { ending: 'failure' },
    ],
    [
      'stops for a major update',
      'ANDROID',
      gateway({ appAuthToken: 'A1', versionNumber: '2.0.0' }),
      { ending: 'update', alerts: [MAJOR_UPDATE], opened: [market], moves: ['public/update'] },
    ],
    [
      'knows the store of an iPhone',
      'IOS',
      gateway({ versionNumber: '2.0.0' }),
      { ending: 'update', alerts: [MAJOR_UPDATE], opened: [STORE], moves: ['public/update'] },
    ],
  ])('%s', async (_, platform, answer, expected) => {
    const { ending, alerts, opened, moves, sent } = await shakeHands(platform, answer);
    // A row names only what differs from a quiet run; its entries come last and replace the empty
    // lists.
    expect({ ending, alerts, opened, moves }).toEqual({
      alerts: [],
      opened: [],
      moves: [],
      ...expected,
    });
    // Asks the row's answer again for the first request: null there means that the certificate
    // check got no reply, so the gateway must not have been called.
    expect(sent.map(({ url }) => url)).toEqual(
      answer(sent[0]) ? ['/pinning', '/gw/v1/init'] : ['/pinning'],
    );
  });

  it.each([
    ['at the launch it says why', false, [[UPDATE_FIRST]]],
    ['later whoever needed it does', true, []],
  ])('leads to the store once from a server that it does not trust: %s', async (_, late, told) => {
    // Has to be stored before the hand-shake. The network answers as well as in the rows above,
    // yet the check is expected to fail.
    localStorage.setItem('kx.certificate', 'refused');
    // Not over another app.
    const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(late);
    const { ending, shakeAgain, sent, alert, open } = await shakeHands('ANDROID', () => ({}));
    // While the page is hidden the visit is put off, not used up, so the next call can still make
    // it.
    expect(open).toHaveBeenCalledTimes(late ? 0 : 1);
    isHidden.mockReturnValue(false);
    // The calls run one after the other. Each one fails with the same text, whether or not it
    // opened the store.
    expect([ending, await shakeAgain(), await shakeAgain()]).toEqual(Array(3).fill(UPDATE_FIRST));
    expect(alert.mock.calls).toEqual(told);
    // Three refusals, one visit: in the late case the second call makes it, otherwise the first.
    expect(open.mock.calls.map(([address]) => address)).toEqual([market]);
    expect(new Set(sent.map(({ url }) => url))).toEqual(new Set(['/pinning']));
  });

  it('sends its proof and keeps the token for the registration of the phone', async () => {
    // Renamed because `gateway` is the reply helper here. The reply has no version, which forces
    // no update.
    const { gateway: init, sent } = await shakeHands('ANDROID', gateway({ appAuthToken: 'A1' }));
    const body = JSON.parse(sent[1].text) as Record<string, string>;
    // `authKey` keeps its third place, since overwriting a spread property does not move it.
    expect(Object.keys(body)).toEqual([
      'deviceId',
      'channelTimestamp',
      'authKey',
      'platform',
      'appId',
    ]);
    // `atob` gives one character for each byte, so this checks for a proof of 128 bytes.
    expect(atob(body['authKey'])).toHaveLength(128);
    expect(sent[1].headers).toEqual({ 'Content-Type': 'application/json' });
    expect(sessionStorage.getItem('authenticityToken')).toBe('A1');

    const record = {
      deviceId: 'P1',
      pushNotificationToken: 'N1',
      deviceName: '',
      deviceModel: '',
      deviceOs: '',
      devicePlatform: 'android',
    };
    // Needs the address and the token that the first hand-shake left in this instance.
    await init.registerPush(record);
    expect(sent[2]).toEqual({
      method: 'POST',
      cache: 'no-store',
      url: '/gw/v1/push/register',
      headers: { 'Content-Type': 'application/json', 'App-Auth-Code': 'A1' },
      text: JSON.stringify(record),
    });
  });
});

// Only the first number counts, and it is compared as a number: 10 beats 9, though as text "10"
// sorts before "9". "soon" and undefined become NaN, which is greater than nothing.
it.each([
  ['2.0.0', '1.9.9', true],
  ['10', '9.1.0', true],
  [2, '1.0.0', true],
  ['1.10.0', '1.9.0', false],
  ['1.9.0', '2.0.0', false],
  ['soon', '1.0.0', false],
  ['', '1.0.0', false],
  [undefined, '1.0.0', false],
])('version %s forces an update of %s: %s', (latest, installed, forced) => {
  expect(isMajorUpdate(latest, installed)).toBe(forced);
});
