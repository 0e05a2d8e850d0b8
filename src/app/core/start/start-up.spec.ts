/*
 * Runs the app's start and its introductions to the server against a stubbed network, and judges
 * them by the requests that went out, their order, and what is left in session, storage and
 * router. `start` goes through `StartUp`, where the introduction waits for the first screen; the
 * tests of a forgotten run use `BaseService` or `Introduction` directly. An introduction resolves
 * with its failure, or with undefined once it has succeeded, so tests await a value and catch
 * nothing there. The list of sent requests grows while a test runs, and some tests empty it
 * between two calls to count them apart.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { stubNetwork } from '@testing/network';
import { SessionService } from '../session/session.service';
import { SharedService } from '../shared.service';
import { ApiConstant } from '../tables/api.constant';
import { PageHold } from '../taps/page-hold';
import { TranslateService } from '../text/translate.service';
import { BaseService } from '../transport/base.service';
import { InitResponseModel, InitService } from './init.service';
import { Introduction } from './introduction';
import { StartUp } from './start-up';

const DICTIONARY = 'assets/i18n/bm.json';
/**
 * The hand-shake has a similar address, `/mbgw/v1/init`, so the tests compare whole addresses
 * where the two must be told apart.
 */
const INIT = '/mbgw/api/v1/public/init';
const MAILBOX = '/mbgw/api/v1/enquiry/mailbox';

/**
 * An object is the body of the answer, null makes the request fail, and a promise lets the answer
 * come late.
 */
type Reply = object | null | Promise<object>;

/** Starts the app against a server that gives these replies, by address. */
function start(replies: Record<string, Reply> = {}) {
  // `??` alone would turn a null into an empty success. The `in` test keeps a listed null as a
  // failure, while an address that isn't listed is answered with `{}`.
  const sent = stubNetwork(({ url }) => replies[url] ?? (url in replies ? null : {}));
  // The wildcard takes any address, so navigation succeeds without the real screens.
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
  // Without a memory `isKnown()` is false, so ordinary calls have to wait for the introduction.
  TestBed.inject(Introduction).note('unknown');
  // `run` returns at once, but `make` has already set `current` by then, so a test can await
  // `current()` straight after `start`.
  TestBed.inject(StartUp).run();
  return sent;
}

interface Init {
  requestHeader: { deviceId: string };
  requestBody: Record<string, unknown>;
}

