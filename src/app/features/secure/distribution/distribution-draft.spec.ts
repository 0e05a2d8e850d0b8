/*
 * Follows the draft of a distribution from the server's record through typing and adding
 * applicants to the return from confirmation. Most cases start from a loaded draft and compare
 * what build() gives after a trip through JSON, which drops undefined fields just as a request
 * body would.
 */
import { DistributionDraft } from './distribution-draft';
import { DistributionModel } from './distribution.records';

const own = { name: 'Ali', amount: 100.5 };
/**
 * Later fields win, even undefined ones: passing applicants as undefined removes the rows instead
 * of falling back to the default one.
 */
const record = (more: DistributionModel = {}): DistributionModel => ({
  accNo: '100200300400501',
  idNo: '880214105566',
  totalAmount: 150,
  kxAdminEmail: 'payroll@example.com',
  applicants: [own],
  ...more,
});
/** What is edited once the server's record has come. */
function draftOf(more?: DistributionModel): DistributionDraft {
  const draft = new DistributionDraft();
  draft.load(record(more));
  return draft;
}
/** What the server receives. */
const sent = (draft: DistributionDraft) =>
  JSON.parse(JSON.stringify(draft.build())) as DistributionModel;

describe('a distribution that is being edited', () => {
  it('goes back whole, with the typed amounts', () => {
    // A row with a status, an unknown field and no amount: it must go back with all of these, and
    // with amount 0.
    const hidden = { name: 'Gone', updateStatus: 'D', unknown: 7 };
    const draft = draftOf({
      kxAdminName: 'A‘1’',
      effMonth: '01/2027',
      applicants: [own, hidden, { amount: 5 }],
    });
    draft.totalAmt = 20;
    // Index 2 shows that the row before it keeps its place in the model. The typed 7.5 replaces
    // the loaded 5 in both amount fields, while the untouched row sends its amount as the text
    // '100.50'.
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
    const draft = draftOf({ applicants });
    // Only the amount is typed; the rest is what the draft fills in for the member himself.
    const entered = { ...draft.newApplicant(), amount: 30 };
    expect(draft.applicantRequest(entered)).toEqual({
      accNoMain: '100200300400501',
      accNo: '100200300400501',
      idNo: '880214105566',
      amount: 30,
    });
    // The entry holds the masked number, yet the request above carries the full one.
    expect(entered.idNo).toBe('880214******');
    // The answer takes the place of the member's row with amount 0, so one row is expected and not
    // two.
    draft.add({ name: 'Ali', amount: 30 });
    expect(sent(draft).applicants).toEqual([{ name: 'Ali', amount: 30, amt: '30.00' }]);
    // With the member's share present, the next entry is blank and its request names only the main
    // account.
    expect(draft.applicantRequest(draft.newApplicant())).toEqual({ accNoMain: '100200300400501' });
  });

  it('keeps what was typed before the record came', () => {
    const draft = new DistributionDraft();
    // Typed values outlive the load: 'SM-7' stays against 'SM-1' and the total 20 against 150,
    // while the untouched applicants come from the record.
    Object.assign(draft.model, { kxAdminName: 'SM-7', kxAdminEmail: 'hr@example.com' });
    // With this set, the address typed by the user goes out unmasked in maskedEmail too.
    draft.isEmailChanged.set(true);
    draft.totalAmt = 20;
    draft.load(record({ kxAdminName: 'SM-1' }));
    expect(sent(draft)).toMatchObject({
      totalAmount: 20,
      kxAdminName: 'SM-7',
      kxAdminEmail: 'hr@example.com',
      maskedEmail: 'hr@example.com',
      applicants: [own],
    });
  });

  it('is the validated one after Back, and has no earlier one for that', () => {
    const draft = draftOf({ totalAmount: 0 });
    const result = { ...record(), applicants: [{ ...own, name: 'ALI' }] };
    // The validated result becomes the model: 'ALI' replaces 'Ali', and 100.5 is again given as
    // the text '100.50'.
    draft.confirm({ result });
    expect(draft.isShowLastDist).toBe(false);
    expect(draft.model).toMatchObject({ applicants: [{ name: 'ALI', amt: '100.50' }] });
  });
});
