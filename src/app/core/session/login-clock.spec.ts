/*
 * Pins down when a LoginClock warns, goes idle or expires, and how inputs and changes of the
 * phone's time move those moments. Fake timers drive both clocks that LoginClock compares, so no
 * test really waits.
 */
import { LoginClock } from './login-clock';

describe('LoginClock', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const secondsLeft = (seconds: number) => `${seconds} s left`;
  // A deadline wins over the warning, because warning() goes on giving numbers, zero or below,
  // once the idle period is over.
  const stateOf = (clock: LoginClock) => {
    const seconds = clock.warning();
    return clock.passed() ?? (seconds === undefined ? 'running' : secondsLeft(seconds));
  };

  // At 269.9 s the rest of 30.1 rounds up to 31, too many to warn; at 270.9 s, 29.1 gives 30. Idle
  // begins after its limit, expiry exactly on it and a second early: 1800 ends at 1799. A token
  // life of 0 counts as left out.
  it.each([
    // token life, idle period, seconds since the last input, state
    [undefined, undefined, 269.9, 'running'],
    [undefined, undefined, 270, secondsLeft(30)],
    [undefined, undefined, 270.9, secondsLeft(30)],
    [undefined, undefined, 299.5, secondsLeft(1)],
    [undefined, undefined, 300, secondsLeft(0)],
    [undefined, undefined, 300.1, 'idle'],
    [undefined, 600, 569, 'running'],
    [undefined, 10, 0, secondsLeft(10)],
    [undefined, 3600, 1798.9, 'running'],
    [undefined, 3600, 1799, 'expired'],
    [0, 3600, 1799, 'expired'],
    [100, undefined, 99, 'expired'],
    [1, undefined, 0, 'expired'],
  ])('token %s s, idle period %s s: after %s s %o', (tokenLife, idlePeriod, passed, state) => {
    const clock = new LoginClock(tokenLife, idlePeriod);
    vi.advanceTimersByTime(passed * 1000);
    expect(stateOf(clock)).toEqual(state);
  });

  // The token ends at 499 s. The input at 290 s moves the idle end to 590, the one at 490 s to
  // 790, so at 499 s only the token can end the login.
  it('gives a full period after each input, but never more than the token has', () => {
    const clock = new LoginClock(500, 300);
    vi.advanceTimersByTime(290_000);
    clock.noteInput();
    vi.advanceTimersByTime(200_000);
    expect(stateOf(clock)).toBe('running');
    clock.noteInput();
    vi.advanceTimersByTime(9_000);
    expect(stateOf(clock)).toBe('expired');
  });

  it('is not moved by an input after the deadline', () => {
    const clock = new LoginClock(1800, 300);
    vi.advanceTimersByTime(301_000);
    clock.noteInput();
    expect(clock.passed()).toBe('idle');
  });

  it('ends in time when the phone is set back, also if it sleeps after that', () => {
    const clock = new LoginClock(1800, 300);
    vi.advanceTimersByTime(100_000);
    vi.setSystemTime(Date.now() - 5 * 3_600_000);
    vi.advanceTimersByTime(100_000);
    // This reading also records the five hours set back; the clock keeps the largest lead it has
    // seen, so the 80 s of sleep then count: 280 s gone, 20 left.
    expect(stateOf(clock)).toBe('running');
    // Asleep, only the clock that was set back goes on.
    vi.setSystemTime(Date.now() + 80_000);
    expect(stateOf(clock)).toBe(secondsLeft(20));
    vi.advanceTimersByTime(21_000);
    expect(stateOf(clock)).toBe('idle');
  });
});
