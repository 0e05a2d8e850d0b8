import type { Language } from './world.ts';

export interface Option {
  key: string;
  label: string;
}

/** Choice lists of the forms: each entry's code, its English label and its Malay one where that differs. */
const lists: Record<string, [key: string, english: string, malay?: string][]> = {
  STATE: [
    ['02', 'Perlis'],
    ['03', 'Kedah'],
    ['04', 'Pulau Pinang'],
    ['05', 'Perak'],
    ['06', 'Selangor'],
    ['07', 'Federal Territory', 'Wilayah Persekutuan'],
    ['08', 'Melaka'],
    ['09', 'Negeri Sembilan'],
    ['10', 'Johor'],
    ['11', 'Pahang'],
    ['12', 'Terengganu'],
    ['13', 'Kelantan'],
    ['14', 'Sabah'],
    ['15', 'Sarawak'],
  ],
  TITLE: [
    ['01', 'Mr', 'Encik'],
    ['02', 'Mrs', 'Puan'],
    ['03', 'Miss', 'Cik'],
    ['04', 'Haji'],
    ['05', 'Hajah'],
    ['06', 'Dr'],
  ],
  COUNTRY: [
    ['MY', 'Malaysia'],
    ['BN', 'Brunei'],
    ['EG', 'Egypt', 'Mesir'],
    ['ID', 'Indonesia'],
    ['SA', 'Saudi Arabia', 'Arab Saudi'],
    ['SG', 'Singapore', 'Singapura'],
    ['TH', 'Thailand'],
    ['GB', 'United Kingdom'],
    ['US', 'United States', 'Amerika Syarikat'],
  ],
  GENDER: [
    ['L', 'Male', 'Lelaki'],
    ['P', 'Female', 'Perempuan'],
  ],
  TRUSTEE_RELATIONSHIP: [
    ['01', 'Father', 'Bapa'],
    ['02', 'Mother', 'Ibu'],
    ['03', 'Grandparent', 'Datuk / Nenek'],
    ['04', 'Guardian', 'Penjaga'],
  ],
};

/** A choice list in one language, or nothing when there is none of that name. */
export const options = (list: string, language: Language): Option[] | undefined =>
  Object.hasOwn(lists, list)
    ? lists[list].map(([key, english, malay = english]) => ({
        key,
        label: language === 'en' ? english : malay,
      }))
    : undefined;
