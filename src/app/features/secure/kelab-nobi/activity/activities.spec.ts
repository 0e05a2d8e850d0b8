/*
 * Checks how activities are sorted into sections and how a file name is classed by its ending.
 */
import { isImage, isPdf, sectionsOf } from './activities';

it('sorts activities into the two sections, in their order, and drops other categories', () => {
  // Each activity is named after its position, so the names show order as well as section: KN
  // stands at 1 and 4, NU at 0, and the lower-case 'kn' at 2 is dropped.
  const reply = ['NU', 'KN', 'kn', 'XX', 'KN'].map((category, at) => ({
    category,
    activityName: `${at}`,
  }));
  const names = sectionsOf(reply).map(({ activities }) =>
    activities.map((one) => one.activityName),
  );
  expect(names).toEqual([['1', '4'], ['0']]);
});

it('has two empty sections for a reply that is no list', () => {
  expect(sectionsOf({} as never).map(({ activities }) => activities)).toEqual([[], []]);
});

// Case does not matter, but the ending must be the very last part: a query behind '.pdf' or a
// second ending rules the name out.
it.each([
  ['a.JPG', true, false],
  ['a.jpeg', true, false],
  ['a.png', true, false],
  ['a.PDF', false, true],
  ['a.pdf?v=2', false, false],
  ['a.png.doc', false, false],
  ['', false, false],
])('"%s" is a picture: %s, a PDF: %s', (fileName, picture, pdf) => {
  expect([isImage(fileName), isPdf(fileName)]).toEqual([picture, pdf]);
});
