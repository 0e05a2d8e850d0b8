/*
 * Runs `finalSubmit` over a stubbed network and checks which replies count as an answer, as no
 * answer or as a refusal. With an answer, the flow ends with the record of the reply. Without one,
 * a payment still ends, with the record as confirmed, while any other flow stays and tells the
 * user. A refusal rejects and leaves the button usable.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SessionService } from '@core/session/session.service';
import { SharedService } from '@core/shared.service';
import { BaseService } from '@core/transport/base.service';
import { DroppedCall } from '@core/transport/request-failure';
import { stubNetwork } from '@testing/network';
import { finalSubmit } from './final-submit';
import { Submitted } from './submitted';

const CONFIRMED = { amount: 10 };
const RECORD = { amount: 10, status: 'S' };

describe('A final submit', () => {
  // `movesMoney` decides whether the flow has a `payment`, and so what becomes of a submit without
  // an answer.
  function prepare(reply: () => object | null, movesMoney: boolean) {
    const sent = stubNetwork(reply);
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const base = TestBed.inject(BaseService);
    // Navigation is held back, so later presses reach the same closure, as they do while the next
    // screen opens.
    const navigate = vi.spyOn(TestBed.inject(SharedService), 'navigate').mockReturnValue();
    const flow = {
      // The reply `{}` throws here, inside `send`; `{ inner: {} }` gives undefined instead. Both
      // must end up as no answer.
      send: async () => (await base.put<{ inner: { result?: object } }>('/pay', {})).inner.result,
      done: vi.fn(),
      acknowledgement: '/end',
    };
    const submit = TestBed.runInInjectionContext(() =>
      finalSubmit(movesMoney ? { ...flow, payment: () => CONFIRMED } : flow),
    );
    const popup = () => TestBed.inject(CommonModalService).popup()?.body;
    return { base, done: flow.done, navigate, popup, sent, submit };
  }

  it('goes out once, also when it is pressed while the next screen opens', async () => {
    const { done, navigate, sent, submit } = prepare(() => ({ inner: { result: RECORD } }), true);
    // The second press comes while the first is still under way, the third when `isOver` has been
    // set.
    await Promise.all([submit(), submit()]);
    await submit();
    expect(sent).toHaveLength(1);
    expect(done.mock.calls).toEqual([[RECORD]]);
    expect(navigate.mock.calls).toEqual([['/end', new Submitted(RECORD, true, CONFIRMED)]]);
  });

  // A 500 with an error code in its body stands here too, unlike the 503 with a description
  // further down, which is a refusal.
  describe.each<[string, () => object | null]>([
    ['no reply', () => null],
    ['a gateway that gave up', () => new Response('Timed out', { status: 504 })],
    ['a server that broke down', () => Response.json({ error: 'Error' }, { status: 500 })],
    ['a reply that is no JSON', () => new Response('<html>')],
    ['a reply that breaks its reader', () => ({})],
    ['a reply without its record', () => ({ inner: {} })],
    ['an empty record', () => ({ inner: { result: {} } })],
  ])('with %s', (_, reply) => {
    it('ends a payment as it was confirmed, without a popup', async () => {
      const { navigate, popup, sent, submit } = prepare(reply, true);
      await submit();
      await submit();
      // The confirmed record takes the place of the reply's, and the `false` beside it says that
      // no reply brought it.
      expect(navigate.mock.calls).toEqual([['/end', new Submitted(CONFIRMED, false, CONFIRMED)]]);
      expect([popup(), sent.length]).toEqual([undefined, 1]);
    });

    it('keeps any other flow where it is', async () => {
      const { done, navigate, popup, submit } = prepare(reply, false);
      await submit();
      // With neither a reply nor a confirmed record there is nothing to hand on, so `done` isn't
      // called and the entries stay.
      expect(popup()).toBe('FLOW.MAYBE_CARRIED_OUT');
      expect([done.mock.calls, navigate.mock.calls]).toEqual([[], []]);
    });
  });

  it.each<[string, () => object | null, boolean, string]>([
    ['a refusal', () => Response.json({ error: 'TAC' }, { status: 400 }), true, '[TAC]'],
    [
      'a service that is down',
      () => Response.json({ error: 'D1', error_description: 'Till noon' }, { status: 503 }),
      true,
      'Till noon',
    ],
    ['a phone without a network', () => null, false, 'No internet connection'],
  ])('takes %s as an ordinary failure', async (_, reply, isOnline, told) => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    const { navigate, popup, sent, submit } = prepare(reply, true);
    await expect(submit()).rejects.toThrow();
    // A refusal throws before `isOver` is set, so the second press sends again: two requests in
    // all.
    await expect(submit()).rejects.toThrow();
    expect(popup()).toContain(told);
    expect([sent.length, navigate.mock.calls]).toEqual([2, []]);
  });

  it.each([
    [true, 'FLOW.MAYBE_PAID'],
    [false, 'FLOW.MAYBE_CARRIED_OUT'],
  ])('tells whoever is led away before the answer comes (payment: %s)', async (isPayment, text) => {
    // The reply never comes, so it is the end of the login that settles the call.
    const { navigate, popup, sent, submit } = prepare(() => new Promise(() => {}), isPayment);
    const end = submit();
    // The request has to be out first, or there would be no submit whose outcome is in doubt.
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    TestBed.inject(SessionService).endLogin();
    await expect(end).rejects.toThrow(DroppedCall);
    expect([popup(), navigate.mock.calls]).toEqual([text, []]);
  });

  it('leaves the failures of other calls to the transport', async () => {
    const { base, popup, submit } = prepare(() => null, true);
    // Both calls get no reply. The payment shows no popup for that, so the one found belongs to
    // `/list`.
    await Promise.allSettled([submit(), base.get('/list')]);
    expect(popup()).toContain('try again');
  });
});
