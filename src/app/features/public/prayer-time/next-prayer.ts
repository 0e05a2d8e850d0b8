/** The five prayers as the service names them and as they read. */
export const PRAYERS = {
  subuh: 'Subuh',
  zohor: 'Zohor',
  asar: 'Asar',
  maghrib: 'Maghrib',
  isyak: 'Isyak',
};
export type PrayerName = keyof typeof PRAYERS;

const isPrayer = (name: string): name is PrayerName => Object.hasOwn(PRAYERS, name);

/** The prayer whose time ("HH:MM") comes soonest; its own minute still counts. None after the last one of the day. */
export function nextPrayer(times: Readonly<Record<string, string>>, now: Date): PrayerName | null {
  const minute = now.getHours() * 60 + now.getMinutes();
  let next: PrayerName | null = null;
  let shortest = Infinity;
  for (const [name, time] of Object.entries(times)) {
    const [, hours, minutes] = /^(\d{1,2}):(\d{2})/.exec(time) ?? [];
    const wait = Number(hours) * 60 + Number(minutes) - minute;
    if (isPrayer(name) && wait >= 0 && wait < shortest) [next, shortest] = [name, wait];
  }
  return next;
}
