// @ts-expect-error Node's types stay out of the app's: they would change those of its timers.
import { createHmac } from 'node:crypto';
import { Location } from '@angular/common';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { stubNetwork } from '@testing/network';
import { Environment } from '../environment';
import { CommonModalService } from '../popups/common-modal.service';
import { SessionService } from '../session/session.service';
import { ApiConstant } from '../tables/api.constant';
import { PageHold } from '../taps/page-hold';
import { TranslateService } from '../text/translate.service';
import { BaseService } from './base.service';
import { DroppedCall, RequestFailure } from './request-failure';
import { backLocationOf } from './step-up-places';

/**
 * Expected word for word although the dictionary that open() sets holds nothing but SERVER_ERR:
 * this text and the next must be there without a loaded dictionary.
 */
const UNEXPECTED =
  "Sorry, we've encountered an unexpected error. Please try again. If this continues, please contact our Call Centre to report this issue.";
const OFFLINE = 'No internet connection. Please check your Wi-Fi or mobile data, then try again.';
const HASH_KEY = '2f1c8c9e-5b1d-4c1a-9d53-0a8f6f1f2b11';
/**
 * The two logins share their token and differ in scope alone, so where a 403 ends differently for
 * them, the scope is the reason.
 */
const FULL = { access_token: 'T1', token_type: 'Bearer', scope: 'full' };
const QUICK = { ...FULL, scope: 'quick' };

interface App {
  base: BaseService;
  modal: CommonModalService;
  page: PageHold;
  session: SessionService;
  router: Router;
  /** Resolves when the moves that a reply set off have ended. */
  settled: () => Promise<void>;
}

/**
 * Builds the injector, lays the given fields over the session and goes to the page where the test
 * begins. It doesn't log in: a test that needs a login calls beginLogin itself afterwards.
 */
async function open({ at = '/public/login', session = {} as Partial<SessionService> } = {}) {
  // One route without a component matches every address, so each move succeeds and router.url
  // tells where the user has ended.
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
  const app: App = {
    base: TestBed.inject(BaseService),
    modal: TestBed.inject(CommonModalService),
    page: TestBed.inject(PageHold),
    session: Object.assign(TestBed.inject(SessionService), session),
    router: TestBed.inject(Router),
    settled: () => TestBed.inject(ApplicationRef).whenStable(),
  };
  TestBed.inject(TranslateService).data.set({ COMMON: { ERROR: { SERVER_ERR: 'Maintenance' } } });
  // The router changes its page but the browser's address stays, which lets a later test recognise
  // a move that does show in the address.
  await app.router.navigateByUrl(at, { skipLocationChange: true });
  return app;
}

/**
 * Turns an expected rejection into a value that can be examined. Both handlers belong to the same
 * then, so the error thrown for a call that succeeded is not caught by the second one and fails
 * the test.
 */
const failureOf = (call: Promise<unknown>): Promise<RequestFailure> =>
  call.then(
    () => expect.fail('the call succeeded'),
    (failure: RequestFailure) => failure,
  );

