/*
 * Checks how a stored profile becomes the form, and how the form becomes the bodies of validation,
 * submit and receipt. The cases start from one set of lists and one stored profile, and override
 * only the members that they are about. `form` prepares the entries, and `bodies` takes them
 * through settling, validation, labelling, submit and receipt. The bodies are compared as they
 * look after JSON, so a member that holds undefined counts as absent.
 */
import { CodedParticulars, UpdateProfileFormModel } from '@shared/particulars/particulars.records';
import { receiptBody, submitBody, validationBody } from './update-profile-bodies';
import {
  Ticks,
  bankLengths,
  labelledForm,
  prepareForm,
  settledForm,
  ticksOf,
} from './update-profile-form';

/**
 * The label follows from the key, so an expected '10 in words' shows that a label was sent and
 * '10' that a code was.
 */
const list = (...keys: string[]) => keys.map((key) => ({ key, label: `${key} in words` }));

/**
 * Some entries are there for the filters. 'MYS' stands twice in the countries and must be gone
 * altogether from the tax countries, and sector '09' must be missing from the sectors on offer.
 * The empty state key must not be matched by an empty stored code. Professions have `code` and
 * `desc` instead of `key` and `label`.
 */
const LISTS = {
  titleList: list('T'),
  countryList: list('MYS', 'SGP', 'MYS'),
  stateList: list('06', '10', ''),
  maritalStatusList: list('01', '02'),
  relationshipList: list('12', '13'),
  employmentSectorList: list('01', '05', '09'),
  employmentCodeList: [
    { code: 'GURU', desc: 'Teacher', sectorCode: '01' },
    { code: 'PESARA', desc: 'Pensioner', sectorCode: '05' },
  ],
  industryCodeList: list('I'),
  serviceDurationList: list('D'),
  monthlySalaryList: list('M'),
  annualGrossIncomeList: list('G'),
  bankList: list('B1', 'B2'),
};

/**
 * `unknownToUs` must come through each of the bodies unchanged. There is no `relationship` here:
 * the expected '13' is worked out from the gender and the marital status. `annualGrossIncome` and
 * `companyRegNo` are left out on purpose, to reach the fallbacks for an owner who gives neither.
 */
const STORED = {
  unknownToUs: 'kept',
  gender: 'LELAKI',
  dob: '1990-01-31',
  mobilePhoneNo: '0123456789',
  email: 'hafiz@example.com',
  birthCountry: 'MYS',
  title: 'T',
  permanentAddress1: 'Lot 7',
  permanentStateCode: '06',
  mailingStateCode: '06',
  maritalStatus: '01',
  bankCode1: 'B1',
  bankAccNo1: '1234567890',
  employmentSector: '01',
  employmentCode: 'GURU',
  industryCode: 'I',
  employerName: 'Kolej',
  serviceDuration: 'D',
  monthlySalary: 'M',
  businessOwner: 'Yes',
  companyName: 'Kedai',
  spouseName: 'Siti',
  spouseIcNo: '900131105566',
  spouseHandphoneNo: '0198765432',
  declaration: '02',
  taxpayerCountry: 'SGP',
  taxIdentificationNo: 'S1',
};

/**
 * The last spread wins, so a case can replace a stored value or even take away a list, as
 * `countryList: undefined` does.
 */
const form = (stored: CodedParticulars = {}) => prepareForm({ ...LISTS, ...STORED, ...stored });
/**
 * JSON drops the members that hold undefined. Without this round trip, `member in body` would
 * still find a member that was cleared by setting it to undefined.
 */
const onTheWire = (body: object) => JSON.parse(JSON.stringify(body)) as Record<string, unknown>;

/** The three bodies of an update that goes through. */
function bodies(entries: UpdateProfileFormModel, ticks: Partial<Ticks> = {}) {
  // The ticks are derived from the entries first, and a test overrides only the ones that it
  // names.
  const settled = settledForm(entries, { ...ticksOf(entries), ...ticks });
  // The validation body is made from the settled record before `labelledForm` runs, as on the
  // input page. The submit and the receipt come from the labelled copy.
  const validation = onTheWire(validationBody(settled));
  const record = labelledForm(settled);
  const submit = onTheWire(submitBody(record, { authType: {} }, undefined).result);
  return { validation, submit, receipt: onTheWire(receiptBody(record, true)) };
}

