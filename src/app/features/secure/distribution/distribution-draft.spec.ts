import { DistributionDraft } from './distribution-draft';
import { DistributionModel } from './distribution.records';

const own = { name: 'Ali', amount: 100.5 };
const record = (more: DistributionModel = {}): DistributionModel => ({
  accNo: '100200300400501',
  idNo: '880214105566',
  totalAmount: 150,
  kxAdminEmail: 'payroll@example.com',
  applicants: [own],
  ...more,
});
/** What the server receives. */
const sent = (draft: DistributionDraft) =>
  JSON.parse(JSON.stringify(draft.build())) as DistributionModel;

describe('a distribution that is being edited', () => {
  it('goes back whole, with the typed amounts', () => {
    const hidden = { name: 'Gone', updateStatus: 'D', unknown: 7 };
    const draft = new DistributionDraft(
      record({
        kxAdminName: 'A‘1’',
        effMonth: '01/2027',
        applicants: [own, hidden, { amount: 5 }],
      }),
    );
    draft.totalAmt = 20;
    draft.model.applicants[2].amt = 7.5;
    expect(sent(draft)).toEqual({
      ...record(),
      effMonth: '01/2027',
      totalAmount: 20,
      kxAdminName: "A'1'",
      maskedEmail: 'pa*****ll@e****m',
      applicants: [
        { ...own, amt: '100.50' },
        { ...hidden, amount: 0 },
        { amount: 7.5, amt: 7.5 },
      ],
    });
  });

  it.each([
    ['his row has no amount yet', [{ name: 'Ali', amount: 0 }]],
    ['there are no rows', undefined],
  ])("begins with the member's own share when %s", (_, applicants) => {
    const draft = new DistributionDraft(record({ applicants }));
    const entered = { ...draft.newApplicant(), amount: 30 };
    expect(draft.applicantRequest(entered)).toEqual({
      accNoMain: '100200300400501',
      accNo: '100200300400501',
      idNo: '880214105566',
      amount: 30,
    });
    expect(entered.idNo).toBe('880214******');
    draft.add({ name: 'Ali', amount: 30 });
    expect(sent(draft).applicants).toEqual([{ name: 'Ali', amount: 30, amt: '30.00' }]);
    expect(draft.applicantRequest(draft.newApplicant())).toEqual({ accNoMain: '100200300400501' });
  });

  it.each([
    [false, 'pa*****ll@e****m'],
    [true, 'payroll@example.com'],
  ])("keeps the employer's address after Back (retyped: %s)", (isRetyped, maskedEmail) => {
    const former = new DistributionDraft(record());
    former.isEmailChanged.set(isRetyped);
    expect(sent(new DistributionDraft(record(), former))).toMatchObject({
      kxAdminEmail: 'payroll@example.com',
      maskedEmail,
    });
  });
});
