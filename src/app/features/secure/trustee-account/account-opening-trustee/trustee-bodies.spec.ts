import { receiptBody, validationBody } from './trustee-bodies';

const option = (key: string, label: string) => ({ key, label });
const onWire = (body: object): unknown => JSON.parse(JSON.stringify(body));

const CHOSEN = {
  title: option('03', 'Cik'),
  birthCountryOption: option('MYS', 'Malaysia'),
  gender: option('P', 'Perempuan'),
  registeredState: option('05', 'Perak'),
  registeredBranch: option('0501', 'Ipoh'),
  g1RelationShip: option('02', 'Ibu'),
};

describe("The bodies of a child's application", () => {
  it('have the code and the label of each choice, and what the server sent', () => {
    const form = { declaration: '03', mailingAddress1: 'Kampung Pa’ Amat' };
    const guardian1 = { salution: '99', salutionDesc: 'Toh Puan' };
    expect(onWire(validationBody({ ...form, guardian1 }, CHOSEN))).toEqual({
      declaration: '03',
      mailingAddress1: "Kampung Pa' Amat",
      salution: '03',
      salutionDesc: 'Cik',
      birthCountry: 'MYS',
      birthCountryDesc: 'Malaysia',
      gender: 'P',
      genderDesc: 'Perempuan',
      registeredState: '05',
      registeredStateDesc: 'Perak',
      registeredBranch: '0501',
      registeredBranchDesc: 'Ipoh',
      guardian1: { ...guardian1, relationship: '02', relationshipDesc: 'Ibu' },
      enableGuardian2: false,
      guardian2: {},
      nationality: 'MYS',
      trxType: '02',
    });
  });

  it('name a second guardian', () => {
    const second = Object.freeze({ name: 'Ma‘arof' });
    const chosen = {
      ...CHOSEN,
      g2Salution: option('01', 'Encik'),
      g2RelationShip: option('04', 'Penjaga'),
    };
    expect(validationBody({}, chosen, second).guardian2).toEqual({});
    expect(validationBody({ enableGuardian2: true }, chosen, second).guardian2).toEqual({
      name: "Ma'arof",
      salution: '01',
      salutionDesc: 'Encik',
      relationship: '04',
      relationshipDesc: 'Penjaga',
    });
  });

  it('give the receipt three labels, and codes everywhere else', () => {
    const form = { salution: '03', gender: 'P', registeredState: '05', registeredBranch: '0501' };
    expect(receiptBody(form, CHOSEN)).toEqual({
      salution: 'Cik',
      gender: 'P',
      registeredState: 'Perak',
      registeredBranch: 'Ipoh',
    });
  });
});
