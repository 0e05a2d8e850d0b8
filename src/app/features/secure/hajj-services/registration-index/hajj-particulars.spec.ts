import { CodedParticulars } from '@shared/particulars/particulars.records';
import { particularsBody, prepareParticulars, sectionsOf } from './hajj-particulars';

const list = (...keys: string[]) => keys.map((key) => ({ key, label: `label ${key}` }));
const lists = {
  titleList: list('02'),
  stateList: list('06'),
  maritalStatusList: list('01', '02'),
  employmentSectorList: list('01', '05'),
  employmentCodeList: [{ code: '0101', desc: 'Teacher' }],
  industryCodeList: list('04'),
  countryList: list('SGP'),
};
const sent = (reply: CodedParticulars) =>
  JSON.parse(
    JSON.stringify(particularsBody(prepareParticulars({ ...lists, ...reply }))),
  ) as CodedParticulars;

describe('the particulars before a hajj registration', () => {
  it('go back as codes, without what is unknown or does not apply', () => {
    const kept = {
      title: '02',
      permanentStateCode: '06',
      mailingStateCode: '99',
      employmentSector: '05',
      businessOwner: 'No',
      declaration: '02',
      taxpayerCountry: 'SGP',
    };
    const dropped = {
      employmentCode: '9999',
      industryCode: '04',
      employerName: 'Former',
      companyName: 'Former',
    };
    expect(sent({ ...kept, ...dropped, email: ' a@b.my ' })).toEqual({
      ...lists,
      ...kept,
      permanentState: '06',
      email: 'a@b.my',
      country: lists.countryList[0],
    });
  });

  it.each([
    ['MALE', '01', '13', 'ISTERI'],
    ['PEREMPUAN', '01', '12', 'SUAMI'],
    ['X', '01', undefined, undefined],
    ['LELAKI', '02', undefined, undefined],
    [null, '02', undefined, undefined],
    [null, '01', '99', 'Stored'],
  ])('name the spouse of %s with status %s as %s', (gender, maritalStatus, code, words) => {
    const body = sent({ gender, maritalStatus, relationship: '99', relationshipDesc: 'Stored' });
    expect([body.relationship, body.relationshipDesc]).toEqual([code, words]);
  });

  it.each([
    [{ promotionalMaterials: '03', declaration: '04' }, 'ABC'],
    [{ maritalStatus: '01', promotionalMaterials: '02', declaration: '02' }, 'ABCDFH'],
  ])('show for %j the sections %s', (reply, letters) => {
    const sections = sectionsOf(prepareParticulars({ ...lists, ...reply }));
    expect(sections.map(({ heading }) => heading.at(-1)).join('')).toBe(letters);
  });
});
