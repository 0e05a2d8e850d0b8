/*
 * Finds hajj courses in two stages. The form operation gives one list after another, each
 * depending on the last choice: types, states, then districts. The search then invents one course
 * for each branch in the state, or for the chosen district alone. Dates follow the position after
 * filtering: the first course starts 14 days ahead and ends a day later, the second starts at 21.
 */
import { branchesOf } from '../branches.ts';
import { type Operations, loggedIn } from '../operation.ts';
import { options } from '../options.ts';
import { daysAgo } from '../world.ts';

const TYPES = [
  { key: '01', label: 'Asas' },
  { key: '02', label: 'Intensif' },
  { key: '03', label: 'Perdana' },
];

/** A state that has no course this season. */
const PERLIS = '02';

/**
 * The order counts: the second module becomes week 2 with `Minggu 2.pdf`.
 */
const MODULES = ['Pengenalan Ibadat Haji', 'Miqat dan Ihram', 'Tawaf dan Saie', 'Wukuf di Arafah'];

export default {
  'GET /v1/enquiry/hajj/form': loggedIn(({ query, language, refusal }) => {
    const [kind, value] = [query.get('k'), query.get('v')];
    // `v` must be present though empty; if it is missing, `get` gives null and the request is
    // refused.
    if (kind === 'A' && value === '') return { courseTypeList: TYPES };
    // The type is named by its label here, such as `Asas`, but by its key `01` in the search.
    if (kind === 'S' && TYPES.some(({ label }) => label === value))
      return { stateList: options('STATE', language) };
    if (kind === 'D' && value) return { districtList: branchesOf(value) };
    throw refusal(400, 'LIST', 'There is no such list.');
  }),

  'POST /v1/enquiry/hajj/list': loggedIn<{ courseType: string; state: string; district?: string }>(
    ({ requestBody: { courseType, state, district } }) => ({
      hajjLocationBO: (state === PERLIS ? [] : branchesOf(state))
        .filter(({ key }) => !district || key === district)
        .map(({ key, label }, place) => ({
          eventDateStart: daysAgo(-14 - place * 7),
          eventDateEnd: daysAgo(-15 - place * 7),
          venue: `Masjid Jamek ${label}`,
          address: `Jalan Masjid ${place + 1}, ${label}`,
          kxBranch: `KX ${label}`,
          kxPhoneNo: `03-5550${key}`,
        })),
      hajjCourseBO: (courseType === '01' ? MODULES : []).map((module, place) => ({
        week: String(place + 1),
        module,
        pdfFile: `Minggu ${place + 1}.pdf`,
      })),
    }),
  ),
} satisfies Operations;