describe('The form of the particulars', () => {
  // Each pair has what the server stores and what the form must then hold. For '1990-02-30' the
  // date rolls over to 2 March, so its month no longer agrees with the text and the field becomes
  // empty. A state code of '99' matches no option. Profession 'GURU' belongs to sector '01', so it
  // is lost under '05'. The stored relationship '13' is not believed: a 'FEMALE' gets the first
  // entry, '12', and an unknown gender gets none.
  it.each<[CodedParticulars, UpdateProfileFormModel]>([
    [{ email: ' a@b.my ' }, { email: 'a@b.my' }],
    [
      { email: null, mobilePhoneNo: null },
      { email: '', maskedHandphoneNuber: '' },
    ],
    [{ dob: '1990-1-5' }, { dob: '1990-01-05' }],
    [{ dob: '1990-02-30' }, { dob: '' }],
    [{ dob: 'unknown' }, { dob: '' }],
    [
      { permanentStateCode: '99', mailingStateCode: '' },
      { permanentState: undefined, mailingState: undefined },
    ],
    [{ mailingStateCode: 10 as never }, { mailingState: LISTS.stateList[1] }],
    [{ countryList: undefined }, { taxCountryList: [], country: undefined }],
    [{ taxpayerCountry: 'MYS' }, { country: undefined }],
    [{ employmentSector: '05' }, { employmentCode: undefined }],
    [
      { employmentCode: { code: 'GURU' } as never },
      { employmentCode: LISTS.employmentCodeList[0] },
    ],
    [{ gender: 'FEMALE', relationship: '13' }, { relationship: LISTS.relationshipList[0] }],
    [{ gender: 'L', relationship: '13' }, { relationship: undefined }],
    [{ maritalStatus: '02', relationship: '13' }, { relationship: undefined }],
  ])('reads %o', (stored, held) => {
    expect(form(stored)).toMatchObject(held);
  });

  it('knows the lengths of a bank by its last entry, and none of a bank without one', () => {
    // 'B1' has two entries, and the later one wins: '10,12' gives two lengths and the '9' is
    // passed over. 'B2' has no entry, which gives an empty list and not an error.
    const bankLength = [
      { key: 'B1', label: '9' },
      { key: 'B1', label: '10,12' },
    ];
    expect(['B1', 'B2'].map((bank) => bankLengths({ bankLength }, bank))).toEqual([[10, 12], []]);
  });
});

