import { readDate } from '@core/text/dates';

/** The five prayers as the service names them and as they read. */
export const PRAYERS = {
  subuh: 'Subuh',
  zohor: 'Zohor',
  asar: 'Asar',
  maghrib: 'Maghrib',
  isyak: 'Isyak',
};
export type PrayerName = keyof typeof PRAYERS;

/** When each prayer of a day is; an invalid date where nobody can read the time. */
export type Moments = Readonly<Record<string, Date>>;

const MINUTE = 60_000;

/** The service gives the times ("HH:MM") by the clock of Malaysia. Across the border the phone has another. */
export const momentsOf = (times: Readonly<Record<string, unknown>>, day: string): Moments =>
  Object.fromEntries(
    Object.entries(times).map(([name, time]) => [
      name,
      readDate(`${day}T${String(time).padStart(5, '0')}`),
    ]),
  );

/** The prayer that comes soonest; its own minute still counts. None after the last one of the day. */
export function nextPrayer(moments: Moments, now: Date): PrayerName | null {
  const [next] = Object.entries(moments)
    .filter(
      ([name, moment]) => Object.hasOwn(PRAYERS, name) && Number(moment) > Number(now) - MINUTE,
    )
    .sort(([, one], [, other]) => Number(one) - Number(other));
  return (next?.[0] ?? null) as PrayerName | null;
}
