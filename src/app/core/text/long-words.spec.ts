/*
 * Checks where partLongWords lets a line end, with its two unseen marks, the soft hyphen and the
 * zero-width space, turned into "|" to make them readable.
 */
import { partLongWords } from './long-words';

it.each([
  ['Penyelenggaraan Had', 'Penyeleng|garaan Had'],
  ['PENGISYTIHARAN', 'PENGISY|TIHARAN'],
  ['Penamaan/Pusaka/Hibah Amanah', 'Penamaan/|Pusaka/|Hibah Amanah'],
  ['No. K/P, 12/2026, <b>Nama</b>', 'No. K/P, 12/2026, <b>Nama</b>'],
  [
    'https://www.velmora.example/questions/savings',
    'https://www.velmora.example/questions/savings',
  ],
])('the lines of "%s", in large text, may end as in "%s"', (text, ends) => {
  expect(partLongWords(text).replace(/[\u00ad\u200b]/g, '|')).toBe(ends);
});
