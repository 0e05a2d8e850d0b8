/*
 * Runs an opening several times at once and settles the promises by hand, to see which run may
 * load, log and set the state.
 */
import { Opening } from './opening';

describe('The opening of a screen', () => {
  it.each([
    [true, 1],
    [false, 0],
  ])('loads nothing before the user is let in, whatever he chooses: %s', async (isIn, loads) => {
    const load = vi.fn(() => Promise.resolve());
    const opening = new Opening(load);
    let answer: (isIn: boolean) => void = () => {};
    void opening.run(new Promise((resolve) => (answer = resolve)));
    // Without an argument it takes over the entry of the run before, so this choice waits for the
    // same answer.
    const afterAChoice = opening.run();
    await Promise.resolve();
    expect([opening.state(), load.mock.calls.length]).toEqual(['running', 0]);
    answer(isIn);
    await afterAChoice;
    // A refused entry also ends as "done", only without a load.
    expect([opening.state(), load.mock.calls.length]).toEqual(['done', loads]);
  });

  it('is that of its last run: one that was overtaken asks nothing more and tells nothing', async () => {
    const replies: ((reply: string) => void)[] = [];
    const log: string[] = [];
    const opening = new Opening(async (ask) => {
      const reply = await ask(new Promise<string>((resolve) => replies.push(resolve)));
      log.push(reply);
      if (reply === 'broken') throw new Error(reply);
    });
    const runs = [opening.run(), opening.run(), opening.run()];
    replies[0]('first');
    replies[2]('third');
    await Promise.all([runs[0], runs[2]]);
    // The overtaken run is dropped inside `ask`, before its own throw, so "broken" is not logged
    // and the state doesn't become "failed".
    replies[1]('broken');
    await runs[1];
    expect([log, opening.state()]).toEqual([['third'], 'done']);
  });
});
