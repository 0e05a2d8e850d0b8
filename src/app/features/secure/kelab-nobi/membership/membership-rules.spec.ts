/*
 * Checks the membership rules and rows against small hand-made records, without Angular or a
 * server. The shared fixtures stand for choices made on the input screen. They are combined per
 * case into a pupil, a student or a level that is neither, and run through both flows where these
 * differ.
 */
import { KelabNobiRegModel } from '../kelab-nobi.records';
import { MAINTENANCE, MembershipFlow, REGISTRATION } from './membership-flows';
import { detailRows } from './membership-rows';
import { presentStudies, showsCategory, withChoices } from './membership-rules';

/**
 * Key and label always differ, so an expected value shows which of the two was written: entry('C')
 * has the key C and the label Label of C.
 */
const entry = (key: string) => ({ key, label: `Label of ${key}` });
const college = { schoolCode: 'K1', schoolName: 'Kolej' };
const branch = { selectedRegState: entry('RS'), selectedRegBranch: entry('RB') };
const studies = { selectedInstitution: college, selectedMajor: entry('M') };
const sentStudies = {
  institution: 'K1',
  institutionDesc: 'Kolej',
  major: 'M',
  majorDesc: 'Label of M',
};

describe('what is sent for validation', () => {
  it("has a pupil's city by its label, the rest by key, and all that came with the form", () => {
    const form = {
      education: 'SE',
      categoryCode: 2,
      address: { state: '06' },
      schoolInfo: { cityList: [entry('C')] },
    };
    // Taken before the call, because a changed form compared with itself would still be equal.
    const before = structuredClone(form);
    const school = {
      selectedSchoolState: entry('S'),
      selectedSchoolCity: entry('C'),
      selectedSchool: entry('N'),
    };
    // The strict comparison also fails on an extra member that is undefined, which toEqual would
    // let pass.
    expect(withChoices(form, { ...school, ...branch })).toStrictEqual({
      ...before,
      schoolInfo: {
        cityList: [entry('C')],
        state: 'S',
        category: 2,
        name: 'N',
        city: 'Label of C',
        regState: 'RS',
        regBranch: 'RB',
      },
    });
    // Fails if the choices were written into the caller's own schoolInfo instead of into the
    // clone.
    expect(form).toEqual(before);
  });

  // Only the secondary level takes the school path. XX and undefined fall into the other one and
  // get institutionInfo just as TE does.
  it.each(['TE', 'XX', undefined])('has each code with its text for the level %s', (education) => {
    const form = { education, institutionInfo: { studentNo: 'A1' } };
    expect(withChoices(form, { ...studies, ...branch })).toStrictEqual({
      education,
      institutionInfo: {
        studentNo: 'A1',
        ...sentStudies,
        regState: 'RS',
        regStateDesc: 'Label of RS',
        regBranch: 'RB',
        regBranchDesc: 'Label of RB',
      },
    });
  });

  // With no state or branch among the choices, the conditional spreads add nothing, so 13 and 1301
  // survive from the record.
  it('keeps the branch of a student who was not asked for it', () => {
    const institutionInfo = { regState: '13', regBranch: '1301' };
    expect(
      withChoices({ education: 'TE', institutionInfo }, studies).institutionInfo,
    ).toStrictEqual({ ...institutionInfo, ...sentStudies });
  });
});

// The major named gone isn't in majorList, so its find gives undefined. toEqual ignores that
// member; toStrictEqual would not.
it("finds a member's studies in the lists, and leaves empty what they don't have", () => {
  const institutionInfo = {
    optionInstitutionList: [college],
    majorList: [entry('M')],
    institution: 'K1',
    major: 'gone',
  };
  expect(presentStudies({ institutionInfo })).toEqual({ selectedInstitution: college });
  expect(presentStudies({})).toEqual({});
});

// The code may be a number or text, so '2' counts as 2. Undefined becomes NaN, which matches
// neither 1 nor 2.
it.each<[KelabNobiRegModel['categoryCode'], boolean]>([
  [1, true],
  ['2', true],
  [3, false],
  [undefined, false],
])('the category %s is shown on the input: %s', (categoryCode, isShown) => {
  expect(showsCategory({ categoryCode })).toBe(isShown);
});

it('shows what was chosen under its own name, and a student who is a member no branch', () => {
  const record = { categoryDesc: 'Menengah', institutionInfo: { studentNo: 'A1' } };
  const school = {
    selectedSchoolState: entry('S'),
    selectedSchoolCity: entry('C'),
    selectedSchool: entry('N'),
  };
  // All choices are passed for each level, so a missing row is due to the flow and the level, not
  // to missing data. String only fills the second parameter of value, which none of these rows
  // reads.
  const shown = (flow: MembershipFlow, level: string) =>
    detailRows(flow, level, { ...school, ...studies, ...branch }).map(({ label, value }) => [
      label.replace('SECURE.KELAB_NOBI.', ''),
      value(record, String),
    ]);

  const itsBranch = [
    ['REGISTRATION_STATE', 'Label of RS'],
    ['REGISTRATION_BRANCH', 'Label of RB'],
  ];
  const itsSchool = [
    ['SCHOOL_CATEGORY', 'Menengah'],
    ['SCHOOL_STATE', 'Label of S'],
    ['SCHOOL_CITY', 'Label of C'],
    ['SCHOOL_NAME', 'Label of N'],
    ...itsBranch,
  ];
  const itsStudies = [
    ['STUDENT_MATRIC_NUMBER', 'A1'],
    ['INSTITUTION', 'Kolej'],
    ['MAJOR_OF_STUDY', 'Label of M'],
  ];
  expect(shown(REGISTRATION, 'SE')).toEqual(itsSchool);
  expect(shown(MAINTENANCE, 'SE')).toEqual(itsSchool);
  expect(shown(REGISTRATION, 'TE')).toEqual([...itsStudies, ...itsBranch]);
  expect(shown(MAINTENANCE, 'TE')).toEqual(itsStudies);
  expect(shown(REGISTRATION, 'XX')).toEqual([]);
});
