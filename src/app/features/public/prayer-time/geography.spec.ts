/*
 * Checks the choice of the nearest zone and the bearing to the Kaaba, with real places and with
 * edge cases of the arithmetic.
 */
import { closestZone, qiblaDirection } from './geography';

describe('closestZone', () => {
  const zone = (name: string, lat: number | string, lng: number | string) => ({
    zone: name,
    lat,
    lng,
  });
  const capital = zone('KUL', 3.139, 101.687);
  const island = zone('PNG', '5.414', '100.329');
  const here = { latitude: 3, longitude: 101.7 };

  // In the tie both zones lie one degree of latitude away, about 111 km, and the later one wins.
  // Across the date line, 179 and -179 are two degrees apart, about 222 km, while 170 is nine
  // degrees off and out of reach. The text "x" becomes NaN, which no comparison accepts.
  it.each([
    ['the nearer one', [capital, island], here, 'KUL'],
    [
      'one whose place is sent as text',
      [capital, island],
      { latitude: 5.3, longitude: 100 },
      'PNG',
    ],
    [
      'the later of two at the same distance',
      [zone('A', 2, 101.7), zone('B', 4, 101.7)],
      here,
      'B',
    ],
    [
      'one across the date line',
      [zone('W', 0, 170), zone('E', 0, -179)],
      { latitude: 0, longitude: 179 },
      'E',
    ],
    ['never one without a place', [capital, zone('?', '', 'x')], here, 'KUL'],
    ['none of an empty list', [], here, undefined],
    ['none in Makkah', [capital, island], { latitude: 21.42, longitude: 39.83 }, undefined],
  ])('gives %s', (_, zones, place, expected) => {
    expect(closestZone(zones, place)?.zone).toBe(expected);
  });
});

describe('qiblaDirection', () => {
  // The last two places share the Kaaba's longitude, so the result must be exactly north or south.
  it.each([
    ['Kuala Lumpur', 3.139, 101.687, 292.5],
    ['London', 51.507, -0.128, 119],
    ['a place due south of the Kaaba', 0, 39.826206, 0],
    ['a place due north of the Kaaba', 50, 39.826206, 180],
  ])('points from %s', (_, latitude, longitude, degrees) => {
    // The difference does not wrap round: 359.95 would fail where 0 is expected.
    expect(Math.abs(qiblaDirection({ latitude, longitude }) - degrees)).toBeLessThan(0.1);
  });
});
