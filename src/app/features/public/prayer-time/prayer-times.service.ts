import { Injectable, signal } from '@angular/core';
import { Environment } from '@core/environment';
import { nativeHttp } from '@core/platform/later-abilities';
import { Coordinates } from '@core/platform/types';
import { Zone, closestZone } from './geography';
import { PrayerName, nextPrayer } from './next-prayer';

export interface PrayerTimes {
  /** "HH:MM" by the name of the prayer; the service adds further names. */
  prayer_times: Record<string, string>;
  /** Places of the zone. */
  locations?: string[] | null;
  nextPrayer: PrayerName | null;
}

const JSON_HEADERS = { 'Content-Type': 'application/json', Accept: 'application/json' };

async function fetchJson<T>(path: string, query: Record<string, string> = {}): Promise<T> {
  const { status, text } = await nativeHttp.get(
    Environment.prayerTimesUrl + path,
    query,
    JSON_HEADERS,
  );
  if (status < 200 || status > 299) throw new Error(`Prayer times: status ${status}`);
  return JSON.parse(text) as T;
}

/** Today's prayer times, from an outside service. What has arrived shows at once when the screen opens again. */
@Injectable({ providedIn: 'root' })
export class PrayerTimesService {
  private zones?: readonly Zone[];
  readonly prayerTimes = signal<PrayerTimes | null>(null);

  /** Tells whether there are times for this place. */
  async reloadPrayerTimes(place: Coordinates): Promise<boolean> {
    this.zones ??= (await fetchJson<{ results: Zone[] }>('/zone/zones.json')).results;
    if (!this.zones.length) throw new Error('Prayer times: no zones');
    const zone = closestZone(this.zones, place)?.zone;
    if (zone === undefined) {
      this.prayerTimes.set(null);
      return false;
    }
    const reply = await fetchJson<PrayerTimes>('/times/today.json', { zone, format: '24-hour' });
    this.prayerTimes.set({ ...reply, nextPrayer: nextPrayer(reply.prayer_times, new Date()) });
    return true;
  }
}
