/*
 * Serves the club's pages from fixed data: the list of states, the partners in one state and the
 * coming activities. The partner table holds both languages side by side, and the handlers hand
 * each pair to the call's `text`, so the choice of wording is left to the call. A state without an
 * entry in the table gives an empty list, not a refusal. Activity dates are worked out on each
 * request, so they stay the same number of days ahead however long the program runs.
 */
import { dayOf } from '../ledger.ts';
import { type Operations, loggedIn } from '../operation.ts';
import { options } from '../options.ts';
import { daysAgo } from '../world.ts';

/** The club's partners by the state's key: who, and what he offers in English and in Malay. */
const partners: Record<string, [agency: string, english: string, malay: string][] | undefined> = {
  '06': [
    [
      '<b>Kedai Buku Pelita Ilmu</b><br>18 Jalan Anggerik, 40460 Shah Alam<br><a href="tel:0355501200">03-5550 1200</a>',
      '<b>15%</b> off books and stationery',
      'Diskaun <b>15%</b> untuk buku dan alat tulis',
    ],
    [
      '<b>Taman Air Lembah Ceria</b><br>Jalan Meru, 41050 Klang',
      'Free entry on your birthday',
      'Masuk percuma pada hari lahir anda',
    ],
    [
      '<b>Optik Cahaya Mata</b><br>Seksyen 14, 46100 Petaling Jaya',
      'A free eye test',
      'Ujian mata percuma',
    ],
  ],
  '07': [
    [
      '<b>Pusat Sains Bintang Kecil</b><br>Jalan Perdana, 50480 Kuala Lumpur',
      'Tickets at half price',
      'Tiket separuh harga',
    ],
  ],
  '10': [
    [
      '<b>Akademi Memanah Selatan</b><br>Jalan Skudai, 81200 Johor Bahru',
      'The first lesson is free',
      'Kelas pertama percuma',
    ],
  ],
  '13': [
    [
      '<b>Pakaian Sekolah Seri Wau</b><br>Jalan Temenggong, 15000 Kota Bharu',
      '<b>10%</b> off uniforms',
      'Diskaun <b>10%</b> untuk pakaian seragam',
    ],
  ],
};

/**
 * A date that lies `days` ahead, written day first. `daysAgo` counts backwards, so the negated
 * number goes forwards; the parts of the day are then reversed, which turns 2031-05-09 into
 * 09/05/2031.
 */
const inDays = (days: number): string => dayOf(daysAgo(-days)).split('-').reverse().join('/');

/**
 * The state in the path must match a table key exactly, leading zero included: '06' finds three
 * partners, '6' finds none. The camp runs over several days, from day 40 to day 42, so its
 * `periodDate` holds two dates joined by a dash.
 */
export default {
  'GET /v1/enquiry/kelabnobi/state': loggedIn(({ language }) => options('STATE', language)),

  'GET /v1/enquiry/kelabnobi/directory/:state': loggedIn(({ path, text }) => ({
    directories: (partners[path.state] ?? []).map(([agency, english, malay]) => ({
      agency,
      privilege: text(english, malay),
    })),
  })),

  'GET /v1/enquiry/kelabnobi/get-activities': loggedIn(({ text }) => [
    {
      category: 'KN',
      activityName: text('Kelab Nobi Family Day', 'Hari Keluarga Kelab Nobi'),
      periodDate: inDays(14),
      periodTime: text('8.00 am - 1.00 pm', '8.00 pagi - 1.00 petang'),
      venue: '<b>Taman Tasik Seroja</b>\r\nPresint 8\r\n62250 Putrajaya',
      fileName: '/resources/club-family-day.png',
    },
    {
      category: 'NU',
      activityName: text(
        'Workshop: Managing Your Money as a Student',
        'Bengkel Pengurusan Kewangan Mahasiswa',
      ),
      periodDate: inDays(21),
      periodTime: text('2.30 pm - 5.00 pm', '2.30 petang - 5.00 petang'),
      venue: 'Dewan Kuliah 3<div></div>Universiti Seri Cempaka',
      fileName: '/resources/club-workshop.pdf',
    },
    {
      category: 'KN',
      activityName: text('Little Pilgrims Holiday Camp', 'Kem Cuti Sekolah Jemaah Haji Cilik'),
      periodDate: `${inDays(40)} - ${inDays(42)}`,
      periodTime: text('9.00 am - 5.00 pm', '9.00 pagi - 5.00 petang'),
      venue: 'Kompleks Velmora\r\n40150 Shah Alam',
      fileName: '/resources/club-camp.pdf',
    },
  ]),
} satisfies Operations;