describe('The bodies of an update', () => {
  it('have codes for validation and submit, and labels for the receipt', () => {
    const record = form();
    // The state is changed from '06' to '10' so that the stored code and the chosen one differ,
    // which shows the bodies that take over the choice.
    record.permanentState = LISTS.stateList[1];
    const { validation, submit, receipt } = bodies(record);
    const common = {
      ...LISTS,
      ...STORED,
      employmentSectorList: list('01', '05'),
      taxCountryList: list('SGP'),
      birthCountryOption: list('MYS')[0],
      birthCountryDesc: 'MYS in words',
      country: list('SGP')[0],
      permanentState: '10',
      mailingState: '06',
      relationship: '13',
      maskedEmail: 'ha*****iz@e****m',
      maskedHandphoneNuber: '012345****',
      maskedSpouseIc: '900131******',
      maskedSpousePhoneNo: '019876****',
      incomeStsDeclaration: false,
      salaryComSts: false,
      ownBusinessIncomeSts: false,
      inheritanceIncomeSts: false,
      investmentSts: false,
      otherIncomeSts1: false,
      otherIncomeSts2: false,
      otherIncomeSts3: false,
    };
    // These names are added by `labelledForm`, so the submit and the receipt have them and the
    // validation does not.
    const labelled = {
      ...common,
      bankCodeDesc1: 'B1 in words',
      relationshipDesc: '13 in words',
      taxpayerCountryDesc: 'SGP in words',
    };
    expect(validation).toEqual({
      ...common,
      permanentStateCode: '10',
      annualGrossIncome: 'undefined',
      trxType: '01',
    });
    // `submitBody` writes the chosen state over `permanentStateCode`, hence '10'.
    expect(submit).toEqual({ ...labelled, permanentStateCode: '10' });
    // `permanentStateCode` is still the stored '06' here, since `receiptBody` changes
    // `permanentState` alone. `relationship` stays a code, with its label beside it in
    // `relationshipDesc`. The two dashes stand for company members that were never filled in.
    expect(receipt).toEqual({
      ...labelled,
      title: 'T in words',
      permanentState: '10 in words',
      mailingState: '06 in words',
      maritalStatus: '01 in words',
      bankCode1: 'B1 in words',
      employmentSector: '01 in words',
      employmentCode: 'Teacher',
      industryCode: 'I in words',
      serviceDuration: 'D in words',
      monthlySalary: 'M in words',
      companyRegNo: '-',
      annualGrossIncome: '-',
      forceUpdateProfile: true,
    });
  });

  it('leave out what does not apply, but for the spouse that he had', () => {
    const work = ['industryCode', 'employerName', 'serviceDuration', 'monthlySalary'];
    const company = ['companyName', 'companyRegNo', 'annualGrossIncome'];
    const record = form({
      employmentSector: '05',
      businessOwner: 'No',
      maritalStatus: '02',
      declaration: '03',
    });
    const { validation, submit, receipt } = bodies(record, { isBank1: false });
    for (const body of [validation, submit]) {
      const absent = [
        ...work,
        ...company,
        'bankCode1',
        'bankAccNo1',
        'relationship',
        'taxIdentificationNo',
      ];
      // Filtering for the members that are present makes a failure name the ones that should have
      // gone.
      expect(absent.filter((member) => member in body)).toEqual([]);
      expect(body['spouseName']).toBe('Siti');
    }
    // Settling leaves the tax country alone, and `labelledForm` drops it under declaration '03'.
    // So the validation still has 'SGP' and the submit has none.
    expect([validation['taxpayerCountry'], submit['taxpayerCountry']]).toEqual(['SGP', undefined]);
    expect(work.map((member) => receipt[member])).toEqual(['-', '-', '-', '-']);
  });

  it('carry the permanent address as it is at Next, straight quotes and what he typed over a mask', () => {
    // The mailing state is stored as '06', so the '10' expected below can only come from copying
    // the permanent address. The curly quotes arrive from the server, and settling has to
    // straighten them.
    const record = form({
      permanentAddress1: 'Pa’ Amat',
      permanentStateCode: '10',
      employerName: '‘Kolej’',
    });
    const { submit } = bodies(record, { same: true, isEmailChanged: true });
    expect(submit).toMatchObject({
      mailingAddress1: "Pa' Amat",
      mailingState: '10',
      mailingStateCode: '10',
      employerName: "'Kolej'",
      maskedEmail: 'hafiz@example.com',
    });
  });

  // The first sum would be 0.30000000000000004 with plain addition. In the second, the 9 is not
  // counted because its source is not declared: 1200.10 + 300.20 = 1500.30. In the third, the 4
  // has no description, which leaves 1 + 2 = 3. The fourth ignores the third other income, and the
  // last declares nothing and so has no total.
  it.each<[CodedParticulars, number | undefined]>([
    [{ salaryComAmt: 0.1, investmentAmt: 0.2 }, 0.3],
    [{ salaryComAmt: '1200.10', investmentAmt: '300.20', inheritanceIncomeAmt: 9 }, 1500.3],
    [{ salaryComAmt: 1, otherIncomeDesc1: 'Sewa', otherIncomeAmt1: '2', otherIncomeAmt2: 4 }, 3],
    [{ salaryComAmt: 1, otherIncomeSts3: true, otherIncomeDesc3: 'Sewa', otherIncomeAmt3: 8 }, 1],
    [{ salaryComAmt: 1, incomeStsDeclaration: false, totalAnnualEstimationAmount: 1 }, undefined],
  ])('add up the declared incomes of %o', (amounts, total) => {
    // The amounts are spread after these defaults, so the last row can turn the declaration off.
    const declared = { incomeStsDeclaration: true, salaryComSts: true, investmentSts: true };
    const { submit } = bodies(form({ ...declared, ...amounts }));
    expect(submit['totalAnnualEstimationAmount']).toBe(total);
    // The third other income is cleared in every row, also where the server had it declared.
    expect([submit['otherIncomeSts3'], submit['otherIncomeAmt3']]).toEqual([false, undefined]);
  });
});
