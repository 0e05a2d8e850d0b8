/*
 * Checks when PageHold counts the page as held and when it lets a waiting reply go on, with calls
 * that stay open until the test ends them. The tests open a first screen, start calls within or
 * outside act, and read the hold at once, since it begins without a delay. After an answer they
 * settle first, because waiting replies are let go in a later timer turn.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { CommonModalService } from './common-modal.service';
import { PageHold } from './page-hold';

/** A call that ends when the test says so. */
function pending() {
  let answer!: () => void;
  const call = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)));
  // Reads the variable late, as it is filled only once call has run; answering before that throws.
  return { call, answer: () => answer() };
}

describe('The page', () => {
  async function open() {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', children: [] }])],
    });
    const page = TestBed.inject(PageHold);
    const router = TestBed.inject(Router);
    // PageHold holds only for moves that start once router.navigated is true, so without this
    // first one the later move to /second would not count.
    await router.navigateByUrl('/first');
    return { page, router, modal: TestBed.inject(CommonModalService) };
  }
  const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

  it('is held by what a tap has started, until its answer is there', async () => {
    const { page, modal } = await open();
    const [own, other] = [pending(), pending()];
    const opening = vi.fn();
    // Must start before act: during looks only at whether some action is running, so a later call
    // would count as part of it and hold the page too.
    void page.during(other.call, true).then(opening);
    const action = page.act(() => page.during(own.call, true));
    expect(modal.loaderIsShown()).toBe(true);

    // The reply that nobody has asked for by a tap waits, and frees nothing.
    other.answer();
    modal.showLoader(false);
    await settle();
    expect([modal.loaderIsShown(), opening.mock.calls.length]).toEqual([true, 0]);

    own.answer();
    await action;
    await settle();
    expect([modal.loaderIsShown(), opening.mock.calls.length]).toEqual([false, 1]);
  });

  it('is not held by a call of an opening, nor by one without the loader', async () => {
    const { page } = await open();
    void page.during(pending().call, true);
    void page.act(() => page.during(pending().call, false));
    expect(page.isHeld()).toBe(false);
  });

  it('is held by what the answer to a popup starts', async () => {
    const { page, modal } = await open();
    const { call, answer } = pending();
    modal.showConfirmPopup({
      content: 'Stop it?',
      callback: { primary: () => void page.during(call, true) },
    });
    modal.answer('primary');
    expect(page.isHeld()).toBe(true);
    answer();
    await settle();
    expect(page.isHeld()).toBe(false);
  });

  it('is held by a move, which ends what was begun before', async () => {
    const { page, router } = await open();
    // It waits for an answer that never comes.
    void page.act(() => new Promise(() => undefined));
    const move = router.navigateByUrl('/second');
    expect(page.isHeld()).toBe(true);
    await move;
    expect(page.isHeld()).toBe(false);
    // The end of the move has cleared the actions, so the one that never ends no longer claims new
    // calls.
    void page.during(pending().call, true);
    expect(page.isHeld()).toBe(false);
  });
});
