import { Coordinates } from '@core/platform/types';

/** A place that the prayer times are published for. */
export interface Zone {
  zone: string;
  /** Degrees, also as text. */
  lat: number | string;
  lng: number | string;
}

const KAABA: Coordinates = { latitude: 21.422487, longitude: 39.826206 };

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** As far as a place may lie from its zone, in kilometres. Every place in Malaysia has one that is nearer. */
const REACH = 500;
const EARTH_RADIUS = 6371;

/** The great-circle distance between two places, in kilometres (haversine formula). */
function distance(from: Coordinates, to: Coordinates): number {
  const [latitude, longitude] = [to.latitude - from.latitude, to.longitude - from.longitude];
  const a =
    Math.sin(radians(latitude) / 2) ** 2 +
    Math.cos(radians(from.latitude)) *
      Math.cos(radians(to.latitude)) *
      Math.sin(radians(longitude) / 2) ** 2;
  return 2 * EARTH_RADIUS * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
}

/** Of two zones at the same distance the later one; none where all are far away. */
export function closestZone(zones: readonly Zone[], place: Coordinates): Zone | undefined {
  let closest: Zone | undefined;
  let smallest = REACH;
  for (const zone of zones) {
    const length = distance(place, { latitude: Number(zone.lat), longitude: Number(zone.lng) });
    if (length <= smallest) [closest, smallest] = [zone, length];
  }
  return closest;
}

/** Where the Kaaba lies, seen from a place: degrees clockwise from true north. */
export function qiblaDirection({ latitude, longitude }: Coordinates): number {
  const [here, there] = [radians(latitude), radians(KAABA.latitude)];
  const east = radians(KAABA.longitude - longitude);
  const x = Math.sin(east) * Math.cos(there);
  const y = Math.cos(here) * Math.sin(there) - Math.sin(here) * Math.cos(there) * Math.cos(east);
  return ((Math.atan2(x, y) * 180) / Math.PI + 360) % 360;
}
