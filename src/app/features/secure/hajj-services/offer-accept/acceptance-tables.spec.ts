/*
 * Pins down the rules of the acceptance tables with small made-up answers: which headings, person
 * rows and ticks a declaration gets, which optional rows appear, and how families become one list.
 */
import { PAYMENT, SUMMARY, declarationsOf, membersOf } from './acceptance-tables';

/**
 * Compares by the last part of a key: 'SECURE.HAJJ_OFFER_ACCEPT.MAHRAM' gives 'MAHRAM'.
 */
const name = (key: string) => key.split('.').at(-1);

describe('the answer to an offer', () => {
  it.each([
    [{ mahramChk: 'Y', auxiliary: { name: 'Hamzah' } }, ['MAHRAM'], true, ['MAHRAM_DISCLAIMER_A']],
    [{ mahramChk: 'Y', auxiliary: {} }, ['MAHRAM'], false, ['MAHRAM_DISCLAIMER_B']],
    [{ auxiliaryCode: 'Y', noAux: true }, ['AUXILIARY_PILGRIM'], false, ['NO_AUXILIARY']],
    [{ mahramChk: 'N' }, [], true, []],
    [
      { auxiliaryCode: 'Y', mahramChk: 'Y', auxiliary: {} },
      ['AUXILIARY_PILGRIM', 'MAHRAM'],
      true,
      ['MAHRAM_DISCLAIMER_B'],
    ],
  ])('declares for %j', (answer, headings, showsPerson, ticks) => {
    const declared = declarationsOf(answer);
    expect(declared?.headings.map(name)).toEqual(headings);
    expect(!!declared?.rows.length).toBe(showsPerson);
    expect(declared?.ticks.map(name)).toEqual(ticks);
  });

  // An empty code counts as not asked, even with `noAux` set.
  it('declares nothing where nothing was asked', () => {
    expect(declarationsOf({ auxiliaryCode: '', noAux: true })).toBeUndefined();
  });

  it.each([
    [{ status: 'T', subsTag: '2' }, []],
    [{ status: 'A', subsTag: 1 }, ['HAJJ_FINANCE_ASSIST']],
    [{ status: 'R', subsTag: 2 }, ['STATUS']],
  ])('has for %j the optional rows %j', (answer, labels) => {
    // Rows without `when` yield undefined and drop out, so only optional rows whose condition
    // holds remain.
    const shown = [...SUMMARY, ...PAYMENT].filter(({ when }) => when?.(answer));
    expect(shown.map(({ label }) => name(label))).toEqual(labels);
  });

  it('lists the members of all families, also with an unknown relation', () => {
    const families = [
      { applicants: [{ name: 'Hamzah', relation: { key: '03' } }] },
      {},
      { applicants: [{ name: 'Maryam', relation: { key: '99' } }] },
    ];
    // `toEqual` ignores members that are undefined, so Maryam's unresolved relation matches an
    // object without one.
    expect(membersOf({ families, relationList: [{ key: '03', label: 'Child' }] })).toEqual([
      { name: 'Hamzah', relation: 'Child' },
      { name: 'Maryam' },
    ]);
  });
});
