/*
 * Turns a table of towns into branch options with keys, for one state or for a list of states. The
 * keys are not stored but derived from the order of the towns, so the table's order is part of the
 * data.
 */
import type { Option } from './options.ts';

/** Towns with a branch, by the state's key. */
const towns: Record<string, string[]> = {
  '02': ['Kangar'],
  '03': ['Alor Setar', 'Sungai Petani'],
  '04': ['Butterworth', 'George Town'],
  '05': ['Ipoh', 'Taiping', 'Teluk Intan'],
  '06': [
    'Klang',
    'Petaling Jaya',
    'Shah Alam',
    'Ampang',
    'Bangi',
    'Banting',
    'Gombak',
    'Kajang',
    'Kuala Selangor',
    'Rawang',
    'Sabak Bernam',
    'Sepang',
  ],
  '07': ['Kuala Lumpur', 'Labuan', 'Putrajaya'],
  '08': ['Bandar Melaka'],
  '09': ['Kuala Pilah', 'Seremban'],
  '10': ['Batu Pahat', 'Johor Bahru', 'Muar'],
  '11': ['Kuantan', 'Temerloh'],
  '12': ['Kemaman', 'Kuala Terengganu'],
  '13': ['Kota Bharu', 'Pasir Mas'],
  '14': ['Kota Kinabalu', 'Sandakan', 'Tawau'],
  '15': ['Kuching', 'Miri', 'Sibu'],
};

/**
 * State '03' gives '0301' for Alor Setar and '0302' for Sungai Petani. Add a new town at the end
 * of its list, or the keys after it shift. A state that is not in the table, such as '16', has an
 * empty list.
 */
export const branchesOf = (state: string): Option[] =>
  (towns[state] ?? []).map((label, index) => ({
    key: state + `${index + 1}`.padStart(2, '0'),
    label,
  }));

/** The reply to a list of states: the branches of each, by its key. */
export const branchesByState = (states: Option[]): Record<string, Option[]> =>
  Object.fromEntries(states.map(({ key }) => [key, branchesOf(key)]));
