import { buildDam, withRateText } from './dam-form';
import { DamModel } from './dam.records';

const account = { accNo: '1', accHolderName: 'Aminah', icNo: '880214105566', unknown: true };
const type = { code: 'D1', nameEn: 'En', nameBm: 'Bm', desc: 'Dam', ownAkad: 'Own' };
const season = { hijriYear: '1448', masihiYear: '2027' };
const thirdParty = { account, type, isForThirdParty: true, payorName: 'HAFIZ', payorIc: 'A123' };

describe('a payment of dam', () => {
  it("is the account holder's own, whatever was typed for a third party", () => {
    const dam = buildDam({ ...thirdParty, isForThirdParty: false }, season);
    expect(JSON.parse(JSON.stringify(dam))).toEqual({
      ...season,
      damType: 'D1',
      damNameEn: 'En',
      damNameBm: 'Bm',
      damTypeDesc: 'Dam',
      ownAkad: 'Own',
      debitingAccount: account,
      damForAccount: '0',
      payorName: 'Aminah',
      payorIc: '880214105566',
      transactionStatus: {},
      localAmount: { currencyCode: 'MYR' },
      amount: { currencyCode: 'MYR' },
      subtotal: { currencyCode: 'MYR' },
      fa: {},
      paymentPurpose: {},
    });
  });

  it('names a third party', () => {
    const named = { damForAccount: '1', payorName: 'HAFIZ', payorIc: 'A123' };
    expect(buildDam(thirdParty, season)).toMatchObject(named);
  });

  it.each([
    [3.5, '3.5000'],
    ['1.23456', '1.2346'],
    [0, '0.0000'],
    [undefined, undefined],
    [null, null],
    ['', ''],
    ['n/a', 'n/a'],
  ])('sends the rate %j back as %j', (exchangeRate, sent) => {
    expect(withRateText({ exchangeRate } as DamModel).exchangeRate).toBe(sent);
  });
});
