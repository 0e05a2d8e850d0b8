/*
 * Plays the compass with hand-made events and a fake clock, and collects what `watchHeading`
 * reports.
 */
import { watchHeading } from './watch-heading';

describe('watchHeading', () => {
  const readings: number[] = [];
  const failures: unknown[] = [];
  const watch = () =>
    watchHeading(
      (degrees) => readings.push(degrees),
      (error) => failures.push(error),
    );
  const turn = (alpha: number | null) =>
    window.dispatchEvent(Object.assign(new Event('deviceorientationabsolute'), { alpha }));

  beforeEach(() => {
    readings.length = failures.length = 0;
    vi.useFakeTimers();
    // The mere presence of this property makes `watchHeading` listen to the "absolute" event
    // instead of asking for permission.
    Object.assign(window, { ondeviceorientationabsolute: null });
  });
  afterEach(() => {
    vi.useRealTimers();
    Reflect.deleteProperty(window, 'ondeviceorientationabsolute');
  });

  it('reports the last heading, clockwise from north, once a second until it is told to stop', () => {
    const stop = watch();
    vi.advanceTimersByTime(1000);
    expect(readings).toEqual([]);
    turn(10);
    turn(90);
    // A phone that lies still sends no further event.
    vi.advanceTimersByTime(2000);
    turn(0);
    vi.advanceTimersByTime(1000);
    stop();
    turn(45);
    vi.advanceTimersByTime(5000);
    // Alpha 10 is replaced by 90 before the next tick, and 360 - 90 = 270 is then reported on two
    // ticks. Alpha 0 gives 360 % 360 = 0, not 360. The 45 comes after the stop and goes unheard.
    expect(readings).toEqual([270, 270, 0]);
    expect(failures).toEqual([]);
  });

  it('fails in a browser that has neither a compass nor a question for it', () => {
    Reflect.deleteProperty(window, 'ondeviceorientationabsolute');
    expect(watch).not.toThrow();
    expect(failures).toHaveLength(1);
  });

  it('fails once on a phone without a compass', () => {
    watch();
    turn(null);
    // The first null has already ended the watch, its listener and its timer, so this one adds no
    // second failure.
    turn(null);
    vi.advanceTimersByTime(2000);
    expect(failures).toHaveLength(1);
    expect(readings).toEqual([]);
  });
});
