/*
 * Checks with a real router which work covers the page, and when the page is free again. A test
 * opens a first screen through open(), starts work on it and compares the pair of isLoading and
 * isHeld. A reply that was held back is looked at again by a timer, so a test lets a moment of
 * real time pass after an answer.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CommonModalService } from '../popups/common-modal.service';
import { LoaderComponent } from '../popups/loader.component';
import { PageHold } from './page-hold';

/** A call that ends when the test says so. */
function pending() {
  let answer!: () => void;
  const call = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)));
  // Wrapped, since the resolver exists only once the call has been made; handed out directly it
  // would be undefined.
  return { call, answer: () => answer() };
}

describe('The page', () => {
  async function open() {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', children: [] }])],
    });
    const page = TestBed.inject(PageHold);
    const router = TestBed.inject(Router);
    const first = router.navigateByUrl('/first');
    // Nobody has asked for the first screen.
    expect(page.isLoading()).toBe(false);
    // Any later move has a previous one and holds the page, so this one must have ended before a
    // test begins.
    await first;
    return {
      page,
      router,
      modal: TestBed.inject(CommonModalService),
      state: () => [page.isLoading(), page.isHeld()],
    };
  }
  // Longer than the 20 ms after which a waiting reply looks again.
  const settle = () => new Promise((resolve) => setTimeout(resolve, 30));
  // Pairs of isLoading and isHeld. What holds also loads, so held without loading can't occur.
  const [FREE, LOADING, HELD] = [
    [false, false],
    [true, false],
    [true, true],
  ];

  it('is held by what a tap has started, until its answer is there', async () => {
    const { page, state } = await open();
    const [own, other] = [pending(), pending()];
    const opening = vi.fn();
    void page.during(other.call).then(opening);
    expect(state()).toEqual(LOADING);
    // The tap is at work when during() is called, so this call holds; the one above, outside
    // act(), merely loads.
    const action = page.act(() => page.during(own.call));
    expect(state()).toEqual(HELD);

    // The reply that nobody has asked for by a tap waits, and frees nothing.
    other.answer();
    await settle();
    expect([state(), opening.mock.calls.length]).toEqual([HELD, 0]);

    own.answer();
    await action;
    await settle();
    expect([state(), opening.mock.calls.length]).toEqual([FREE, 1]);
  });

  it('knows nothing of a call that nobody waits for', async () => {
    const { page, state } = await open();
    // Without the loader no work is recorded for the call, and the tap around the second covers
    // nothing by itself.
    void page.during(pending().call, false);
    void page.act(() => page.during(pending().call, false));
    expect(state()).toEqual(FREE);
  });

  it('is freed by a failure too', async () => {
    const { page, state } = await open();
    const fail = () => Promise.reject(new Error('refused'));
    await expect(page.act(() => page.during(fail))).rejects.toThrow('refused');
    await expect(page.during(fail)).rejects.toThrow('refused');
    expect(state()).toEqual(FREE);
  });

  it('is held by what the answer to a popup starts', async () => {
    const { page, modal, state } = await open();
    const { call, answer } = pending();
    // The callback gives no promise back, so the tap doesn't wait for the call. The hold lasts
    // because the call was recorded while the tap still ran.
    modal.showConfirmPopup({
      content: 'Stop it?',
      callback: { primary: () => void page.during(call) },
    });
    modal.answer('primary');
    expect(state()).toEqual(HELD);
    answer();
    await settle();
    expect(state()).toEqual(FREE);
  });

  it('is held by a move, and by nothing that another screen has begun', async () => {
    const { page, router, state } = await open();
    const left = pending();
    void page.during(pending().call);
    // It waits for an answer that never comes.
    void page.act(() => new Promise(() => undefined));
    void page.act(() => page.during(left.call));
    const move = router.navigateByUrl('/second');
    expect(state()).toEqual(HELD);
    await move;
    expect(state()).toEqual(FREE);

    // The endless tap belongs to the first screen, so this call counts as asked for by nobody:
    // LOADING, not HELD. The late answer removes its own entry and leaves this one.
    void page.during(pending().call);
    left.answer();
    await settle();
    expect(state()).toEqual(LOADING);
  });

  it('keeps the loader of what the next screen asks for while it is constructed', async () => {
    @Component({ template: '' })
    class Next {
      /**
       * The new router state is in place before the screen is constructed; recorded under the old
       * one, this call would no longer count.
       */
      constructor() {
        void inject(PageHold).during(pending().call);
      }
    }
    const { router, state } = await open();
    router.resetConfig([{ path: 'next', component: Next }]);
    await RouterTestingHarness.create('/next');
    expect(state()).toEqual(LOADING);
  });

  it('shows its loader behind a popup', async () => {
    Object.assign(HTMLElement.prototype, { showPopover: vi.fn(), hidePopover: vi.fn() });
    const { page, modal } = await open();
    const fixture = TestBed.createComponent(LoaderComponent);
    const isShown = async () => {
      await fixture.whenStable();
      return !!(fixture.nativeElement as HTMLElement).querySelector('img')?.alt;
    };
    void page.during(pending().call);
    expect(await isShown()).toBe(true);
    modal.showErrorPopup('Sorry');
    expect(await isShown()).toBe(false);
    modal.answer('primary');
    expect(await isShown()).toBe(true);
  });
});
