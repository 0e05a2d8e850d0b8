import { nextPrayer } from './next-prayer';

describe('nextPrayer', () => {
  const times = { subuh: '05:50', zohor: '13:15', asar: '16:30', maghrib: '19:20', isyak: '20:35' };

  it.each([
    ['00:00:00', times, 'subuh'],
    ['13:15:20', times, 'zohor'],
    ['13:16:00', times, 'asar'],
    ['20:35:59', times, 'isyak'],
    ['20:36:00', times, null],
    // In any order, with names that are no prayers and times that nobody can read.
    ['06:00:00', { isyak: '20:35', syuruk: '07:10', asar: '16:30', zohor: '--' }, 'asar'],
    ['06:00:00', { asar: '16:30', zohor: '16:30' }, 'asar'],
    ['06:00:00', {}, null],
  ])('at %s of %o is %s', (clock, prayerTimes, expected) => {
    expect(nextPrayer(prayerTimes, new Date(`2025-03-01T${clock}`))).toBe(expected);
  });
});
