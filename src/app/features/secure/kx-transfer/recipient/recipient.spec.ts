/*
 * Checks how the recipient's accounts follow the kind, the order of replies and a choice made
 * earlier. Preparation and the request for accounts are passed in as functions, so each test
 * decides when they answer, and with what; opening then runs them in turn and fills the list.
 */
import { CreditingListModel } from '../transfer/transfer.records';
import { FAVOURITE, OWN, Recipient } from './recipient';

const ownAccount = [{ toAcc: '1' }];
const favouriteAccount = [{ toAcc: '8' }, { toAcc: '9' }];
const ready = async () => undefined;
/**
 * A timer fires only after the promise callbacks already waiting, so replies have gone through by
 * then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const lists = { creditingAccount: { ownAccount, favouriteAccount } };

describe('the recipient of money from a bank', () => {
  it('is the favourite that the user was sent with, until he chooses another', async () => {
    const recipient = new Recipient(ready, async () => lists);
    recipient.beginWith({ accNumber: '9' });
    await recipient.opening.run();
    expect(recipient.chosen()).toMatchObject({ kind: FAVOURITE, creditAccount: { toAcc: '9' } });
    // The second opening must look up this choice, 8, and not return to the 9 he was sent with.
    recipient.creditAccount = favouriteAccount[0];
    // The form opens again: after Back, or after a step-up login.
    await recipient.opening.run();
    expect(recipient.creditAccount).toEqual({ toAcc: '8' });
  });

  // 7 stands in neither list, so loading finds no match and drops the choice.
  it('is nobody where the favourite is no longer in the list', async () => {
    const recipient = new Recipient(ready, async () => lists);
    recipient.beginWith({ accNumber: '7' });
    await recipient.opening.run();
    expect(recipient.creditAccount).toBeNull();
  });

  it('asks for accounts only once the server has named the kinds', async () => {
    const ask = vi.fn(async () => lists);
    // Replaced by the real resolver as soon as the preparation is called. Until `name` runs, the
    // opening hangs there and no accounts may be asked for.
    let name: () => void = () => undefined;
    const recipient = new Recipient(() => new Promise<void>((resolve) => (name = resolve)), ask);
    recipient.kind.set(FAVOURITE);
    const opened = recipient.opening.run();
    expect(ask).not.toHaveBeenCalled();
    name();
    await opened;
    expect(ask).toHaveBeenCalledExactlyOnceWith(FAVOURITE);
  });

  it('offers the accounts of the kind that was chosen last, whichever reply comes last', async () => {
    // Holds the resolver of each request in the order of asking, so the test can answer them in
    // any order.
    const replies: ((reply: CreditingListModel) => void)[] = [];
    const recipient = new Recipient(ready, () => new Promise((resolve) => replies.push(resolve)));
    void recipient.opening.run();
    for (const kind of [FAVOURITE, OWN]) {
      recipient.kind.set(kind);
      void recipient.opening.run();
    }
    await settle();
    // Newest first, so an outdated reply comes last. Each carries both lists: were one for the
    // favourites to count, 8 and 9 would replace 1.
    for (const reply of replies.reverse()) reply(lists);
    await settle();
    expect(recipient.creditingAccounts()).toEqual(ownAccount);

    recipient.kind.set(FAVOURITE);
    void recipient.opening.run();
    // Checked without waiting: the old list goes at the start of an opening, before any reply.
    expect(recipient.creditingAccounts()).toBeUndefined();
  });

  it('has no list, rather than an empty one, until there is an answer', async () => {
    const ask = vi.fn(async (): Promise<CreditingListModel> => ({ creditingAccount: {} }));
    // Only the first request fails. The next gets a reply without either list, which counts as an
    // answer and gives an empty one.
    ask.mockRejectedValueOnce(new Error('No answer'));
    const recipient = new Recipient(ready, ask);
    expect(recipient.creditingAccounts()).toBeUndefined();
    await expect(recipient.opening.run()).rejects.toThrow('No answer');
    expect(recipient.creditingAccounts()).toBeUndefined();
    await recipient.opening.run();
    expect(recipient.creditingAccounts()).toEqual([]);
  });
});