describe('The start of the app', () => {
  it('opens the login, then shakes hands, registers the phone and sends the public init', async () => {
    // Comes back below as `deviceKey`, which `performInit` takes from the phone's data.
    localStorage.setItem('kx.uuid', 'P1');
    const sent = start({ '/mbgw/v1/init': { appAuthToken: 'A1' } });
    const session = TestBed.inject(SessionService);
    // Undefined is success here: a failure would be the resolved value, not a rejection.
    expect(await TestBed.inject(Introduction).current()).toBeUndefined();

    // The dictionary comes first because `make` awaits the first screen, and that ends only after
    // the texts have been loaded.
    expect(sent.map(({ url }) => url)).toEqual([
      DICTIONARY,
      '/pinning',
      '/mbgw/v1/init',
      '/mbgw/v1/push/register',
      INIT,
    ]);
    // The router knows the login as its place although the address bar doesn't show it, since
    // `open` skips the location change.
    expect(TestBed.inject(Router).url).toBe('/public/login');
    expect(localStorage.getItem('lang')).toBe('bm');

    const [, , , push, init] = sent;
    const { requestHeader, requestBody } = JSON.parse(init.text) as Init;
    // The hand-shake's token must be in the session before the init goes out, or this header could
    // not carry it.
    expect(init.headers).toMatchObject({ 'App-Auth-Code': 'A1', 'Channel-Auth-Code': '' });
    // The header names the run by its generated identifier; the phone's own `P1` goes only into
    // the body.
    expect(requestHeader.deviceId).toBe(session.deviceId);
    // The key's 512 hex digits are 256 bytes. A clear UUID has 36 characters with hyphens and
    // could not match. There is no `deviceSecret`, because nothing was stored and JSON drops
    // undefined.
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

  // The last column lists what must still be stored afterwards. Only an explicit false clears an
  // entry: the third reply says nothing of `isValidDevice`, so the secret stays.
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
    // With a refusal no token arrives, which is why the body below has none and the permission
    // ends as false.
    localStorage.setItem('kx.push', 'refused');
    localStorage.setItem('kx.deviceBinded', 'true');
    localStorage.setItem('kx.deviceSecret', 'S1');
    const sent = start({ [INIT]: reply });
    const init = TestBed.inject(InitService);
    await TestBed.inject(Introduction).current();
    // `performInit` doesn't wait for `clearKeystore`, so an entry may still be there for a moment
    // when the introduction has resolved.
    await vi.waitFor(() => {
      const stored = ['deviceBinded', 'deviceSecret'].filter((key) =>
        localStorage.getItem(`kx.${key}`),
      );
      expect(stored).toEqual(kept);
    });
    const { requestBody } = JSON.parse(sent.at(-1)?.text ?? '') as Init;
    // The same in all three cases: the keystore is read before the request, so the body tells what
    // the phone held before the reply changed it.
    expect(requestBody).toMatchObject({
      deviceBinded: true,
      deviceSecret: expect.stringMatching(/^[\da-f]{512}$/),
    });
    expect(requestBody).not.toHaveProperty('pushNotificationToken');
    expect(init.deviceInfo.pushNotificationPermission).toBe(false);
  });

  // At a launch with a network, a failed hand-shake is replaced by status 500. Without one the
  // failure is passed on, here with status 0.
  it.each([
    ['as maintenance', true, 500],
    ['as what it is, where the phone has no network', false, 0],
  ])('sends nothing after a failed hand-shake, and tells it %s', async (_, isOnline, status) => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    // The words come late.
    const texts = { COMMON: { ERROR: { SERVER_ERR: 'Maintenance' } } };
    // The introduction waits for the dictionary, so 50 ms of delay must not let the failure be
    // told before its words are there.
    const late = new Promise<object>((resolve) => setTimeout(() => resolve(texts), 50));
    const sent = start({ '/pinning': null, [DICTIONARY]: late });
    expect(await TestBed.inject(Introduction).current()).toMatchObject({ status });
    expect(TestBed.inject(TranslateService).text('COMMON.ERROR.SERVER_ERR')).toBe('Maintenance');
    // The dictionary and the failed pinning; neither the hand-shake nor the init may follow.
    expect(sent).toHaveLength(2);
  });

  it('leaves no loader behind when it breaks between the hand-shake and the init', async () => {
    localStorage.setItem('kx.uuid', 'P1');
    localStorage.setItem('kx.push', 'refused');
    const seen: boolean[] = [];
    // `performInit` draws the session's key here, after the hand-shake and inside `showLoader`, so
    // a throw at this point tests that the loader is taken away again.
    vi.spyOn(crypto, 'randomUUID').mockImplementation(() => {
      seen.push(TestBed.inject(PageHold).isLoading());
      throw new Error('broken');
    });
    const sent = start();
    await TestBed.inject(Introduction).current();
    // The first value was noted at the throw, the second after the introduction. The length also
    // shows that the key was drawn once.
    expect([...seen, TestBed.inject(PageHold).isLoading()]).toEqual([true, false]);
    expect(sent.map(({ url }) => url)).not.toContain(INIT);
  });

  it.each<[string, Record<string, Reply>]>([
    ['a certificate that can not be checked', { '/pinning': null }],
    ['a failed hand-shake', { '/mbgw/v1/init': null }],
    ['a forced update', { '/mbgw/v1/init': { versionNumber: '99' } }],
    ['a failed init', { [INIT]: null }],
  ])(
    'holds early calls back, sends none after %s, and tries again with the next',
    async (_, fault) => {
      vi.stubGlobal('alert', () => undefined);
      vi.spyOn(console, 'error').mockReturnValue();
      // A copy, because the replies are mended further down and the table's row should stay as it
      // is. The stub looks them up at each request, so a change counts from the next one.
      const replies = { ...fault };
      const sent = start(replies);
      const base = TestBed.inject(BaseService);
      const asked = () => sent.filter(({ url }) => url === MAILBOX).length;
      const starts = () => sent.filter(({ url }) => url === '/pinning').length;
      // Both calls wait for the same `current` introduction: its one failure rejects both, with
      // one pinning and no mailbox request.
      const early = [base.get(ApiConstant.MAILBOX), base.get(ApiConstant.MAILBOX)];
      for (const { status } of await Promise.allSettled(early)) expect(status).toBe('rejected');
      expect([starts(), asked()]).toEqual([1, 0]);

      // An answer to what doesn't wait for the start makes up for none.
      await base.get(ApiConstant.FPX_INFO, { atOnce: true });
      expect(starts()).toBe(1);

      for (const address of Object.keys(fault)) replies[address] = {};
      await base.get(ApiConstant.MAILBOX);
      await base.get(ApiConstant.MAILBOX);
      // The first call makes the second introduction and then goes out; the next finds the run
      // known and goes out directly. Hence two starts and two mailbox requests.
      expect([starts(), asked()]).toEqual([2, 2]);
    },
  );

  it('opens the payment that the bank sends the user back from', async () => {
    history.replaceState(null, '', '/public/login?fpxTxnId=123');
    start();
    await TestBed.inject(Introduction).current();
    expect(TestBed.inject(SharedService).fpxTxnId).toBe('123');
    expect(TestBed.inject(Router).url).toBe('/public/acknowledgement');
    // The path is dropped before the router moves, so a reload begins at the root and not at the
    // recorded screen.
    expect(location.pathname).toBe('/');
    // A payment left in the address would lead a later start to the acknowledgement instead of the
    // login.
    history.replaceState(null, '', '/');
  });
});

