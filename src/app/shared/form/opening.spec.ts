/*
 * Runs an `Opening` twice before its entry is answered: both runs load after true, neither after
 * false.
 */
import { Opening } from './opening';

describe('The opening of a screen', () => {
  it.each([
    [true, 2],
    [false, 0],
  ])('loads nothing before the user is let in, whatever he chooses: %s', async (isIn, loads) => {
    const load = vi.fn(() => Promise.resolve());
    const opening = new Opening(load);
    let answer: (isIn: boolean) => void = () => {};
    void opening.run(new Promise((resolve) => (answer = resolve)));
    // Without an argument the run reuses the stored entry, so it waits for the same answer.
    const afterAChoice = opening.run();
    await Promise.resolve();
    expect([opening.state(), load.mock.calls.length]).toEqual(['running', 0]);
    answer(isIn);
    await afterAChoice;
    expect([opening.state(), load.mock.calls.length]).toEqual(['done', loads]);
  });
});
