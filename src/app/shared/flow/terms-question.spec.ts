/*
 * Puts `termsQuestion` on an empty screen with a stubbed network and plays the user by answering
 * popups. `ask` sets everything up and asks once; each test then moves the clock, answers or
 * covers the popup, and compares what is shown, what was sent and which answers came. An answer
 * that never comes is a result too, read from an empty list of calls.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { CommonModalService } from '@core/popups/common-modal.service';
import { SessionService } from '@core/session/session.service';
import { stubNetwork } from '@testing/network';
import { TermsSteps, termsQuestion } from './terms-question';

@Component({ selector: 'kx-screen', template: '' })
class ScreenComponent {
  /**
   * Called in a field initializer because it injects its services; the function that it returns
   * can run later.
   */
  readonly askTerms = termsQuestion();
}

@Component({ selector: 'kx-other', template: '' })
class OtherComponent {}

const TERMS = { title: 'Terms', content: '<p>Read this</p>' };

describe('The terms question', () => {
  // Lets promises settle as well as timers, so a reply and the popup after it both fit into one
  // wait.
  const wait = () => vi.advanceTimersByTimeAsync(100);

  async function ask(steps?: TermsSteps, answer: object = TERMS) {
    const sent = stubNetwork(() => answer);
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', component: OtherComponent }])],
    });
    const token = { token_type: 'a', access_token: 'b', scope: 'quick' };
    TestBed.inject(SessionService).beginLogin(token);
    const screen = TestBed.createComponent(ScreenComponent);
    await screen.whenStable();
    vi.useFakeTimers();
    const modal = TestBed.inject(CommonModalService);
    const answered = vi.fn();
    const { askTerms } = screen.componentInstance;
    // A rejection is swallowed and not recorded. No calls therefore means pending or rejected,
    // while terms that merely failed to load would give `[[undefined]]`.
    const askAgain = () =>
      void askTerms('termsConditions.DAM', steps).then(answered, () => undefined);
    askAgain();
    const shown = () => modal.popupIsShown() && modal.popup()?.body;
    return { answered, askAgain, modal, sent, shown };
  }

  it.each([
    ['primary', true],
    ['secondary', false],
  ] as const)('is answered by the %s button, and then asked no more', async (button, agreed) => {
    const arrived = vi.fn();
    const { answered, modal, sent, shown } = await ask({ arrived });
    await wait();
    expect(sent[0].url).toMatch(/\/v1\/tnc\/general\/termsConditions\.DAM$/);
    // `arrived` has been called once, with the whole reply, while the question is still open.
    expect([shown(), arrived.mock.calls]).toEqual([TERMS.content, [[TERMS]]]);
    modal.answer(button);
    await wait();
    expect([shown(), answered.mock.calls]).toEqual([null, [[agreed]]]);
  });

  it('comes again after a popup that covered it, whose "Yes" agrees to nothing', async () => {
    const { answered, modal, sent, shown } = await ask();
    await wait();
    modal.showConfirmPopup({ content: 'Still there?', countdown: '9', callback: {} });
    await wait();
    expect(shown()).toBe('Still there?');
    modal.answer('primary');
    await wait();
    // The "Yes" went to the covering popup: the question is back from the same single request, and
    // still unanswered.
    expect([shown(), sent.length, answered.mock.calls]).toEqual([TERMS.content, 1, []]);
  });

  it('waits until an open notice was read', async () => {
    const { modal, shown } = await ask();
    // No wait before this: the notice has to be open before the terms arrive.
    modal.showErrorPopup('Closed for maintenance');
    await wait();
    expect(shown()).toBe('Closed for maintenance');
    modal.answer('primary');
    await wait();
    expect(shown()).toBe(TERMS.content);
  });

  it('follows its notice', async () => {
    const { modal, sent, shown } = await ask({
      first: { text: 'About the plan', buttons: { primary: 'OK' } },
    });
    await wait();
    // Nothing is sent until the first popup is answered, since loading comes after it.
    expect([shown(), sent]).toEqual(['About the plan', []]);
    modal.answer('primary');
    await wait();
    expect(shown()).toBe(TERMS.content);
  });

  it('is not loaded after "No" to the question before it', async () => {
    const { answered, modal, sent } = await ask({ first: { text: 'Are these your details?' } });
    await wait();
    modal.answer('secondary');
    await wait();
    // Disagreeing beforehand gives false, not undefined, which stands for terms that couldn't be
    // loaded.
    expect([sent, answered.mock.calls]).toEqual([[], [[false]]]);
  });

  it('is one question for several runs of an opening, and none once she has agreed', async () => {
    const { answered, askAgain, modal, sent, shown } = await ask();
    await wait();
    // The first question is still open, so this run joins its promise and one click answers both.
    // The third run, after the click, finds the code among the agreed ones: three times true from
    // one request.
    askAgain();
    modal.answer('primary');
    await wait();
    askAgain();
    await wait();
    expect([shown(), sent.length, answered.mock.calls]).toEqual([
      null,
      1,
      [[true], [true], [true]],
    ]);
  });

  it.each(['on their way', 'shown', 'covered'])('ends with its screen: terms %s', async (state) => {
    const { answered, modal, shown } = await ask();
    // Without this wait the move to "/next" starts before the terms are shown.
    if (state !== 'on their way') await wait();
    if (state === 'covered') modal.showErrorPopup('Logged out');
    // The screen was created outside any router outlet, so the navigation doesn't destroy it; the
    // move alone has to end the question.
    void TestBed.inject(Router).navigateByUrl('/next');
    await wait();
    expect(shown()).toBe(state === 'covered' ? 'Logged out' : null);
    modal.answer('primary');
    await wait();
    // The click closes "Logged out" where that was open, and in no state does it count as
    // agreeing.
    expect([shown(), answered.mock.calls]).toEqual([null, []]);
  });

  it('has no answer where it asks for a step-up login first', async () => {
    const refused = Response.json({ error: 'E403' }, { status: 403 });
    const { answered, shown } = await ask({}, refused);
    await wait();
    // The empty list matters: a refusal that moves the user to the login is thrown on by `load`,
    // so the caller doesn't go on as with a form that stays usable.
    expect([shown(), answered.mock.calls, TestBed.inject(Router).url]).toEqual([
      null,
      [],
      '/public/login',
    ]);
  });
});
