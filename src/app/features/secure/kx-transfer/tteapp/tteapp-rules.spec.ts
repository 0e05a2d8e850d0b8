import { application, withNamedBanks } from './tteapp-rules';

const fromAccount = { accNo: '501', accHolderName: 'Aminah', accBal: '100.5' };
const init = { accounts: [fromAccount], idNo: '880214105566' };

describe('a telegraphic transfer', () => {
  it('names the registered accounts after their banks, and sorts by character code', () => {
    const { bankList, registeredBankList } = withNamedBanks({
      bankList: [
        { bankCode: 'A', bankName: 'al Bank', serviceCharges: 1 },
        { bankCode: 'Z', bankName: 'Zamrud', serviceCharges: 2 },
      ],
      registeredBankList: [
        { bankCode: 'Z', bankName: 'Old name', accountNo: '1' },
        { bankCode: 'X', bankName: 'Gone', accountNo: '2' },
      ],
    });
    expect(bankList?.map(({ bankCode }) => bankCode)).toEqual(['Z', 'A']);
    expect(registeredBankList).toEqual([
      { bankCode: 'X', bankName: 'Gone', accountNo: '2' },
      { bankCode: 'Z', bankName: 'Zamrud', accountNo: '1', serviceCharges: 2 },
    ]);
  });

  it('to a registered account carries its number, the own MyKad number and no old total', () => {
    const other = { accNo: '502', accHolderName: 'Somebody' };
    const selectedBank = { bankCode: 'Z', accountNo: '1234567890' };
    const entries = { fromAccount: other, selectedBank, amount: 5, reason: 'Fees', totalAmount: 9 };
    expect(application(entries, true, init)).toEqual({
      fromAccount: other,
      selectedBank: { ...selectedBank, serviceCharges: 0 },
      amount: 5,
      receiverBankAcctNo: '1234567890',
      receiverICNo: '880214105566',
      receiverName: 'Aminah',
      reason: 'Fees',
    });
  });
});