describe('InitService', () => {
  it('has lengths for a new password before any reply, and reads those of the server as numbers', () => {
    const init = TestBed.inject(InitService);
    // A missing length becomes NaN, which is falsy, so 8 and 12 take its place. A length of 0
    // would be replaced as well.
    expect(init.passwordLimits()).toEqual({ minLength: 8, maxLength: 12 });
    init.initResModel.set({ passwordLength: { minLength: '10', maxLength: 16 } });
    expect(init.passwordLimits()).toEqual({ minLength: 10, maxLength: 16 });
  });
});

describe('A server that has forgotten this run', () => {
  // A function, because the body of a `Response` can be read only once and each refusal needs its
  // own.
  const forgotten = () => Response.json({ error: 'APP_TOKEN' }, { status: 401 });

  /** Gives what goes out for a call, by its address, until it has ended. */
  async function send(call: (base: BaseService) => Promise<unknown>) {
    let isKnown = false;
    const sent = stubNetwork(({ url }) => {
      // Set before the check below, since the init's address also starts with `/mbgw/api` and
      // would otherwise be refused itself. The hand-shake's address doesn't, so it is answered
      // from the beginning.
      if (url === INIT) isKnown = true;
      return url.startsWith('/mbgw/api') && !isKnown ? forgotten() : {};
    });
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const base = TestBed.inject(BaseService);
    const urls = async () => {
      await call(base).catch(() => undefined);
      // Emptying the list leaves the second round with its own requests. Only the last part of an
      // address is kept, so hand-shake and public init both read `init`. Push registration is left
      // out, as nobody waits for it.
      return sent
        .splice(0)
        .map(({ url }) => url.replace(/.*\//, ''))
        .filter((name) => name !== 'register');
    };
    // The properties are evaluated in order, so the second call begins after the first has ended.
    return { first: await urls(), second: await urls() };
  }

  // The two lists are the requests of a first and a second identical call. For a submission the
  // introduction moves to the second list: nothing is sent twice without the user.
  it.each<[string, (base: BaseService) => Promise<unknown>, string[], string[]]>([
    [
      'is asked again for what is only read',
      (base) => base.get(ApiConstant.MAILBOX),
      ['mailbox', 'pinning', 'init', 'init', 'mailbox'],
      ['mailbox'],
    ],
    [
      'gets what is submitted only when the user presses again',
      (base) => base.post(ApiConstant.SECURE_WORD, {}),
      ['secure-word'],
      ['pinning', 'init', 'init', 'secure-word'],
    ],
    [
      'is asked again for what needs no login, though it has a body',
      (base) => base.post(ApiConstant.SECURE_WORD, {}, { onlyAsks: true }),
      ['secure-word', 'pinning', 'init', 'init', 'secure-word'],
      ['secure-word'],
    ],
    [
      'is told of the app only after it has refused what can not wait',
      (base) => base.get(ApiConstant.FPX_INFO, { atOnce: true }),
      ['info', 'pinning', 'init', 'init', 'info'],
      ['info'],
    ],
    [
      'is not told of the app for a password: it has forgotten the login too',
      (base) => base.post(ApiConstant.LOGIN, {}, { useSessionAuth: false }),
      ['token'],
      ['token'],
    ],
  ])('%s', async (_, call, first, second) => {
    expect(await send(call)).toEqual({ first, second });
    // A new introduction happens behind the screen and must not move the user elsewhere.
    expect(TestBed.inject(Router).url).toBe('/');
  });

  // The number counts the requests of the first call. An answered refusal, even one with status
  // 200, brings an introduction and one repetition; silence is not repeated.
  it.each<[string, () => Response | null, number]>([
    ['any status', () => Response.json({ error: 'DEVICE' }, { status: 400 }), 2],
    ['a fault of its own', () => new Response('', { status: 500 }), 2],
    ['an accepted reply', () => Response.json({ error: 'DEVICE' }), 2],
    ['silence', () => null, 1],
  ])(
    'may refuse a stranger with %s, and tells the result of a payment once it knows the app',
    async (_, refusal, times) => {
      const sent = stubNetwork(({ url }) => (url.includes('/fpx/info') ? refusal() : {}));
      TestBed.configureTestingModule({
        providers: [provideRouter([{ path: '**', children: [] }])],
      });
      const base = TestBed.inject(BaseService);
      TestBed.inject(Introduction).note('unknown');
      const ask = () => base.get(ApiConstant.FPX_INFO, { atOnce: true, screenTells: true });
      const asked = () => sent.splice(0).filter(({ url }) => url.includes('/fpx/info')).length;
      await expect(ask()).rejects.toThrow();
      expect(asked()).toBe(times);
      await expect(ask()).rejects.toThrow();
      // After an introduction a refusal is the real answer, so it is passed on without another
      // try.
      expect(asked()).toBe(1);
    },
  );

  it('meets the same run again', async () => {
    const sent = stubNetwork(() => ({}));
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const [introduction, session] = [TestBed.inject(Introduction), TestBed.inject(SessionService)];
    const runs = [];
    for (let times = 0; times < 2; times++) {
      // `make` introduces the app even if the run is known, unlike `ensure`.
      await introduction.make();
      runs.push([session.deviceId, session.hashKey]);
    }
    // The identifier ends in the time's last seven digits, 0123456 for 1700000123456, so one
    // generated anew would hardly be equal.
    expect(runs[1]).toEqual(runs[0]);
    const inits = sent.filter(({ url }) => url === INIT);
    expect(inits.map(({ text }) => (JSON.parse(text) as Init).requestHeader.deviceId)).toEqual([
      session.deviceId,
      session.deviceId,
    ]);
  });

  it('is told of the app once, though it refuses a second call only later', async () => {
    // The second refusal is held until the first call has been introduced, repeated and answered.
    // It then concerns a state that is already mended, and must lead to a repetition only.
    const replies = [forgotten, () => first.then(forgotten)];
    let introductions = 0;
    stubNetwork(({ url }) => {
      if (url === '/mbgw/v1/init') return { appAuthToken: `A${++introductions}` };
      // Once both refusals are used up, `shift` gives undefined and the repeated calls succeed.
      return (url === MAILBOX && replies.shift()?.()) || {};
    });
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const base = TestBed.inject(BaseService);
    const first = base.get(ApiConstant.MAILBOX);
    await base.get(ApiConstant.MAILBOX);
    expect(introductions).toBe(1);
  });

  it('is one that has heard nothing for as long as a login lives', async () => {
    // Only the clocks are faked; real timers keep running, so nothing that waits for a timeout
    // gets stuck.
    vi.useFakeTimers({ toFake: ['Date', 'performance'] });
    const sent = stubNetwork(() => ({}));
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const base = TestBed.inject(BaseService);
    // The memory lasts 1800 seconds, or 30 minutes. Two gaps of 29 make 58 and still need no
    // introduction, because each answer starts the time anew; the gap of 31 needs one.
    for (const minutes of [29, 29, 31]) {
      vi.advanceTimersByTime(minutes * 60_000);
      await base.post(ApiConstant.SECURE_WORD, {});
    }
    expect(sent.filter(({ url }) => url === '/pinning')).toHaveLength(1);
    // The call that found the memory run out still goes out, after the introduction.
    expect(sent.at(-1)?.url).toContain('secure-word');
  });
});
