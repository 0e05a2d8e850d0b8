/*
 * Checks the pure functions that turn the server's record into the entries of step 2 and those
 * entries into the request body. Bodies are compared after a trip through JSON, because members
 * set to undefined count as left out only there. The shared constants hold what is added to each
 * body and what unemployment removes, so that a test spells out just its own difference.
 */
import { amountOf } from '@shared/text/money';
import { entriesOf, flagsOf, validationBody } from './account-opening-form';
import { AccountOpeningModel, OpeningFlags } from './account-opening.records';

/**
 * JSON.stringify drops undefined members but keeps null, so a null that validationBody failed to
 * clear would show up here.
 */
const onWire = (draft: AccountOpeningModel, flags: OpeningFlags = {}): unknown =>
  JSON.parse(JSON.stringify(validationBody(draft, flags)));

/**
 * What a body gains when no flag is set: the fixed members, a total of '0' and five statuses that
 * are false.
 */
const ADDED = {
  nationality: 'MYS',
  trxType: '02',
  sourceOfIncome: true,
  otherIncomeDesc: 'Lain-lain Pendapatan',
  totalAnnualEstimationAmount: '0',
  salaryCommissionSts: false,
  businessIncomeSts: false,
  inheritanceIncomeSts: false,
  investmentSts: false,
  otherIncomeSts: false,
};

const EMPLOYER = {
  industryCode: '04',
  industryCodeDesc: 'Education',
  employerName: 'Kolej Bestari',
  serviceDuration: '01',
  serviceDurationDesc: 'Less than 1 year',
  monthlySalary: '02',
  monthlySalaryDesc: 'RM2,001 - RM5,000',
};

describe("The body of a visitor's application", () => {
  it('has all that he entered and that the server sent', () => {
    // Nothing in validationBody touches `unknown`, so it passes through with the spread, and
    // without addMailingAddress the mailing line stays as entered.
    const draft = { ...EMPLOYER, mailingAddress1: 'Peti Surat 9', unknown: 7, spouseName: 'Daud' };
    expect(onWire(draft)).toEqual({ ...draft, ...ADDED });
  });

  it("leaves out what doesn't apply to him, and leaves his entries alone", () => {
    // Module code is strict, so a write to the frozen draft would throw and fail the test.
    const draft = Object.freeze({
      ...EMPLOYER,
      annualGrossIncome: null,
      annualGrossIncomeDesc: null,
      declaration: '03',
      declarationCountry: 'SGP',
      declarationCountryDesc: 'Singapore',
    });
    // The employer members, the null income and the country are gone with their descriptions; the
    // declaration itself stays.
    expect(onWire(draft, { isUnemployed: true })).toEqual({ ...ADDED, declaration: '03' });
  });

  it('copies the whole permanent address, an empty line too', () => {
    const permanent = {
      permanentAddress1: 'Lot 7',
      permanentAddress3: 'Kajang',
      permanentPostcode: '43000',
      permanentState: '06',
      permanentStateDesc: 'Selangor',
    };
    expect(onWire({ ...permanent, mailingAddress2: 'Old' }, { addMailingAddress: true })).toEqual({
      ...ADDED,
      ...permanent,
      mailingAddress1: 'Lot 7',
      mailingAddress3: 'Kajang',
      mailingPostcode: '43000',
      mailingState: '06',
      mailingStateDesc: 'Selangor',
    });
  });

  it.each([
    [0.1, 0.2, '0.3'],
    ['1,500.50', '100', '1600.5'],
    [999999999.99, '999999999.99', '1999999999.98'],
  ])('adds the ticked amounts %s and %s to "%s"', (salaryCommissionAmt, investmentAmt, total) => {
    // The 5 has no tick, so it must not count: the first case gives '0.3', not '5.3', and not the
    // 0.30000000000000004 of plain floating-point addition.
    const draft = { salaryCommissionAmt, investmentAmt, otherIncomeAmt: 5 };
    expect(onWire(draft, { hasSalary: true, hasInvestment: true })).toMatchObject({
      totalAnnualEstimationAmount: total,
      salaryCommissionSts: true,
      salaryCommissionAmt: amountOf(salaryCommissionAmt),
      investmentSts: true,
      otherIncomeSts: false,
    });
  });
});

it('shows the parts that follow from the codes which the server sends with the first step', () => {
  const draft = entriesOf({ gender: 'L', maritalStatus: '01', employmentSector: '05' });
  expect(draft).toMatchObject({ relationship: '13', relationshipDesc: 'ISTERI' });
  expect(flagsOf(draft)).toEqual({ isMarried: true, isUnemployed: true, isBusinessOwner: false });
});
