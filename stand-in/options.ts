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
    ['MYS', 'Malaysia'],
    ['BRN', 'Brunei'],
    ['EGY', 'Egypt', 'Mesir'],
    ['IDN', 'Indonesia'],
    ['SAU', 'Saudi Arabia', 'Arab Saudi'],
    ['SGP', 'Singapore', 'Singapura'],
    ['THA', 'Thailand'],
    ['GBR', 'United Kingdom'],
    ['USA', 'United States', 'Amerika Syarikat'],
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
  MARITAL_STATUS: [
    ['01', 'Married', 'Kahwin'],
    ['02', 'Single', 'Bujang'],
    ['03', 'Divorced (woman)', 'Janda'],
    ['04', 'Divorced or widowed (man)', 'Duda'],
    ['05', 'Widow', 'Balu'],
    ['06', 'Single mother', 'Ibu Tunggal'],
    ['07', 'Single father', 'Bapa Tunggal'],
  ],
  SPOUSE_RELATIONSHIP: [
    ['12', 'Husband', 'Suami'],
    ['13', 'Wife', 'Isteri'],
  ],
  EMPLOYMENT_SECTOR: [
    ['01', 'Government', 'Kerajaan'],
    ['02', 'Private sector', 'Swasta'],
    ['03', 'Statutory body', 'Badan Berkanun'],
    ['04', 'Self-employed', 'Bekerja Sendiri'],
    ['05', 'Not employed', 'Tidak Bekerja'],
    ['09', 'Others', 'Lain-lain'],
  ],
  /** A code begins with that of its sector. */
  PROFESSION: [
    ['0101', 'Teacher', 'Guru'],
    ['0102', 'Nurse', 'Jururawat'],
    ['0201', 'Engineer', 'Jurutera'],
    ['0202', 'Clerk', 'Kerani'],
    ['0301', 'Administrative officer', 'Pegawai Tadbir'],
    ['0401', 'Trader', 'Peniaga'],
    ['0402', 'Farmer', 'Petani'],
    ['0501', 'Housewife', 'Suri Rumah'],
    ['0502', 'Student', 'Pelajar'],
    ['0503', 'Pensioner', 'Pesara'],
  ],
  INDUSTRY: [
    ['01', 'Agriculture and fishing', 'Pertanian dan Perikanan'],
    ['02', 'Manufacturing', 'Pembuatan'],
    ['03', 'Wholesale and retail trade', 'Perdagangan Borong dan Runcit'],
    ['04', 'Education', 'Pendidikan'],
    ['05', 'Health and social work', 'Kesihatan dan Kerja Sosial'],
    ['06', 'Public administration', 'Pentadbiran Awam'],
  ],
  SERVICE_DURATION: [
    ['01', 'Less than 1 year', 'Kurang daripada 1 tahun'],
    ['02', '1 to 5 years', '1 hingga 5 tahun'],
    ['03', '6 to 10 years', '6 hingga 10 tahun'],
    ['04', 'More than 10 years', 'Lebih daripada 10 tahun'],
  ],
  MONTHLY_SALARY: [
    ['01', 'Up to RM2,000', 'Sehingga RM2,000'],
    ['02', 'RM2,001 - RM5,000'],
    ['03', 'RM5,001 - RM10,000'],
    ['04', 'More than RM10,000', 'Lebih daripada RM10,000'],
  ],
  ANNUAL_GROSS_INCOME: [
    ['01', 'Up to RM50,000', 'Sehingga RM50,000'],
    ['02', 'RM50,001 - RM250,000'],
    ['03', 'More than RM250,000', 'Lebih daripada RM250,000'],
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

/** The lists of the forms that ask for a person's particulars. */
export function particularsLists(language: Language) {
  const list = (name: string) => options(name, language) ?? [];
  return {
    titleList: list('TITLE'),
    countryList: list('COUNTRY'),
    stateList: list('STATE'),
    maritalStatusList: list('MARITAL_STATUS'),
    relationshipList: list('SPOUSE_RELATIONSHIP'),
    employmentSectorList: list('EMPLOYMENT_SECTOR'),
    employmentCodeList: list('PROFESSION').map(({ key, label }) => ({
      code: key,
      desc: label,
      sectorCode: key.slice(0, 2),
    })),
    industryCodeList: list('INDUSTRY'),
    serviceDurationList: list('SERVICE_DURATION'),
    monthlySalaryList: list('MONTHLY_SALARY'),
    annualGrossIncomeList: list('ANNUAL_GROSS_INCOME'),
  };
}
