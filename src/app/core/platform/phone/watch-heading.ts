import { Location } from '../types';

/** What iOS adds to the standard's event and to its class. */
interface CompassEvent extends DeviceOrientationEvent {
  webkitCompassHeading?: number;
}
interface GuardedSensor {
  requestPermission?(): Promise<'granted' | 'denied'>;
}

/** The compass as the web view itself offers it, without a plug-in. */
export const watchHeading: Location['watchHeading'] = (reading, failure) => {
  const end = new AbortController();
  const { signal } = end;
  let heading: number | null = null;

  const fail = (message: string): void => {
    if (signal.aborted) return;
    end.abort();
    failure(new Error(message));
  };
  const note = (event: Event): void => {
    const { alpha, webkitCompassHeading } = event as CompassEvent;
    heading = webkitCompassHeading ?? (alpha === null ? null : (360 - alpha) % 360);
    if (heading === null) fail('This phone has no compass.');
  };
  // A desk's browser may lack the class, or the question.
  const { DeviceOrientationEvent: sensor } = window as unknown as {
    DeviceOrientationEvent?: GuardedSensor;
  };
  const askOnIos = (): void => {
    if (!sensor?.requestPermission) return fail('This browser has no compass.');
    sensor.requestPermission().then(
      (answer) => {
        if (answer === 'granted') window.addEventListener('deviceorientation', note, { signal });
        else fail('The compass was refused.');
      },
      // The question can be put only after a tap.
      () => document.addEventListener('click', askOnIos, { once: true, signal }),
    );
  };

  // Android's plain event counts from where the phone happened to lie, the "absolute" one from north.
  if ('ondeviceorientationabsolute' in window)
    window.addEventListener('deviceorientationabsolute', note, { signal });
  else askOnIos();

  const timer = setInterval(() => heading !== null && reading(heading), 1000);
  signal.addEventListener('abort', () => clearInterval(timer));
  return () => end.abort();
};
