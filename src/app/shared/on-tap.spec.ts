/*
 * Checks how overlapping work is kept in order: a tap repeated while it runs, an older result that
 * comes in during a payment, and questions whose replies arrive out of turn. The promises are
 * settled by hand or by timers, so each test fixes the order of events itself.
 */
import { TestBed } from '@angular/core/testing';
import { PageHold } from '@core/taps/page-hold';
import { DroppedCall } from '@core/transport/request-failure';
import { newestOnly } from './newest';
import { onTap } from './on-tap';

it('A second tap does nothing until the first has ended, also in a failure', async () => {
  // Each run leaves its two endings here, so the length counts the runs.
  const ends: { resolve: () => void; reject: (failure: Error) => void }[] = [];
  const submit = TestBed.runInInjectionContext(() =>
    onTap(() => new Promise<void>((resolve, reject) => ends.push({ resolve, reject }))),
  );
  const first = submit();
  // Returns at once because the first still runs. If it did run, this await would never end, as
  // nothing settles its promise.
  await submit();
  expect(ends).toHaveLength(1);
  ends[0].reject(new Error('refused'));
  await expect(first).rejects.toThrow('refused');

  const second = submit();
  ends[1].resolve();
  await second;
  expect(ends).toHaveLength(2);
});

it('What an older check of the same screen has found waits until a payment has its answer', async () => {
  const page = TestBed.inject(PageHold);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 30));
  const refuse = vi.fn();
  let answer = () => {};
  const call = () => new Promise<void>((resolve) => (answer = resolve));
  void page.during(settle, true).then(refuse);
  const pay = TestBed.runInInjectionContext(() => onTap(() => page.during(call, true)));
  const payment = pay();
  await settle();
  // The older check ends after about 30 ms. Two waits go past that, so `refuse` would have been
  // called by now if the payment didn't hold it back.
  await settle();
  expect([page.isHeld(), refuse.mock.calls.length]).toEqual([true, 0]);
  answer();
  await payment;
  await settle();
  expect([page.isHeld(), refuse.mock.calls.length]).toEqual([false, 1]);
});

it('The newest question wins, whatever the order of the replies', async () => {
  const newest = newestOnly();
  const seen: string[] = [];
  const ask = (name: string, after: number, fails = false) =>
    newest(
      new Promise((resolve, reject) =>
        setTimeout(() => (fails ? reject(new Error(name)) : resolve(name)), after),
      ),
    ).then(
      () => seen.push(name),
      (failure: Error) => seen.push(failure instanceof DroppedCall ? 'dropped' : `${name} failed`),
    );
  vi.useFakeTimers();
  void ask('old', 30);
  void ask('old and broken', 5, true);
  void ask('new', 10, true);
  await vi.advanceTimersByTimeAsync(50);
  // At 5 ms the second fails but is overtaken, at 10 ms the newest reports its own failure, and at
  // 30 ms the first answers too late.
  expect(seen).toEqual(['dropped', 'new failed', 'dropped']);
});
