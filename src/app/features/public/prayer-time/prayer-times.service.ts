import { Injectable, signal } from '@angular/core';
import { Environment } from '@core/environment';
import { nativeHttp } from '@core/platform/later-abilities';
import { Coordinates } from '@core/platform/types';
import { formatDate } from '@core/text/dates';
import { Zone, closestZone } from './geography';
import { Moments, momentsOf } from './next-prayer';

export interface PrayerTimes {
  /** In Malaysia. */
  day: string;
  moments: Moments;
  /** Where they hold. */
  place?: string;
}

interface TimesReply {
  /** By the name of the prayer; the service adds further names. */
  prayer_times: Record<string, string>;
  /** Places of the zone. */
  locations?: string[] | null;
}

/** The day that it is in Malaysia now. */
export const dayOfTimes = (now: Date): string => formatDate(now, 'yyyy-MM-dd');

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
    const day = dayOfTimes(new Date());
    const { prayer_times, locations } = await fetchJson<TimesReply>('/times/today.json', {
      zone,
      format: '24-hour',
    });
    this.prayerTimes.set({ day, moments: momentsOf(prayer_times, day), place: locations?.[0] });
    return true;
  }
}
