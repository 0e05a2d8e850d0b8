/*
 * Offers the choices for finding a branch or service counter and lists the venues that match. Both
 * routes are open without a login and work from the fixed table below, whose first column joins
 * the three choices into one key. The keys offered by the form must therefore agree with that
 * column.
 */
import { type Operations, anyone } from '../operation.ts';
import { options } from '../options.ts';

/**
 * The member names are those of the request body, so branchCategor has to keep its spelling.
 */
interface Choice {
  directory: string;
  branchCategor: string;
  state: string;
}

/** Venues by directory type, branch category and state. */
const venues: [
  place: string,
  name: string,
  address: string,
  telephone: string,
  fax: string,
  latitude: number,
  longitude: number,
][] = [
  [
    'BR MAIN 07',
    'Velmora Kuala Lumpur',
    '201, Jalan Tabung, 50400 Kuala Lumpur',
    '03-5550 0100',
    '03-5550 0101',
    3.1612,
    101.7201,
  ],
  [
    'BR MAIN 07',
    'Velmora Putrajaya',
    'Aras 2, Blok C, Presint 3, 62675 Putrajaya',
    '03-5550 0120',
    '03-5550 0121',
    2.9264,
    101.6964,
  ],
  [
    'BR MINI 07',
    'Velmora Labuan',
    'Lot 7, Jalan Merdeka, 87000 Labuan',
    '087-555 010',
    '',
    5.2803,
    115.2475,
  ],
  [
    'BR MAIN 06',
    'Velmora Shah Alam',
    '12, Persiaran Perbandaran, Seksyen 14, 40000 Shah Alam, Selangor',
    '03-5550 0140',
    '03-5550 0141',
    3.0733,
    101.5185,
  ],
  [
    'CO MAIN 10',
    'Kaunter Johor Bahru',
    'Tingkat Bawah, Menara Selatan, 80000 Johor Bahru, Johor',
    '07-555 0160',
    '07-555 0161',
    1.4927,
    103.7414,
  ],
];

/**
 * The states come from the shared options, while directory types and categories are written out
 * here; a venue whose key uses another code could not be found through the form.
 */
export default {
  'GET /v1/public/services/locate-us/form': anyone(({ language, text }) => ({
    directoryTypeList: [
      { key: 'BR', label: text('Branch', 'Cawangan') },
      { key: 'CO', label: text('Service Counter', 'Kaunter Perkhidmatan') },
    ],
    stateList: options('STATE', language),
    branchCategoryList: [
      { key: 'MAIN', label: text('Main', 'Utama') },
      { key: 'MINI', label: text('Small', 'Kecil') },
    ],
  })),

  'POST /v1/public/services/locate-us/list': anyone<Choice>(({ requestBody, refusal }) => {
    const { directory, branchCategor, state } = requestBody;
    // All three choices are needed, because a missing one would put the word undefined into the
    // key and match nothing.
    if (!directory || !branchCategor || !state)
      throw refusal(
        400,
        'LOCATE_US',
        'Choose a directory type, a state and a branch category.',
        'Pilih jenis direktori, negeri dan kategori cawangan.',
      );
    // BR, MAIN and 07 make "BR MAIN 07", which two venues carry. A valid combination without
    // venues gives an empty list, not a refusal. The key itself is dropped from the answer, and a
    // venue without fax keeps its empty text.
    return {
      kxLocationVenueList: venues
        .filter(([place]) => place === `${directory} ${branchCategor} ${state}`)
        .map(([, venueName, venueAddress, telephoneNo, faxNo, latitude, longitude]) => ({
          venueName,
          venueAddress,
          telephoneNo,
          faxNo,
          latitude,
          longitude,
        })),
    };
  }),
} satisfies Operations;
