/** The servers beside the fund's API: its web site and documents, the survey, the prayer-times service. */
import { readFileSync } from 'node:fs';
import { makePdf } from './receipt.ts';

export interface Page {
  type: string;
  content: string | Buffer;
  status?: number;
  /** Where a redirect leads. */
  location?: string;
}

export const html = (title: string, body: string): Page => ({
  type: 'text/html; charset=utf-8',
  content: `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>${title}</title><body style="font-family:sans-serif"><h1>${title}</h1>${body}</body></html>`,
});

const json = (value: unknown): Page => ({
  type: 'application/json',
  content: JSON.stringify(value),
});

const zones: [zone: string, place: string, lat: number, lng: number][] = [
  ['KUL', 'Kuala Lumpur', 3.139, 101.687],
  ['SHA', 'Shah Alam', 3.073, 101.518],
  ['SRB', 'Seremban', 2.726, 101.938],
  ['MLK', 'Melaka', 2.19, 102.25],
  ['JHB', 'Johor Bahru', 1.493, 103.741],
  ['KTN', 'Kuantan', 3.808, 103.326],
  ['TRG', 'Kuala Terengganu', 5.33, 103.137],
  ['KBR', 'Kota Bharu', 6.125, 102.238],
  ['IPH', 'Ipoh', 4.597, 101.09],
  ['PNG', 'George Town', 5.414, 100.329],
  ['ALS', 'Alor Setar', 6.121, 100.368],
  ['KGR', 'Kangar', 6.441, 100.198],
  ['KCH', 'Kuching', 1.553, 110.359],
  ['KKB', 'Kota Kinabalu', 5.98, 116.073],
];

/** Times in Kuala Lumpur, in minutes of the day; the sun reaches a place four minutes earlier per degree east. */
const prayers = { subuh: 357, syuruk: 432, zohor: 798, asar: 999, maghrib: 1158, isyak: 1232 };

function prayerTimes(zone: string | null): Page | undefined {
  const found = zones.find(([code]) => code === zone);
  if (!found) return undefined;
  const clock = (minutes: number): string =>
    [minutes / 60, minutes % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
  const earlier = Math.round((found[3] - 101.687) * 4);
  return json({
    zone,
    locations: [found[1]],
    prayer_times: Object.fromEntries(
      Object.entries(prayers).map(([name, minutes]) => [name, clock(minutes - earlier)]),
    ),
  });
}

/** The page at an address outside the API, or nothing when the address belongs to the app. */
export function outsidePage(path: string, query: URLSearchParams): Page | undefined {
  switch (path) {
    case '/pinning':
      return json({ status: 'OK' });
    case '/website':
      return html('Velmora', '<p>The web site of the fund.</p>');
    case '/survey':
      return html('Survey', '<p>How satisfied are you with our service?</p>');
    case '/prayer-times/zone/zones.json':
      return json({ results: zones.map(([zone, name, lat, lng]) => ({ zone, name, lat, lng })) });
    case '/prayer-times/times/today.json':
      return prayerTimes(query.get('zone'));
    case '/resources/club-family-day.png':
      return {
        type: 'image/png',
        content: readFileSync(new URL('club-family-day.png', import.meta.url)),
      };
  }
  if (path.startsWith('/resources/'))
    return { type: 'application/pdf', content: makePdf([decodeURIComponent(path.slice(11))]) };
  return undefined;
}