describe('BaseService sends', () => {
  it('a large body only when the loader has had time to appear', async () => {
    const sent = stubNetwork(() => ({}));
    const { base, page } = await open();
    // JSON.stringify calls toJSON, so this spy tells when the body is turned into text.
    const toJSON = vi.fn(() => 'documents');
    const call = base.put(ApiConstant.NOMINATION_UPDATE, { toJSON }, { isLarge: true });
    // One turn of the timers: by now the loader must be on, while the costly work on the body has
    // not begun.
    await new Promise((resolve) => setTimeout(resolve));
    expect(page.isLoading()).toBe(true);
    expect(toJSON).not.toHaveBeenCalled();
    await call;
    expect(sent[0].text).toContain('documents');
  });

  it('a stamped body, signed as the text that the server receives', async () => {
    const sent = stubNetwork(() => ({ done: true }));
    const { base, page } = await open({
      session: { appAuthToken: 'A1', deviceId: 'D1', hashKey: HASH_KEY },
    });
    // JSON leaves out a member that is undefined, so "none" is missing from the text expected
    // below. The "ï" takes two bytes in UTF-8, which a signature made from anything but the sent
    // bytes would get wrong.
    const call = base.post(ApiConstant.SECURE_WORD, { name: 'Nur Aïn', none: undefined });
    // Read before the first await: the loader must be on as soon as the call is made.
    expect(page.isLoading()).toBe(true);
    expect(await call).toEqual({ done: true });
    expect(page.isLoading()).toBe(false);

    const [{ method, url, headers, text }] = sent;
    // The time is set while the call runs, so it is taken from the sent text and then used to work
    // out the rest.
    const { channelTime } = (JSON.parse(text) as { requestHeader: { channelTime: string } })
      .requestHeader;
    expect([method, url]).toEqual(['POST', '/mbgw/api/v1/public/secure-word']);
    expect(channelTime).toMatch(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/);
    // Compared as text and not as parsed JSON, because the signature covers these very characters:
    // another order of members or an added space would change it.
    expect(text).toBe(
      `{"requestHeader":{"deviceId":"D1","channelTime":"${channelTime}"},"requestBody":{"name":"Nur Aïn"}}`,
    );
    // The signature is an HMAC-SHA256 over the body followed by the channelTime once more, in
    // base64. Node's crypto works it out here independently of the app's code. The language is
    // Malay because nothing in localStorage asks for English.
    expect(headers).toEqual({
      'Content-Type': 'application/json',
      Authorization: Environment.authorization,
      'Channel-Auth-Code': createHmac('sha256', HASH_KEY)
        .update(text + channelTime)
        .digest('base64') as string,
      'App-Auth-Code': 'A1',
      'accept-language': 'ms-MY',
    });
  });

  it('the right signature also for a long text that is not English', async () => {
    const sent = stubNetwork(() => ({}));
    const { base } = await open({ session: { hashKey: HASH_KEY } });
    // Ten thousand characters, which are twenty thousand bytes in UTF-8, so a mix-up of the two
    // lengths would show.
    await base.post(ApiConstant.SECURE_WORD, { text: 'حج'.repeat(5000) });
    const [{ text, headers }] = sent;
    // Takes the stamp out of the sent text: four digits, a hyphen and all up to the closing quote.
    const [channelTime] = /\d{4}-[^"]+/.exec(text) ?? [];
    expect(headers['Channel-Auth-Code']).toBe(
      createHmac('sha256', HASH_KEY)
        .update(text + channelTime)
        .digest('base64'),
    );
  });

  it('a stamp as the last member of a flat body', async () => {
    const sent = stubNetwork(() => ({}));
    const { base } = await open();
    await base.put(ApiConstant.FPX_INFO, { id: 7 }, { flat: true });
    // The members of the body stay at the top level, without a requestBody around them. The
    // session has no deviceId here, so the header holds the time alone.
    expect(sent[0].text).toMatch(/^\{"id":7,"requestHeader":\{"channelTime":"[^"]+"\}\}$/);
  });

  // Each row names only what it expects to differ from, or to add to, the values common to all of
  // them, which stand in the check below. In the GET with parameters, an undefined one is left
  // out, an empty one is kept and "&" is encoded. The session has a key throughout, so an empty
  // signature is due to the kind of call.
  it.each<[string, (base: BaseService) => Promise<unknown>, Partial<Record<string, string>>]>([
    ['the public init', (base) => base.post(ApiConstant.INIT, {}), { signature: '' }],
    ['the FPX receipt', (base) => base.post(ApiConstant.ACK_DOWNLOAD, {}), { signature: '' }],
    [
      'a GET',
      (base) =>
        base.get(ApiConstant.MAILBOX, { params: { page: 1, lang: undefined, q: '', t: 'a&b' } }),
      { signature: '', text: '', url: '/mbgw/api/v1/enquiry/mailbox?page=1&q=&t=a%26b' },
    ],
    ['a DELETE', (base) => base.delete(ApiConstant.LOGOUT), { signature: '', text: '' }],
    [
      "a GET with the app's own credential",
      (base) => base.get(ApiConstant.MAILBOX, { useSessionAuth: false }),
      { credential: Environment.authorization },
    ],
  ])('%s as the server expects it of a logged-in user', async (_, call, expected) => {
    // Has to come before open(), because TranslateService reads the stored language when it is
    // created.
    localStorage.setItem('lang', 'en');
    const sent = stubNetwork(() => ({}));
    const { base, session } = await open({ session: { hashKey: HASH_KEY } });
    session.beginLogin(FULL);
    await call(base);
    const [{ url, text, headers, cache }] = sent;
    // The row's own expectations are spread last and so win over the common ones, as with the
    // credential of the last row.
    expect({
      url,
      text,
      signature: headers['Channel-Auth-Code'],
      credential: headers['Authorization'],
      appToken: headers['App-Auth-Code'],
      language: headers['accept-language'],
      cache,
    }).toMatchObject({
      credential: 'Bearer T1',
      appToken: '',
      language: 'en-US',
      // Whatever the server's headers allow: the next depositor must not get it.
      cache: 'no-store',
      ...expected,
    });
  });
});

// Each case pairs a reply with all that must follow from it: the popup, the page, the state of the
// login and what the caller learns from the failure.
describe('BaseService tells the user of a failure once and moves him', () => {
  const worded = { error: 'E7', error_description: 'Not today.' };
  // A string goes out as it is and anything else as JSON, so null becomes the text "null" and ''
  // an empty body. The default words stand in only when no body is given.
  const reply = (status: number, body: unknown = worded): Response =>
    new Response(typeof body === 'string' ? body : JSON.stringify(body), { status });

  // What a row leaves out gets its default in the test below: the qurban page, a full login, the
  // text for an unexpected error and no move. An empty popup means that none may appear.
  interface Case {
    answer: Response | object | null;
    at?: string;
    scope?: 'full' | 'quick';
    popup?: string;
    /** Where the user ends; by default he stays. */
    to?: string;
    /**
     * Not always the HTTP status. An accepted reply whose body says status 401 gives 401, while
     * the body { error: 'E7' } gives 0, as does a lost network.
     */
    status: number;
    /** The server may have carried it out. */
    unanswered?: true;
  }
  const home = '/secure/qurban';
  // Whether a call counts as unanswered doesn't follow from the status alone. A 503 with words is
  // a refusal, but an empty one leaves the outcome open; a 504 leaves it open even with words. A
  // 503 moves the user from a secure page if it is empty or its globalFlag is true, and not if
  // that flag is false.
  const cases: Record<string, Case> = {
    '401': { answer: reply(401), popup: '[E7] Not today.', to: '/public/login', status: 401 },
    '401 that says null': { answer: reply(401, null), to: '/public/login', status: 401 },
    '308 to the forced password change': {
      answer: reply(308, { ...worded, data: { location: 'CHANGE_PASSWORD' } }),
      popup: '[E7] Not today.',
      to: '/secure/my-profile/change-password',
      status: 308,
    },
    '308 to elsewhere': { answer: reply(308), popup: '[E7] Not today.', status: 308 },
    '404': { answer: reply(404), popup: 'Maintenance', status: 404 },
    // Whatever it says, it may have broken down after the money had moved.
    '500 with words': {
      answer: reply(500),
      popup: 'Maintenance',
      status: 500,
      unanswered: true,
    },
    '500 with a page': {
      answer: reply(500, '<h1>Oops</h1>'),
      popup: 'Maintenance',
      status: 500,
      unanswered: true,
    },
    "500 in the words of the server's framework": {
      answer: reply(500, { status: 500, error: 'Internal Server Error', path: '/v1' }),
      popup: 'Maintenance',
      status: 500,
      unanswered: true,
    },
    '503 of everything': {
      answer: reply(503, { ...worded, downTime: { globalFlag: true } }),
      popup: '[E7] Not today.',
      to: '/secure/my-accounts',
      status: 503,
    },
    '503 without a word': {
      answer: reply(503, ''),
      to: '/secure/my-accounts',
      status: 503,
      unanswered: true,
    },
    '503 of one service': {
      answer: reply(503, { ...worded, downTime: { globalFlag: false } }),
      popup: '[E7] Not today.',
      status: 503,
    },
    '503 on a public page': {
      answer: reply(503),
      at: '/public/zeq',
      popup: '[E7] Not today.',
      status: 503,
    },
    '403 of a full login': { answer: reply(403), popup: '[E7] Not today.', status: 403 },
    '403 of a limited login': {
      answer: reply(403),
      scope: 'quick',
      popup: '',
      to: '/public/login',
      status: 403,
    },
    'another status with words': { answer: reply(400), popup: '[E7] Not today.', status: 400 },
    'another status with plain text': {
      answer: reply(502, 'Bad Gateway'),
      popup: 'Bad Gateway',
      status: 502,
      unanswered: true,
    },
    'another status with a page': {
      answer: reply(502, '<html>Bad</html>'),
      status: 502,
      unanswered: true,
    },
    'a gateway that stopped waiting': {
      answer: reply(504),
      popup: '[E7] Not today.',
      status: 504,
      unanswered: true,
    },
    'a record in the place of the code': {
      answer: reply(400, { ...worded, error: { code: 7 } }),
      popup: 'Not today.',
      status: 400,
    },
    'records in the place of all words': {
      answer: reply(400, { error: { code: 7 }, error_description: [{}] }),
      status: 400,
    },
    'an accepted reply with an error': { answer: worded, popup: '[E7] Not today.', status: 0 },
    'an accepted reply with a bare code': { answer: { error: 'E7' }, status: 0 },
    'an accepted reply that names a status': {
      answer: { ...worded, status: 401 },
      popup: '[E7] Not today.',
      to: '/public/login',
      status: 401,
    },
    'an accepted reply that breaks off': {
      answer: reply(200, '{"balance":12'),
      status: 200,
      unanswered: true,
    },
    'an accepted reply without a body': { answer: reply(200, ''), status: 0, unanswered: true },
    'an accepted reply that says null': { answer: reply(200, null), status: 0, unanswered: true },
    'an accepted reply without what is needed': {
      answer: { result: null },
      status: 0,
      unanswered: true,
    },
    'an accepted reply that names a breakdown': {
      answer: { status: 500, error: 'Internal Server Error' },
      popup: 'Maintenance',
      status: 500,
      unanswered: true,
    },
    'a lost network': { answer: null, status: 0, unanswered: true },
  };

  it.each(Object.entries(cases))('%s', async (_, expected) => {
    // The default of "to" is "at", which must therefore be unpacked before it.
    const { answer, at = home, scope = 'full', popup = UNEXPECTED, to = at, status } = expected;
    stubNetwork(() => answer);
    const { base, modal, page, router, session, settled } = await open({ at });
    session.beginLogin({ ...FULL, scope });
    // The popup read below is only the one that stands at the end. Counting the calls also finds
    // an earlier one that it has replaced.
    const popups = vi.spyOn(modal, 'showErrorPopup');

    // An accepted reply has to bring a "result", which is what makes { result: null } a failure.
    // The option is the same for all rows.
    const failure = await failureOf(base.get(ApiConstant.MAILBOX, { needs: ['result'] }));
    expect(failure).toBeInstanceOf(RequestFailure);
    expect(failure.status).toBe(status);
    expect(failure.isUnanswered).toBe(!!expected.unanswered);
    // The failure reaches the caller before the move has ended, so the page can be compared only
    // after this.
    await settled();
    expect(modal.popup()?.body ?? '').toBe(popup);
    expect(popups).toHaveBeenCalledTimes(popup ? 1 : 0);
    expect(router.url).toBe(to);
    // Only a refused credential ends the login.
    expect(session.oauthSession()).toEqual(status === 401 ? null : { ...FULL, scope });
    expect(page.isLoading()).toBe(false);
  });

  it('but leaves the word, and the way, to a screen that tells itself', async () => {
    stubNetwork(() => reply(401));
    const { base, modal, router, session } = await open({ at: home });
    session.beginLogin(FULL);
    // With screenTells even a 401 shows no popup, moves nobody and leaves the login in place; the
    // screen gets the failure and has to deal with it.
    await failureOf(base.get(ApiConstant.MAILBOX, { screenTells: true }));
    expect([modal.popup(), router.url, session.oauthSession()]).toEqual([null, home, FULL]);
  });

  it('and asks without a login that the server has ended for what is open to everybody', async () => {
    // Refuses the token of the login and accepts any other credential, so the call can succeed
    // only if it is sent again without that token.
    const sent = stubNetwork(({ headers }) =>
      headers['Authorization'] === 'Bearer T1' ? reply(401) : { done: true },
    );
    const { base, modal, session } = await open({ at: '/public/eformsapplication/jp005' });
    session.beginLogin(QUICK);
    expect(await base.post(ApiConstant.EFORMS_APPLICATION_JP005_STEP1, {})).toEqual({ done: true });
    // Two requests for one call: the refused one and the one repeated without the login.
    expect(sent.filter(({ url }) => url.endsWith('step1'))).toHaveLength(2);
    // What it was asked for in the first place is still there after the password.
    expect([modal.popup(), session.oauthSession()]).toEqual([null, QUICK]);
  });

  // In a lift it may call itself offline though the request still leaves.
  it.each([
    [false, false, false],
    [false, true, true],
    [true, false, true],
  ])(
    'knows what may have left a phone (online before: %s, after: %s): %s',
    async (before, after, mayHaveLeft) => {
      // The phone's state is "before" until the request goes out; the stub then changes it to
      // "after" and lets the request fail.
      const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(before);
      stubNetwork(() => {
        onLine.mockReturnValue(after);
        return null;
      });
      const { base, modal } = await open();
      const failure = await failureOf(base.put(ApiConstant.FPX_INFO, {}));
      // Only a phone that was offline both before and after is sure to have sent nothing. One sign
      // of a network is enough to leave the outcome open.
      expect(failure.isUnanswered).toBe(mayHaveLeft);
      // The words go by the state after the failure, unlike the mark above: a phone that was
      // online before and is offline now shows the offline text, yet its request may have left.
      expect(modal.popup()?.body).toBe(after ? UNEXPECTED : OFFLINE);
    },
  );

  it('leaves a limited session its login when the password of the step-up is wrong', async () => {
    stubNetwork(() => reply(401));
    const { base, session } = await open();
    session.beginLogin(QUICK);
    // Sent with the app's own credential, so the 401 is about the password just typed and says
    // nothing against the token of the session.
    await failureOf(base.post(ApiConstant.LOGIN, {}, { useSessionAuth: false }));
    expect(session.oauthSession()).toEqual(QUICK);
  });

  it('remembers the refused page when several calls are refused one after the other', async () => {
    // Makes a new Response for each request, because the body of one can be read only once and
    // this test makes two calls.
    stubNetwork(() => reply(403));
    const { base, session, settled } = await open({ at: '/secure/hajj-services/dam' });
    session.beginLogin(QUICK);
    await failureOf(base.get(ApiConstant.MAILBOX));
    await settled();
    // By now the user is on the login page. If this second refusal were recorded like the first,
    // the login page would take the place of the page to return to.
    await failureOf(base.get(ApiConstant.MAILBOX));
    await settled();
    expect(session.authRequiredLocation).toEqual({
      backLocation: '/secure/hajj-services',
      authLocation: '/secure/hajj-services/dam',
    });
    // This one move shows in the address.
    expect(TestBed.inject(Location).path()).toBe('/public/login');
  });

  it('in Malay, even before any dictionary is there', async () => {
    stubNetwork(() => null);
    const { base, modal } = await open();
    // Set by hand, since TranslateService.use, which writes this attribute, is not called in this
    // test. The message has to find its language without a dictionary that holds it.
    document.documentElement.lang = 'ms';
    await failureOf(base.get(ApiConstant.MAILBOX));
    expect(modal.popup()?.body).toMatch(/^Maaf, kami menghadapi ralat/);
  });

  it('a document that can not come without a network', async () => {
    // The phone is offline for the whole test, and the message must be the one about the
    // connection, not the one about a missing document.
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    stubNetwork(() => null);
    const { base, modal } = await open();
    await failureOf(base.getResource('/resources/a.pdf'));
    expect(modal.popup()?.body).toBe(OFFLINE);
  });

  it('a document that is not there', async () => {
    const sent = stubNetwork(() => reply(404));
    const { base, modal, router, session } = await open({ at: home });
    session.beginLogin(FULL);
    expect((await failureOf(base.getResource('/resources/a.pdf'))).status).toBe(404);
    expect(sent[0]).toMatchObject({
      headers: { 'Content-Type': 'application/pdf', Accept: 'application/pdf' },
      cache: 'no-store',
    });
    // The key itself appears because the dictionary of open() has no such text. A document has its
    // own message here, where a 404 of another call reads "Maintenance".
    expect(modal.popup()?.body).toBe('COMMON.ERROR.NO_RESOURCE');
    expect(router.url).toBe(home);
  });
});

// In these tests the reply is held back while the login or the screen changes, and is then let go.
// What counts is who gets the result and that nothing of the new state is disturbed.
describe('A reply that comes late', () => {
  // Work that never ends keeps the loader on. If a late reply switched off a loader that isn't its
  // own, isLoading would turn false.
  const forEver = () => new Promise<void>(() => undefined);
  // Another token than that of QUICK, so that a check of the session can tell the new login from
  // the old one.
  const NEXT = { ...FULL, access_token: 'T2' };
  const refusal = (status: number) => Response.json({ error: 'E1' }, { status });

  /** A call of a limited login whose reply the test has in its hand. */
  async function callInside(ask = (base: BaseService) => base.get<unknown>(ApiConstant.MAILBOX)) {
    // The executor of a Promise runs at once, so this is set before anyone can use it; the "!"
    // tells the compiler what it can't see.
    let arrive!: (reply: object) => void;
    const late = new Promise<object>((resolve) => (arrive = resolve));
    const sent = stubNetwork(() => late);
    const app = await open({ at: '/secure/qurban' });
    app.session.beginLogin(QUICK);
    // The call is started but not awaited. It hangs until the test hands a reply to arrive.
    return { ...app, sent, arrive, call: ask(app.base) };
  }

  it.each<[string, (session: SessionService) => void]>([
    ['the log-out has begun', (session) => session.beginLogout()],
    ['the login was ended', (session) => session.endLogin()],
    ['another depositor has logged in', (session) => session.beginLogin(NEXT)],
  ])('is not waited for once %s, and does nothing to the next login', async (_, end) => {
    const { arrive, call, modal, page, router, session } = await callInside();
    end(session);
    // Nothing has arrived yet: the end of the login alone must reject the call. It counts as
    // unanswered because the server may still carry it out.
    expect(await failureOf(call)).toMatchObject({ status: 401, isUnanswered: true });

    session.beginLogin(NEXT);
    // Stands for the loader of the next login, which the old call must not switch off.
    void page.during(forEver);
    arrive(refusal(401));
    // Gives the late reply time to do harm, as the checks below expect that nothing happens.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect([session.oauthSession(), router.url]).toEqual([NEXT, '/secure/qurban']);
    expect([modal.popup(), page.isLoading()]).toEqual([null, true]);
  });

  it('is followed by no further call of the closed screen', async () => {
    const { base, call, sent, session } = await callInside();
    session.beginLogout();
    // Asks again at the moment the first call ends, as a screen might that doesn't know it is
    // closed. The second call must fail without reaching the network.
    await failureOf(call.finally(() => base.get(ApiConstant.USER_INQUIRY)));
    expect(sent).toHaveLength(1);
  });

  // Hides the browser's document within this block; here it is a way to ask for a file, passed to
  // callInside in place of the usual GET.
  const document = (base: BaseService) => base.getResource('/resources/a.pdf');

  // A row without a second member leaves "ask" undefined, and callInside then makes its default
  // GET.
  it.each([
    [Response.json({ done: true })],
    [refusal(400)],
    [refusal(503)],
    [refusal(403)],
    [new Response('%PDF-'), document],
    [refusal(404), document],
  ])(
    'does nothing to the screen that has taken the place of its own',
    async (reply, ask?: typeof document) => {
      const { arrive, call, modal, page, router } = await callInside(ask);
      expect(page.isLoading()).toBe(true);
      await router.navigateByUrl('/secure/sadaqah');
      // Leaving the screen takes away the loader of its call, though the reply is still on its
      // way.
      expect(page.isLoading()).toBe(false);
      void page.during(forEver);
      arrive(reply);
      // Even the successful reply ends as a DroppedCall, so the code behind the call doesn't go on
      // for a screen that is gone.
      expect(await failureOf(call)).toBeInstanceOf(DroppedCall);
      expect([modal.popup(), page.isLoading(), router.url]).toEqual([
        null,
        true,
        '/secure/sadaqah',
      ]);
    },
  );

  it('is given out all the same where more than its screen goes by it', async () => {
    // With outlivesScreen the caller gets the real failure with its status instead of a
    // DroppedCall. The popup is still held back, since the user is on another screen by then.
    const { arrive, call, modal, router } = await callInside((base) =>
      base.get(ApiConstant.MAILBOX, { outlivesScreen: true }),
    );
    await router.navigateByUrl('/secure/sadaqah');
    arrive(refusal(400));
    expect((await failureOf(call)).status).toBe(400);
    expect(modal.popup()).toBeNull();
  });

  it('waits for the end of what the user has started, and then for the move that follows', async () => {
    const { arrive, base, call, modal, page, router } = await callInside();
    let answer!: (reply: object) => void;
    // Serves the requests from here on; the first one already waits for its own reply.
    stubNetwork(() => new Promise((resolve) => (answer = resolve)));
    const submit = page.act(async () => {
      await base.put(ApiConstant.FPX_INFO, {});
      // The move starts inside the action and is not awaited, so the action can end while the move
      // is still under way.
      void router.navigateByUrl('/secure/sadaqah');
    });
    // Attached before the reply is let go, so that the rejection finds a handler whenever it
    // comes.
    const dropped = failureOf(call);
    arrive(refusal(400));
    await new Promise((resolve) => setTimeout(resolve, 20));
    // The refusal is there but has shown nothing: a popup now would come in the middle of the
    // user's own submit.
    expect([modal.popup(), page.isLoading()]).toEqual([null, true]);

    answer({ done: true });
    await submit;
    // The submit has led to another screen, so the refusal that waited for it is dropped instead
    // of being shown there.
    expect(await dropped).toBeInstanceOf(DroppedCall);
    expect([modal.popup(), page.isLoading()]).toEqual([null, false]);
  });

  it('still reaches the flow that a step-up continues', async () => {
    const { arrive, call, session } = await callInside();
    // continueLogin replaces the token but keeps the calls under way, whereas beginLogin with the
    // same login rejects them in the test above.
    session.continueLogin(NEXT);
    arrive({ done: true });
    expect(await call).toEqual({ done: true });
  });

  it.each([401, 403])(
    'with %s for the limited session leaves the full one alone',
    async (status) => {
      // The call went out with the limited login. A refusal of that one must neither end the full
      // login that has followed it nor show a popup.
      const { arrive, call, modal, session } = await callInside();
      session.continueLogin(NEXT);
      arrive(refusal(status));
      await failureOf(call);
      expect([session.oauthSession(), modal.popup()]).toEqual([NEXT, null]);
    },
  );
});

// The way back isn't simply the address one level up: the conversation of the mailbox leads to
// /secure, the status check of a hibah skips a level, and an acknowledgement leads back to itself.
it.each([
  ['/secure/mailbox/conversation', '/secure'],
  ['/secure/accessible-services/disable', '/secure'],
  ['/secure/transaction-dashboard', '/secure'],
  ['/secure/kelab-nobi/registration/input', '/secure/kelab-nobi'],
  [
    '/secure/kelab-nobi/registration/acknowledgement',
    '/secure/kelab-nobi/registration/acknowledgement',
  ],
  ['/secure/hajj-services/dam', '/secure/hajj-services'],
  ['/secure/kx-transfer/transfer', '/secure/kx-transfer'],
  ['/secure/kx-transfer/emandate-maintenance/termination', '/secure/kx-transfer'],
  ['/secure/takaful-saving-plan/registration', '/secure/takaful-saving-plan'],
  [
    '/secure/nomination-hibah-services/hibah-amanah/status-checking',
    '/secure/nomination-hibah-services',
  ],
  ['/secure/trustee-account/account-opening-trustee/input2', '/secure/trustee-account'],
  ['/secure/my-accounts', '/secure/my-accounts'],
])('"Back" from a login that a tap on %s asked for leads to %s', (refused, back) => {
  expect(backLocationOf(refused, true)).toBe(back);
});

// A page that is refused as it opens can't be its own way back, or the user would be asked to log
// in again. So /secure/my-accounts leads to /secure here, but to itself after a tap. From the
// dashboard the way back is the log-out.
it.each([
  ['/secure/hajj-services/dam', '/secure/hajj-services'],
  ['/secure/hajj-services', '/secure'],
  ['/secure/my-accounts', '/secure'],
  ['/secure/mailbox', '/secure'],
  ['/secure/dashboard', '/public/logout'],
])('"Back" from a login that %s asked for as it opened leads to %s', (refused, back) => {
  expect(backLocationOf(refused, false)).toBe(back);
});
