/*
 * Checks that `Answers` finds its entries by the JSON of the subject: an equal copy gets them
 * back, a changed field starts empty.
 */
import { Answers } from './answers';

it('gives answers back only for what they were given for, also after others', () => {
  const consents = new Answers<{ agrees?: boolean }>(() => ({}));
  const plan = { name: 'Aminah', operator: 1 };
  consents.about(plan).agrees = true;
  expect(consents.about({ ...plan })).toEqual({ agrees: true });
  expect(consents.about({ ...plan, operator: 2 })).toEqual({});
  expect(consents.about(plan)).toEqual({ agrees: true });
});
