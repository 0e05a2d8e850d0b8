import { momentsOf, nextPrayer } from './next-prayer';

describe('nextPrayer', () => {
  const times = { subuh: '05:50', zohor: '13:15', asar: '16:30', maghrib: '19:20', isyak: '20:35' };

  it.each([
    ['00:00:00+08:00', times, 'subuh'],
    ['13:15:20+08:00', times, 'zohor'],
    ['13:16:00+08:00', times, 'asar'],
    // In Hat Yai, by the phone's own clock.
    ['12:15:59+07:00', times, 'zohor'],
    ['12:16:00+07:00', times, 'asar'],
    ['20:35:59+08:00', times, 'isyak'],
    ['20:36:00+08:00', times, null],
    // In any order, with names that are no prayers and times that nobody can read.
    ['06:00:00+08:00', { isyak: '20:35', syuruk: '07:10', asar: '16:30', zohor: '--' }, 'asar'],
    ['06:00:00+08:00', { asar: '16:30', zohor: '16:30' }, 'asar'],
    ['06:00:00+08:00', {}, null],
  ])('at %s of %o is %s', (clock, prayerTimes, expected) => {
    const moments = momentsOf(prayerTimes, '2025-03-01');
    expect(nextPrayer(moments, new Date(`2025-03-01T${clock}`))).toBe(expected);
  });
});
