import { signal } from '@angular/core';
import { FAVOURITE, Recipient } from '../recipient/recipient';
import { changeRequest, presetEntries, registrationRequest } from './emandate-requests';

const selected = {
  kxAcctNo: '501',
  kxAcctName: 'Aminah',
  kxAcctICNo: '880214105566',
  kxTelNo: '0125550188',
  emandateDetails: {
    paymentRefNo: 'DD1',
    purposeOfPayment: 'Deposit',
    kxPayeeName: 'Iman',
    kxPayeeAcct: '503',
    kxAmount: 50,
    frequency: 'M',
    debitMaxNo: '1',
    payerBankName: 'Bank Seri',
    payerBankId: 'BK01',
    reasonTermination: 'Done',
  },
};

describe('the requests of a mandate', () => {
  it('registers a favourite as received, and as "own"', () => {
    const recipient = new Recipient(
      async () => undefined,
      async () => ({}),
    );
    const creditAccount = { toAcc: '601', creditingType: 'favourite' };
    // The number was typed before the favourite was chosen.
    recipient.thirdPartyAccount.set('100200300400701');
    recipient.kind.set(FAVOURITE);
    recipient.creditAccount = creditAccount;
    const registration = {
      payer: signal({}),
      entries: { introducerNumber: '12' },
      payingBank: signal({}),
      recipient,
    };
    expect(registrationRequest(registration, String)).toMatchObject({
      creditingAccount: creditAccount,
      toAccTrxType: 'O',
      thirdPartyAccount: undefined,
      introducerNumber: '12',
    });
  });

  it.each([
    [50, '50.00'],
    ['12,000.50', '12000.50'],
    ['12 000', null],
  ])('preset the amount %j as %j', (kxAmount, amount) => {
    const emandateDetails = { ...selected.emandateDetails, kxAmount };
    expect(presetEntries({ ...selected, emandateDetails }).amount).toBe(amount);
  });

  it.each([
    ['M', {}, { email: '', directDebitAmount: '50.00' }],
    ['M', { amount: 7.5, email: ' a@b.my ' }, { email: 'a@b.my', directDebitAmount: 7.5 }],
    ['T', { email: 'a@b.my' }, { reasonTermination: 'Done', directDebitAmount: 50 }],
  ] as const)('of type %s with the entries %o', (type, entries, own) => {
    expect(changeRequest(type, selected, { ...presetEntries(selected), ...entries })).toEqual({
      ...own,
      txnStatus: {},
      type,
      name: 'Aminah',
      icNumber: '880214105566',
      telephoneNo: '0125550188',
      frequency: 'M',
      maxNoOfDebiting: '1',
      purposeOfPayment: 'Deposit',
      paymentRefNo: 'DD1',
      bank: 'Bank Seri',
      toAccount: '503',
      toAccName: 'Iman',
      kxAcctNo: '501',
      bankId: 'BK01',
    });
  });
});
